using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>
/// Chooses the guests of the party. A tap on a photograph invites its character to the table, a tap on a guest there sends them home.
/// </summary>
public sealed class RooftopCharacterSelect : RooftopSelectBase
{
    private const int SavedSortSlot = 3;

    /// <summary>Seconds between two scrolls while an arrow is held, so that the next characters have time to come into view.</summary>
    private const float ScrollRepeatSeconds = 0.5f;

    /// <summary>The ten chairs, and the name cards in front of them.</summary>
    public List<Node> Seats = [], Names = [];

    /// <summary>The line on which all photographs hang side by side.</summary>
    public ScrollView? CharacterScrollView;

    /// <summary>A picture of the King that marks the next free chair. Hidden when no chair is free.</summary>
    public Node? FreeSeatMarker;

    private readonly CharacterListOrder order = new(SavedSortSlot);
    private readonly List<(Node Photo, ulong Unit)> photos = [];
    private PartyGuests guests = null!;
    private ulong[] lastShownGuestIds = [];

    private enum ButtonId { Sort }

    /// <summary>The price in invitation cards, which is the same for any number of guests. Without guests it is 0.</summary>
    private int Price => guests.Seated.Count > 0 ? ResourceManager.GlobalDatabase.GetGlobalSettings().UseInviteCard : 0;

    private static int OwnedInvitationCardCount => AppClient.Player.PartyPoint?.invite_card ?? 0;

    public override bool IsChanged => guests.DiffersFrom(RooftopHome.GuestIdsBySeat);

    public override IEnumerator<Wait?> CoSave()
    {
        if (AppClient.AppSettings.CurrentParty.IsOpen)
        {
            if (OwnedInvitationCardCount < Price)
            {
                yield return Windows.ShowNotice(AppText.Common("PartyLessInviteCard", Price - OwnedInvitationCardCount));
                yield break;
            }
            var sure = Windows.Ask(new DialogInfo(Price > 0 ? AppText.Common("PartyAfterUnitChnge", Price) : AppText.Common("PartyAllLeave")));
            yield return sure;
            // If the party's time has run out during the question, RooftopUI ends the party. The server would refuse the new guests.
            if (sure.Answer != 1 || PartyInfoPanel.RemainingPartyTime == TimeSpan.Zero) yield break;
            var again = WebApiManager.Post(new ApiPartyReinvite { Guests = [.. guests.Seated] });
            yield return Wait.Until(() => again.IsDone);
            // If the player has sent all guests home, no uninvited characters come to dance until the party ends or HomeScene is loaded again.
            if (again.StatusCode == WebApiStatus.OK) HomeScene.Instance?.UninvitedDancerIds = [];
            yield break;
        }
        var invite = WebApiManager.Post(new ApiPartyInvite { Guests = [.. guests.Seated] });
        yield return Wait.Until(() => invite.IsDone);
    }

    public override void OnClosing()
    {
        RooftopPage.Scene.ShowGuestLanterns([.. RooftopHome.GuestIdsBySeat.Where(static unit => unit != 0)]);
    }

    protected override void OnOpening()
    {
        (guests, lastShownGuestIds) = (new PartyGuests(ResourceManager.CharacterDatabase, RooftopHome.GuestIdsBySeat), []);
        BindButtons<ButtonId>(Node, _ => StartRoutine(order.CoChooseOrder(ShowInNewOrder)));
        foreach (var (arrow, way) in ((string, int)[])[("Before", -1), ("After", 1)])
            if (Node.FindDeep(arrow)?.GetOrAdd<ButtonEx>() is { } button)
                (button.onLongPress, button.LONG_PRESS_REPEAT) = (() => ScrollPhotos(way), ScrollRepeatSeconds);
        foreach (var (i, seat) in Seats.Index())
            BindButton(seat, () =>
            {
                if (i < guests.Seated.Count) ShowTapResult(guests.Remove(guests.Seated[i]));
            });
        HangCandidatePhotos();
    }

    private void ScrollPhotos(int way)
    {
        PlaySound(SoundId.SE_0090_SlideUI);
        CharacterScrollView?.ScrollByViews(new(way, 0));
    }

    private void ShowInNewOrder()
    {
        HangCandidatePhotos();
        CharacterScrollView?.NormalizedPosition = Vector2.UnitY;
    }

    private void HangCandidatePhotos()
    {
        foreach (var (photo, _) in photos) photo.DestroyNow();
        photos.Clear();
        Node.FindDeep(nameof(ButtonId.Sort))?.SetText("Label", SortWindow.NameOf(order.SortId));
        var template = ResourceManager.LoadAsset<Template>("PartyPhoto");
        foreach (var unit in order.Sorter.Sort(AppClient.Player.Units.GetAll(), order.SortId))
        {
            if (InstantiateTemplate(template, CharacterScrollView?.Content) is not { } photo) continue;
            photos.Add((photo, unit.UnitId));
            FillPhoto(photo, unit);
        }
        ShowInvitedGuests();
    }

    private void FillPhoto(Node photo, UnitInfo unit)
    {
        var panel = unit.UnitPanelColorType.ToString().ToLowerInvariant();
        photo.Name = $"Photo{unit.UnitId}";
        photo.SetPicture("Paper", $"party_photo_{panel}_{(int)unit.Rarity}");
        photo.SetPicture("Peg", $"party_peg_{panel}");
        photo.SetPicture("Rank", $"ui_rank_{(int)unit.Rarity}");
        photo.SetPicture("Panel", "window_sign_" + panel);
        photo.SetText("Words", order.PlateTextFor(unit));
        photo.ShowPart("Bonus", order.Sorter.HasBonus(unit));
        BindButton(photo, () => ShowTapResult(guests.Add(unit.UnitId)));
    }

    private void ShowTapResult(bool hasMoved)
    {
        SetCurrentPressSound(hasMoved ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        ShowInvitedGuests();
    }

    private void ShowInvitedGuests()
    {
        foreach (var (photo, unit) in photos) MarkIfInvited(photo, unit);
        for (var i = 0; i < Seats.Count; i++)
        {
            var guest = guests.Seated.ElementAtOrDefault(i);
            var who = guest == 0 ? null : ResourceManager.CharacterDatabase.GetUnitName(guest);
            Seats[i].SetPicture("Guest", who is null ? null : who + "_portrait_joy");
            Seats[i].ShowPart("Chair", who is null);
            // New guests hop onto their chair. Guests who come from another chair only move up.
            if (guest != 0 && lastShownGuestIds.Length > 0 && guest != lastShownGuestIds[i])
                Seats[i].FindDeep("Guest")?.Get<ClipPlayer>()?.Play(lastShownGuestIds.Contains(guest) ? "GuestMovesUp" : "GuestHops");
            Names[i].SetText("Label", who is null ? "ーーー" : ResourceManager.CharacterDatabase.GetUnitData(guest)?.CharacterName);
        }
        lastShownGuestIds = [.. Seats.Select((_, i) => guests.Seated.ElementAtOrDefault(i))];
        FreeSeatMarker?.SetActive(guests.Seated.Count < Seats.Count);
        if (guests.Seated.Count < Seats.Count)
            FreeSeatMarker?.GetOrAddRect().AnchoredPosition = Seats[guests.Seated.Count].GetOrAddRect().AnchoredPosition;
        Node.SetText("Count", AppText.Common("PartyGuests", guests.Seated.Count, PartyGuests.SeatCount));
        Node.ShowHaveAndCost(OwnedInvitationCardCount, Price);
    }

    /// <summary>
    /// Marks a photograph whose character is invited: the character is cut out of it or, if invited in other clothes, the photograph is faded.
    /// </summary>
    private void MarkIfInvited(Node photo, ulong unit)
    {
        var isInvited = guests.IsInvited(unit);
        photo.SetPicture("Person", ResourceManager.CharacterDatabase.GetUnitName(unit) + (isInvited ? "_photo_hole" : "_photo"));
        photo.ShowPart("Taken", !isInvited && guests.HasCharacterOf(unit));
    }
}
