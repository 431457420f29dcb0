/*
 * Lists test rows for the sticker skills and four power buffs. A row pairs a skill type with its
 * parameter text, a board text and a result text, and some rows add a further board or settings
 * such as LandingFrames, Moves and Next. The table is data only: the one delegate in it acts on
 * the board it is handed and captures nothing, so a row carries no state from one run to the next.
 */
using Rokkaku.Game.Tests.Battle.Board;
using static Rokkaku.Game.Tests.Battle.Skills.SkillCase;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class StickerCases
{
    /// <summary>
    /// The same B5 is expected as buff 50, 500 and 5000 for the normal, skill and totem buffs, so a
    /// mix-up between them fails. In Sticker_ChangeSkill_Charge, A picks who gains: 0 gives the
    /// leader 3, 1 gives the sub 3, and 2 gives 3 to both.
    /// </summary>
    public static readonly SkillCase[] All =
    [
        new(All_PowerBuff, "B5.5", Plain, "buff 5"),
        new(Normal_PowerBuff, "B5", Plain, "buff 50"),
        // The bonus stays while the player goes on.
        new(Normal_PowerBuff, "B5", "", "popped 4 combos 1 buff 50") { LandingFrames = 90, Change = static b => BoardCase.Do(b, "aaaacd") },
        new(Skill_PowerBuff, "B5", Plain, "buff 500"),
        new(Totem_PowerBuff, "B5", Plain, "buff 5000"),
        new(Sticker_Transfer, "r8 p107 A3 a75", "??????", "* 3"),
        new(Sticker_Transfer_Twice, "r8 p1 e107 A3 a75", "??????", "a* 3"),
        new(Sticker_Erase, "r2 A1 B3 a75", "??????/abcdef/cdefab/efabcd/abcdef/cdefab", "popped 6 score 7377") { LandingFrames = 60 },
        new(Sticker_Erase, "r11 A3 B2 a80 f70", "", "popped 18 score 15492") { LandingFrames = 60 },
        new(Sticker_Erase_Priority, "t7 r11 A2 B4 C3 D11 a80 f70", "", "popped 11 score 16229 E 0",
            "EEEEEE/abcdef/cdefab/efabcd") { LandingFrames = 60 },
        new(Sticker_Change_OrderLower, "t11 r8 p1 A2 a70",
            "??????/??????/??????/??????/a?a?a?/a?a?a?", "a 8 E 2", "aEcEeE/cdefab/efabcd/abcdeE/cdefab/efabcd"),
        new(Sticker_ChangeSkill_Charge, "A0 B0.25", Plain, "leader 3 sub 0"),
        new(Sticker_ChangeSkill_Charge, "A1 B0.25", Plain, "leader 0 sub 3"),
        new(Sticker_ChangeSkill_Charge, "A2 B0.25", Plain, "leader 3 sub 3"),
        new(Sticker_Change_AddSpawn, "r8 p107 A3 B3.8 C2 a75", "", "* 3 lasts 4 draw abcdef+**"),
        new(Sticker_Change_OverTime_AddReserve, "t11 r2 p107 e105 A2 B3.8 C3 a75",
            "", "* 2 E 2 lasts 4 draw abcdef+XXX", "abcEef/cdefab/efabcd/abcdef/cdefab/EfEbEd"),
        new(Sticker_Change_OverTime_AddReserve, "t7 r2 p1 A5 B4 a61",
            "", "a 10", "bcdefa/defabc/fabcde/bcdefa/defabc/fabcde") { Moves = "60 cccc??", Next = "bdef" },
        new(Sticker_Change_Priority, "p1 A1 D11 a90", "cdafab/eaaacd/abadef/cdefab/efabcd", "", "efEbcd/abcdef/cdefab/efabcd"),
        new(Sticker_Change_PieceColor, "r2 p2 e107 A1 C105 a75", "Eb**bb", "b* 2", "EfX*cd"),
        new(Sticker_Change_PieceColor, "r8 p2 e107 A4 C105 a75", "", "X 2 b* 4", "XXXXXX"),
        new(Sticker_BanSpawn, "p1 C1.8", Plain, "lasts 2 draw bcdef+"),
    ];
}
