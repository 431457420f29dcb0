namespace Rokkaku.Game.Battle.Scene;

/// <summary>Mirrors an effect that flies to the right if it starts in the right half, so that it crosses the side with more pieces.</summary>
public sealed class MirrorOnRight : EngineBehaviour
{
    protected override void OnEnabled() => Node.LocalScale = new Vector3(Node.WorldPosition.X > 0 ? -1 : 1, 1, 1);
}
