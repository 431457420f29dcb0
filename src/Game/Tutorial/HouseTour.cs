using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tutorial;

/// <summary>The player's first visit to the house: the owner of the first room has a guest, and the player looks in.</summary>
public sealed class HouseTour(HomeScene home, UITutorial teacher, Mansion page)
{
    public const int FirstRoomNumber = 101;

    /// <summary>How long the two characters can talk, in seconds from the tap on the room. Then the tour ends their talk.</summary>
    private const float TalkSeconds = 4.5f;

    /// <summary>Maps the unit that owns the first room to the unit that visits it.</summary>
    private static readonly Dictionary<ulong, ulong> GuestByOwner = new()
    {
        [10010000] = 10050000,
        [20010000] = 20040000,
        [30010000] = 30050000,
        [40010000] = 40050000,
        [50010000] = 40020000,
    };

    public static ulong GetGuestForOwner(ulong owner) => GuestByOwner.GetValueOrDefault(owner, PlayerState.DefaultUnit.Sub);

    public IEnumerator<Wait?> CoRun()
    {
        yield return Wait.Seconds(0.5f);
        yield return UITutorial.PopupAndWait(500010);
        if (MansionScene.Instance?.FindRoom(FirstRoomNumber) is { } room) PlaceGuest(room);
        yield return teacher.StartRoutine(CoGuideRoomVisit());
        foreach (var message in (int[])[500060, 500110]) yield return UITutorial.PopupAndWait(message);
    }

    private static void PlaceGuest(MansionRoom room)
    {
        room.ChangeGuest(GetGuestForOwner(room.OwnerId), false, true);
        if (AppClient.AppSettings.charaRoomTable.FindData(room.Id) is { Event: > 0 }) room.SetState(MansionRoom.RoomState.Event);
    }

    /// <summary>Lets the player look into the first room, and leave it again.</summary>
    private IEnumerator<Wait?> CoGuideRoomVisit()
    {
        home.Tutorial.IsDisableTapRoom = false;
        // The teacher explains the room, so its usual help text isn't needed.
        AppClient.AppSettings.SpotTutorial.SetFlag(SpotTutorial.Id.MansionRoom);
        teacher.HighlightTarget(new Vector2(0, -226 - (MansionScene.Instance?.Camera?.HouseShiftDown ?? 0)), new Vector2(236, 190));
        teacher.ShowInstruction(500020);
        while (page.Current is null) yield return null;
        home.Tutorial.IsDisableTapRoom = true;
        teacher.HighlightTarget(null);
        yield return Wait.Seconds(TalkSeconds);
        page.Get<OwnRoomCloseUp>()?.SkipCutIn();
        // The guest hands over a reward after the talk. So this waits a frame until that begins, and then until it is over.
        yield return null;
        while (page.Get<OwnRoomCloseUp>() is { HasBlockingRoutine: true }) yield return null;
        yield return UITutorial.PopupAndWait(500050);
        home.HeaderFooter?.TutorialContent = HeaderFooterContent.BackOnly;
        teacher.HighlightTarget(home.HeaderFooter?.FooterButtons?.FindByPath("Back"));
        while (page.Current is not null) yield return null;
        home.HeaderFooter?.TutorialContent = HeaderFooterContent.None;
        teacher.HighlightTarget(null);
        yield return Wait.Seconds(0.5f);
    }
}
