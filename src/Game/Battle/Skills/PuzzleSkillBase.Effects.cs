using System.Numerics;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What a skill shows and lets hear. Its template sets what it has; the rest is left out.</summary>
public sealed partial class PuzzleSkillBase
{
    public Template? IntroTemplate, DuringTemplate, EndingTemplate;

    /// <summary>At every piece, or else over the whole area; over the screen; at the player's side; at the enemy.</summary>
    public Template? SpaceEffect, AreaEffect, ScreenEffect, PlayerEffect, EnemyEffect;

    /// <summary>Played by pieces that the skill erases or changes.</summary>
    public Template? DeleteEffect, ChangeEffect;

    /// <summary>Of the area effect, by the level of the skill.</summary>
    public Vector3[] AreaOffset = [Vector3.Zero];
    public float[] AreaScale = [1];
    public bool PlayGenericSounds = true;

    /// <summary>Seconds between the waves of a shape, between two rounds, and until marked pieces change or pop.</summary>
    public float ShapeOrderInterval = 0.05f, LockOnInterval = 0.1f, ClearLockInterval = 0.2f;

    private const string PlainTemplate = "General_en0_skill";
    private readonly Dictionary<Template, List<Node>> effects = [];
    private Node? introObj, duringObj, endingObj;

    /// <summary>Effects, changes and payouts that are still to come. What a kind does isn't done before.</summary>
    private int subRoutineCounter;

    /// <summary>The first of these that there is. Skills without a template of their own look plain.</summary>
    internal static Template? FindTemplate(params IEnumerable<string?> names) =>
        names.Append(PlainTemplate).Select(static name => ResourceManager.LoadAsset<Template>(name)).FirstOrDefault(static found => found is not null);

    private Wait WaitForSubRoutines() => Wait.Until(() => subRoutineCounter < 1);

    private Node? Show(Node? shown, Template? template)
    {
        shown ??= InstantiateTemplate(template, Node, true);
        shown?.SetActive(true);
        return shown;
    }

    private static bool HasPlayed(Node? shown) => shown?.GetInChildren<Animator>(true) is not { } animator || animator.NormalizedTime() >= 1;

    private IEnumerator<Wait?> ShowEnding()
    {
        duringObj?.SetActive(false);
        endingObj = Show(endingObj, EndingTemplate);
        if (endingObj is null) yield break;
        PlayCharaSound(SoundId.SE_Skill_end);
        PlayCharaVoice(SoundId.V_SkillEnd, false);
        yield return Wait.Until(() => HasPlayed(endingObj));
        endingObj.SetActive(false);
    }

    /// <summary>Starts the effects of the pieces, wave by wave. Returns the seconds until the last one.</summary>
    private float PlaySpaceEffectOnOrder(List<PieceBase> pieces)
    {
        if (SpaceEffect is null) return PlayAreaEffect(pieces);
        var last = 0f;
        foreach (var piece in pieces)
        {
            var delay = ShapeOrderInterval * piece.ShapeOrder;
            PlayEffect(SpaceEffect, delay, piece.Node.Position, SoundId.SE_0842_SkillHitMulti);
            last = Math.Max(last, delay);
        }
        return last;
    }

    private float PlayAreaEffect(List<PieceBase> pieces)
    {
        if (AreaEffect is null || pieces.Count == 0) return 0;
        var level = CharaInfo?.Chara is { } unit ? Math.Max(0, Array.IndexOf(unit.SkillLvData, SkillData)) : 0;
        var middle = pieces.Aggregate(Vector3.Zero, static (sum, piece) => sum + piece.Node.Position) / pieces.Count;
        var place = middle + AreaOffset[Math.Min(level, AreaOffset.Length - 1)];
        PlayEffect(AreaEffect, ShapeOrderInterval, place, SoundId.SE_0843_SkillHitSingle, AreaScale[Math.Min(level, AreaScale.Length - 1)]);
        return ShapeOrderInterval;
    }

    private void PlayScreenEffect() => PlayEffect(ScreenEffect, 0, Vector3.Zero, SoundId.SE_0843_SkillHitSingle);

    private void PlayPlayerEffect(int index) => PlayEffect(PlayerEffect, 0, (Stage.Models.ElementAtOrDefault(index)?.Node ?? Node).Position, null);

    private void PlayEnemyEffect(float delay, Vector3 place) => PlayEffect(EnemyEffect, delay, place, null);

    private void PlayEffect(Template? template, float delay, Vector3 place, SoundId? sound, float scale = 1)
    {
        if (template is not null) StartRoutine(CoPlayEffect(template, delay, place, sound, scale));
    }

    private IEnumerator<Wait?> CoPlayEffect(Template template, float delay, Vector3 place, SoundId? sound, float scale)
    {
        subRoutineCounter++;
        if (delay > 0) yield return Wait.Seconds(delay);
        var effect = TakeEffect(template);
        effect.Position = place with { Z = effect.Position.Z };
        effect.LocalScale = new Vector3(scale, scale, 1);
        effect.GetOrAdd<OneShotEffect>().PlayEffect();
        if (sound is { } heard && PlayGenericSounds) PlaySound(heard);
        subRoutineCounter--;
    }

    private Node TakeEffect(Template template)
    {
        if (!effects.TryGetValue(template, out var pool)) effects[template] = pool = [];
        if (pool.Find(static e => !e.IsActive) is { } free) return free;
        pool.Add(template.Instantiate(Node));
        return pool[^1];
    }

    private void PlayCharaSound(SoundId sound)
    {
        if (CharaInfo?.Chara is { } unit && !IsPassiveSkill) AudioManager.Instance.PlaySound("Chara" + unit.UnitId, sound, false, 0, 0);
    }

    private void PlayCharaVoice(SoundId voice, bool endsLast)
    {
        if (CharaInfo?.Chara is { HasVoice: true } unit && !IsPassiveSkill) AudioManager.Instance.PlayVoice("Chara" + unit.UnitId, voice, false, endsLast);
    }

    /// <summary>The special sticker's banner, if it is this sticker's.</summary>
    private void ShowExProc(bool withTimer)
    {
        if (Sticker is { IsEXStikcer: true } && Stage.StickerBuff is { } banner && banner.Sticker == Sticker) banner.Activate(withTimer);
    }
}
