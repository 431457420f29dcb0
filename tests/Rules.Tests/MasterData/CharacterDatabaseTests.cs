/*
 * Checks what a CharacterDatabase works out from master data: levels, skills, affection, ranks,
 * names, enemies and spoken lines. Tests that only look things up share one static Master, filled
 * once from a small reply, so their expected numbers come from the rows written there. Tests of
 * talk lines and piece help call a Setup method on a new MasterDatabase instead, because such
 * calls change what the database holds.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Tests.MasterData;

public class CharacterDatabaseTests
{
    /// <summary>
    /// Some rows are odd on purpose of the tests below: skill set 1 appears twice, affection curve
    /// 2 fills six thresholds and rank 4 has a price in orbs. A number changed here shifts the
    /// expectations of several tests.
    /// </summary>
    private static readonly MasterDatabase Master = Masters.Of(new MasterReply
    {
        m_global_setting = new() { UnitLvMax = 50, TutorialEnemy1Id = 70000000, StickerCostBR = 3 },
        m_unit_level = Masters.Levels,
        m_skill_level = [new() { SkillLevelId = 1, MaxLevel = 4, ExpForNextLevel = [10, 30, 60] }],
        m_approach_type =
        [
            new() { ApproachId = 1, ApproachExp1 = 100, ApproachExp2 = 300, ApproachReward2 = 7 },
            new()
            {
                ApproachId = 2, ApproachExp1 = 1, ApproachExp2 = 2, ApproachExp3 = 3,
                ApproachExp4 = 4, ApproachExp5 = 5, ApproachExp6 = 6,
            },
        ],
        m_secondrank_type =
        [
            new() { Rarity = 3, SecondRank = 1, AddAtk = 50, AddRank = 5, AddStickerCost = 2, UseOrb = 10 },
            new() { Rarity = 3, SecondRank = 4, UseOrb = 99 },
        ],
        m_chara =
        [
            new() { CharaId = 1001, Name = "アルドス", File = "aldous", HasIcon = true, SameCharaId1 = 1005, SameCharaId2 = 9 },
            new() { CharaId = 1005, Name = "マーロウ", File = "marlowe" },
        ],
        m_unit =
        [
            new()
            {
                // The id has two parts: 10010012 / 10000 is character 1001, and the last four
                // digits, 0012, go into asset names.
                UnitId = 10010012, Name = "はじまり", Rarity = UnitRarityId.BR, AtkMin = 100, AtkInc = 10, SkillSetId = 1, PassiveSkillSetId = 2,
                SkillLvData = [new() { ParamA = 200, ShapeIdA = 5 }, new() { ParamA = 300 }],
                SkillParamType1 = ESkillParamType.ParamA, SkillParamMult1 = 150,
                SkillParamType2 = ESkillParamType.ShapeACount, SkillParamMult2 = 200,
            },
            new() { UnitId = 10050000 },
        ],
        m_skill_set = [new() { SkillSetId = 1, SkillDesc = "first" }, new() { SkillSetId = 1, SkillDesc = "second" }],
        m_passive_skill_set = [new() { PassiveSkillSetId = 2, SkillDesc = "always" }],
        m_shape = [new() { ShapeId = 5, MaxProcessCount = 4 }],
        m_enemy =
        [
            new() { EnemyId = 70000000, EnemyDifficultyType = EEnemyDifficulty.Special },
            new() { EnemyId = 70010000, EnemyDifficultyType = EEnemyDifficulty.Special },
        ],
        m_reward = [new() { RewardId = 1_100_500_003, MiscId = 42 }],
        m_enemy_level = [new() { EnemyLevel = 0, Hp = 5 }, new() { EnemyLevel = 1, Hp = 10 }],
    });

    private static CharacterDatabase Characters => Master.CharacterDatabase;

    /// <summary>
    /// Next is a running total, so the rate is the share of the current level's span: 175 gives
    /// (175 - 100) / (250 - 100) = 0.5. Exactly 100 already counts as level 2. The last level has
    /// no span and gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(100, 2, 0)]
    [InlineData(175, 2, 0.5)]
    [InlineData(399, 3, 0.9933)]
    [InlineData(10000, 4, 0)]
    public void ExperienceGivesLevelAndRate(ulong exp, int level, double rate)
    {
        Assert.Equal(level, Characters.Levels.GetCharacterLevelByExp(exp));
        Assert.Equal(rate, Characters.Levels.GetCharacterExpRate(exp), 3);
    }

    /// <summary>
    /// Only level 3 has a Coin price, so a cap of 0 leads to 3. Above that no priced level is left,
    /// and the answer is the last level, 4.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(3, 4)]
    [InlineData(4, 4)]
    public void TheNextCapIsTheNextLevelWithAPriceOrTheLast(int cap, int next) =>
        Assert.Equal(next, Characters.Levels.GetCharacterNextMaxLevel(cap));

    /// <summary>
    /// The thresholds 10, 30 and 60 are totals: 20 lies halfway from 10 to 30, and 59 gives (59 -
    /// 30) / 30 = 0.967. The unknown curve 99 gives level 1 and rate 0 instead of failing.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, 0)]
    [InlineData(1, 20, 2, 0.5)]
    [InlineData(1, 59, 3, 0.967)]
    [InlineData(1, 60, 4, 0)]
    [InlineData(99, 60, 1, 0)]
    public void SkillExperienceGivesLevelAndRate(int curve, int exp, int level, double rate)
    {
        Assert.Equal(level, Characters.Skills.GetSkillLevel(curve, exp));
        Assert.Equal(rate, Characters.Skills.GetCharacterSkillExpRate(curve, exp), 3);
        // At the highest level the plain rate drops to 0 while the bar has to be full, so the two
        // methods must differ there.
        Assert.Equal(level == Characters.Skills.GetSkillMaxLevel(curve) ? 1 : rate, Characters.Skills.GetSkillExpBarRate(curve, exp), 3);
    }

    /// <summary>
    /// Affection starts at level 0, and 150 gives (150 - 100) / (300 - 100) = 0.25. Curve 1 ends at
    /// its second threshold with rate 1. Curve 2 has six thresholds, yet 100 points stop at level 5
    /// with rate 0.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(1, 150, 1, 0.25)]
    [InlineData(1, 300, 2, 1)]
    [InlineData(2, 100, 5, 0)]
    public void AffectionGivesLevelAndRate(int curve, int exp, int level, double rate)
    {
        Assert.Equal(rate, Characters.Affection.GetApproachExpRate(curve, exp, out var reported), 3);
        Assert.Equal((level, level), (reported, Characters.Affection.GetApproachLevel(curve, exp)));
    }

    /// <summary>
    /// Level 5 at rank 1 is 100 + 4 * 10 + 50 = 190, as level 1 adds no growth. Level 0 gives the
    /// bare AtkMin, without the rank's 50.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 100)]
    [InlineData(5, 1, 190)]
    [InlineData(0, 1, 100)]
    public void AttackGrowsWithLevelAndRank(int level, int rank, ulong attack) =>
        Assert.Equal(attack, Characters.GetUnitData(10010012)!.GetAttackPower(level, rank));

    [Fact]
    public void ARankRaisesTheCapsAndAsksForOrbsUpToTheThird()
    {
        var unit = Characters.GetUnitData(10010012)!;
        // The last level of the table, 4, plus AddRank 5 makes 9; the BR cost of 3 plus
        // AddStickerCost 2 makes 5.
        Assert.Equal((9, 5), (unit.GetHighestLevelAtRank(1), unit.GetStickerCostAllowance(1)));
        Assert.Equal(10, Characters.Levels.GetSecondrankTypeNextOrbCount(unit, 0));
        // The row of rank 4 asks for 99 orbs, but from rank 3 on its price must not show.
        Assert.Equal(0, Characters.Levels.GetSecondrankTypeNextOrbCount(unit, 3));
    }

    /// <summary>
    /// ParamA and its multiplier both count in hundredths: 200 * 150 / 10000 = 3. The shape count
    /// takes MaxProcessCount of shape 5, so 4 * 200 / 100 = 8, and is 0 where the row names no
    /// shape. Level 0 reads the row of level 1.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 8)]
    [InlineData(1, 3, 8)]
    [InlineData(2, 4.5, 0)]
    public void SkillFiguresFollowTheRowOfTheLevel(int level, float first, float second)
    {
        var unit = Characters.GetUnitData(10010012)!;
        Assert.Equal((first, second), (unit.GetSkillLevelParam1(level), unit.GetSkillLevelParam2(level)));
    }

    [Fact]
    public void CharactersAreFoundByUnitIdTooAndTheFirstRowOfAnIdCounts()
    {
        Assert.Same(Characters.GetNameData(1005), Characters.GetNameData(10050000));
        var unit = Characters.GetUnitData(10010012)!;
        Assert.Equal(("first", "always"), (unit.SkillSet!.SkillDesc, unit.PassiveSkillSet?.SkillDesc));
    }

    /// <summary>
    /// Only the row of 1001 names 1005, so the second check needs a look at the other character's
    /// row. The link is not passed on: 1005 and 9 both belong to 1001, but not to each other. The
    /// list comes from the character's own row and is null when that names nobody.
    /// </summary>
    [Fact]
    public void TheSamePersonIsKnownFromBothSides()
    {
        Assert.True(Characters.IsSameChara(10010012, 1005));
        Assert.True(Characters.IsSameChara(10050000, 1001));
        Assert.False(Characters.IsSameChara(10050000, 9));
        Assert.Null(Characters.GetSameCharaList(10050000));
    }

    [Fact]
    public void AssetNamesComeFromFileAndVersion()
    {
        var unit = Characters.GetUnitData(10010012)!;
        Assert.Equal("aldous_0012_chara_icon", unit.CharaIconName);
        Assert.Equal("aldous_chara_icon", unit.CharaIconNameC);
        Assert.Equal("aldous_0012_root_totem", Characters.GetTotemModelName(unit.UnitId));
        Assert.Equal("marlowe_0000_chara_icon", Characters.GetCharaIconName(10050000, true));
    }

    [Fact]
    public void EnemiesOfTheTutorialAreNotListed()
    {
        // Both enemies are of the same difficulty; 70000000 drops out because the settings name it
        // as TutorialEnemy1Id.
        Assert.Equal(70010000UL, Assert.Single(Characters.Enemies.GetEnemyList(99)).EnemyId);
        Assert.Equal(10UL, Characters.Enemies.GetEnemyHPData(1));
    }

    /// <summary>At level 1, a villain without life points of its own has 10.</summary>
    [Theory]
    [InlineData(0, 50, 1, 10)]
    [InlineData(0, 50, 3, 20)]
    [InlineData(0, 0, 3, 10)]
    [InlineData(700, 50, 2, 1050)]
    public void VillainsOfTowersGrowWithEachLoop(ulong own, int growth, int loop, ulong life) => Assert.Equal(
        life, Characters.Enemies.GetEnemyHP(new EnemyData { OverrideHp = own }, 1, new StoryCardInfo { TowerCardId = 1, LoopHpInc = growth }, loop));

    /// <summary>
    /// The id is the unit id times ten plus the curve's value: 10050000 * 10 + 7 = 100500007. The
    /// curve sets no value for level 1, which gives 0.
    /// </summary>
    [Fact]
    public void ARewardOfAffectionIsNamedByUnitAndValue()
    {
        var curve = Characters.Affection.GetApproachExpData(1)!;
        Assert.Equal((0UL, 100500007UL), (curve.GetRewardId(10050000, 1), curve.GetRewardId(10050000, 2)));
    }

    /// <summary>
    /// The sticker 3 leads to reward 1000000000 + 10050000 * 10 + 3 = 1100500003, the one row in
    /// the table.
    /// </summary>
    [Fact]
    public void ARankMayBringAStickerOfOnesOwn()
    {
        Assert.Equal(42UL, Master.RewardDatabase.GetUnitRankReward(10050000, new() { AddExStickerId = 3 })?.MiscId);
        Assert.Null(Master.RewardDatabase.GetUnitRankReward(10050000, new()));
    }

    [Fact]
    public void OnlyLinesWithATextEndAWonBattle()
    {
        var characters = new MasterDatabase().CharacterDatabase;
        // Blank and missing texts are skipped, so one win line is left, and a type without a text
        // gives null rather than a blank line.
        characters.Talks.SetupBattleTalk("""[{"UnitId":10010000,"Talk":[{"Text":"やった"},{"Text":""},{},{}]}]""");
        Assert.Equal("やった", Assert.Single(characters.Talks.GetCharacterWinTalkList(10010000)).Text);
        Assert.Null(characters.Talks.GetCharacterBattleTalk(10010000, EBattleTalkType.EnemyStart));
    }

    [Fact]
    public void EachJoyAboutAGiftHasItsLines()
    {
        var talks = new MasterDatabase().CharacterDatabase.Talks;
        talks.SetupApproachTalk("""
            [{"UnitId":1,"TalkId":3,"APRItemJudge":4},{"UnitId":1,"TalkId":4,"APRItemJudge":3},{"UnitId":2,"TalkId":5,"APRItemJudge":3}]
            """);
        // The second argument is matched with APRItemJudge, not with TalkId: the first row has
        // TalkId 3 but must not be found.
        Assert.Equal(4, Assert.Single(talks.GetApproachTalk(1, 3)).TalkId);
    }

    [Fact]
    public void HelpThatWasSeenInAnOlderReleaseStaysSeen()
    {
        var characters = new MasterDatabase().CharacterDatabase;
        characters.Enemies.SetupPieces("""[{"PieceTypeId":12,"HelpTextKey":"Bubble"},{"PieceTypeId":13,"HelpTextKey":"Box"}]""");
        var marks = new Dictionary<string, int> { ["PieceHelp_12"] = 1 };
        // The old key is built from the PieceTypeId and its mark moves to the HelpTextKey. Piece
        // 13 has no mark, so no Box may appear.
        characters.Enemies.TransferPieceHelpData(marks.ContainsKey, key => marks.Remove(key), marks.Add);
        Assert.Equal(new Dictionary<string, int> { ["Bubble"] = 1 }, marks);
    }
}
