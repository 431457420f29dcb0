using Rokkaku.Game.Furniture;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Gifts;

/// <summary>The sheet on which the player gives gifts to the characters who live in a room. Chosen gifts hang on hooks.</summary>
public sealed class GiftSelect : RoomEditSheet
{
    private const int ColumnCount = 5, GiftsPerPage = 10;
    private const float CellSpacingX = 121, CellSpacingY = 134, TasteSignDistance = 28;

    public SwipePages? Pages;
    public GiftHookRail? HookRail;
    public HeartGauge? Gauge;
    public GiftHandover? Handover;
    public Template? PageTemplate, CellTemplate;

    /// <summary>Shows the name of the gift that was tapped last, or how many more gifts the character accepts today, besides those chosen.</summary>
    public Label? GiftInfoLabel;

    /// <summary>The button that switches to the other character who lives in the room.</summary>
    public Node? OtherCharacterButton;

    private UnitInfo[] recipients = [];
    private ApproachItemInfo[] gifts = [];
    private GiftChoice choice = null!;
    private (DateTime Day, int MaxGifts) shownLimit;

    private enum ButtonId { Other }

    protected override HeaderFooterContent HeaderFooterWhileOpen => (choice.Picked.Count == 0
        ? HeaderFooterContent.CreateWithBackButton()
        : HeaderFooterContent.CreateWithBackButton("あげる", new FooterButtonContent(HomeScene.ButtonId.ResetButton, "icon_again", "えらびなおす")))
        .WithHelp(Rules.State.SpotTutorial.Id.APRItem);

    private static int MaxGiftsPerDay => ResourceManager.GlobalDatabase.GetGlobalSettings().ApproachCount + WebApiManager.Session.AddApproachCount;

    /// <summary>The current day, and how many gifts each character can get on it.</summary>
    private static (DateTime Day, int MaxGifts) CurrentLimit => (WebApiManager.Session.LoadedDay, MaxGiftsPerDay);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoGive());
        else if (id == HomeScene.ButtonId.ResetButton) TakeAllBack();
        else base.OnClicked(id);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.APRItem);

    protected override void OnOpening()
    {
        recipients = [.. new[] { Room.OwnerId, Room.IsFixedGuest ? Room.GuestId : 0 }
            .Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>()];
        gifts = [.. AppClient.Player.ApproachItem.GetAll().Where(static row => row.approach_item_num > 0)
            .Select(static row => ResourceManager.ItemDatabase.GetApproachItem(row.approach_item_id)).OfType<ApproachItemInfo>()
            .OrderBy(static gift => gift.Id)];
        Node.ShowPart("Empty", gifts.Length == 0);
        OtherCharacterButton?.SetActive(recipients.Length > 1);
        BindButtons<ButtonId>(Node, _ => ShowNextRecipient());
        shownLimit = CurrentLimit;
        SwitchToCharacter(recipients[0]);
    }

    /// <summary>
    /// Refreshes the sheet when characters can get more gifts: on a new day, or after the player has bought the pass for daily diamonds.
    /// </summary>
    protected override void Update()
    {
        base.Update();
        if (!AcceptsButtons || shownLimit == CurrentLimit) return;
        shownLimit = CurrentLimit;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        if (ShownRoomView.OrNull()?.Residents is not { } people) return;
        people.IsCutIn = false;
        people.StartReplacingCharacters(Room.OwnerId, Room.GuestId);
    }

    private void ShowNextRecipient()
    {
        SetCurrentPressSound(SoundId.SE_0070_Toggle);
        SwitchToCharacter(recipients[(Array.IndexOf(recipients, choice.Unit) + 1) % recipients.Length]);
    }

    /// <summary>Switches to a character, who is then alone in the room. The gifts that this character likes come first in the list.</summary>
    private void SwitchToCharacter(UnitInfo friend)
    {
        StartChoiceFor(friend);
        gifts = GiftChoice.PutLikedFirst(gifts, friend);
        ShownRoomView.Residents?.IsCutIn = true;
        ShownRoomView.Residents?.StartReplacingCharacters(friend.UnitId, 0);
        OtherCharacterButton?.SetPicture("Face",
            ResourceManager.CharacterDatabase.GetUnitName(recipients.FirstOrDefault(other => other != friend)?.UnitId ?? 0) + "_medal");
        Pages!.SetPages(PageTemplate, (gifts.Length + GiftsPerPage - 1) / GiftsPerPage, FillPage);
        Refresh();
    }

    private void StartChoiceFor(UnitInfo friend) => choice = new GiftChoice(
        friend, () => MaxGiftsPerDay - friend.ApproachCount, static gift => AppClient.Player.ApproachItem.Find(gift)?.approach_item_num ?? 0);

    private void Refresh(ApproachItemInfo? named = null)
    {
        HookRail?.Show(choice, MaxGiftsPerDay, UnpickGift);
        Gauge?.Show(choice.Unit, choice.TotalExp);
        Pages?.Refresh();
        GiftInfoLabel?.Text = named?.Name ?? AppText.Common("ApproachItemRemainCount", choice.RemainingPlacesToday);
        ShowTaste(named is null ? default : GiftEffect.Of(named, choice.Unit));
        if (HomeScene.Instance?.HeaderFooter is { } headerFooter && headerFooter.ShownContent.MainButtonText != HeaderFooterWhileOpen.MainButtonText)
            headerFooter.Show(HeaderFooterWhileOpen);
    }

    /// <summary>Shows to the left of a gift's name whether the character likes or hates the gift.</summary>
    private void ShowTaste(GiftEffect joy)
    {
        Node.ShowPart("Taste", joy.IsLiked || joy.IsHated);
        Node.SetPicture("Taste", joy.IsHated ? "gift_hated" : "gift_liked");
        Node.FindDeep("Taste")!.LocalPosition = new(-(GiftInfoLabel!.LayOut().MeasuredSize.X / 2) - TasteSignDistance, 0, 0);
    }

    private void FillPage(Node page, int number)
    {
        foreach (var (i, gift) in gifts.Skip(number * GiftsPerPage).Take(GiftsPerPage).Index())
        {
            var cell = page.Children.ElementAtOrDefault(i) ?? AddCell(page, i, gift);
            cell.SetText("Count", AppText.Common("ApproachItemNum", choice.UnpickedCount(gift)));
            cell.ShowPart("Masked", choice.RemainingPlacesToday == 0 || choice.UnpickedCount(gift) < 1);
        }
    }

    private Node AddCell(Node page, int place, ApproachItemInfo gift)
    {
        var cell = InstantiateTemplate(CellTemplate, page)!;
        cell.GetOrAddRect().AnchoredPosition = new((place % ColumnCount - 2) * CellSpacingX, (0.5f - place / ColumnCount) * CellSpacingY);
        FillGiftCell(cell, gift, choice.Unit);
        BindButton(cell, () => PickGift(gift));
        return cell;
    }

    /// <summary>Shows a gift, and what a character thinks of it.</summary>
    internal static void FillGiftCell(Node cell, ApproachItemInfo gift, UnitInfo friend)
    {
        var joy = GiftEffect.Of(gift, friend);
        cell.SetPicture("Icon", gift.IconName);
        cell.SetPicture("Paper", $"ui_slot_rank_{gift.Rarity}");
        cell.SetPicture("Rank", $"ui_rank_{gift.Rarity}");
        cell.ShowPart("Liked", joy is { IsLiked: true, IsLoved: false });
        cell.ShowPart("Loved", joy.IsLoved);
        cell.ShowPart("Hated", joy.IsHated);
    }

    private void PickGift(ApproachItemInfo gift)
    {
        SetCurrentPressSound(SoundId.None);
        if (Pages!.IsDragged) return;
        var isPicked = choice.Add(gift);
        SetCurrentPressSound(isPicked ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        // If no more gifts can be chosen today, the text says that instead of the name of the refused gift.
        Refresh(isPicked || choice.RemainingPlacesToday > 0 ? gift : null);
    }

    private void UnpickGift(int place)
    {
        SetCurrentPressSound(SoundId.SE_0080_Swap);
        choice.RemoveAt(place);
        Refresh();
    }

    private void TakeAllBack()
    {
        choice.Clear();
        Refresh();
    }

    private IEnumerator<Wait?> CoGive()
    {
        if (choice.Picked.Count == 0)
        {
            yield return Windows.ShowNotice(AppText.Common("ApproachItemNone"));
            yield break;
        }
        var confirm = Windows.Open<GiftConfirmWindow>(window => window.ChosenGifts = choice);
        yield return confirm;
        if (confirm.Answer != 1) yield break;
        // The window would hide how the gifts fly to the character.
        yield return Wait.While(() => confirm.Window is { IsGone: false });
        HomeScene.Instance?.HeaderFooter?.Show(HeaderFooterContent.NoButtons);
        yield return StartRoutine(Handover!.CoGive(choice, this));
        // Gifts that the server hasn't accepted stay chosen, so that the player can try again.
        if (Handover.HasGiven) StartChoiceFor(choice.Unit);
        HomeScene.Instance?.HeaderFooter?.Show(HeaderFooterWhileOpen);
        Refresh();
    }
}
