/*
 * Connects a skill to its owner (a character, an enemy or a sticker) and loads the values that it
 * works with. Each SetPuzzleStage stores the owner first and then calls Bind, which sets SkillSet
 * and SkillData and looks up shapes and piece types from them. Passive and sticker skills go on to
 * Await, which builds their condition from the level that Bind has just stored. Enemy skills have
 * no SkillData, so their numbers and shape ids come from EnemySkillInfo.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>Whose skill it becomes, and where its numbers come from.</summary>
public sealed partial class PuzzleSkillBase
{
    private Shape? shapeDataA, shapeDataB, shapeDataC, shapeDataD, shapeDataE, shapeDataA2;
    private PieceTypeData? targetPieceType, changePieceType, effectPieceType;

    /// <summary>
    /// Master data holds hundredths, so 250 becomes 2.5. The level's value comes first, even if it
    /// is 0; the enemy's counts only when there is no level, and without either the result is 0.
    /// </summary>
    private float ParamA => (SkillData?.ParamA ?? EnemySkillInfo?.ParamA ?? 0) / 100f;

    private float ParamB => (SkillData?.ParamB ?? EnemySkillInfo?.ParamB ?? 0) / 100f;

    private float ParamC => (SkillData?.ParamC ?? EnemySkillInfo?.ParamC ?? 0) / 100f;

    private float ParamD => (SkillData?.ParamD ?? EnemySkillInfo?.ParamD ?? 0) / 100f;

    private float ParamE => (SkillData?.ParamE ?? EnemySkillInfo?.ParamE ?? 0) / 100f;

    private ESkillType SkillType => SkillSet?.SkillType ?? ESkillType.None;

    /// <summary>Empty spaces within an area are filled, so that they change, too.</summary>
    private bool FillVoids => SkillSet is { IgnoreBlank: false };

    /// <summary>A character's own skill, or with a set one of its passive ones.</summary>
    public void SetPuzzleStage(PuzzleStage stage, PuzzleChara chara, SkillSet? passive = null)
    {
        (Stage, CharaInfo) = (stage, chara);
        var own = chara.Chara is { } unit ? ResourceManager.Progress.Units.GetSkillData(unit) : null;
        // A passive skill uses its first level, whatever the character's own skill has reached. If
        // it has none, the parameters fall back to 0.
        Bind(passive ?? chara.Chara?.SkillSet, passive is null ? own : passive.SkillData.FirstOrDefault());
        if (passive is not null) Await(passive);
    }

    public void SetPuzzleStage(PuzzleStage stage, EnemyData enemy, EnemySkillData info)
    {
        (Stage, EnemyInfo, EnemySkillInfo) = (stage, enemy, info);
        // EnemySkillInfo has to be set by now, since Bind reads the shape ids from it when the
        // level is null.
        Bind(ResourceManager.CharacterDatabase.GetSkill(info.EnemySkillSetId), null);
    }

    /// <summary>The special stickers act for one character.</summary>
    public void SetPuzzleStage(PuzzleStage stage, StickerInfo sticker)
    {
        (Stage, Sticker) = (stage, sticker);
        if (sticker.IsEXStikcer)
        {
            // Looks at the first two characters only, and the list must have that many. If neither
            // matches, -1 becomes rank 0, but CharaInfo stays null below, so the rank alone
            // doesn't prove that there is an owner.
            CharaRank = Math.Max(0, Array.FindIndex(stage.CharaList, 0, 2, c => c.Chara?.UnitId == (ulong)sticker.TargetUnitId));
            var owner = stage.CharaList[CharaRank];
            CharaInfo = owner.Chara?.UnitId == (ulong)sticker.TargetUnitId ? owner : null;
        }
        var skill = ResourceManager.CharacterDatabase.GetPassiveSkill(sticker.PassiveSkillSetId);
        // Sticker levels count from 1: level 3 reads index 2. A level outside the list, such as 0,
        // falls back to the first entry.
        Bind(skill, skill?.SkillData.ElementAtOrDefault(sticker.PassiveLvParam - 1) ?? skill?.SkillData.FirstOrDefault());
        // Effect delays are this interval times a piece's ShapeOrder, so all waves of a sticker's
        // skill start together.
        ShapeOrderInterval = 0;
        if (skill is not null) Await(skill);
    }

    /// <summary>The enemy's rules put another skill in the place of the character's.</summary>
    public void SetOverrideSkill(int skillId)
    {
        // An unknown id leaves the present skill bound and the flag unset. Condition isn't touched
        // in either case.
        if (ResourceManager.CharacterDatabase.GetPassiveSkill(skillId) is not { } skill) return;
        IsOverrideSkill = true;
        Bind(skill, skill.SkillData.FirstOrDefault());
    }

    /// <summary>A practice battle begins anew.</summary>
    public void ResetSkill()
    {
        SkillUseCount = 0;
        Condition?.Reset();
        Condition?.ResetFreeBattle();
        SkillLevel?.SetLevel(1);
        if (Condition is null && CharaInfo is not null) Stage.BanSkill(CharaInfo, false, false);
    }

    /// <summary>
    /// Both arguments may be null; the piece types are then looked up with id 0. The two properties
    /// are set first, because FindShapes reads the level from them. Binding again replaces all
    /// shapes and types and puts the skill level back to 1.
    /// </summary>
    private void Bind(SkillSet? skill, SkillData? level)
    {
        (SkillSet, SkillData) = (skill, level);
        FindShapes();
        var characters = ResourceManager.CharacterDatabase;
        targetPieceType = characters.GetPiece(skill?.SkillTargetPieceType ?? 0);
        changePieceType = characters.GetPiece(skill?.PieceType ?? 0);
        effectPieceType = characters.GetPiece(skill?.EffectPieceType ?? 0);
        SkillLevel?.SetVisible(IsBoostSkill);
        SkillLevel?.SetLevel(1);
    }

    private void FindShapes()
    {
        var (level, enemy, shapes) = (SkillData, EnemySkillInfo, ResourceManager.ShapeDatabase);
        shapeDataA = shapes.GetShape(level?.ShapeIdA ?? enemy?.ShapeIdA ?? 0);
        shapeDataB = shapes.GetShape(level?.ShapeIdB ?? enemy?.ShapeIdB ?? 0);
        shapeDataC = shapes.GetShape(level?.ShapeIdC ?? enemy?.ShapeIdC ?? 0);
        shapeDataD = shapes.GetShape(level?.ShapeIdD ?? enemy?.ShapeIdD ?? 0);
        shapeDataE = shapes.GetShape(level?.ShapeIdE ?? enemy?.ShapeIdE ?? 0);
        shapeDataA2 = shapes.GetShape(level?.ShapeIdA2 ?? enemy?.ShapeIdA2 ?? 0);
    }

    /// <summary>
    /// Call it after Bind and once CharaInfo is set, as it reads both. Each call starts a new
    /// condition, so progress in an earlier one is lost.
    /// </summary>
    private void Await(SkillSet skill)
    {
        Condition = new AttackCondition();
        Condition.SetChara(CharaInfo);
        Condition.SetCondition(
            new EnemyAttackCondition
            {
                ConditionType = skill.ConditionType,
                ConditionParamA = SkillData?.ConditionParamA ?? 0,
                ConditionParamB = SkillData?.ConditionParamB ?? 0,
                ActionLimit = SkillData?.ActivateCount ?? 0,
            },
            Stage);
    }
}
