/*
 * Lays a room page over its host, lets it grow and fade in, and destroys it after the way back.
 * Open creates and prepares the page; from then on Update moves share towards 1, or towards 0 once
 * Close has set IsLeaving. A subclass that overrides Update has to call this one, or the room
 * neither appears nor goes away.
 */
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;

namespace Rokkaku.Game.Rooms;

/// <summary>A room outside the house, seen from near. It appears over the page from which the player looks into it, and disappears again.</summary>
public abstract class RoomCloseUp : PageBase
{
    private const float Quickness = 4, FarScale = 0.55f;

    public Node? Root;
    public CanvasGroup? FadedPart;
    public RoomView? View;

    private Action? closed;
    private float share;

    protected bool IsLeaving { get; private set; }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Close();
    }

    protected static void Open<T>(PageBase host, string template, Action<T> prepare, Action? closed = null) where T : RoomCloseUp
    {
        if (host.OpenPageAbove<T>(template) is not { } room) return;
        prepare(room);
        room.closed = closed;
        PreparePictures(room.Node);
        room.Enter();
        HomeScene.Instance?.HeaderFooter?.Show(room.OwnHeaderFooter!);
        // A step of 0 applies the starting pose, scale 0.55 and alpha 0, before the first Update.
        room.FadeIn(0);
    }

    /// <summary>Called when the room's properties are set, before it appears.</summary>
    protected abstract void Enter();

    protected void Close()
    {
        if (IsLeaving) return;
        IsLeaving = true;
        PlaySound(SoundId.SE_0030_Cancel);
        ShowViewBelow();
        // Runs while the room is still fading out; the node is destroyed later, in Update.
        closed?.Invoke();
    }

    protected override void Update()
    {
        FadeIn(World.DeltaTime * Quickness);
        if (IsLeaving && share <= 0) Node.Destroy();
    }

    private void FadeIn(float step)
    {
        // At Quickness 4 the full way takes 0.25 s. Leaving early runs back from the share reached
        // so far.
        share = Math.Clamp(share + (IsLeaving ? -step : step), 0, 1);
        var eased = MathF.Sin(share * MathF.PI / 2);
        Root?.LocalScale = new Vector3(new Vector2(float.Lerp(FarScale, 1, eased)), 1);
        FadedPart?.Alpha = Math.Min(1, share * 2);
    }
}
