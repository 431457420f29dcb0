namespace Rokkaku.Game.Battle.Scene;

/// <summary>Mirrors an effect if its piece is in the right half of the board, so that it flies to the left, where more pieces are.</summary>
public sealed class MirrorOnRight : EngineBehaviour
{
    protected override void OnEnabled() => Node.LocalScale = new Vector3(Node.WorldPosition.X > 0 ? -1 : 1, 1, 1);
}
