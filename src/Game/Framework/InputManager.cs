using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Framework;

/// <summary>The keys, and the touches of this frame, numbered from 0. If forUI is false, methods ignore touches that began over the UI.</summary>
public sealed class InputManager : EngineSingleton<InputManager>
{
    private const int MaxTouches = 5;

    /// <summary>How far apart two successive presses of a series may be: in pixels of a window whose shorter side has 640, and in seconds.</summary>
    private const float SeriesDistance = 40, LongestPause = 0.8f;

    private readonly InputInfo[] inputInfo = new InputInfo[MaxTouches];
    private readonly EarlyClickGuard earlyClickGuard = new();
    private bool isEnabled, isEnableForDebug = true;
    private int inputCount;
    private Press press;
    private Vector2 lastPressPosition;

    /// <summary>The object that received the last press, if any.</summary>
    private Node? lastPressedNode;

    /// <summary>
    /// When the player could first see what the last tap had done. Accidental taps don't count. After a slow frame, this is much later than the tap.
    /// </summary>
    private double lastTapShownAt = double.NegativeInfinity;

    /// <summary>Whether the last press followed another one so quickly that it hit a new object by accident.</summary>
    private bool isLastPressAccidental;

    public enum EInputState { Input_None, Input_Began, Input_Moved, Input_Stationary, Input_Ended, Input_Canceled }

    public static bool IsEnabled { get => Instance.isEnabled && IsEnabledForDebug; set => Instance.isEnabled = value; }

    public static bool IsEnabledForDebug { get => Instance.isEnableForDebug; set => Instance.isEnableForDebug = value; }

    public static int InputCount => Instance.inputCount;

    /// <summary>
    /// Whether the current press counts. False for one that began before the last <see cref="RestartEarlyClickGuard"/> or just after it, and for
    /// one that hit an object by accident that had only just come under the finger, as in a double click.
    /// </summary>
    public static bool AcceptsClicks => Instance.earlyClickGuard.AcceptsPress && !(InputCount > 0 && Instance.isLastPressAccidental);

    /// <summary>Whether the first finger went down in this frame, on something that the player has had time to see.</summary>
    public static bool WasPressedThisFrame => IsInputBegan(0, true) && AcceptsClicks;

    /// <summary>The latest press as long as a finger is down or has just been lifted, otherwise a press at this moment.</summary>
    internal static Press CurrentPress => InputCount > 0 ? Instance.press : new Press(Instance.World.RealTime, Instance.World.RealTime);

    private static Input Input => Instance.World.Input;

    public static bool GetKey(Key key) => IsEnabled && Input.IsKeyHeld(key);

    public static bool GetKeyDown(Key key) => IsEnabled && Input.WasKeyJustPressed(key);

    public static bool GetKeyUp(Key key) => IsEnabled && Input.WasKeyJustReleased(key);

    /// <summary>
    /// Whether the back key (Escape) was released in this frame and is meant for this screen. False while presses are ignored. Only one screen gets
    /// the key: the frontmost active one of those that have registered with <see cref="BackKey"/>, or if there is none, the first that asks.
    /// </summary>
    public static bool TryTakeBackKeyFor(Component screen) => IsEnabled && AcceptsClicks && BackKey.ForWorld(screen.World).TryTakeReleaseFor(screen);

    /// <summary>Ignores clicks that have begun already or begin in the next moment. Call it when other buttons have come under the finger.</summary>
    public static void RestartEarlyClickGuard() => Instance.earlyClickGuard.Restart();

    public static InputInfo GetInputInfo(int i) => Instance.inputInfo[i];

    public static Vector2 GetPosition(int i) => GetInputInfo(i).position;

    public static Vector2 GetDeltaPosition(int i) => GetInputInfo(i).deltaPosition;

    public static float GetDeltaTime(int i) => GetInputInfo(i).deltaTime;

    public static int GetTapCount(int i) => GetInputInfo(i).tapCount;

    public static float GetTouchDuration(int i) => GetInputInfo(i).touchDuration;

    public static bool IsRightClick(int i) => GetInputInfo(i).isRightClick;

    public static bool IsObstructedByUI(int i) => GetInputInfo(i).obstructedByUI;

    public static Vector2 GetVirtualPosition(int i) => ScreenManager.Instance.ScreenPosToVirtualGamePos(GetPosition(i));

    public static Vector2 GetVirtualDeltaPosition(int i) => ScreenManager.Instance.ScreenPosToVirtualScreenPos(GetDeltaPosition(i));

    /// <summary>Converts a screen position into virtual pixels from the middle of the screen.</summary>
    public static Vector2 GetGamePosition(Vector2 screenPos)
    {
        var screen = ScreenManager.Instance;
        return screen.ScreenPosToVirtualScreenPos(screenPos) - new Vector2(screen.VirtualScreenWidth, screen.VirtualScreenHeight) / 2;
    }

    public static bool IsInputNone(int i, bool forUI) => !IsTouchUnobstructed(i, forUI) || GetInputInfo(i).inputState == EInputState.Input_None;

    public static bool IsInputBegan(int i, bool forUI) => IsTouchInState(i, forUI, EInputState.Input_Began);

    public static bool IsInputMoved(int i, bool forUI) => IsTouchInState(i, forUI, EInputState.Input_Moved);

    public static bool IsInputStationary(int i, bool forUI) => IsTouchInState(i, forUI, EInputState.Input_Stationary);

    public static bool IsInputEnded(int i, bool forUI) => IsTouchInState(i, forUI, EInputState.Input_Ended);

    public static bool IsInputCanceled(int i, bool forUI) => IsTouchInState(i, forUI, EInputState.Input_Canceled);

    /// <summary>
    /// Whether the player taps to continue: the first finger was lifted with no button under it, or the back key was released. False while a
    /// window is open or closing, and for presses that don't count (see <see cref="AcceptsClicks"/>).
    /// </summary>
    public static bool IsTappedToContinue =>
        (GetKeyUp(Key.Escape) || IsInputEnded(0, true) && FindButtonAt(GetPosition(0)) is null) && AcceptsClicks && !IsWindowOpen;

    /// <summary>Whether a button is pressed down under the finger.</summary>
    internal static bool IsUiButtonPressed => FindButtonAt(GetPosition(0)) is { State: SelectableState.Pressed };

    /// <summary>Whether a window is open or still closing: a press that closes a window is meant for that window only.</summary>
    public static bool IsWindowOpen => Instance.World.Find<ModalWindow>() is not null;

    // While AcceptsClicks is false, taps don't call OnPointerClick, because components like StickerIcon don't check AcceptsClicks themselves.
    protected override void OnCreated() => World.FindService<PointerSystem>()?.AcceptsTap = static () => AcceptsClicks;

    protected override void Update()
    {
        // The finger was lifted in the last frame, which has been shown by now.
        if (inputInfo[0].inputState == EInputState.Input_Ended && !isLastPressAccidental) lastTapShownAt = World.RealTime;
        inputCount = isEnabled ? Input.TouchCount : 0;
        for (var i = 0; i < MaxTouches; i++)
        {
            if (i < inputCount) SampleTouch(ref inputInfo[i], Input.GetTouch(i));
            else
            {
                inputInfo[i].inputState = EInputState.Input_None;
                inputInfo[i].obstructedByUI = false;
                inputInfo[i].touchDuration = 0;
            }
        }
    }

    private static Selectable? FindButtonAt(Vector2 place) =>
        Instance.World.FindService<PointerSystem>()?.FindTouchableAt(place)?.GetInParents<Selectable>();

    private static bool IsTouchUnobstructed(int i, bool forUI) => i is >= 0 and < MaxTouches && (forUI || !Instance.inputInfo[i].obstructedByUI);

    private static bool IsTouchInState(int i, bool forUI, EInputState state) =>
        IsTouchUnobstructed(i, forUI) && Instance.inputInfo[i].inputState == state;

    private void SampleTouch(ref InputInfo info, Touch touch)
    {
        var began = touch.Phase == TouchPhase.Began;
        if (began) TrackSeries(touch);
        // Outside the game's part of the window a touch counts as one over the UI, so that it can't reach the house or the roof.
        if (began)
            info.obstructedByUI = World.FindService<PointerSystem>()?.BeganOverUi(touch) == true
                || Engine.UiCamera?.CoversPixel(touch.Position) == false;
        // Each button that goes down under a finger makes a wooden knock.
        if (began && FindButtonAt(touch.Position) is { State: SelectableState.Pressed }) PlaySound(SoundId.SE_6001_BuiltinFx_0500);
        info.inputState = ToInputState(touch.Phase);
        info.deltaPosition = touch.Phase == TouchPhase.Moved ? touch.Position - info.position : default;
        info.touchDuration = began ? 0 : info.touchDuration + Engine.GameDeltaTime;
        info.position = touch.Position;
        info.deltaTime = World.RawDeltaTime;
        info.tapCount = touch.TapCount;
        var effectAt = AppClient.AppOptions.TapEfx switch { 0 => TouchPhase.Began, 1 => TouchPhase.Ended, _ => (TouchPhase?)null };
        if (touch.Phase == effectAt) UIManager.Instance.PlayTapParticle(touch.Position);
    }

    private void TrackSeries(Touch touch)
    {
        // The time at which the finger really went down. After a long frame, several touches may have waited in the queue.
        var at = World.RealTime - Input.SecondsSinceTouchChange(touch);
        var isNear = Vector2.Distance(touch.Position, lastPressPosition) < SeriesDistance * World.Screen.Scale;
        press = new Press(at, isNear && at < press.Time + LongestPause ? press.SeriesStart : at);
        // Ignores a click on an object that has taken the place of the last clicked one, if the player can't have meant the new object: in a double
        // click, or if the new object wasn't on the screen yet. Later clicks on the new object count as soon as the player can see it.
        var pointers = World.FindService<PointerSystem>();
        var (before, isThere) = (lastPressedNode, pointers?.FindReceiverNodeAt(lastPressPosition) == lastPressedNode);
        (lastPressedNode, lastPressPosition) = (pointers?.GetPressedNode(touch), touch.Position);
        var isUnseen = isNear && at < lastTapShownAt;
        isLastPressAccidental = (isUnseen && isLastPressAccidental) || ((touch.TapCount > 1 || isUnseen) && lastPressedNode != before && !isThere);
    }

    private static EInputState ToInputState(TouchPhase phase) => phase switch
    {
        TouchPhase.Began => EInputState.Input_Began,
        TouchPhase.Moved => EInputState.Input_Moved,
        TouchPhase.Stationary => EInputState.Input_Stationary,
        TouchPhase.Ended => EInputState.Input_Ended,
        _ => EInputState.Input_Canceled,
    };

    public struct InputInfo
    {
        public Vector2 position, deltaPosition, prevPosition;
        public float deltaTime, touchDuration;
        public int tapCount;
        public EInputState inputState;
        public float tapDeltaTime;
        public bool isRightClick, obstructedByUI;
    }
}
