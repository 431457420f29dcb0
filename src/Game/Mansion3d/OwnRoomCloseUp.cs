using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// What happens when the player looks into a room: the owner talks with the guest, and a guest who has something to give hands it over. Also lets
/// the player open a new room.
/// </summary>
public sealed class OwnRoomCloseUp : EngineBehaviour
{
    /// <summary>Seconds until the owner and the guest speak. The guest waits, so as not to interrupt the owner.</summary>
    private const float OwnerSpeechDelay = 0.2f, GuestSpeechDelay = 1.4f;

    public RoomPager? Pager;
    public RoomSign? RoomNameSign;
    public UIRoomInfo? RoomInfoPanel;
    public SpeechBalloon? OwnerBalloon, GuestBalloon;
    public Node? LeftRoomButton, RightRoomButton;

    /// <summary>The buttons beside the room's sign: a heart and a camera.</summary>
    public Node[] ButtonsBesideSign = [];

    private readonly HashSet<int> visitedRoomIds = [];
    private Routine? talkAndRewardRoutine, talkRoutine;

    /// <summary>Whether both characters have had time to speak.</summary>
    private bool haveBothSpoken;

    public MansionRoom? Room { get; private set; }

    public bool IsTalking { get; private set; }

    /// <summary>
    /// Enters a room. The owner and the guest only talk if the player has seen the whole house since the last visit here, or if the guest has
    /// something to give.
    /// </summary>
    public void EnterRoom(MansionRoom room)
    {
        CancelTalkAndReward();
        Room = room;
        SetControlsVisible(true);
        foreach (var next in (int[])[room.NeighbourNumber(-1), room.NeighbourNumber(1), room.Id - 100, room.Id + 100])
            if (MansionScene.Instance?.FindRoom(next) is { } near) UIRoomInfo.PreloadUnitIcons(near);
        if (visitedRoomIds.Add(room.Id) || room.IsEvent) talkAndRewardRoutine = StartRoutine(CoTalkAndReward(room));
    }

    public void LeaveRoom()
    {
        CancelTalkAndReward();
        visitedRoomIds.Clear();
        Room = null;
    }

    /// <summary>
    /// Shows or hides the buttons to the neighbouring rooms, the sign with the buttons beside it, and the panel with the characters' faces. They are
    /// hidden while a sheet lies over the room. A room without an owner never has the sign, and one without a guest never has the panel.
    /// </summary>
    public void SetControlsVisible(bool shows)
    {
        LeftRoomButton?.SetActive(shows);
        RightRoomButton?.SetActive(shows);
        foreach (var button in ButtonsBesideSign) button.SetActive(shows && Room!.OwnerId != 0);
        RoomNameSign?.Show($"{Room!.Id}", shows ? Room.OwnerId : 0);
        RoomInfoPanel?.Activate(shows ? Room : null);
        LeftRoomButton?.SetText("Number", $"{Room!.NeighbourNumber(-1)}");
        RightRoomButton?.SetText("Number", $"{Room!.NeighbourNumber(1)}");
    }

    /// <summary>
    /// Starts to collect the reward for the talk in this room, without the talk itself. Returns false if there is no reward. Call it before the
    /// player chooses who lives here, as a change of residents can cancel the reward.
    /// </summary>
    public bool CollectVisitReward()
    {
        if (Room is not { IsEvent: true } room) return false;
        CancelTalkAndReward();
        talkAndRewardRoutine = StartRoutine(CoTalkAndReward(room, talks: false));
        return true;
    }

    /// <summary>
    /// Called when the player is about to leave the room. Starts to collect what the guest has brought, if both characters have had time to speak.
    /// Returns false if nothing starts.
    /// </summary>
    public bool CollectRewardIfTalked() => haveBothSpoken && CollectVisitReward();

    /// <summary>Ends the talk at once, and frees both characters for what comes next.</summary>
    public void SkipCutIn()
    {
        if (!IsTalking) return;
        IsTalking = false;
        OwnerBalloon?.Close();
        GuestBalloon?.Close();
        if (Pager?.MiddleRoom?.Residents is not { } residents) return;
        residents.IsCutIn = false;
        residents.Owner?.Reset();
        residents.Guest?.Reset();
    }

    /// <summary>Cancels the talk and what would follow it.</summary>
    private void CancelTalkAndReward()
    {
        StopRoutine(talkAndRewardRoutine);
        StopRoutine(talkRoutine);
        SkipCutIn();
        haveBothSpoken = false;
    }

    /// <summary>Opens the room: cuts out its front, and then offers to choose who moves in.</summary>
    public void OpenNewRoom(Mansion page) => StartBlockingRoutine(CoOpenNewRoom(page, Room!));

    private IEnumerator<Wait?> CoOpenNewRoom(Mansion page, MansionRoom room)
    {
        var release = WebApiManager.Post(new ApiRoomRelease { room_no = room.Id });
        yield return Wait.Until(() => release.IsDone);
        if (release.StatusCode == WebApiStatus.OK)
        {
            // The room's view runs the routines that cut out the front. So it must be active first, which it becomes as the camera comes near.
            yield return Wait.Until(() => Pager!.Node.IsActive);
            yield return StartRoutine(Pager!.MiddleRoom!.CoCutOpen());
            AppClient.AppSettings.mansionStatus.Open(room.Id);
            room.SetState(MansionRoom.RoomState.None);
            page.ShowHeaderFooter();
            var chosen = Windows.Open<RoomUnlock>(window => window.Text = AppText.Common("MansionOpened", room.Id));
            yield return chosen;
            if (chosen.Answer == 1) RoomFooterButtons.HandlePress(page, this, Pager.MiddleRoom, HomeScene.ButtonId.CharaChange);
        }
    }

    private IEnumerator<Wait?> CoTalkAndReward(MansionRoom room, bool talks = true)
    {
        while (Pager is { IsMoving: true }) yield return null;
        if (talks && room is { HasGuest: true, IsDisableEvent: false }) yield return talkRoutine = StartRoutine(CoTalk(room));
        // If the player has opened another page over the room, the reward and the help text wait until that page is closed.
        while (Get<Mansion>() is { CoveringPage: not null }) yield return null;
        if (room.IsEvent) yield return StartBlockingRoutine(CoReward(room));
        while (MansionScene.Instance?.Camera is { Nearness: < 1 }) yield return null;
        if (HomeScene.Instance is not null) AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.MansionRoom);
    }

    private IEnumerator<Wait?> CoTalk(MansionRoom room)
    {
        IsTalking = true;
        var (residents, talk) = (Pager!.MiddleRoom!.Residents!, room.GetTalk(World.Random));
        residents.IsCutIn = true;
        yield return Wait.Seconds(OwnerSpeechDelay);
        Say(OwnerBalloon, residents.Owner, talk.Owner);
        yield return Wait.Seconds(GuestSpeechDelay - OwnerSpeechDelay);
        Say(GuestBalloon, residents.Guest, talk.Guest);
        yield return null;
        haveBothSpoken = true;
        while (IsTalking && !InputManager.IsTappedToContinue) yield return null;
        // If a tap has ended the talk, IsTalking is still true. Presses are then ignored for a moment, so that a double click doesn't press a button.
        // If a sheet that opened over the room has ended the talk, presses count, as the player may already be pressing the sheet's buttons.
        if (IsTalking) InputManager.RestartEarlyClickGuard();
        SkipCutIn();
    }

    private void Say(SpeechBalloon? balloon, Character? speaker, CharacterTalk? talk)
    {
        if (!IsTalking || talk is null || speaker is null) return;
        balloon?.Speaker = speaker.Body?.Node;
        balloon?.Open(talk.Text);
        speaker.PlayAnim(talk.Anim);
        PlaySound(DialogueBalloon.GetOpeningSound(talk.Window));
        DialogueBalloon.PlayVoiceFor(speaker.Id, talk.Text);
    }

    private IEnumerator<Wait?> CoReward(MansionRoom room)
    {
        room.SetState(MansionRoom.RoomState.None);
        var request = WebApiManager.Post(new ApiBondsEvent { room_no = room.Id });
        yield return request.SendRoutine;
        if (request.Response is { } gain && request.StatusCode == WebApiStatus.OK)
        {
            if (AppClient.AppSettings.charaRoomTable.FindData(room.Id) is { } row)
            {
                row.Event = 0;
                if (!row.IsFixed) row.Guest = 0;
            }
            yield return StartRoutine(MansionGrowthView.CoShowExpAndCoins(gain.mansion_exp, gain.coin));
        }
    }
}
