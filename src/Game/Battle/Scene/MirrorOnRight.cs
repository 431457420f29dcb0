namespace Rokkaku.Game.Battle.Scene;

/// <summary>Mirrors an effect that starts in the right half of the board: it flies to the left, not to the right, and so over more pieces.</summary>
public sealed class MirrorOnRight : EngineBehaviour
{
    protected override void OnEnabled() => Node.LocalScale = new Vector3(Node.WorldPosition.X > 0 ? -1 : 1, 1, 1);
}
