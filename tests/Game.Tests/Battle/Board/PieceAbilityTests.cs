/*
 * Checks what special pieces do when they are tapped, matched, moved or left alone. Each entry of
 * the table holds a board, a script of moves and waits, and the board or the counts expected
 * afterwards, and it gives the special piece its effect through a lambda. The single test method
 * runs the entries by name, and BoardCase does the playing and comparing. A new ability therefore
 * needs only a new entry.
 */
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.EPieceCategory;
using static Rokkaku.Rules.Battle.EPieceEffectType;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>The abilities of special pieces.</summary>
public class PieceAbilityTests
{
    /// <summary>
    /// The six words are the rows from top to bottom, and positions are written as column, row from
    /// 0, so S lies at 2,2 in Plain and at 2,5 in InRow. Plain has no group, so only the special
    /// piece can change the board. In InRow the S completes a row of four with the a's beside it. S
    /// is the special piece, B a piece of type BoardTestData.Bomb, * one of BoardTestData.Power,
    /// and a dot is a hole.
    /// </summary>
    private const string Plain = "abcdef cdefab efSbcd abcdef cdefab efabcd", InRow = "abcdef cdefab efabcd abcdef cdefab aaSacd";

    /// <summary>
    /// Times are in hundredths of a second and waits in frames, 60 a second: a time of 200 is over
    /// after 120 frames, hence the waits of 115 and 130 around it. Next names the pieces that drop
    /// in from the top; without it a refilled place is random, and the case compares only the
    /// places it can know. Scores are the team's power of 1171 times 1.5 for four pieces, 1.8 for
    /// five and 2.1 for six, cut to whole numbers: 1756, 2107, 2459. A TapParamB of 150 multiplies
    /// once more, so five pieces bring 1171 x 1.8 x 1.5 = 3161.
    /// </summary>
    private static readonly Dictionary<string, BoardCase> Cases = new()
    {
        ["tapped, it turns plain"] = new(Plain, "tap2,2 55", "abcdef cdefab efabcd abcdef cdefab efabcd")
        { Special = p => p.TapEffectId = PieceReturn },
        ["but not at once"] = new(Plain, "tap2,2 40", Plain)
        { Special = p => p.TapEffectId = PieceReturn },
        ["while it works it stays, and others fall past it"] = new(Plain, "tap2,2 2,3>4,4 20", "abfdef cdcfab efSbcd abedef cdefcb efabcd")
        { Special = p => p.TapEffectId = PieceReturn, Next = "f" },
        ["its time is over: plain"] = new(Plain, "130", "abcdef cdefab efabcd abcdef cdefab efabcd")
        { Special = p => (p.ConstantEffectId, p.ConstantParamA) = (ChangeTimer, 200) },
        ["its time is over: something else"] = new(Plain, "130", "abcdef cdefab efBbcd abcdef cdefab efabcd")
        { Special = p => (p.ConstantEffectId, p.ConstantParamA, p.ConstantParamB) = (TimeChange, 200, BoardTestData.Bomb) },
        ["its time isn't over"] = new(Plain, "115", Plain)
        { Special = p => (p.ConstantEffectId, p.ConstantParamA, p.ConstantParamB) = (TimeChange, 200, BoardTestData.Bomb) },
        ["its time is over: gone"] = new(Plain, "200", "abfdef cdcfab efebcd abcdef cdefab efabcd")
        { Special = p => (p.ConstantEffectId, p.ConstantParamA) = (DeleteTimer, 200), Next = "f" },
        ["it falls, and is something else"] = new("abcdef cdefab efSbcd ab.def cdefab efabcd", "60", "abfdef cdcfab efebcd abBdef cdefab efabcd")
        { Special = p => (p.ConstantEffectId, p.ConstantParamA, p.ConstantParamB) = (FallAndTimeChange, 900, BoardTestData.Bomb), Next = "f" },
        ["it hasn't fallen in time: gone"] = new(Plain, "200", "abfdef cdcfab efebcd abcdef cdefab efabcd")
        { Special = p => (p.ConstantEffectId, p.ConstantParamA, p.ConstantParamB) = (FallAndTimeChange, 200, BoardTestData.Bomb), Next = "f" },
        ["two beside each other stay"] = new("abcdef cdefab eSSbcd abcdef cdefab efabcd", "60", "abcdef cdefab eSSbcd abcdef cdefab efabcd")
        { Special = p => (p.ConstantEffectId, p.ConstantParamA) = (MatchNum, 300) },
        ["three go"] = new("abcdef cdefab SSSbcd abcdef cdefab efabcd", "90", "fffdef abcfab cdebcd abcdef cdefab efabcd")
        { Special = p => (p.ConstantEffectId, p.ConstantParamA) = (MatchNum, 300), Next = "fff" },
        ["in a group it counts for two more, and fills gauges"] = new(InRow, "100", "", "score 2459 sub 6")
        { Special = p => (p.MatchEffectId, p.MatchParamA, p.MatchParamB) = (ScoreBoost, 100, 200) },
        ["it counts for one more, and fills gauges by two"] = new(InRow, "100", "", "score 2107 sub 6")
        { Special = p => (p.MatchEffectId, p.MatchParamA, p.MatchParamB) = (ScoreBoostSplit, 100, 200) },
        ["not with everybody"] = new(InRow, "100", "", "score 1756 sub 4")
        {
            Special = p => (p.MatchEffectId, p.MatchParamA, p.MatchParamB) = (ScoreBoostSplit, 100, 200),
            Change = s => s.Rules = s.Rules with { RuleDisablePowerUp = true },
        },
        ["it outlasts a group"] = new(InRow, "100", "?????? ?????? ?????? ?????? ?????? ??S???", "popped 3")
        { Special = p => (p.MatchEffectId, p.MatchParamA) = (DurableOnMatch, 200) },
        ["it outlasts what a skill takes"] = new(
            "abcdef cd*fab efSbcd abcdef cdefab efabcd", "tap2,2 60", "?????? ?????? ?????? ??*??? ?????? ??????", "popped 4")
        {
            Special = p => (p.TapEffectId, p.TapParamB, p.TapShapeId) = (EraseBomb, 150, BoardTestData.Cross),
            Change = static _ => Endure(ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Power)!),
        },
        ["it leaves its group as something else"] = new(InRow, "100", "?????? ?????? ?????? ?????? ?????? ??B???", "popped 4")
        { Special = p => (p.PreMatchEffectId, p.PreMatchParamA) = (ChangeOnPreMatch, BoardTestData.Bomb) },
        ["it goes with its group as something else"] = new(InRow, "8", "?????? ?????? ?????? ?????? ?????? ??B???", "popped 1")
        { Special = p => (p.PreMatchEffectId, p.PreMatchParamA) = (ChangeKeepOnPreMatch, BoardTestData.Bomb) },
        ["tapped, it paints its cross with others"] = new(Plain, "tap2,2 46", "abcdef cd*fab e***cd ab*def cdefab efabcd")
        { Special = p => (p.TapEffectId, p.TapParamA, p.TapShapeId) = (ShapeBombChange, BoardTestData.Power * 100, BoardTestData.Cross) },
        ["where nothing falls it paints the hole"] = new(
            "abcdef cd#fab eS.bcd abcdef cdefab efabcd", "tap1,2 46", "abcdef ca#fab aaabcd aacdef cdefab efabcd")
        { Special = p => (p.TapEffectId, p.TapShapeId) = (ShapeBomb, BoardTestData.Cross) },
        ["tapped, it takes its cross along"] = new(Plain, "tap2,2 60", "", "popped 5 score 3161")
        { Special = p => (p.TapEffectId, p.TapParamB, p.TapShapeId) = (EraseBomb, 150, BoardTestData.Cross) },
        ["the first tap only counts"] = new(Plain, "tap2,2 60", Plain, "popped 0")
        { Special = p => (p.TapEffectId, p.TapParamA, p.TapParamB, p.TapShapeId) = (ChargeTapErase, 200, 150, BoardTestData.Cross) },
        ["the second takes its cross along"] = new(Plain, "tap2,2 tap2,2 60", "", "popped 5 score 3161")
        { Special = p => (p.TapEffectId, p.TapParamA, p.TapParamB, p.TapShapeId) = (ChargeTapErase, 200, 150, BoardTestData.Cross) },
        ["tapped, it bursts with its neighbour"] = new("abcdef cdefab eSSbcd abcdef cdefab Sfabcd", "tap2,2 40", "abcdef cdefab eaabcd abcdef cdefab Sfabcd")
        { Special = p => (p.TapEffectId, p.PieceCategory) = (BubbleBomb, Shabon) },
        ["and others come out"] = new("abcdef cdefab eSSbcd abcdef cdefab Sfabcd", "tap2,2 40", "abcdef cdefab e**bcd abcdef cdefab Sfabcd")
        { Special = p => (p.TapEffectId, p.TapParamA) = (BubbleChangeBomb, BoardTestData.Power) },
        ["tapped, all of its kind change"] = new("abcdef cdefab eSSbcd abcdef cdefab Sfabcd", "tap2,2 40", "abcdef cdefab e**bcd abcdef cdefab *fabcd")
        { Special = p => (p.TapEffectId, p.TapParamA) = (AllChangeBomb, BoardTestData.Power) },
        // The piece has taken in three pieces of two kinds, which makes 2 x 3 - 1 = 5: it scores like five pieces.
        ["it takes in what is dropped on it, and pays for each kind"] = new(
            Plain, "0,0>2,2 30 0,3>2,2 30 1,5>2,2 30 tap2,2 60", "", "score 3161 popped 1")
        {
            Next = "fbe",
            Special = p => (p.ConstantEffectId, p.ConstantParamA, p.ConstantParamB, p.TapEffectId, p.TapParamB, p.CanMatchNormal) =
                (ChargeWithColor, 300, 100, ChainBasedOnCharge, 150, false),
        },
    };

    /// <summary>
    /// Lets every piece of this type survive, as the type is changed and not one piece. In its case
    /// the * above the bomb stays while the S and its left, right and lower neighbours go, which
    /// makes 4 popped. The * then falls through the two empty places, from row 1 to row 3.
    /// </summary>
    private static void Endure(PieceTypeData type) => (type.MatchEffectId, type.MatchParamA) = (DurableOnMatch, 200);

    /// <summary>
    /// Hands over the names rather than the cases, so each case shows up in the test results under
    /// its own sentence. The names must differ: the table is filled by index, so a second entry
    /// with the same name replaces the first without an error, and that case is no longer run.
    /// </summary>
    public static TheoryData<string> Names => [.. Cases.Keys];

    /// <summary>
    /// The lambdas of a case run only in Check, so a case that changes master data does so for its
    /// own battle, not when the table is built.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Holds(string name) => Cases[name].Check();
}
