/*
 * Shakes the stage, freezes the scene while one character steps forward, and puts character models
 * back to their idle motion. The time stop runs through the background animators, the partner
 * model and the boss models, and moves one model in depth. modelBasePosZ carries that model's
 * depth from the stopping call to the releasing one, so the two calls must come in pairs with the
 * same character.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Board;

/// <summary>What skills switch on the stage around the board.</summary>
public sealed partial class PuzzleStage
{
    private const float FrontDepth = -300;

    private float modelBasePosZ;

    public void PlayShake() => RootAnimator?.Play("Shake");

    public void PlayShakeWeak() => RootAnimator?.Play("ShakeWeak");

    public void PlayShakeStrong() => RootAnimator?.Play("ShakeStrong");

    public bool IsShakeComplete() => RootAnimator is null || RootAnimator.NormalizedTime() >= 1;

    public void StopBGAnimations(bool set)
    {
        var speed = set ? 0 : 1;
        // The fever background's animators are reached only during follow-up time; those in
        // bgAnimList are set on each call.
        if (IsFollowUpTime && BGFeverTime is { } fever)
            foreach (var animator in fever.GetAllInChildren<Animator>(true)) animator.Speed = speed;
        foreach (var animator in bgAnimList) animator.Speed = speed;
    }

    /// <summary>Time stands for all but one character, who steps forward.</summary>
    public void StopTimeEffect(bool set, PuzzleChara? moveChara)
    {
        StopBGAnimations(set);
        var speed = set ? 0 : 1;
        // Only the main character gives index 0. Another character, or null, moves model 1 and
        // freezes model 0.
        var mover = IsMainChara(moveChara) ? 0 : 1;
        Models.ElementAtOrDefault(1 - mover)?.SetCharaAnimSpeed(speed);
        if (Models.ElementAtOrDefault(mover) is { } model)
        {
            var at = model.Node.LocalPosition;
            // Stopping twice in a row would store FrontDepth as the base, and the model would then
            // stay in front.
            if (set) modelBasePosZ = at.Z;
            model.Node.LocalPosition = at with { Z = set ? FrontDepth : modelBasePosZ };
        }
        BossPortrait.Model1?.SetCharaAnimSpeed(speed);
        BossPortrait.Model2?.SetCharaAnimSpeed(speed);
    }

    public void SetIdleCharaAction(PuzzleChara? chara)
    {
        if (chara is null || IsRushTime || ClearState != EClearState.Playing) return;
        if (IsMainChara(chara))
            Models.ElementAtOrDefault(0)?.SetCurrentAction(
                IsFollowUpTime ? ModelControl.EMotion.Charge : ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
        else if (IsSubChara(chara)) Models.ElementAtOrDefault(1)?.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, false);
    }
}
