/*
 * Plays short scripts on a board and checks that a condition is met at exactly the last word. Each
 * case makes a villain with a single attack condition, starts a battle against it and hands the
 * words to BattleScript one by one. ActionCount shows whether the condition has been met: it must
 * be 0 before every word and 1 at the end. A case therefore fails both when its condition comes
 * too early and when it doesn't come at all.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.EConditionType;

namespace Rokkaku.Game.Tests.Battle.Scene;

/// <summary>The conditions on which a villain's attack or a passive skill begins.</summary>
public class AttackConditionTests
{
    // The condition must be met by the last word, and not before.
    [Theory]
    [InlineData(HPLwrTha, 0.5, 0, "hurt:50 hurt:1")]
    [InlineData(HPGreTha, 0.5, 0, "hurt:60 heal:20 hurt:1")]
    [InlineData(LeaderSkillCnt, 2, 0, "leader sub leader")]
    [InlineData(SubSkillCnt, 1, 0, "leader sub")]
    [InlineData(TotalSkillCnt, 2, 0, "leader sub")]
    [InlineData(SelfSkillCnt, 1, 0, "sub leader")]
    [InlineData(PartnerSkillCnt, 1, 0, "leader sub")]
    [InlineData(PieceTypeEraseCnt, BoardTestData.Power, 5, "pop:a pop:* pop:*")]
    [InlineData(PieceCategoryEraseCnt, (int)EPieceCategory.Power, 5, "pop:a pop:* pop:*")]
    [InlineData(PieceEraseCnt, 5, 0, "pop:a pop:*")]
    [InlineData(PieceLeaderEraseCnt, 5, 0, "pop:a pop:b pop:c pop:a")]
    [InlineData(PiecePartnerEraseCnt, 5, 0, "pop:b pop:a pop:c pop:b")]
    [InlineData(PieceOtherEraseCnt, 6, 0, "pop:c pop:a pop:b pop:d")]
    [InlineData(PieceCharaIDEraseCnt, 6, 1003, "pop:c pop:d pop:c")]
    [InlineData(SelfPieceEraseCnt, 5, 0, "pop:a pop:b pop:a")]
    [InlineData(PartnerPieceEraseCnt, 5, 0, "pop:b pop:a pop:c pop:b")]
    [InlineData(ComboBreakCnt, 2, 0, "pop:a pop:b rest:6 pop:a rest:6")]
    [InlineData(PlayerHitCnt, 2, 0, "pop:a fever:2")]
    [InlineData(NormalDmgLesTha, 1, 1000, "each:1000 pop:a each:999 pop:a")]
    [InlineData(NormalDmgGreTha, 1, 1000, "each:999 pop:a fever:2 each:1000 pop:a")]
    [InlineData(TotemDmgLesTha, 1, 1000, "fever:2 each:999 pop:a fever:0")]
    [InlineData(TotemDmgGreTha, 1, 1000, "pop:a fever:0 fever:2")]
    [InlineData(AllDmgGreTha, 2, 1000, "pop:a fever:0 fever:2")]
    [InlineData(TotemSizeGreThaSingle, 2, 1, "pop:a fever:0 fever:2")]
    [InlineData(TotemSizeGreThaTotal, 2, 2, "fever:2 fever:0 fever:3")]
    [InlineData(TotemSizeLesThaSingle, 2, 1, "pop:a fever:2 fever:0")]
    [InlineData(TotemSizeLesThaTotal, 3, 1, "pop:a fever:0")]
    [InlineData(TotemSizeGreThaInstant, 3, 1, "fever:2 fever:3")]
    [InlineData(PlayerNoAttack, 3, 0, "rest:2 hurt:1 rest:2 rest:2")]
    [InlineData(SkillGaugeReduced, 5, 0, "pop:a drain:3 drain:3")]
    [InlineData(SkillGaugeIncreased, 17, 0, "pop:a drain:9 pop:b")]
    [InlineData(SelfSkillChargeCnt, 1, 0.5, "pop:b pop:b")]
    [InlineData(PartnerSkillChargeCnt, 1, 0.5, "pop:a pop:a")]
    [InlineData(EnterFeverCnt, 2, 0, "gift fever:0")]
    [InlineData(EnterNormalFever, 1, 0, "gift fever:0")]
    [InlineData(ProcBoxCnt, 2, 0, "bomb bomb")]
    [InlineData(JammaCountSec, 3, 2, "jam:2 rest:3 jam:3 rest:1.5 jam:2 rest:1 jam:3 rest:1.5 rest:1")]
    [InlineData(JamaMinDuratoin, 3, 2, "jam:3 rest:3 jam:2 rest:1.5 rest:1")]
    [InlineData(SkillUsedUp, 0, 0, "ban:b ban:a")]
    [InlineData(BattleTimePass, 0.5, 0, "time:46 time:45")]
    public void SetsInWithTheLastWord(EConditionType type, double a, double b, string words)
    {
        // The parameters are stored as whole hundredths, so 0.5 becomes 50 and 1000 becomes
        // 100000. With HPLwrTha and 0.5, the count must still be 0 after "hurt:50", and "hurt:1"
        // must raise it to 1.
        var row = new EnemyAttackCondition
        {
            ConditionType = type,
            ConditionParamA = (int)(a * 100),
            ConditionParamB = (int)(b * 100),
            ActionLimit = 1,
        };
        // The life is far above the damage in the scripts, where the strongest blows are set to
        // 1000 each, so the battle doesn't end before the last word.
        var enemy = new EnemyData { RuleSetId = 1, OverrideHp = 1_000_000, AttackConditions = [row] };
        var board = new BoardWorld(1, BoardTestData.Make(), BoardTestData.Units, new BattlePlan { Enemy = enemy }).Start();
        var condition = board.Stage.BossPortrait.Attacks.SpecialAttackConditions[0];
        // Conditions about oneself or the partner need to know whose they are. Here it is the
        // first character, so SelfPieceEraseCnt counts "pop:a" and PartnerPieceEraseCnt counts
        // "pop:b".
        condition.SetChara(board.Charas[0]);
        var seen = new List<string>();
        foreach (var word in words.Split(' '))
        {
            // This is checked before the word is played, so the message names the words that were
            // enough to meet the condition too early.
            Assert.True(condition.ActionCount == 0, $"after {string.Join(' ', seen)}");
            seen.Add(word);
            BattleScript.Play(board, word);
        }
        Assert.Equal(1, condition.ActionCount);
    }
}
