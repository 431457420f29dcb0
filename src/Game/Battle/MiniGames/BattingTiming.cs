namespace Rokkaku.Game.Battle.MiniGames;

/// <summary>Tells whether a tap would hit the ball now. The ball's animation clips call <see cref="AllowBat"/> and <see cref="FailBat"/>.</summary>
public sealed class BattingTiming : EngineBehaviour
{
    public bool CanBat { get; private set; }

    /// <summary>Whether the first ball has come close enough to be hit.</summary>
    public bool HasFirstBallArrived { get; private set; }

    public void AllowBat() => CanBat = HasFirstBallArrived = true;

    public void FailBat() => CanBat = false;

    protected override void OnEnabled() => HasFirstBallArrived = false;
}
