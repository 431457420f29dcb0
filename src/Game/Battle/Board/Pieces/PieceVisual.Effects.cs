/*
 * Plays a piece's one-shot effects and keeps its aura in step with skill intros. Each effect has
 * its own slot: Play fills an empty slot through Make and replays what the slot holds on later
 * calls. HideEffects only deactivates the nodes, so the slots stay filled for the next play.
 * ParentPiece must be set before an effect plays or TickAura runs, as both read it unchecked.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>The effects that a piece plays: each is made once and played again.</summary>
public sealed partial class PieceVisual
{
    public Template? EraseEffectTemplate, ChangeEffectTemplate, RemoveEffectTemplate;

    /// <summary>Flies round the piece in its owner's colour; the second list is for those who use the other set.</summary>
    public ParticleEmitter? AuraParticle;
    public Colour[] AuraColorList = [], AuraColorList2 = [];

    private OneShotEffect? skillEffect, eraseEffect, changeEffect, removeEffect;
    private Template? lastSkillEffectTemplate;

    /// <summary>
    /// An empty slot counts as not playing, because the pattern fails on null.
    /// </summary>
    public bool IsSkillEffectPlaying => skillEffect is { IsComplete: false };

    public bool IsEraseEffectPlaying => eraseEffect is { IsComplete: false };

    public bool IsChangeEffectPlaying => changeEffect is { IsComplete: false };

    public bool IsRemoveEffectPlaying => removeEffect is { IsComplete: false };

    public void PlaySkillEraseEffect(Template? template)
    {
        if (template is null) return;
        // The skill template can differ from call to call. Emptying the slot here is what makes
        // Play build the new effect; otherwise it would replay the old one.
        if (template != lastSkillEffectTemplate)
        {
            skillEffect.OrNull()?.Node.Destroy();
            skillEffect = null;
        }
        lastSkillEffectTemplate = template;
        Play(ref skillEffect, template, 1, ParentPiece.EffectRoot!.Position);
    }

    public void PlayEraseEffect() => Play(ref eraseEffect, EraseEffectTemplate, 1, Node.Position);

    public void PlayChangeEffect(float speed) => Play(ref changeEffect, ChangeEffectTemplate, speed, null);

    public void PlayRemoveEffect() => Play(ref removeEffect, RemoveEffectTemplate, 1, ParentPiece.EffectRoot!.Position);

    public void HideEffects()
    {
        foreach (var effect in (ReadOnlySpan<OneShotEffect?>)[skillEffect, eraseEffect, changeEffect, removeEffect]) effect.OrNull()?.Node.SetActive(false);
    }

    /// <summary>An effect under the piece, played from its start.</summary>
    internal static OneShotEffect? Make(Template? template, Node? parent)
    {
        if (InstantiateTemplate(template, parent) is not { } made) return null;
        var effect = made.GetOrAdd<OneShotEffect>();
        made.SetActive(false);
        return effect;
    }

    private void Play(ref OneShotEffect? effect, Template? template, float speed, Vector3? lockPos)
    {
        // The template is read only while the slot is empty. A null template leaves it empty, so a
        // later call tries again.
        effect ??= Make(template, ParentPiece.EffectRoot);
        if (effect is null) return;
        effect.Node.LocalPosition = Vector3.Zero;
        // X and Y come from lockPos, but Z from the effect, after the reset above: (3, 4, 9) with
        // an effect at Z 2 locks to (3, 4, 2). Null means no lock.
        effect.SetLockPos(lockPos is not null, lockPos is { } at ? at with { Z = effect.Node.Position.Z } : default);
        effect.PlayEffect(speed);
    }

    /// <summary>The light of somebody's pieces.</summary>
    public Colour? AuraOf(PuzzleChara chara)
    {
        var colours = chara.UseSecondaryColor ? AuraColorList2 : AuraColorList;
        // A colour type beyond the list gives null: type 3 needs at least four entries. SetAura
        // then keeps the previous tint.
        return (int)chara.ColorType < colours.Length ? colours[(int)chara.ColorType] : null;
    }

    private void SetAura()
    {
        if (CharaInfo is { } chara && AuraOf(chara) is { } colour) AuraParticle?.Tint = colour;
    }

    // Nothing flies about while a skill introduces itself.
    private void TickAura()
    {
        // Goes on only when the paused state differs from the intro state, so Stop or Play runs
        // once per change and not on each tick.
        if (AuraParticle is not { IsActive: true } aura || aura.IsPaused == ParentPiece.PieceType.Stage.Skills.IsPlayingSkillIntro) return;
        aura.IsPaused = !aura.IsPaused;
        if (aura.IsPaused) aura.Stop(true);
        else aura.Play();
    }
}
