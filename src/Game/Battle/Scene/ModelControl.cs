using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Platform;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A participant of a battle: a villain, the card of the leader or the partner, or the partner's figure that cheers in the rush.</summary>
public sealed class ModelControl : EngineBehaviour
{
    private const float FlashTime = 0.5f, MaxAuraSize = 6, MaxTotemSize = 1.5f;

    public Animator? Animator;
    public CharaController? Body;

    /// <summary>Names of figures that are too large for their stage. They are shown at <c>TallFigureScale</c>.</summary>
    public string[] TallFigureNames = [];
    public float TallFigureScale = 1;

    /// <summary>The character's totem. On the leader's card, it grows when shots from popped pieces reach it.</summary>
    public Node? Totem;

    /// <summary>The lights around the figure, in its panel colour.</summary>
    public Node? Aura;

    /// <summary>Where the effect of a fever's last blow begins. Only that of the leader is used.</summary>
    public Node? TotemAttackRoot;
    public float BaseAuraSize = 1;

    private bool isNewAction;
    private Vector3 originalTotemScale;

    public enum EMotion { None, Base, Action, Charge, Rush, Win, Invis }

    public PuzzleChara? Chara { get; private set; }

    /// <summary>Whether this is a boss. The aura of a boss also stays visible between its attacks.</summary>
    public bool IsBoss { get; set; }

    public EMotion CurrentAction { get; private set; } = EMotion.Base;

    /// <summary>
    /// The action that follows the current one, as soon as the figure's motion ends. A flinch replaces this motion; the next action then begins when
    /// the flinch ends. None if no action follows.
    /// </summary>
    public EMotion NextAction { get; private set; }

    public bool IsLoadComplete => true;

    public float AuraSize { get; private set; } = 1;

    public float TotemScale { get; private set; } = 1;

    public bool CurrentActionDone =>
        Body is { IsActiveAndPlaying: true } body ? body.IsMotionDone : Animator is null || Animator.GetNormalizedTime() >= 1;

    /// <summary>Whether the current motion has taken effect, for example whether a blow has landed. Always true without a figure.</summary>
    public bool TotemPrioActionDone => Body is not { IsActiveAndPlaying: true } body || body.IsSpecialTimingDone || body.IsMotionDone;

    private bool IsBeaten => Animator is { } animator && (animator.IsInState("Stagger") || animator.IsInState("Die"));

    public Vector3 FeverBlowOrigin => (TotemAttackRoot ?? Node).WorldPosition;

    public void SetChara(ulong unitId, PuzzleChara chara)
    {
        Chara = chara;
        SetFigure(unitId);
    }

    public void SetFigure(ulong unitId)
    {
        if (Body is not { } body) return;
        body.Show(unitId);
        if (body.Figure?.Figure is { } figure && TallFigureNames.Contains(figure.Name)) body.Node.LocalScale = new Vector3(TallFigureScale);
    }

    /// <summary>Lets the figure flinch, and glow in a colour for a moment.</summary>
    public void PlayHit(Colour colour)
    {
        Body?.PlayColorFlash(FlashTime, colour);
        Body?.PlayMotion(ECharaMotion.Hit, 0);
        if (Animator is { } animator && !IsBeaten)
            Play(animator.IsInState("Rush") || animator.IsInState("RushHit") ? "RushHit" : "Hit");
    }

    public void SetVisible(bool set) => Node.SetActive(set);

    /// <param name="force">
    /// If not set, the call does nothing when the action is the current one already, and never makes a beaten villain stand up.
    /// </param>
    public void SetCurrentAction(EMotion action, EMotion nextAction, bool force)
    {
        if (action == CurrentAction && !force) return;
        (CurrentAction, NextAction, isNewAction) = (action, nextAction, true);
        if (action == EMotion.Action) ShowAura();
        else if (action != EMotion.Rush) HideAura(false);
        // A villain can be beaten during its own attack. It must not stand up when the attack ends.
        if (force || !IsBeaten) Play(action.ToString());
        Body?.SetVisible(action != EMotion.Invis);
        // A figure that goes back to waiting finishes its blow or flinch first.
        if (action != EMotion.Base || Body is not { CurrentMotion: ECharaMotion.Hit or ECharaMotion.Atk, IsMotionDone: false })
            Body?.PlayMotion(MotionOf(action));
        if (action is EMotion.Action or EMotion.Rush && Chara is { Chara: { HasVoice: true } unit })
            AudioManager.Instance.PlayVoice("Chara" + unit.UnitId, SoundId.V_Attack, false, false);
        if (action == EMotion.Action) PlaySound(SoundId.SE_1200_CharaMotion);
    }

    public void SetNextAction(EMotion action) => NextAction = action;

    public void SetCharaAnimSpeed(float speed)
    {
        Animator?.Speed = speed;
        Body?.SetPlaySpeed(speed);
        foreach (var light in Aura?.GetAllInChildren<ClipPlayer>(includeInactive: true) ?? []) light.Speed = speed;
    }

    public void SetAuraSize(float size) => AuraSize = Math.Min(size, MaxAuraSize);

    /// <param name="force">If set, also hides the lights of a boss.</param>
    public void HideAura(bool force)
    {
        if (!IsBoss || force) Aura?.SetActive(false);
    }

    public void ShowAura()
    {
        if (Aura is null) return;
        var unit = ResourceManager.CharacterDatabase.GetUnitData(Body?.UnitId ?? 0);
        var colour = ImageExtensions.GetColourName(unit?.UnitPanelColorType ?? default);
        foreach (var light in Aura.Children) light.Get<Image>().ShowPictureIfFound("wisp_" + colour);
        Aura.SetActive(true);
    }

    /// <summary>Hides the figure and its lights, or shows them again.</summary>
    public void SetHidden(bool set)
    {
        Body?.SetVisible(!set);
        Aura?.Get<CanvasGroup>()?.Alpha = set ? 0 : 1;
    }

    public void SetTotemScale(float scale)
    {
        TotemScale = Math.Min(scale, MaxTotemSize);
        Totem?.LocalScale = originalTotemScale * TotemScale;
    }

    public void MoveTotemUp() => Play("TotemUp");

    public void PlayShake() => Play("BossShake");

    protected override void OnCreated() => originalTotemScale = Totem?.LocalScale ?? Vector3.One;

    protected override void Update()
    {
        if (NextAction != EMotion.None)
        {
            if (isNewAction) isNewAction = false;
            else if (CurrentActionDone) SetCurrentAction(NextAction, EMotion.None, false);
        }
        // After a blow or a flinch, the figure returns to the motion of its current action. If this action was the blow itself, the figure waits.
        if (Body is { CurrentMotion: ECharaMotion.Hit or ECharaMotion.Atk, IsMotionDone: true })
            Body.PlayMotion(MotionOf(CurrentAction == EMotion.Action ? EMotion.Base : CurrentAction));
    }

    private static ECharaMotion MotionOf(EMotion action) => action switch
    {
        EMotion.Action => ECharaMotion.Atk,
        EMotion.Charge => ECharaMotion.Charge,
        EMotion.Rush => ECharaMotion.Rush,
        EMotion.Win => ECharaMotion.Win,
        _ => ECharaMotion.BattleWait,
    };

    private void Play(string state)
    {
        if (Animator is { } animator && animator.HasState(state)) animator.Play(state);
    }
}
