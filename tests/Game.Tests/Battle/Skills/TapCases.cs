/*
 * Lists test rows for the skills that stop time and let the player tap pieces to match them. Moves
 * holds a board and, in some rows, the taps that follow it, such as tap0,3. Several rows share
 * their moves and parameters, so a difference in their results comes from the skill variant.
 */
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class TapCases
{
    /// <summary>
    /// With A2.8 B3 C0.5 and the same taps, the plain skill pops 5 and its Erase variant 4. The
    /// three ExceptPiece rows agree on pops, gauge and score, and differ in the X pieces: none, one
    /// added to the draw, or 2 counted in the results.
    /// </summary>
    public static readonly SkillCase[] All =
    [
        new(Stop_Time_TapToMatch, "A2.8 B3 C0.5",
            "????ef/?bcdab/adefcd/cfabef/ebcdab/cdefcd", "popped 5 sub 6.5 missing 27.5 score 6849 lasts 3") { Moves = "bbbb?? tap0,3 tap1,5" },
        new(Stop_Time_TapToMatch_Erase, "A2.8 B3 C0.5",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 6 missing 28 score 5269 lasts 3") { Moves = "bbbb?? tap0,3 tap1,5" },
        new(Stop_Time_TapToMatch_Erase, "A2 B3", "", "popped 9 score 8887") { LandingFrames = 90,
            Moves = "EEEdEf/cdefab/bbbbcd/acadef/efadfa/cccccd" },
        new(Stop_Time_TapToMatch_Erase_Change, "t11 r8 p107 A4.8 B3 C2 D0.25 E0.5 a75",
            "", "popped 4 sub 3 missing 22 score 5269 E 2 * 2 lasts 6") { Moves = "abcdEf/cdefab/efabcd/acadef/bbbbaf/EcEfEd tap1,4" },
        new(Stop_Time_TapToMatch_Erase_Change, "t11 r8 p107 A2 B3 E0.5 a71",
            "", "popped 5 score 6323 E 1 * 3") { Moves = "EEEdEf/cdefab/bbbbcd/acadef/efadfa/cccccd" },
        new(Stop_Time_TapToMatch_ExceptPiece, "p1 A4.8 B3 C2 D0.5",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 6 missing 22 score 5269 lasts 5") { Moves = "bbbb?? tap0,3 tap1,5" },
        new(Stop_Time_TapToMatch_ExceptPiece_Spawn, "p1 e105 A4.8 B3 C2 D0.5",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 6 missing 22 score 5269 lasts 5 draw bcdef+X")
        { Moves = "bbbb?? tap0,3 tap1,5" },
        new(Stop_Time_TapToMatch_ExceptPiece_SpawnOnErase, "p1 e105 A4.8 B3 C2 D0.5 E2",
            "??????/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 4 sub 6 missing 22 score 5269 lasts 5 X 2 draw bcdef+")
        { Moves = "bbbb?? tap0,3 tap1,5" },
    ];
}
