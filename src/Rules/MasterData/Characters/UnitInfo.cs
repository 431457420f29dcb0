using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>A unit: one version of a character, in its own clothes. A player's progress on it is a <see cref="Variant"/>.</summary>
public partial class UnitInfo : UnitBase
{
    public ulong OrderNo;
    public UnitRarityId Rarity;
    public string Name = "";
    public bool HasTotem;
    public string TotemName = "";
    public bool HasVoice;
    public bool RevIcon;
    public int[] AttrId = [];
    public bool CanJoinAsExtra;
    public EPanelColor UnitPanelColorType;
    public ulong AtkInc;
    public ulong AtkMin;
    public string SkillName = "";
    public string SkillRubyName = "";
    public string SkillDesc = "";
    public int SkillSetId;
    public int SkillLevelId;
    public string SkillParamText1 = "";
    public ESkillParamType SkillParamType1;
    public int SkillParamMult1;
    public string SkillParamText2 = "";
    public ESkillParamType SkillParamType2;
    public int SkillParamMult2;
    public SkillData[] SkillLvData = [];
    public int PassiveSkillSetId;
    public string LeaderSkillDesc = "";
    public int LeaderSkillSetId;
    public int LeaderSkillParamA;
    public int LeaderSkillParamB;
    public int LeaderSkillParamC;
    public int LeaderSkillShape;
    public int ApproachId;
    public long StartTime;

    /// <summary>The database that the unit belongs to.</summary>
    internal CharacterDatabase Database { get; set; } = null!;

    public SkillSet? SkillSet { get; private set; }

    public SkillSet? PassiveSkillSet { get; private set; }

    public LeaderSkillSet? LeaderSkill { get; private set; }

    public string VersionName => Name;

    public string FilePrefix => Database.GetFileNamePrefix(UnitId);

    /// <summary>The name of the picture of the unit's face.</summary>
    public string IconName => FilePrefix + "_chara_icon";

    public string CharacterName => Database.GetCharacterName(UnitId);

    public string CharacterRubyName => Database.GetCharacterRubyName(UnitId);

    public string CharacterFullName => Database.GetCharacterFullName(UnitId);

    public string? CharacterDesc => Database.GetCharacterDesc(UnitId);

    public string CharaIconName => Database.GetCharaIconName(UnitId, false);

    /// <summary>The name of the icon that all units of the character share. If there is none, the name of the unit's own icon.</summary>
    public string CharaIconNameC => Database.GetCharaIconName(UnitId, true);

    public string TotemIconName => Database.GetTotemIconName(UnitId);

    public string CutInIconName => Database.GetCutInIconName(UnitId);

    public ESkillTargetType SkillTargetType => SkillSet?.SkillTargetType ?? default;

    public ESkillRangeType SkillRangeType => SkillSet?.SkillRangeType ?? default;

    public ESkillType SkillEffectType => SkillSet?.SkillType ?? default;

    public int MaxSkillLevel => SkillLvData.Length;

    public ApproachExpData? ApproachExpData => Database.Affection.GetApproachExpData(ApproachId);

    /// <summary>The index of the unit's colour, counted from 0; -1 if it has none.</summary>
    public int UnitPanelColorIndex =>
        UnitPanelColorType is >= EPanelColor.Red and <= EPanelColor.Black ? (int)UnitPanelColorType - 1 : -1;

    internal void LoadSkillSets()
    {
        SkillSet = Database.Skills.GetSkill(SkillSetId);
        PassiveSkillSet = PassiveSkillSetId == 0 ? null : Database.Skills.GetPassiveSkill(PassiveSkillSetId);
        LeaderSkill = Database.Skills.GetLeaderSkill(LeaderSkillSetId);
    }
}
