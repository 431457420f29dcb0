using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;

namespace Rokkaku.Game.Rooms;

/// <summary>A room outside the house, seen from near. It lies over the page from which the player looks into it.</summary>
public abstract class RoomCloseUpPage : PageBase
{
    private const float FadeSpeed = 4, FarScale = 0.55f;

    public Node? Root;
    public CanvasGroup? FadingGroup;
    public RoomView? ShownRoomView;

    private Action? onClosed;
    private float fadeProgress;

    /// <summary>Whether the room hides everything behind it.</summary>
    internal bool CoversScreen => fadeProgress == 1 && !IsLeaving;

    protected bool IsLeaving { get; private set; }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Close();
    }

    protected static void Open<T>(PageBase host, string template, Action<T> prepare, Action? closed = null) where T : RoomCloseUpPage
    {
        if (host.OpenCoveringPage<T>(template) is not { } room) return;
        prepare(room);
        room.onClosed = closed;
        room.OnOpening();
        PreloadPictures(room.Node);
        HomeScene.Instance?.HeaderFooter?.Show(room.OwnHeaderFooter!);
        room.AdvanceFade(0);
    }

    /// <summary>Called when the properties of the page are set, before the page appears.</summary>
    protected abstract void OnOpening();

    protected void Close()
    {
        if (IsLeaving) return;
        IsLeaving = true;
        PlaySound(SoundId.SE_0030_Cancel);
        RestorePreviousHeaderFooter();
        onClosed?.Invoke();
    }

    protected override void Update()
    {
        AdvanceFade(World.DeltaTime * FadeSpeed);
        if (IsLeaving && fadeProgress <= 0) Node.Destroy();
    }

    private void AdvanceFade(float step)
    {
        fadeProgress = Math.Clamp(fadeProgress + (IsLeaving ? -step : step), 0, 1);
        var eased = MathF.Sin(fadeProgress * MathF.PI / 2);
        Root?.LocalScale = new Vector3(new Vector2(float.Lerp(FarScale, 1, eased)), 1);
        FadingGroup?.Alpha = Math.Min(1, fadeProgress * 2);
    }
}
