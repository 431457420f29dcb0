using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class PoolCases
{
    public static readonly SkillCase[] All =
    [
        new(Stop_Time_Pool, "A2.2",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 combos 1 score 1756 lasts 3") { LandingFrames = 90, Moves = "aaaacd" },
        new(Stop_Time_Pool, "A2.2", "", "popped 9 combos 2 score 3688") { LandingFrames = 700, Moves = "bbbb??/??????",
            Change = FeverCases.MatchInFever },
        // What a bomb erases meanwhile counts, too.
        new(Stop_Time_Pool, "A2.2", "", "popped 9 score 3513") { LandingFrames = 90, Moves = "tap2,2 60 aaaa??", Change = LayErasingBomb },
        // In a fever, a bomb beside the collected matches doesn't dissolve them.
        new(Stop_Time_Pool, "A2.2", "", "popped 13 score 9836") { LandingFrames = 700, Moves = "tap3,1 90", Change = LayBombBesideSquare },
        // Nor does a covered piece among them, which would otherwise change meanwhile.
        new(Stop_Time_Pool, "A2.2", "", "popped 9 score 11710") { LandingFrames = 700, Change = MatchLargeSquareInFever,
            WhileRunning = static b => b.At(1, 1).AssignedPiece!.SetPanelTimer(0.03f) },
        new(Stop_Time_Pool_2, "A2.8 B3",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 4 score 5269 lasts 3") { LandingFrames = 90, Moves = "aaaacd" },
        new(Pooled_Encore, "A2.2 B2 C4 D1 E0.25",
            "", "popped 24 sub 6 missing 24 score 21147 lasts 13") { Moves = "abcdef/cdefab/efabcd/abcdef/cdefcb/aaaaaa" },
        // All groups count for the damage, not only the first.
        new(Pooled_Encore, "A2.2 B2 C50", "", "popped 9 score 7026") { Moves = "aaaacd 30 bbbb??/??????" },
        // So do the pieces that a large one covered in a fever.
        new(Pooled_Encore, "A2.2 B2 C50", "", "popped 5 score 5754") { Change = MatchSquareInFever },
        new(Pooled_Encore_Change, "r8 p107 A2.2 B2 C4 D1 E0.25 a75",
            "", "popped 24 sub 6 missing 24 score 21147 * 3 lasts 14") { Moves = "abcdef/cdefab/efabcd/abcdef/cdefcb/aaaaaa" },
        // New pieces replace those at the edges, too, even where the area would reach beyond the edge.
        new(Pooled_Encore_Change, "r6 p1 A2.2 B2 C4 D50 E0.25 a81", "", "a 36") { Moves = "aaaa??", Change = SupportCases.LeaveOnlyLeader },
    ];

    private static void MatchSquareInFever(BoardWorld board)
    {
        board.StartFever();
        BoardCase.Do(board, "aadfef/aafabc");
    }

    private static void MatchLargeSquareInFever(BoardWorld board)
    {
        board.StartFever();
        BoardCase.Do(board, "aaadef/aaafab/aaabcd/bbcdef/cdefab/efabcd");
    }

    private static void LayBombBesideSquare(BoardWorld board)
    {
        MatchLargeSquareInFever(board);
        board.Put(board.At(3, 1), board.Charas[5], ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Bomb));
    }

    private static void LayErasingBomb(BoardWorld board)
    {
        var bomb = ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Special)!;
        (bomb.TapEffectId, bomb.TapShapeId) = (EPieceEffectType.EraseBomb, BoardTestData.Cross);
        board.Put(board.At(2, 2), board.Charas[0], bomb);
    }
}
