/*
 * Replays one effect in a routine, pausing 0.2 seconds after each run completes.
 */
using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Content.Samples;

/// <summary>Plays an effect again and again.</summary>
public sealed class SampleReplay : Component
{
    public OneShotEffect? Effect { get; set; }

    protected override void OnStarted() => StartRoutine(Replay());

    private IEnumerator<Wait?> Replay()
    {
        // Effect is read anew each round, so null ends the routine, at the start or later.
        while (Effect is { } effect)
        {
            effect.PlayEffect();
            yield return Wait.Until(() => effect.IsComplete);
            yield return Wait.Seconds(0.2f);
        }
    }
}
