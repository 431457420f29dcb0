using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// Lets a beaten villain freeze for a moment, then stagger and lose a treasured thing. A beaten pair staggers together, but only the first villain
/// freezes and loses something.
/// </summary>
public sealed class FinalBlowEffect : EngineBehaviour
{
    private const float FreezeTime = 0.1f, FlashTime = 0.3f;

    /// <summary>The things that villains lose. Each child node is named after its villain.</summary>
    public Node? LostThings;

    public void Play(PuzzleStage stage, ModelControl? model, string villain) => StartRoutine(CoPlay(stage, model, villain));

    private IEnumerator<Wait?> CoPlay(PuzzleStage stage, ModelControl? model, string villain)
    {
        // Waits a frame, because the hit's own flash starts in this frame and would replace the white flash below. Also waits until the cut-in and
        // the intro of a skill have ended, as these would hide the effect.
        do yield return null;
        while (stage.Skills.IsPlayingSkillIntro);
        model?.Body?.PlayColorFlash(FlashTime, Colour.White with { A = 0.9f });
        model?.SetCharaAnimSpeed(0);
        yield return Wait.Seconds(FreezeTime);
        model?.SetCharaAnimSpeed(1);
        model?.Animator?.Play("Stagger");
        stage.View.PlayShakeStrong();
        LostThings?.FindByPath(villain)?.SetActive(true);
    }
}
