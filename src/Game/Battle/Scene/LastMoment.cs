using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The blow that everybody plays for: a breath of stillness, then the villain staggers, and what he is proud of flies off.</summary>
public sealed class LastMoment : EngineBehaviour
{
    private const float Stillness = 0.1f, Flash = 0.3f;

    /// <summary>What they lose, each named like its villain.</summary>
    public Node? Prides;

    public void Play(PuzzleStage stage, ModelControl? model, string villain) => StartRoutine(CoPlay(stage, model, villain));

    private IEnumerator<Wait?> CoPlay(PuzzleStage stage, ModelControl? model, string villain)
    {
        // The blow itself has begun in this frame. Nobody would see what happens behind a cut-in.
        do yield return null;
        while (stage.Skills.IsPlayingSkillIntro);
        model?.Body?.PlayColorFlash(Flash, Colour.White with { A = 0.9f });
        model?.SetCharaAnimSpeed(0);
        yield return Wait.Seconds(Stillness);
        model?.SetCharaAnimSpeed(1);
        model?.Animator?.Play("Stagger");
        stage.View.PlayShakeStrong();
        Prides?.Find(villain)?.SetActive(true);
    }
}
