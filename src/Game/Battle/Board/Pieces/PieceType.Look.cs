/*
 * Passes the state of a piece on to its visual nodes, in two layers. PieceVisual is the basic look
 * from MakeVisual; typeLook holds the nodes of a special type, and VisualData and VisualModel are
 * found inside it. On a change of type, ClearVisualData must run before ApplyVisualData, which
 * overwrites typeLook without destroying the old nodes. Effects that play once are listed in
 * typeEffects, so that they can finish after their type has gone.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>What the look is told. Everything here does nothing when there is no window, and so no look.</summary>
public sealed partial class PieceType
{
    private readonly List<OneShotEffect> typeEffects = [];
    private Node? typeLook, specialPieceEffect;
    private Template? specialPieceEffTemplate;

    public PieceVisual? PieceVisual { get; private set; }

    /// <summary>Of the type's own look.</summary>
    public PieceVisualData? VisualData { get; private set; }

    public PieceVisualModel? VisualModel { get; private set; }

    /// <summary>The look still turns round.</summary>
    public bool IsFlipping => PieceVisual is { IsFlipping: true };

    public bool HasPieceEraseEffect => VisualData?.EraseEffect is not null;

    public bool HasPieceTotemEffect => VisualData?.TotemEffect is not null;

    /// <summary>
    /// PlayProcEffectOrChange asks this to choose between the type's own effect and the common
    /// change effect.
    /// </summary>
    public bool HasPieceProcEffect => VisualData?.ProcEffect is not null;

    public Template? PieceTotemEffectTemplate => VisualData?.TotemEffect;

    public void ShowTotem(bool set, bool force)
    {
        if (PieceVisual is not { } visual) return;
        // A type with a model normally hides the basic piece. As a totem it is the other way
        // round: the basic piece shows and the model is hidden.
        if (VisualModel is { } model)
        {
            visual.SetPieceVisible(set);
            visual.SetTotemEffect(set ? PieceTotemEffectTemplate : null);
            model.SetVisible(!set);
        }
        visual.ShowTotem(set, force);
        // A totem has no cover. Afterwards the cover comes back only if the type has an overlay
        // texture.
        if (set) visual.SetCoverTexture(null);
        else if (VisualData?.OverlayTexture is { } cover) visual.SetCoverTexture(cover);
    }

    public void SetTotemEffect(Template? template) => PieceVisual?.SetTotemEffect(template);

    public void SetTotemSoundDisable(bool set) => PieceVisual?.SetTotemSoundDisable(set);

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

    public void SetPieceScale(float scale) => PieceVisual?.SetPieceScale(scale);

    public void SetPanelSize(float size)
    {
        if (PieceVisual is null) return;
        var middle = PieceBase.MiddleOf(size, ParentPiece.BasePieceSize);
        // Larger pieces get a lower Z: with priority 5, size 1 gives -5 - 10 = -15 and size 3
        // gives -5 - 30 = -35.
        PieceVisual.SetScaleAndPos(new Vector3(middle, -middle, -ParentPiece.BaseCanvasPriority - 10 * size), new Vector3(size));
    }

    /// <summary>Called every frame: pieces outside the board are not seen.</summary>
    public void SetModelVisible(bool set)
    {
        PieceVisual?.SetModelVisible(set);
        VisualModel?.SetModelVisible(set);
        // Switches the root and not the effect, so the effect keeps its own active state, which
        // PlaySpecialPieceEffect and ClearVisualData set.
        if (specialPieceEffect is not null) ParentPiece.ConstEffRoot!.SetActive(set);
    }

    public void SetCharaIconsVisible(bool set)
    {
        PieceVisual?.SetCharaIconsVisible(set);
        VisualModel?.SetCharaIconsVisible(set);
    }

    public void SetBGTextureToFeverBG(bool set)
    {
        if (set) PieceVisual?.ShowFever();
        else PieceVisual?.ShowNormal();
    }

    public void PlayFold(Vector2 direction, float time) => PieceVisual?.PlayFold(direction, time);

    public void PlayPieceEraseEffect() => PlayTypeEffect(VisualData?.EraseEffect, true);

    public void PlayPieceProcEffect(bool lockPos) => PlayTypeEffect(VisualData?.ProcEffect, lockPos);

    /// <summary>Marks the piece until it is taken away; skills do so.</summary>
    public void PlaySpecialPieceEffect(Template? template)
    {
        // Only a different template builds a new node. Null just hides the present one, and the
        // same template later shows it again.
        if (template is not null && template != specialPieceEffTemplate)
        {
            specialPieceEffect.OrNull()?.Destroy();
            specialPieceEffect = InstantiateTemplate(template, ParentPiece.ConstEffRoot);
            specialPieceEffTemplate = template;
        }
        specialPieceEffect.OrNull()?.SetActive(template is not null);
    }

    private void MakeVisual()
    {
        PieceVisual = InstantiateTemplate(ParentPiece.PieceTemplate, ParentPiece.PieceRoot)?.GetInChildren<PieceVisual>(true);
        PieceVisual?.SetParent(ParentPiece);
    }

    private void RefreshVisual() => PieceVisual?.SetPieceType(this);

    private void ApplyVisualData(PieceTypeData data)
    {
        // A type without a template of its own keeps the basic look.
        if (PieceVisual is not { } visual || data.VisualTemplate.Length == 0) return;
        typeLook = InstantiateTemplate(ResourceManager.LoadAsset<Template>(data.VisualTemplate), visual.Soft ?? visual.Node);
        VisualData = typeLook?.GetInChildren<PieceVisualData>(true);
        VisualModel = typeLook?.GetInChildren<PieceVisualModel>(true);
        VisualData?.ApplyTo(visual, Stage.BossPortrait);
        // Without a model, the type's look is added to the basic piece, which stays visible. With
        // one, the model takes its place.
        if (VisualModel is not { } model) return;
        model.SetParent(ParentPiece);
        if (LastValidChara is { } owner) model.SetCharaType(owner);
        visual.SetPieceVisible(false);
    }

    private void ClearVisualData()
    {
        if (PieceVisual is not { } visual) return;
        visual.SetCoverTexture(null);
        visual.SetDisableTexture(null);
        // Effects that still play are left alone and stay in the list for a later call. The loop
        // runs backwards because RemoveAt shifts the entries behind it.
        for (var i = typeEffects.Count - 1; i >= 0; i--)
            if (typeEffects[i].IsGone || typeEffects[i].IsComplete)
            {
                if (!typeEffects[i].IsGone) typeEffects[i].Node.Destroy();
                typeEffects.RemoveAt(i);
            }
        // Undoes the hiding in ApplyVisualData. It has to come before VisualModel is set to null,
        // or the basic piece would stay hidden.
        if (VisualModel is not null) visual.SetPieceVisible(true);
        typeLook?.DestroyNow();
        (typeLook, VisualData, VisualModel) = (null, null, null);
        // The mark is only hidden; its node and template are kept for PlaySpecialPieceEffect.
        specialPieceEffect.OrNull()?.SetActive(false);
    }

    private void PlayTypeEffect(Template? template, bool lockPos)
    {
        if (PieceVisual.Make(template, ParentPiece.EffectRoot) is not { } effect) return;
        var at = ParentPiece.Node.Position;
        // The effect takes X and Y from the piece but keeps its own Z, and with it its depth.
        effect.SetLockPos(lockPos, at with { Z = effect.Node.Position.Z });
        effect.PlayEffect();
        // Listed so that ClearVisualData can destroy the node once the effect is complete.
        typeEffects.Add(effect);
    }
}
