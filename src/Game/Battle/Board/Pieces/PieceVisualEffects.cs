using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Plays the effects of a piece. Most are created when they are first needed, and then reused.</summary>
public sealed class PieceVisualEffects : EngineBehaviour
{
    public Template? EraseEffectTemplate, ChangeEffectTemplate, RemoveEffectTemplate;

    /// <summary>The particles around the piece, in the colour of its character. <c>PieceLook.xml</c> has none.</summary>
    public ParticleEmitter? AuraParticle;

    /// <summary>The tints of particles and shots, by panel colour. If team members share a colour, all but the first use the second list.</summary>
    public Colour[] AuraColorList = [], AuraColorList2 = [];

    private OneShotEffect? skillEffect, eraseEffect, changeEffect, removeEffect;
    private Template? lastSkillEffectTemplate, totemEffectTemplate;
    private Node? totemEffect;
    private PieceBase piece = null!;
    private bool hasTotemEffect, isInFeverCombo;

    public bool IsSkillEffectPlaying => skillEffect is { IsComplete: false };

    public bool IsEraseEffectPlaying => eraseEffect is { IsComplete: false };

    public bool IsChangeEffectPlaying => changeEffect is { IsComplete: false };

    public bool IsRemoveEffectPlaying => removeEffect is { IsComplete: false };

    public void SetPiece(PieceBase owner) => piece = owner;

    /// <summary>Sets the effect that shows while the piece is in a group of a fever. Null for none.</summary>
    public void SetTotemEffect(Template? template)
    {
        hasTotemEffect = template is not null;
        if (template is not null && template != totemEffectTemplate)
        {
            totemEffect?.Destroy();
            totemEffect = InstantiateTemplate(template, Node);
            totemEffectTemplate = template;
        }
        ShowTotemEffect(isInFeverCombo);
    }

    public void ShowTotemEffect(bool set)
    {
        isInFeverCombo = set;
        totemEffect.OrNull()?.SetActive(hasTotemEffect && isInFeverCombo);
    }

    public void PlaySkillEraseEffect(Template? template)
    {
        if (template is null) return;
        if (template != lastSkillEffectTemplate)
        {
            skillEffect.OrNull()?.Node.Destroy();
            skillEffect = null;
        }
        lastSkillEffectTemplate = template;
        Play(ref skillEffect, template, 1, piece.EffectRoot!.WorldPosition);
    }

    public void PlayEraseEffect() => Play(ref eraseEffect, EraseEffectTemplate, 1, Node.WorldPosition);

    public void PlayChangeEffect(float speed) => Play(ref changeEffect, ChangeEffectTemplate, speed, null);

    public void PlayRemoveEffect() => Play(ref removeEffect, RemoveEffectTemplate, 1, piece.EffectRoot!.WorldPosition);

    public void HideEffects()
    {
        foreach (var effect in (ReadOnlySpan<OneShotEffect?>)[skillEffect, eraseEffect, changeEffect, removeEffect])
            effect.OrNull()?.Node.SetActive(false);
    }

    /// <summary>Creates an effect below a node, hidden until it is played. Returns null without a template.</summary>
    internal static OneShotEffect? MakeEffect(Template? template, Node? parent)
    {
        if (InstantiateTemplate(template, parent) is not { } made) return null;
        var effect = made.GetOrAdd<OneShotEffect>();
        made.SetActive(false);
        return effect;
    }

    /// <summary>Returns the colour of a character's particles and shots, or null if none is set for the character's colour type.</summary>
    public Colour? GetEffectColour(PuzzleChara chara)
    {
        var colours = chara.UseSecondaryColor ? AuraColorList2 : AuraColorList;
        return (int)chara.ColorType < colours.Length ? colours[(int)chara.ColorType] : null;
    }

    public void SetAuraColour(PuzzleChara? owner)
    {
        if (owner is not null && GetEffectColour(owner) is { } colour) AuraParticle?.Tint = colour;
    }

    /// <summary>Removes the particles around the piece while a skill's intro plays, and starts them again afterwards.</summary>
    public void UpdateAuraVisibility()
    {
        if (AuraParticle is not { IsActive: true } aura || aura.IsPaused == piece.PieceType.Stage.Skills.IsPlayingSkillIntro) return;
        aura.IsPaused = !aura.IsPaused;
        if (aura.IsPaused) aura.Stop(true);
        else aura.Play();
    }

    private void Play(ref OneShotEffect? effect, Template? template, float speed, Vector3? lockPos)
    {
        effect ??= MakeEffect(template, piece.EffectRoot);
        if (effect is null) return;
        effect.Node.LocalPosition = Vector3.Zero;
        effect.SetLockPos(lockPos is not null, lockPos is { } at ? at with { Z = effect.Node.WorldPosition.Z } : default);
        effect.PlayEffect(speed);
    }
}
