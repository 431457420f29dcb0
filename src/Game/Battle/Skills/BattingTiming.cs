namespace Rokkaku.Game.Battle.Skills;

/// <summary>Told by the clips of the ball when a tap counts.</summary>
public sealed class BattingTiming : EngineBehaviour
{
    public bool CanBat { get; private set; }

    public void AllowBat() => CanBat = true;

    public void FailBat() => CanBat = false;
}
