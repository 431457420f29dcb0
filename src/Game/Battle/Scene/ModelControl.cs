using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A character or enemy that stands on the battle's stage, with its totem.</summary>
public sealed class ModelControl : EngineBehaviour
{
    public Animator? Animator;

    /// <summary>Where the totem's attack comes from.</summary>
    public Node? TotemAttackRoot;
    public float BaseAuraSize = 1;

    public enum EMotion { None, Base, Action, Charge, Rush, Win, Invis }

    public PuzzleChara? Chara { get; private set; }

    public EMotion CurrentAction { get; private set; } = EMotion.Base;

    public EMotion NextAction { get; private set; }

    public bool IsLoadComplete => true;

    public float AuraSize { get; private set; } = 1;

    /// <summary>The totem has done what it began.</summary>
    public bool TotemPrioActionDone => CurrentAction != EMotion.Action || Animator is null || Animator.NormalizedTime() >= 1;

    public void SetChara(ulong unitId, PuzzleChara chara) => Chara = chara;

    public void SetVisible(bool set) => Node.SetActive(set);

    /// <param name="force">Starts the motion again if it runs already.</param>
    public void SetCurrentAction(EMotion action, EMotion nextAction, bool force)
    {
        NextAction = nextAction;
        if (action == CurrentAction && !force) return;
        CurrentAction = action;
        Play(action.ToString());
    }

    public void SetNextAction(EMotion action) => SetCurrentAction(action, EMotion.None, false);

    public void SetCharaAnimSpeed(float speed)
    {
        if (Animator is not null) Animator.Speed = speed;
    }

    public void SetAuraSize(float size) => AuraSize = size;

    public void HideAura() => AuraSize = 0;

    public void SetTotemScale(float scale) => TotemScale = scale;

    public float TotemScale { get; private set; } = 1;

    public void MoveTotemUp() => Play("TotemUp");

    public void PlayShake() => Play("BossShake");

    public Vector3 AttackPosition => (TotemAttackRoot ?? Node).Position;

    private void Play(string state)
    {
        if (Animator is { } animator && animator.HasState(state)) animator.Play(state);
    }
}
