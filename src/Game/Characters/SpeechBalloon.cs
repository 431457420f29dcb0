using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Shows what somebody says. The balloon hangs at its own place or above the speaker's head, and its tail points at the speaker.
/// </summary>
public sealed class SpeechBalloon : EngineBehaviour
{
    private const float TailLength = 60, CornerWidth = 30, Quickness = 8, HeadGap = 16, ChinHeight = 45;

    public Label? TextLabel;
    public Node? Tail;

    /// <summary>The figure that speaks, or a node at the place of its head.</summary>
    public Node? Speaker;

    private float? usualY;
    private float openProgress;
    private bool isOpen;

    /// <summary>Whether the balloon is open or still closing.</summary>
    public bool IsVisible => isOpen || openProgress > 0;

    public void Open(string words)
    {
        TextLabel?.Text = words;
        isOpen = true;
        Node.SetActive(true);
    }

    public void Close() => isOpen = false;

    /// <summary>Lets the balloon find its height again when it is next shown, as the next speaker may be taller.</summary>
    protected override void OnDisabled() => openProgress = 0;

    protected override void LateUpdate()
    {
        if (openProgress == 0) RaiseAboveHead();
        openProgress = Math.Clamp(openProgress + ((isOpen ? 1 : -1) * Quickness * World.DeltaTime), 0, 1);
        // The balloon grows quickly at first, then more slowly.
        var size = openProgress * (1 + (0.5f * (1 - openProgress)));
        Node.LocalScale = new Vector3(size, size, 1);
        if (openProgress > 0) AimTail();
        else if (!isOpen) Node.SetActive(false);
    }

    /// <summary>Raises the balloon above the speaker's head. One that hangs at the lower half of the figure stays there.</summary>
    private void RaiseAboveHead()
    {
        if (Speaker?.Get<FigureView>() is not { FaceNode: { } face } who) return;
        var (place, wall) = (Node.LocalPosition, Node.Parent!);
        usualY ??= place.Y;
        if (usualY > wall.ToLocal((who.Node.WorldPosition + face.WorldPosition) / 2).Y)
            Node.LocalPosition = place with { Y = Math.Max(usualY.Value, wall.ToLocal(who.Node.ToWorld(who.HairTopPosition)).Y + HeadGap) };
    }

    private Vector3 FindHeadPosition() => Speaker!.Get<FigureView>() is { FaceNode: { } face } who
        ? who.Node.ToWorld(Node.WorldPosition.Y > face.WorldPosition.Y ? who.HairTopPosition : face.LocalPosition - new Vector3(0, ChinHeight, 0))
        : Speaker.WorldPosition;

    private void AimTail()
    {
        if (Speaker is null || Tail is null) return;
        var rect = Node.GetOrAddRect();
        var way = FindHeadPosition() - Node.WorldPosition;
        var root = new Vector2(
            Math.Clamp(way.X * 0.5f, rect.LocalMin.X + CornerWidth, rect.LocalMax.X - CornerWidth),
            way.Y < rect.LocalMin.Y ? rect.LocalMin.Y + 3 : rect.LocalMax.Y - 3);
        var reach = new Vector2(way.X, way.Y) - root;
        Tail.LocalPosition = new Vector3(root, 0);
        Tail.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(reach.X, -reach.Y)));
        Tail.LocalScale = new Vector3(1, Math.Clamp(reach.Length() / TailLength, 0.3f, way.Y > 0 ? 0.5f : 0.9f), 1);
    }
}
