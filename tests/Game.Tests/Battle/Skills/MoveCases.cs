/*
 * Lists skills that move, sort or change pieces, each with the board before and the board or piece
 * counts expected afterwards. The cases are pure data: none sets moves, callbacks, uses or landing
 * frames, so the defaults of the case record apply and the outcome rests on the row and the
 * starting board.
 */
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class MoveCases
{
    /// <summary>
    /// In Change_Then_Lower, the first column reads a, c, e, a, c, e from the top before the skill
    /// and c, e, c, e, a, a after it: both a's sink, and the others keep their order. The whole
    /// board goes from six a's to eight, all in the two lowest rows. Change_Then_Raise starts from
    /// the same board and gathers them in the two highest.
    /// </summary>
    public static readonly SkillCase[] All =
    [
        new(Arrange_Lower_Change, "t5 r8 p1 e107 A2 a75", "adcdef/c*efad/e*adcf/adcfed/cfe*a*/e?a?c?", "* 5 a 8", "e*abcd/abcdef/cdefab/efabcd"),
        new(Change_Then_Lower, "t5 p1 A2", "cbcdef/efefcd/cdcdef/efedcd/aaafaf/aaafad", "", "cbefad/ebadcf/afcded/cdefaf/efafcd"),
        new(Transfer_Then_OrderToLower, "p107 A3", "ebefef/efebeb/*b*f*f/*f*b*b/cdcdcd/cdcdcd"),
        new(TransferLeft_Then_Change, "t5 p107 A1", "adcdef/cfefad/edadcf/*cfbed/cdefaf/efafcd", "", "adcdef/cfefad/edadcf/cfbbed/cdefaf/efafcd"),
        new(Change_Then_Raise, "t5 p1 A2", "aaadaf/aaafad/cbcdef/efedcd/cdcfef/efefcd", "", "cbefad/ebadcf/afcded/cdefaf/efafcd"),
        new(Transfer_PriorityPiece_Then_Lower, "t11 p107 e105 A5",
            "cdcfef/efebcb/cbcded/edefcf/XfXbXb/X*X*Xd", "", "aEcEef/cdefXb/efXbcd/Xbcdef/cdefXb/efabcd"),
        new(Transfer_Twice_Then_Lower, "t5 p1 e107 A2", "cfefad/edadcf/afcded/c*efaf/e*afcd", "a* 2", "cbefad/ebadcf/afcded/cdefaf/efafcd"),
        new(Transfer_Twice_Then_Right, "t5 p1 e107 A2",
            "dcdefa/cfefda/eddcfa/bfed**/cdeffa/effcda", "a* 2", "adcdef/cfefad/edadcf/bbbfed/cdefaf/efafcd"),
        new(Change_Than_CollectToShape, "t48 p2 e107 A1 C5 b90",
            "abcdef/bdefad/*faecd/cdcbef/adefac/Xfaccd", "b* 1", "adcdef/cbefad/bfaecd/adcbef/Xdefac/Xfaccd"),
        new(Sort_Than_DropResrve, "p107 e105 A2 B1 C4 D3", "ebedef/edefeb/?f?b?d/?b?d?f/?d?f?b/?f?b?d", "a* 1 c* 1 a 5 c 5 time 86 draw abcdef+XXX"),
        new(ChangePrioriy_ThanLower, "p2 A1 C4 D11 a60", "cbcdef/edefcb/cfbbed/ebcdcf/adefab/afabad", "", "efEbcd/abcdef/cdefab/efabcd"),
        new(Raise_Change_AddSpawn, "t7 r8 p107 e105 A2 B3 C5 D4 a70", "a?a?a?/adafab/cfcbed/ebedcf/cdcfeb/efebcd", "* 2 time 85 draw abcdef+XXX"),
        new(Raise_Change2_AddSpawn, "t7 r8 p107 e105 A3 B3 C5 D4 E2 a70",
            "a*a*a*/adafab/cfcbed/ebedcf/cdcfeb/efebcd", "b* 3 time 85 cost 12 draw abcdef+XXX"),
    ];
}
