namespace Rokkaku.Game.Battle.Scene;

/// <summary>Turns what flies to the right, over the side of the row where more pieces lie.</summary>
public sealed class RocketFlight : EngineBehaviour
{
    protected override void Enabled() => Node.LocalScale = new Vector3(Node.Position.X > 0 ? -1 : 1, 1, 1);
}
