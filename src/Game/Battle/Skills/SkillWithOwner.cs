using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>A skill, and who has it: a character, an enemy or a sticker.</summary>
public sealed record SkillWithOwner
{
    /// <summary>The character who has the skill. Null for enemies and most stickers.</summary>
    public PuzzleChara? CharaInfo { get; init; }

    public EnemyData? EnemyInfo { get; init; }

    public EnemySkillData? EnemySkillInfo { get; init; }

    public StickerInfo? Sticker { get; init; }

    public SkillSet? SkillSet { get; init; }

    /// <summary>The numbers of the skill at its level. Null for enemies, who have theirs in <see cref="EnemySkillInfo"/>.</summary>
    public SkillData? SkillData { get; init; }

    /// <summary>Whether the skill has replaced the character's own one.</summary>
    public bool IsOverrideSkill { get; init; }

    public bool IsPassiveSkill => SkillSet is { IsPassiveSkill: true } && !IsOverrideSkill;

    public bool IsPlayerSkill => SkillData is not null;

    public bool IsSingleUse => SkillSet is { SkillStyleId: ESkillStyleType.SingleUse };

    public bool IsBoostSkill => SkillSet is { SkillStyleId: ESkillStyleType.Boost };

    public bool IsFeverSkill => SkillSet is { SkillStyleId: ESkillStyleType.Fever };

    public bool KeepOnRush => SkillSet is { KeepOnRush: true };

    /// <summary>Describes a character's own skill, or the given passive skill of the character.</summary>
    public static SkillWithOwner OfCharacter(PuzzleChara chara, SkillSet? passive) => new()
    {
        CharaInfo = chara,
        SkillSet = passive ?? chara.Chara?.SkillSet,
        SkillData = passive is null ? chara.SkillData : passive.SkillData.FirstOrDefault(),
    };

    public static SkillWithOwner OfEnemy(EnemyData enemy, EnemySkillData info) => new()
    {
        EnemyInfo = enemy,
        EnemySkillInfo = info,
        SkillSet = ResourceManager.CharacterDatabase.Skills.GetSkill(info.EnemySkillSetId),
    };

    /// <param name="sticker">The sticker that has the skill.</param>
    /// <param name="chara">The character who counts as the owner of a special sticker's skill. Null for all other stickers.</param>
    public static SkillWithOwner OfSticker(StickerInfo sticker, PuzzleChara? chara)
    {
        var skill = ResourceManager.CharacterDatabase.Skills.GetPassiveSkill(sticker.PassiveSkillSetId);
        return new()
        {
            CharaInfo = chara,
            Sticker = sticker,
            SkillSet = skill,
            SkillData = skill?.SkillData.ElementAtOrDefault(sticker.PassiveLvParam - 1) ?? skill?.SkillData.FirstOrDefault(),
        };
    }

    /// <summary>Returns a copy with another skill in place of the owner's own.</summary>
    public SkillWithOwner WithSkill(SkillSet skill) =>
        this with { IsOverrideSkill = true, SkillSet = skill, SkillData = skill.SkillData.FirstOrDefault() };

    internal void PlayCharaSoundEffect(SoundId sound)
    {
        if (CharaInfo?.Chara is { } unit && !IsPassiveSkill) AudioManager.Instance.PlaySound("Chara" + unit.UnitId, sound, false, 0, 0);
    }

    internal void PlayCharaVoice(SoundId voice, bool endsLast)
    {
        if (CharaInfo?.Chara is { HasVoice: true } unit && !IsPassiveSkill)
            AudioManager.Instance.PlayVoice("Chara" + unit.UnitId, voice, false, endsLast);
    }
}
