namespace Rokkaku.Game.Battle.Skills;

/// <summary>Tells whether a tap would hit the ball now. The animation clips of the ball call its methods.</summary>
public sealed class BattingTiming : EngineBehaviour
{
    public bool CanBat { get; private set; }

    public void AllowBat() => CanBat = true;

    public void FailBat() => CanBat = false;
}
