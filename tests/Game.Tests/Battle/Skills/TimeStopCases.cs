/*
 * Lists test rows for the skills that stop time while the player goes on matching. Most rows give
 * their play as Moves; one uses a helper that plays while the skill runs, because it has to hold a
 * piece first.
 */
using Rokkaku.Game.Tests.Battle.Board;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class TimeStopCases
{
    /// <summary>
    /// The first three rows share move and parameters and pop 4 pieces, which isolates the
    /// variants: NoSkill leaves the sub at 0 instead of 4, and NoTotem leaves 30 missing instead of
    /// 26.
    /// </summary>
    public static readonly SkillCase[] All =
    [
        new(Stop_Time_ActiveMatch, "A2.8 B3",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 4 missing 26 score 5269 lasts 3") { Moves = "aaaacd" },
        new(Stop_Time_ActiveMatch_NoSkill, "A2.8 B3",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 0 missing 26 score 5269 lasts 3") { Moves = "aaaacd" },
        new(Stop_Time_ActiveMatch_NoTotem, "A2.8 B3",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 4 missing 30 score 5269 lasts 3") { Moves = "aaaacd" },
        new(Stop_Time_ActiveMatch_AddTime, "A4.8 B3 C2 D0.5 E0.25",
            "", "popped 8 sub 2 missing 28 score 11064 lasts 8") { Moves = "ccccef/efefab/aaaacd" },
        new(Stop_Time_ActiveMatch_Change, "r2 p1 A4.8 B3 C0.5 D1.5 E2 a75 b70 c72",
            "aaaaaa/abcdab/aaaaaa/efabef/abcdab/aaaaaa", "popped 4 sub 6 missing 28 score 5269 lasts 6") { Moves = "aaaacd" },
        new(Stop_Time_ActiveMatch_EraseArea, "p1 A4.8 B3 C2 D0.5 a90",
            "??????/??????/abcdad/cdefcf/efabeb/abcdad", "popped 9 sub 4.5 missing 12 score 10539 lasts 5") { Moves = "aaaacd" },
        new(Stop_Time_ActiveMatch_EraseArea, "p1 A4.8 B3 C2 D0.5 a90", "", "popped 8") { WhileRunning = MatchBesideHeldPiece },
        new(Stop_Time_ActiveMatch_AddTime_AddTotem_Transfer, "t11 p1 e107 A3.2 B3 C0.5 D1.5 E2",
            "", "popped 12 sub 0 missing 6 score 17388 lasts 9 E 1 a* 2") { Moves = "abEdef/eeeeab/afEbcd/ccccEf/efefab/aaaacd" },
    ];

    /// <summary>
    /// Plays the same move as the EraseArea row above it, but with a piece held. That row pops 9
    /// and this one 8, so the held piece must survive the erasing.
    /// </summary>
    private static void MatchBesideHeldPiece(BoardWorld board)
    {
        board.Hold(board.At(1, 4));
        BoardCase.Do(board, "aaaacd");
    }
}
