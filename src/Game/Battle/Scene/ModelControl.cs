using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A character or enemy that stands on the battle's stage, with its totem.</summary>
public sealed class ModelControl : EngineBehaviour
{
    private const float FlashTime = 0.5f;

    public Animator? Animator;
    public FigureView? Figure;

    /// <summary>Whose figure it shows: that of the unit, or its totem's.</summary>
    public string FigureSuffix = "_figure";

    /// <summary>Figures that would reach out of their stage are shown in another size.</summary>
    public string[] Tall = [];
    public float TallSize = 1;

    /// <summary>Where the totem's attack comes from.</summary>
    public Node? TotemAttackRoot;
    public float BaseAuraSize = 1;

    private Colour flash;
    private float flashLeft;

    public enum EMotion { None, Base, Action, Charge, Rush, Win, Invis }

    public PuzzleChara? Chara { get; private set; }

    public EMotion CurrentAction { get; private set; } = EMotion.Base;

    public EMotion NextAction { get; private set; }

    public bool IsLoadComplete => true;

    public float AuraSize { get; private set; } = 1;

    /// <summary>The totem has done what it began.</summary>
    public bool TotemPrioActionDone => CurrentAction != EMotion.Action || Animator is null || Animator.NormalizedTime() >= 1;

    public void SetChara(ulong unitId, PuzzleChara chara)
    {
        Chara = chara;
        SetFigure(unitId);
    }

    public void SetFigure(ulong unitId)
    {
        if (Figure is null || Pictures.FigureOf(unitId, FigureSuffix) is not { } figure) return;
        Figure.Figure = figure;
        if (Tall.Contains(figure.Name)) Figure.Node.LocalScale = new Vector3(TallSize);
    }

    /// <summary>A blow: it flinches and glows in a colour for a moment.</summary>
    public void PlayHit(Colour colour)
    {
        (flash, flashLeft) = (colour, FlashTime);
        Figure?.Play("hit", 0);
        Play(Animator is { } animator && (animator.IsState("Rush") || animator.IsState("RushHit")) ? "RushHit" : "Hit");
    }

    public void SetVisible(bool set) => Node.SetActive(set);

    /// <param name="force">Starts the motion again if it runs already.</param>
    public void SetCurrentAction(EMotion action, EMotion nextAction, bool force)
    {
        NextAction = nextAction;
        if (action == CurrentAction && !force) return;
        CurrentAction = action;
        Play(action.ToString());
        // Who is about to rest ends a blow first.
        if (action != EMotion.Base || !IsInBlow) Figure?.Play(MovementOf(action));
    }

    public void SetNextAction(EMotion action) => SetCurrentAction(action, EMotion.None, false);

    public void SetCharaAnimSpeed(float speed) => Animator?.Speed = speed;

    public void SetAuraSize(float size) => AuraSize = size;

    public void HideAura() => AuraSize = 0;

    public void SetTotemScale(float scale) => TotemScale = scale;

    public float TotemScale { get; private set; } = 1;

    public void MoveTotemUp() => Play("TotemUp");

    public void PlayShake() => Play("BossShake");

    public Vector3 AttackPosition => (TotemAttackRoot ?? Node).Position;

    private bool IsInBlow => Figure is { Movement: "hit" or "attack", NormalizedTime: < 1 };

    protected override void Update()
    {
        if (Figure is not { } figure) return;
        // Short movements go back to what it does otherwise.
        if (figure.Movement is "hit" or "attack" && figure.NormalizedTime >= 1) figure.Play(MovementOf(CurrentAction == EMotion.Action ? EMotion.Base : CurrentAction));
        if (flashLeft <= 0) return;
        flashLeft = Math.Max(0, flashLeft - World.DeltaTime);
        figure.Added = flash with { A = flash.A * flashLeft / FlashTime };
    }

    private static string MovementOf(EMotion action) => action switch
    {
        EMotion.Action => "attack",
        EMotion.Charge => "charge",
        EMotion.Rush => "rush",
        EMotion.Win => "win",
        _ => "wait",
    };

    private void Play(string state)
    {
        if (Animator is { } animator && animator.HasState(state)) animator.Play(state);
    }
}
