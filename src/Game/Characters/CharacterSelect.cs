using Rokkaku.Game.Characters.Raising;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Characters;

/// <summary>The page for choosing a leader and a partner: two mirrors, and a list of friends to tap or to drag to a mirror.</summary>
public sealed class CharacterSelect : PageBase
{
    private const float BarredAlpha = 0.4f, LongPress = 0.5f, CardScale = 0.9f;
    private static readonly Colour WarningColour = new(0.78f, 0.22f, 0.2f), Ink = new(0.31f, 0.2f, 0.18f);

    /// <summary>The area that shows the list of friends.</summary>
    public Node? Friends;
    public ButtonEx? PreviousButton, NextButton;
    public CharacterDragger? Dragger;

    /// <summary>The mirrors of the leader and of the partner.</summary>
    public CharaMirror?[] Mirrors = [];
    public Label? LeaderWords, GlueLabel;

    private readonly CharacterListOrder order = new(0);
    private PagedGrid<UnitInfo[]>? list;
    private PairEditor team = null!;
    private (ButtonBase Button, UnitInfo Unit, double Since)? held;
    private DeckContext deckContext = new();

    private enum Button { SortButton }

    private static HomeScene? Home => HomeScene.Instance;

    private PairChoice Pair => team.Pair;

    public override void OpenSpotTutorial() => MarkFilterButton();

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (Dragger is { IsBusy: true }) return;
        if (id == HomeScene.ButtonId.Back) StartWork(CoLeave());
        else if (id == HomeScene.ButtonId.BattleOk) StartWork(CoSave());
        else if (id == HomeScene.ButtonId.CharaFilterButton) StartWork(CoChooseFilter());
        // The choice is kept while the player looks at the catalogue.
        else if (id == HomeScene.ButtonId.CharaCatalog) Selected = PageId.CharacterCatalog;
    }

    protected override void Created()
    {
        var from = Home?.Pages.CurrentId ?? PageId.Mansion;
        if (Home is { } home && from != PageId.DeckSelect) home.DeckPageContext = DeckContext.From(from);
        deckContext = Home?.DeckPageContext ?? deckContext;
        team = new PairEditor(deckContext);
        foreach (var (place, mirror) in Mirrors.Index()) SetupMirror(mirror!, place);
        Bind<Button>(Node, _ => StartRoutine(order.CoChooseOrder(ShowFriends)));
        list = new PagedGrid<UnitInfo[]>(Friends!, "CharaWindow", 5, 2, new(122, 186), ShowFriend)
        { ItemScale = 0.87f, Arrows = (PreviousButton, NextButton), IsLocked = () => Dragger is { IsBusy: true } };
    }

    private void SetupMirror(CharaMirror mirror, int place)
    {
        Bind(mirror.Node, () => SelectPlace(place));
        Bind(mirror.Node.FindDeep("Detail")!, () => OpenDetail(UnitAt(place)));
        Bind(mirror.Node.FindDeep("Unlock")!, () => StartWork(CoUnlock(UnitAt(place)!)));
        Dragger?.MakeDraggable(
            mirror.Node, hand => UnitAt(place) is { } unit ? MakeCard(hand, unit) : null, point => Drop(UnitAt(place), point), false);
    }

    protected override void Enabled()
    {
        StartRoutine(CoFill());
    }

    protected override void Update()
    {
        list?.Update();
        if (list is { IsMoved: true }) held = null;
        if (held is not { } press || World.Time - press.Since < LongPress) return;
        held = null;
        press.Button.ClearClickReserve();
        if (AcceptsButtons && Dragger is not { IsBusy: true }) OpenDetail(press.Unit);
    }

    /// <summary>Fills the page one frame later, as the size of the list is only known after the layout.</summary>
    private IEnumerator<Wait?> CoFill()
    {
        yield return null;
        ShowFriends();
        ShowPair();
        IsReady = true;
    }

    private UnitInfo? UnitAt(int place) => ResourceManager.CharacterDatabase.GetUnitData(place == 0 ? Pair.Leader : Pair.Sub);

    private void ShowFriends()
    {
        var filter = CharacterFilterWindow.Stored;
        UnitInfo[][] all = [.. order.Sort.Sort(AppClient.Player.Units.GetAll(), order.SortId)
            .Where(unit => filter.Fits(unit)).Select(static unit => new[] { unit })];
        list!.Show(all);
        Node.Show("Nobody", all.Length == 0);
        Node.SetText("SortButton", order.Name);
    }

    private IEnumerator<Wait?> CoChooseFilter()
    {
        var before = CharacterFilterWindow.Stored;
        yield return Windows.Ask<CharacterFilterWindow>();
        if (CharacterFilterWindow.Stored == before) yield break;
        ShowFriends();
        MarkFilterButton();
    }

    /// <summary>Shows at the filter's button whether a filter is on.</summary>
    private static void MarkFilterButton() => HomeScene.Instance?.HeaderFooter?.Footer?.FindDeep(nameof(HomeScene.ButtonId.CharaFilterButton))?
        .SetText("Label", AppText.Common(CharacterFilterWindow.Stored == SkillFilter.None ? "StickerFilterOFF" : "StickerFilterON"));

    /// <param name="row">The window to fill.</param>
    /// <param name="slot">The friend, or several costumes of one character who share the window.</param>
    private void ShowFriend(Node row, UnitInfo[] slot)
    {
        row.LocalScale = new Vector3(CardScale, CardScale, 1);
        ShowTags(row, slot);
        var unit = slot[0];
        var isFolder = slot.Length > 1;
        row.Show("Folder", isFolder);
        Bind(row, () =>
        {
            if (isFolder) StartRoutine(CoChooseCostume(slot));
            else Choose(unit);
        });
        var button = row.Get<ButtonBase>()!;
        button.onPressed = () => held = isFolder ? null : (button, unit, World.Time);
        button.onCanceled = () => held = null;
        Dragger?.MakeDraggable(row, hand => isFolder || !team.CanBeDragged(unit) ? null : MakeCard(hand, unit), point => Drop(unit, point), true);
    }

    private void ShowTags(Node row, UnitInfo[] slot)
    {
        var (unit, isLeader, isSub) = (
            slot[0], Array.Exists(slot, unit => unit.UnitId == Pair.Leader), Array.Exists(slot, unit => unit.UnitId == Pair.Sub));
        row.Get<CharaWindow>()!.Show(unit, order.PlateTextFor(unit), isGlad: isLeader || isSub);
        row.Get<CharaWindow>()!.ShowGrowth(unit, order.Sort.CanRankUp(unit));
        row.Show("Leader", isLeader);
        row.Show("Sub", isSub);
        row.Show("Cleared", team.HasWonInChain(unit.UnitId));
        row.Show("Away", team.IsTaken(unit) && !team.HasWonInChain(unit.UnitId));
        row.Show("Bonus", order.Sort.HasBonus(unit));
        row.FindDeep("Sign")!.Get<CanvasGroup>()!.Alpha = team.CanJoin(unit) ? 1 : BarredAlpha;
    }

    private IEnumerator<Wait?> CoChooseCostume(UnitInfo[] slot)
    {
        var folder = Windows.Ask<CharacterFolder>(window => (window.Units, window.FillRow, window.CostumeChosen) = (slot, ShowTags, Choose));
        yield return folder;
        OpenDetail(folder.Window?.DetailUnit);
    }

    private Node? MakeCard(Node hand, UnitInfo unit)
    {
        held = null;
        PlaySound(SoundId.SE_0080_Swap);
        var card = ResourceManager.LoadAsset<Template>("CharaWindow")!.Instantiate(hand);
        card.Get<CharaWindow>()!.Show(unit, order.PlateTextFor(unit));
        card.LocalAngles = new Vector3(0, 0, -6);
        return card;
    }

    /// <summary>
    /// Puts a friend who was dropped on a mirror into that place of the pair. The previous one changes to the other place, or leaves the pair.
    /// </summary>
    private void Drop(UnitInfo? unit, Vector3 point)
    {
        var place = Array.FindIndex(Mirrors, mirror => mirror!.Node.GetOrAddRect().Contains(point));
        if (place < 0 || unit is null || unit.UnitId == (place == 0 ? Pair.Leader : Pair.Sub)) return;
        Pair.SelectPlace(place);
        PlaySound(TryChoose(unit) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
    }

    private void OpenDetail(UnitInfo? unit)
    {
        if (unit is not null) CharacterDetail.Open(this, unit, RefreshAfterRaise);
    }

    /// <summary>Updates the list after a friend was raised. It isn't sorted again, as the player is still looking at that friend.</summary>
    private void RefreshAfterRaise(UnitSortId raised)
    {
        MarkFilterButton();
        ShowAgain();
    }

    private IEnumerator<Wait?> CoUnlock(UnitInfo unit)
    {
        yield return Windows.Ask<UnlockWindow>(window => window.Unit = unit);
        ShowAgain();
    }

    private void SelectPlace(int place)
    {
        Pair.SelectPlace(place);
        ShowAgain();
    }

    private void Choose(UnitInfo unit) => SetPressSound(TryChoose(unit) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);

    private bool TryChoose(UnitInfo unit)
    {
        held = null;
        var before = (Pair.Leader, Pair.Sub);
        var isChosen = team.CanJoin(unit) && Pair.Choose(unit.UnitId);
        ShowAgain();
        if (isChosen && before == (Pair.Sub, Pair.Leader)) StartWork(Mirrors[0]!.CoSwapWith(Mirrors[1]!));
        return isChosen;
    }

    private void ShowAgain()
    {
        ShowPair();
        // Whether a friend can join depends on who is in the pair.
        list!.Refresh();
    }

    private void ShowPair()
    {
        foreach (var (place, mirror) in Mirrors.Index()) mirror?.Show(UnitAt(place), place == Pair.Current);
        LeaderWords?.Text = UnitAt(0)?.LeaderSkillDesc ?? "";
        GlueLabel?.Node.Parent?.SetActive(!team.IsChain);
        GlueLabel?.Text = $"{team.StickerCost:N0} / {Pair.StickerAllowance:N0}";
        GlueLabel?.Colour = team.ExceedsStickerAllowance ? WarningColour : Ink;
    }

    private IEnumerator<Wait?> CoSave()
    {
        if (!Pair.IsComplete)
        {
            yield return Windows.ShowNotice(AppText.Common(team.IsChain ? "ChainBattleInfoTeamError" : "DeckTeamError"));
            yield break;
        }
        if (team.ExceedsStickerAllowance)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("StickerConfirmCostOver")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        if (Pair.HasChanged)
        {
            var set = team.Send();
            yield return Wait.Until(() => set.IsDone);
            if (set.StatusCode != WebApiStatus.OK) yield break;
        }
        GoBack(team.IsChain ? PageId.BattlePrepare : null);
    }

    private IEnumerator<Wait?> CoLeave()
    {
        if (Pair.HasChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseCharacterList")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        GoBack();
    }

    /// <summary>Goes to the given page, or else back to the decks or wherever the choice was opened from.</summary>
    private void GoBack(PageId? next = null)
    {
        DiscardCache = true;
        Selected = next ?? (deckContext.OpenDeckNumber > 0 ? PageId.DeckSelect : deckContext.Origin);
    }
}
