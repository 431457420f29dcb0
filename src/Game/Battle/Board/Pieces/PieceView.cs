using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Controls a piece's look. Without a template for the look, as in many tests, the piece works, but can't be seen.</summary>
public sealed class PieceView
{
    private readonly PuzzleStage stage;
    private readonly PieceBase piece;
    private readonly List<OneShotEffect> typeEffects = [];
    private Node? typeLook, specialPieceEffect;
    private Template? specialPieceEffTemplate;

    public PieceView(PuzzleStage stage, PieceBase piece)
    {
        (this.stage, this.piece) = (stage, piece);
        PieceVisual = EngineBehaviour.InstantiateTemplate(piece.PieceTemplate, piece.PieceRoot)?.GetInChildren<PieceVisual>(true);
        PieceVisual?.SetParent(piece);
    }

    public PieceVisual? PieceVisual { get; }

    /// <summary>The settings of a special type's look. Null for a plain piece, and for types that have none, such as the crystal.</summary>
    public PieceVisualData? VisualData { get; private set; }

    public PieceVisualModel? VisualModel { get; private set; }

    /// <summary>Whether the piece is still turning over. The last fifth of this animation doesn't count.</summary>
    public bool IsFlipping => PieceVisual is { Motion.IsFlipping: true };

    public bool IsSkillEffectPlaying => PieceVisual is { Effects.IsSkillEffectPlaying: true };

    public bool IsEraseEffectPlaying => PieceVisual is { Effects.IsEraseEffectPlaying: true };

    public bool IsChangeEffectPlaying => PieceVisual is { Effects.IsChangeEffectPlaying: true };

    public bool IsRemoveEffectPlaying => PieceVisual is { Effects.IsRemoveEffectPlaying: true };

    public bool HasPieceEraseEffect => VisualData?.EraseEffect is not null;

    public bool HasPieceTotemEffect => VisualData?.TotemEffect is not null;

    public bool HasPieceProcEffect => VisualData?.ProcEffect is not null;

    public Template? PieceTotemEffectTemplate => VisualData?.TotemEffect;

    public void ShowTotem(bool set, bool force)
    {
        if (PieceVisual is not { } visual) return;
        if (VisualModel is { } model)
        {
            visual.SetCharaIconsVisible(set);
            visual.Effects.SetTotemEffect(set ? PieceTotemEffectTemplate : null);
            model.SetVisible(!set);
        }
        visual.ShowTotem(set, force);
        if (set) visual.SetCoverTexture(null);
        else if (VisualData?.OverlayTexture is { } cover) visual.SetCoverTexture(cover);
    }

    public void SetTotemEffect(Template? template) => PieceVisual?.Effects.SetTotemEffect(template);

    public void SetTotemSoundDisable(bool set) => PieceVisual?.Motion.SetTotemSoundDisable(set);

    public void ShowPulse(bool set)
    {
        PieceVisual?.ShowPulse(set);
        VisualModel?.ShowPulsing(set);
    }

    public void ShowHint(bool set) => PieceVisual?.ShowHint(set);

    public void SetDisabled(bool set)
    {
        PieceVisual?.SetDisabled(set);
        VisualModel?.SetDisabled(set);
    }

    public void ShowFrame(bool set) => PieceVisual?.ShowFrame(set);

    public void SetPieceScale(float scale) => PieceVisual?.Motion.SetPieceScale(scale);

    public void SetPanelSize(float size)
    {
        if (PieceVisual is null) return;
        var middle = PiecePictureLayout.GetCornerToMiddle(size, piece.PictureLayout.BasePieceSize);
        PieceVisual.SetScaleAndPos(new Vector3(middle, -middle, -piece.BaseCanvasPriority - 10 * size), new Vector3(size));
    }

    /// <summary>
    /// Sets whether the piece is in the visible part of the board. If not, hides its plain look, the <c>HideRoot</c> of an animated look, and the
    /// mark of a skill.
    /// </summary>
    public void SetModelVisible(bool set)
    {
        PieceVisual?.SetModelVisible(set);
        VisualModel?.SetModelVisible(set);
        if (specialPieceEffect is not null) piece.ConstEffRoot!.SetActive(set);
    }

    public void SetCharaIconsVisible(bool set)
    {
        PieceVisual?.SetCharaIconsVisible(set && VisualModel is null);
        VisualModel?.SetCharaIconsVisible(set);
    }

    public void SetBGTextureToFeverBG(bool set)
    {
        if (set) PieceVisual?.ShowFever();
        else PieceVisual?.ShowNormal();
    }

    public void PlayFold(Vector2 direction, float time) => PieceVisual?.PlayFold(direction, time);

    /// <param name="force">How hard the piece lands. 1 stands for a fall from the full height of the board.</param>
    public void Land(float force) => PieceVisual?.Motion.Land(force);

    public void PlaySkillEraseEffect(Template? template)
    {
        PieceVisual?.Effects.PlaySkillEraseEffect(template);
        piece.PlaySound(SoundId.SE_0830_Erase);
    }

    public void PlayEraseEffect()
    {
        PieceVisual?.Effects.PlayEraseEffect();
        piece.PlaySound(SoundId.SE_0830_Erase);
    }

    public void PlayRemoveEffect()
    {
        PieceVisual?.Effects.PlayRemoveEffect();
        piece.PlaySound(SoundId.SE_0830_Erase);
    }

    public void PlayChangeEffect(float speed)
    {
        PieceVisual?.Effects.PlayChangeEffect(speed);
        piece.PlaySound(SoundId.SE_0880_Change);
    }

    public void HideEffects() => PieceVisual?.Effects.HideEffects();

    public void PlayPieceEraseEffect() => PlayTypeEffect(VisualData?.EraseEffect, true);

    public void PlayPieceProcEffect(bool lockPos) => PlayTypeEffect(VisualData?.ProcEffect, lockPos);

    /// <summary>Marks the piece with an effect of a skill. Null removes the mark.</summary>
    public void PlaySpecialPieceEffect(Template? template)
    {
        if (template is not null && template != specialPieceEffTemplate)
        {
            specialPieceEffect.OrNull()?.Destroy();
            specialPieceEffect = EngineBehaviour.InstantiateTemplate(template, piece.ConstEffRoot);
            specialPieceEffTemplate = template;
        }
        specialPieceEffect.OrNull()?.SetActive(template is not null);
    }

    /// <summary>Updates the plain look after the piece's character or type has been set.</summary>
    public void RefreshVisual() => PieceVisual?.SetPieceType(piece.PieceType);

    /// <summary>Puts the look of a special type over the plain one, or in its place.</summary>
    public void ApplyVisualData(PieceTypeData data)
    {
        if (PieceVisual is not { } visual || data.VisualTemplate.Length == 0) return;
        typeLook = EngineBehaviour.InstantiateTemplate(ResourceManager.LoadAsset<Template>(data.VisualTemplate), visual.Motion.SquashedNode
            ?? visual.Node);
        VisualData = typeLook?.GetInChildren<PieceVisualData>(true);
        VisualModel = typeLook?.GetInChildren<PieceVisualModel>(true);
        VisualData?.ApplyTo(visual, stage.BossPortrait);
        if (VisualModel is not { } model) return;
        model.SetParent(piece);
        if (piece.PieceType.LastValidChara is { } owner) model.SetCharaType(owner);
        visual.SetCharaIconsVisible(false);
    }

    public void ClearVisualData()
    {
        if (PieceVisual is not { } visual) return;
        visual.SetCoverTexture(null);
        visual.SetDisableTexture(null);
        for (var i = typeEffects.Count - 1; i >= 0; i--)
            if (typeEffects[i].IsGone || typeEffects[i].IsComplete)
            {
                if (!typeEffects[i].IsGone) typeEffects[i].Node.Destroy();
                typeEffects.RemoveAt(i);
            }
        typeLook?.DestroyNow();
        (typeLook, VisualData, VisualModel) = (null, null, null);
        specialPieceEffect.OrNull()?.SetActive(false);
    }

    private void PlayTypeEffect(Template? template, bool lockPos)
    {
        if (PieceVisualEffects.MakeEffect(template, piece.EffectRoot) is not { } effect) return;
        // With lockPos, the effect stays at the piece's space. The piece itself may be elsewhere, in the player's hand.
        var at = (piece.AssignedSpace?.Node ?? piece.Node).WorldPosition;
        effect.SetLockPos(lockPos, at with { Z = effect.Node.WorldPosition.Z });
        effect.PlayEffect();
        typeEffects.Add(effect);
    }
}
