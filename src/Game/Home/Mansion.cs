using Rokkaku.Game.Characters;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Rooms;

namespace Rokkaku.Game.Home;

/// <summary>The page with the whole house, which the player can turn. A tap on a room shows that room from near.</summary>
public sealed class Mansion : PageBase
{
    private const float BalloonSeconds = 4, RoomFadeRange = 0.3f, AboveHead = 24;

    /// <summary>The parent of everything that shows a room from near.</summary>
    public Node? RoomCloseUpRoot;

    public SpeechBalloon? Balloon;

    private MansionScene? house;
    private TowerRoom? speakingRoom;
    private float balloonSecondsLeft, lastGreetingCameraDegrees = float.NaN;

    /// <summary>The last button press or swipe while the rooms were sliding, to be carried out once they stand still.</summary>
    private Action? pendingAction;

    /// <summary>The value of ServerPoller.WebApiIntervalCount when the house last looked for new guests.</summary>
    private int intervalCountAtGuestCheck;

    private OwnRoomCloseUp? RoomCloseUp => field ??= Get<OwnRoomCloseUp>();

    private enum ButtonId { TurnLeft, TurnRight, GoLeft, GoRight }

    /// <summary>The room that is shown from near; null for the whole house.</summary>
    public MansionRoom? Current { get; private set; }

    /// <summary>Whether the camera is on its way to a room or back.</summary>
    public bool IsCameraZooming => Camera is { IsZooming: true };

    private MansionCamera? Camera => house?.Camera;

    private static TalkDatabase MasterTalks => ResourceManager.CharacterDatabase.Talks;

    /// <summary>Where the head of the speaking character is on the screen.</summary>
    private Vector2 SpeakerHeadPosition => (speakingRoom?.UnscrolledHeadPosition ?? default) - new Vector2(0, Camera?.HouseShiftDown ?? 0);

    /// <summary>Shows a room from near, or the whole house again.</summary>
    /// <param name="room">The room, for example MansionScene.Instance.FindRoom(203). Null for the whole house.</param>
    public void Zoom(MansionRoom? room)
    {
        if (house is null || RoomCloseUp is null || (room is null && Current is null)) return;
        CloseBalloon();
        PlaySound(room is null ? SoundId.SE_0030_Cancel : SoundId.SE_0010_OK);
        lastGreetingCameraDegrees = float.NaN;
        if (room is null) RoomCloseUp.LeaveRoom();
        else
        {
            RoomCloseUp.Pager?.Show(house, room);
            RoomCloseUp.EnterRoom(room);
            house.PreloadRoomsAround(room);
            PreloadPictures(RoomCloseUpRoot);
        }
        Current = room;
        Camera?.Zoom(room?.Id ?? 0);
        ShowHeaderFooter();
        if (room is null && house.HasUnshownFloors) StartBlockingRoutine(CoGrow(house));
    }

    /// <summary>Goes from one room to a neighbouring one.</summary>
    /// <param name="side">1 for the room on the right, -1 for the one on the left.</param>
    /// <param name="up">1 for the room above, -1 for the one below.</param>
    public void GoToNeighbouringRoom(int side, int up)
    {
        if (Current is null || CoveringPage is not null || HomeScene.Instance?.Tutorial.Teacher is not null
            || RoomCloseUp is not { HasBlockingRoutine: false, Pager: { } stage })
            return;
        if (stage.IsMoving)
        {
            pendingAction = () => GoToNeighbouringRoom(side, up);
            return;
        }
        if (house?.FindRoom(Current.NeighbourNumber(side) + (up * 100)) is not { } room || RoomCloseUp.CollectRewardIfTalked()) return;
        RoomCloseUp.SkipCutIn();
        stage.SlideToRoom(room, side, up);
        RoomCloseUp.EnterRoom(room);
        Camera?.Zoom(room.Id);
        Current = room;
        ShowHeaderFooter();
    }

    /// <summary>Accepts another player's invitation, and shows their room.</summary>
    public void AcceptInvitation() => StartBlockingRoutine(FriendRoom.CoAcceptInvitation(this));

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (Current is null || RoomCloseUp is not { HasBlockingRoutine: false, Pager: { MiddleRoom: { } view } stage }) return;
        if (stage.IsMoving) pendingAction = () => OnClicked(id);
        else if (id != HomeScene.ButtonId.Back) RoomFooterButtons.HandlePress(this, RoomCloseUp, view, id);
        else if (!RoomCloseUp.CollectRewardIfTalked()) Zoom(null);
    }

    /// <summary>Shows the header and footer that belong to the room, or to the whole house.</summary>
    public void ShowHeaderFooter() =>
        HomeScene.Instance?.HeaderFooter?.Show(
            Current is null ? HeaderFooterContent.ForHomePage : RoomFooterButtons.CreateHeaderFooterContent(Current));

    protected override void OnCreated()
    {
        house = MansionScene.Create(Engine.SceneRoot);
        Camera?.Tapped = ZoomToTappedRoom;
        BindButtons<ButtonId>(Node, HandleArrowButton);
        RoomCloseUpRoot?.FindByPath("Ground")?.GetOrAdd<EventTrigger>().Clicked += GoToTappedNeighbour;
    }

    /// <summary>Prepares the close-up of the room at the front of the house, and lets the room's owner welcome the player.</summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        // Loads what a room needs, or the first zoom would begin with a halt.
        if (house?.GetCurrentTargetRoom() is { } ahead) RoomCloseUp?.Pager?.Show(house, ahead);
        // In the tutorial, the teacher speaks instead of the room's owner.
        if (HomeScene.Instance?.Tutorial.Teacher is not null) return;
        if (house?.GetCurrentTargetRoom() is { OwnerId: not 0 } front)
            Say(front, MasterTalks.GetCharacterBondsTalkById(front.OwnerId)?.PickLine(World.Random, TalkPatternCategory.Welcome));
    }

    protected override void OnEnabled()
    {
        house?.Node.SetActive(true);
        house?.RefreshResidents();
        if (Current is null && HomeScene.Instance?.Tutorial.Teacher is null) house?.BringOpenableRoomIntoView();
    }

    protected override void OnDisabled() => house.OrNull()?.Node.SetActive(false);

    protected override void OnDestroyed() => house.OrNull()?.Node.Destroy();

    protected override void Update()
    {
        // The room fades in as the camera comes near. Once the room covers the house, the house isn't drawn behind it.
        var near = Math.Clamp(((Camera?.Nearness ?? 0) - 1 + RoomFadeRange) / RoomFadeRange, 0, 1);
        RoomCloseUpRoot?.SetActive(near > 0);
        RoomCloseUpRoot?.Get<CanvasGroup>()?.Alpha = near;
        Camera?.IsCoveredByRoom = near == 1 || CoveringPage is RoomCloseUpPage { CoversScreen: true };
        ShowNewGuests();
        if (pendingAction is { } pressed && RoomCloseUp is { Pager.IsMoving: false })
        {
            pendingAction = null;
            // If a window has opened meanwhile, such as the help of the first visit to a room, the press is dropped.
            if (!Windows.IsOpen<ModalWindow>()) pressed();
        }
        if (Camera is { IsMoving: false } view && view.DirectionDegrees != lastGreetingCameraDegrees) GreetAfterTurn(view.DirectionDegrees);
        // The balloon's tail follows the speaking character, who may walk.
        if (Balloon is { IsVisible: true }) Balloon.Speaker?.GetOrAddRect().AnchoredPosition = SpeakerHeadPosition;
        // Windows such as the news hide the greeting. So its time stops while a window is open.
        if (balloonSecondsLeft <= 0 || Windows.IsOpen<ModalWindow>()) return;
        balloonSecondsLeft -= World.DeltaTime;
        if (balloonSecondsLeft <= 0 || Camera is { IsMoving: true }) CloseBalloon();
    }

    /// <summary>Shows the guests that the server has reported, but not while a room of the house is shown from near, nor in the tutorial.</summary>
    private void ShowNewGuests()
    {
        if (intervalCountAtGuestCheck == AppClient.ServerPoller.WebApiIntervalCount || Current is not null || IsCameraZooming
            || HomeScene.Instance?.Tutorial.Teacher is not null)
            return;
        intervalCountAtGuestCheck = AppClient.ServerPoller.WebApiIntervalCount;
        house?.ShowNewGuests();
    }

    /// <summary>If the house has gained a floor, lets it grow and tells the player.</summary>
    private IEnumerator<Wait?> CoGrow(MansionScene growing)
    {
        while (Camera is { Nearness: > 0 }) yield return null;
        if (!growing.HasUnshownFloors) yield break;
        yield return StartRoutine(growing.CoGrow());
        yield return StartRoutine(HomeAnnouncer.CoTellNewFloor());
    }

    private void HandleArrowButton(ButtonId way)
    {
        SetCurrentPressSound(SoundId.None);
        if (way is ButtonId.TurnLeft or ButtonId.TurnRight) Camera?.TurnHouseBySides(way == ButtonId.TurnLeft ? 1 : -1);
        else GoToNeighbouringRoom(way == ButtonId.GoRight ? 1 : -1, 0);
    }

    private void ZoomToTappedRoom(Vector2 point)
    {
        if (HomeScene.Instance is { Buttons.AcceptsPresses: false } || house?.RoomAt(point) is not { } room
            || HomeScene.Instance?.Tutorial.CanLookInto(room.Room.Id) == false)
            return;
        room.Greet();
        Zoom(room.Room);
    }

    /// <summary>Goes to the room above or below when the player taps its visible edge, but not during a talk.</summary>
    private void GoToTappedNeighbour(PointerEvent pointer)
    {
        if (RoomCloseUp is { IsTalking: false, Pager: { IsMoving: false } stage }
            && stage.GetRelativeFloorAt(Get<Canvas>()!.ScreenToWorld(pointer.Position)) is not 0 and var up)
            GoToNeighbouringRoom(0, up);
    }

    /// <summary>Lets the owner of a room in front greet the player after the house has turned, but not after a visit to a room.</summary>
    private void GreetAfterTurn(float direction)
    {
        var isBack = float.IsNaN(lastGreetingCameraDegrees);
        lastGreetingCameraDegrees = direction;
        TowerRoom[] front = [.. house!.Rooms.Where(static room => MathF.Abs(room.AngleFromCamera) < 1 && room.Room.OwnerId != 0)];
        if (isBack || front.Length == 0) return;
        var room = front[World.Random.Next(front.Length)];
        room.Greet();
        Say(room.Room, MasterTalks.PickFirstTalkLine(room.Room.OwnerId, World.Random));
    }

    private void Say(MansionRoom room, CharacterTalk? line)
    {
        if (Balloon is null || house is null || line is null) return;
        speakingRoom = house.Rooms.First(shown => shown.Room == room);
        // The balloon's height depends on the speaker's head. Horizontally it stays in the middle, so that the rooms at the sides remain visible.
        Balloon.Node.GetOrAddRect().AnchoredPosition = new Vector2(0, SpeakerHeadPosition.Y + AboveHead);
        Balloon.Open(line.Text);
        balloonSecondsLeft = BalloonSeconds;
        PlaySound(SoundId.SE_1210_TalkCutIn1);
    }

    private void CloseBalloon()
    {
        balloonSecondsLeft = 0;
        Balloon?.Close();
    }
}
