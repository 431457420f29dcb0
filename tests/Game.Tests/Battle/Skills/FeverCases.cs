/*
 * Lists what skills that start a fever or act within one must do to a board, as data rather than
 * as test methods. A case pairs a skill row with the expected pops, score and time. Where moves
 * written as text aren't enough, a case also hands over a callback: Change sets up the board, for
 * instance with a fever already running, and WhileRunning plays during the skill.
 */
using Rokkaku.Game.Tests.Battle.Board;
using static Rokkaku.Game.Tests.Battle.Skills.SkillCase;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class FeverCases
{
    /// <summary>
    /// Short boards fill up from the bottom. "eaadfb/efabcd" has 13 of the 41 characters of a
    /// board, so the first 28 of the plain one, its top four rows, stay in front of it.
    /// </summary>
    public static readonly SkillCase[] All =
    [
        new(Enter_Fever, "A0.2 B3 C1.5",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 6 score 10539 time 89 lasts 5") { Moves = "aaaacd" },
        // The group of the fever that was running before pops first.
        new(Enter_Fever, "A0.2 B3 C1.5", "", "popped 9 score 14578") { Moves = "aaaacd", Change = MatchInFever },
        new(Enter_Fever_Change, "r2 p1 e107 A0.2 B3 C1.5 a75",
            "??????/??????/cdefeb/efabad/abcdcf/cdefeb", "popped 7 sub 10.5 score 7026 time 89 lasts 5"),
        new(Enter_Fever_Change_2Area, "r2 p1 e2 A0.2 B3 C0.25 a75 b80", "", "popped 14 sub 7.5 score 22130 time 89 lasts 5"),
        new(Enter_Fever_Change_2Area_2Dmg, "r2 p1 e2 A0.2 B3 C0.25 D5 a75 b80",
            "", "popped 15 sub 7.75 score 47952 time 89 lasts 5", "eaadfb/efabcd"),
        new(Enter_Fever_Enemy, "A0.2", Plain, "fever 2"),
        new(Enter_Fever_EraseSizeImmediate, "r2 p1 e2 A2 B3 C0.25 D1.5 E0.2 a75 b85",
            "", "popped 13 sub 6.25 score 55328 time 89 lasts 5", "eaadfb/efabcd"),
        new(Enter_Fever_EraseSizeImmediate, "A2 B3 C0.25 D1.5 E0.5",
            "", "popped 8 sub 2 score 63233") { Moves = "abcdef/cdefab/efabcd/abcdef/eaadfb/faabcd 120 abcdef/cdefab/efabcd/abcdef/eaadfb/faabcd" },
        new(Enter_Fever_EraseShapeImmediate, "r2 p1 e2 B3 C0.25 D1.5 E0.2 a75 b85 c61",
            "", "popped 11 sub 5.75 score 38729 time 89 lasts 5", "cdefcb/efabcd"),
        new(Enter_Fever_Area_Encore, "r2 p1 A1.5 B0.5 C0.25 D2 E0.2 a75 b75 c73",
            "", "popped 12 sub 3 score 12646 time 89 lasts 8", "cdefcb/efabcd") { WhileRunning = FillRowAgain },
        new(Enter_Fever_Area_Encore, "r2 p1 A2 B0.5 C0.25 D4 E0.2 a75 b75 c73 d73",
            "", "popped 24 sub 6 score 41978 time 89 lasts 12", "cdefcb/efabcd") { WhileRunning = FillRowAgain },
        new(Fever_Encore_Base, "", "", "popped 12 sub 3.6 score 11065 time 89 lasts 13")
        { Moves = "abcdef/cdefab/efabcd/abcdef/cdefab/aaaacd", Change = static b => b.StartFever() },
        new(Fever_Encore, "A0.2 B3 C2 D0.5", "", "popped 8 sub 4 score 21604 time 89 lasts 7")
        { Moves = "abcdef/cdefab/efabcd/abcdef/cdefab/aaaacd", Change = static b => b.StartFever() },
        new(Fever_Erase_Size_Immediate, "A2 B3 D0.5", "", "popped 8 sub 4 score 36008")
        { Moves = "abcdef/cdefab/efabcd/abcdef/eaadfb/faabcd 120 abcdef/cdefab/efabcd/abcdef/eaadfb/faabcd", Change = static b => b.StartFever() },
    ];

    /// <summary>
    /// Shared with the pool cases, so a change here also alters the pops and scores expected there.
    /// </summary>
    internal static void MatchInFever(BoardWorld board)
    {
        // The fever must start before the move, or the group would be matched outside it.
        board.StartFever();
        BoardCase.Do(board, "aaaacd");
    }

    /// <summary>Matches the fourth row in each fever but the first.</summary>
    private static void FillRowAgain(BoardWorld board)
    {
        // As long as nothing has popped, the count is 0 and the call leaves the board alone, so
        // the skill's first fever passes without this match.
        if (board.Stage.BattleResult.TotalPopCount > 0) BoardCase.Do(board, "abcdef/cdefcb/efcbcd/aaaaaa/cdefcb/efabcd");
    }
}
