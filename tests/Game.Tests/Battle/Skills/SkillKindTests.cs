using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using Xunit;
using static Rokkaku.Game.Tests.Battle.Skills.SkillCase;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>All kinds of skills, one row each.</summary>
public class SkillKindTests
{
    private const int MaxFrames = 1500;

    /// <summary>Some skills are over before what they have begun.</summary>
    private const int Soon = 14;
    private const int Second = 60;

    private static readonly SkillCase[] Cases =
    [
        new(Erase, "r2 A1 B1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8"),
        new(Erase_And_Blank_Left, "r2 p106 A9 B1 a80", "bcdef_/defab_/fabcd_/bcdef_/defab_/fabcd_", "popped 6 sub 6"),
        new(Erase_Repeat, "r2 A2 B1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 12 sub 12"),
        new(Erase_Repeat_Singular_Overlap, "r7 A6 B1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8") { Landing = Soon },
        new(Erase_Restore, "r2 A1 a75", Plain, "popped 6 sub 8"),
        new(Erase_Stop_Spawn, "r2 p6 A1 B1 a75", "??????/??????/cdefab/efabcd/abcdef/cdefab", "time 89 b 5"),
        new(Erase_And_Blank_Up, "r2 p106 A9 B1 a70", "cdefab/efabcd/abcdef/cdefab/efabcd/______", "popped 6 sub 8"),
        new(Erase_With_Drop, "r2 A1 B1 a75", "??????/abcdef/cdefab/efabcd/abcdef/cdefab", "popped 6 sub 8 a 5 b 5"),
        new(Erase_Priority_Piece, "t4 A7 B1 C2", "", "popped 7 a 0"),
        new(Erase_And_Populate, "r2 p1 B1 a75 b70", "aaaaaa/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8"),
        new(Erase_Stop_Spawn_AllOthers, "r2 A0 B1 C2 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/..abcd", "popped 2 sub 2"),
        new(PoolEnemyPiece_Erase, "r2 A1 B0.5 C1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8 time 85"),
        new(AddEnemyPiece_Erase, "t4 r1 A2 B1 C9", "", "popped 4 sub 4 a 1 b 6", "abcdef/cdefab/efabcd/abcdef/cdefab/EfEbEd"),
        new(Erase_Time_Increment, "r2 A0.25 B1 C2 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8"),
        new(Erase_Count_Increment, "r1 A2 B1 C1", "", "popped 9") { Uses = 3 },
        new(Erase_Area_Increment, "r2 B1 C2 a70 b75 c72", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 18 sub 12") { Uses = 3 },
        new(Erase_Add_From_OtherPieces, "r1 A1 B1 C8 D0.25", "", "popped 3"),
        new(Erase_Long_Chains, "r2 p1 A1 B1 C1 a75", "abcdef/cdefab/efabcd/abcdef/cdef.b/......", "popped 7 sub 7"),
        new(Erase_Add_From_Combo, "r1 A1 B1 C0.5 D3", "", "popped 3") { Change = static b => b.Stage.Chain.AddComboCount(7, default) },
        new(Transfer_And_Erase, "r2 p1 B1 a75 b70", "....../cdefab/efabcd/abcdef/cdefab/aaaaaa", "popped 6 sub 8"),
        new(Erase_And_Boost_Enemy, "r2 A1 B1 C2 a75",
            "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 leader 6 sub 8", "abcdef/cdefab/efabcd/abcdef/cdefab/EfEbEd"),
        new(Erase_And_Boost_Piece, "r2 p6 A1 B1 C2 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 leader 2 sub 8"),
        new(Erase_Priority_AllPiece, "t4 A7 B1 C2", "", "popped 7 a 0"),
        new(Erase_And_Change_Area, "r2 p1 B1 a70 b80", "a...../adefab/afabcd/abcdef/adefab/afabcd", "popped 6 sub 8"),
        new(Erase_Area_Increment_Loop, "r2 B1 C2 a70 b75", "....../cdefab/efabcd/abcdef/cdefab/efabcd", "popped 18 sub 12") { Uses = 3 },
        new(Erase_And_Change_Diff_Area, "t3 r2 p1 B1 C5 a70 b75", "aacdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8"),
        new(Erase_And_Spawn_From_PieceType, "r2 p1 A1 B1 C1 D1 E1 a75 b70", "aaaaaa/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8"),
        new(Erase_Repeat_Spawn, "r2 A2 B1 a75", "??????/abcdef/cdefab/efabcd/abcdef/......", "popped 12 sub 12"),
        new(Erase_Than_Change_Priorities, "t3 r2 p1 A3 B1 C2 D11 E5 a75 b75",
            "", "popped 3 sub 3 a 7 b 5", "abcdef/cdefab/efabcd/abcdef/cdefab/EfEbEd"),
        new(Erase_Repeat_Spawn_Combo, "r2 A1 B1 C0.5 D2 a75",
            "??????/abcdef/cdefab/efabcd/abcdef/......", "popped 12 sub 12") { Change = static b => b.Stage.Chain.AddComboCount(5, default) },
        new(Erase_AroundPiece_ChangePice, "p1 A1 B1 C6 D11 E2 a90 b70",
            "aacdef/cd.fab/e...cd/ab.def/cdefab/efabcd", "popped 5 sub 7", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd"),
        new(Transfer_Around_Chain, "r2 p1 e2 A1 a75 b60", "abcdef/cdefab/efabcd/abcdef/cdefbb/bbbbbb"),
        new(Erase_And_Change_Same_Area, "r2 p1 A1 B1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa", "popped 6 sub 8"),
        new(Erase_Then_Left, "t7 r2 p1 A1 B1 a75", "abcdef/acdefb/aefbcd/abcdef/acdefb/a.....", "popped 5 sub 7"),
        new(Erase_BasedOn_SkillGauge, "r2 A1 B1 C1 D1 E0.5 a70 b75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 8"),
        new(Erase_LongChain_Recover, "r2 p1 e2 A1 B1 C1 D1 a75", "abcdef/cdefab/efabcd/abcdef/cdefbb/bbbbbb", "popped 7 sub 7"),
        new(Erase_PriorityArea_Spawn, "r2 A1 B1 C2 D5 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/efa.cd", "popped 1 sub 3"),
        new(Erase_Than_RandomTransfer_Count, "r2 p1 A7 B1 C5 D1 E3 a75 b60", "", "popped 6 sub 8 a 8"),
        new(Transfer_Erase_BringBack, "r2 p1 A1 B1 C1 D3 a75 b75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa", "popped 6 sub 6"),
        new(Erase_Piece_ExtraErase, "r2 A1 B2 C5 a75 b70", "....../cdefab/efabcd/abcdef/cdefab/......", "popped 12 sub 12"),
        new(Erase_AddSpawnType, "r2 p1 A1 B1 C1 D2 a75", "??????/??????/cdefab/efabcd/abcdef/cdefab", "time 89"),
        new(Erase_Touch_Area, "r2 A2 B1 C3 a75 b90", "abcdef/cdefab/efabcd/abcdef/c.ef.b/......", "popped 8 sub 10") { Meanwhile = Tap },
        new(Erase_MultiTime_Change, "r2 p1 e2 A1 B1 C5 D2 E2 a75", "", "popped 12 sub 12"),
        new(Erase_Change_BasedOnType, "r2 p1 e2 A1 B1 D5 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaabaa", "popped 6 sub 8"),
        new(Become_Target_Piece, "r2 p1 A1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(Transfer_Pass_Time, "r2 p1 A1 C10 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa", "time 80"),

        new(Transfer_RepickArea, "r2 p1 A1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(TransferAreaA_TransferAreaB, "r2 p1 e2 a75 b70", "bbbbbb/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(TransferAreaPanelTwice, "r2 p1 e2 A1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/bbbbbb"),
        new(TransferToPiece_ExplodePiece, "r0 p107 A2 B1 a90", ""),
        new(TransferToPiece_TargetPieceArea, "r0 p1 x2 A1", "aacdef/cdefaa/efaacd/aacdef/cdefaa/efaacd"),
        new(TransferToPiece_ChangePieceArea, "t3 r0 p107 e2 A1 a90", "", "* 1"),
        new(TransferToPiece_PriorityArea, "t11 r0 p1 A1 a90",
            "abcdef/cdafab/eaaacd/abadef/cdefab/efabcd", "", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd"),
        new(TransferToPiece_Erase_SingleUse, "r0 p107 A2 B1 a90", ""),
        new(TransferArea_JammerAndSelf_OtherToSelf, "r2 p1 e107 a75",
            "abcdef/cdefab/efabcd/abcdef/cdefab/*a*a*a", "", "abcdef/cdefab/efabcd/abcdef/cdefab/EfabEd"),
        new(TransferToPiece_EraseArea, "r1 p107 A2 B1 b90", ""),
        new(PoolEnemyPiece_Transfer, "r2 p1 A1 B0.5 C1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa", "time 89"),
        new(AddEnemyPiece_Transfer, "t3 r1 p1 A2 B0.5 C9", "", "b 5", "abcdef/cdefab/efabcd/abcdef/cdefab/EfEbEd"),
        new(Transfer_Count_Increment, "t7 r1 p1 A1 B1.5 C3", "", "a 9") { Uses = 4 },
        new(Transfer_Area_Increment, "r2 p1 C2 a75 b70 c72", "aaaaaa/cdefab/efabcd/abcdef/cdefab/efabcd") { Uses = 3 },
        new(TransferToPiece_EraseArea_Num, "r0 p107 A2 B1 C1 a90", "", "a 5 b 5 * 1"),
        new(Transfer_Count_Increment_Priority, "t5 r1 p1 A7 B0 C1", "", "b 0"),
        new(Transfer_PowerUp_CountBaseOther, "t9 r1 p1 e1 A7 B0.6 C2 D3", "", "a 13 b 3"),
        new(Transfer_Add_From_Combo, "t7 r1 p1 A1 C0.5 D3", "", "a 9") { Change = static b => b.Stage.Chain.AddComboCount(7, default) },
        new(Transfer_Area_Increment_Loop, "r2 p1 C2 a75 b70", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa") { Uses = 3 },
        new(Erase_Near_Piece_Transfer_Area, "t11 r0 p1 A1 B1 C1 a90 b70",
            "abcdef/cd.fab/e...cd/ab.def/cdefab/efabcd", "popped 5 sub 7", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd"),
        new(Spawn_Upto_Than_Erase, "t4 r1 p1 A8 B1 b60", "", "a 0"),
        new(TransferToPiece_Erase_BanChara, "r0 p1 A2 B1 C1 a90", "", "sub 12 a 0"),
        new(Transfer_Random_WithRate, "t7 r1 p1 e2 A2 B1 C1", "", "a 8 b 6"),
        new(Transfer_Twice_Change_Sub, "t5 r1 p1 e107 A7", "", "a 7 b 0 * 6"),
        new(Transfer_Based_Off_State, "r2 p1 e2 A1 B1 C5 D6 a75 b70", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(Transfer_BanReplace_Other_SingleUse, "r0 p1 A2 B1 a60", ""),
        new(Transfer_BanReplace_Other_SingleUse_RuchCancel, "r0 p1 A2 B1 a60", ""),
        new(TransferArea_JammerAndSelf_OtherToSelf_Multi, "r2 p1 e107 A1 a75",
            "abcdef/cdefab/efabcd/abcdef/cdefab/*a*a*a", "", "abcdef/cdefab/efabcd/abcdef/cdefab/EfabEd"),
        new(TransferArea_Set_Additional_Spawn, "r2 p1 A1 B1 C2 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/....a.", "popped 5 sub 5 time 89"),
        new(TransferArea_4_Times_4_Others, "r2 a70 b75 c80 d85", "eccccf/edefaf/efabcf/ebcdef/edefaf/eddddf"),
        new(Transfer_Keep_PieceType, "r2 p2 e2 A1 C105 a75",
            "abcdef/cdefab/efabcd/abcdef/cdefab/Ebb*bb", "", "abcdef/cdefab/efabcd/abcdef/cdefab/EfX*cd"),
        new(TransferToPiece_ExplodePieceCategory, "r0 p107 A1 B1 C11 D9 a60", "", "popped 2 sub 2 b 6", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd"),
        new(TransferTwice_AddFromJama, "t3 r1 p1 e107 A1 B0.5 C9", "", "* 1", "abcdef/cdefab/efabcd/abcdef/cdefab/EfEbEd"),
        new(TransferRandom_Types, "r2 p1 e2 A1 B1 C1 D3 E3 a75 b70", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(TransferToPiece_ExplodeTargetType, "r0 p107 A1 B1 C11 a90", "", "popped 5 sub 7 b 5 * 1", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd"),
        new(TransferArea_SetReservePiece, "r2 p1 A1 B3 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(ErasePriority_ThanChange_Boost, "t3 p1 A1 B1 C3 D11 E1",
            "", "popped 3 sub 3 a 5 b 6", "abcdef/cdefab/efabcd/abcdef/cdefab/EfEbEd") { Uses = 2 },
        new(ErasePriority_ThanChange, "t3 p1 A4 B1 C11", "", "popped 2 sub 2", "abcdef/cdefab/efabcd/abcdef/cdefab/EfabEd"),
        new(EraseChara_AddSpawn_Time, "r0 p1 A2 B1 C1 a60", "", "time 89"),
        new(AutoChangeOverTime_AddSpawn, "t6 r1 p1 e107 A2 B1 C2", "", "time 89"),
        new(Transfer_Memory, "r1 p107 e1 A1 C2", "") { Uses = 3 },
        new(Transfer_Area_PieceColor, "r0 p1 e2 x2 A1", "aacdef/cdefaa/efaacd/aacdef/cdefaa/efaacd"),
        new(Transfer_Type_PieceColor, "r2 p1 A1 C3 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(Transfer_Subtract_Type, "t7 r1 p1 e107 A8 C5 D1", "", "a 6 * 2"),
        new(Transfer_Add_Type, "r2 p1 C5 D3 a70 b72 c75", "aaaaaa/cdefab/aaaaaa/abcdef/cdefab/aaaaaa"),
        new(Transfer_Priority_Type_Double, "t5 r1 p1 e107 A7", "", "a 12 b 0 * 1"),
        new(Erase_PriorityType_ChangeArea, "t3 r1 p1 e107 A2 B1 C2 D5 b60", "", "popped 2 sub 6 a 6 b 4 * 2"),
        new(Transfer_Add_StcikerPower, "r2 p1 A1 C1 D1.5 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/....a.", "popped 5 sub 5 time 89"),
        new(TransferTwice_LoopArea, "r2 p1 e107 C2 a75 b70", "******/cdefab/efabcd/abcdef/cdefab/efabcd") { Uses = 2 },
        new(Transfer_Multi_Area_Boost, "r2 p1 e2 A107 B107 C107 D107 E3 a75 b70", "******/cdefab/efabcd/abcdef/cdefab/aaaaaa") { Uses = 3 },
        new(Transfer_Touch_Area, "r2 p1 A2 C3 a75 b90", "abcdef/cdefab/efabcd/abcdef/caefab/aaaaaa") { Meanwhile = Tap },
        new(TransferArea_SetReserveEffPiece, "r2 p1 e105 A1 B3 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa"),
        new(Transfer_Adjacent_PriorityType, "r0 p1 e107 A11 B1 a90",
            "abcdef/cd*fab/e***cd/ab*def/cdefab/efabcd", "", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd"),
        new(Transfer_Keep_PieceType_LongChain_Transfer_Prio, "r0 p1 e107 A1 D11 a90",
            "abcdef/cd*fab/e***cd/ab*def/aaaaaa/efabad", "", "abcdef/cdefab/efEbcd/abcdef/cccccc/efabcd"),
        new(TransferAreaA_EraseAreaB, "r2 p1 e107 A1 B1 C1 D3 a75 b70", "....../cdefab/efabcd/abcdef/cdefab/******", "popped 6 sub 8"),

        new(Arrange_Lower_Change, "t5 r2 p1 e107 A1 a70",
            "adcdef/c*efad/e*adcf/adcfed/cfe*a*/e*a*c*", "", "abcdef/cdefab/e*abcd/abcdef/cdefab/efabcd"),
        new(Change_Then_Lower, "t5 p1 A6", "cdcdef/efefcd/cdcdef/efefcd/aaaaaa/aaaaaa"),
        new(Transfer_Then_OrderToLower, "A1 p1", "cbcdef/edefcb/cfcbed/ebedcf/adafab/afabad"),
        new(TransferLeft_Then_Change, "t5 p1 A6", "aacdef/acdefa/aefacd/aacdef/acdefa/aefacd"),
        new(Change_Then_Raise, "t5 p1 A6", "aaaaaa/aaaaaa/cdcdef/efefcd/cdcdef/efefcd"),
        new(Transfer_PriorityPiece_Then_Lower, "t11 p107 e105 A4", "", "a 5 b 6 * 2 X 1", "abcdef/EdEfab/efabcd/abcdef/cdefab/efabcd"),
        new(Transfer_Twice_Then_Lower, "t5 p1 e107 A6", "adcdef/cfefad/edadcf/afcfed/c*e*a*/e*a*c*"),
        new(Erase_Triple_Area_Change, "r2 p1 e107 A1 B1 C1 D1 E1 a75 b70 c72",
            "", "popped 12 sub 12 a 4 b 4 * 2", "abcdef/cdefab/efabcd/abcdef/cdefab/efXbcd"),
        new(Transfer_Twice_Then_Right, "t5 p1 e1 A6", "cdefaa/cdefaa/efcdaa/cdefaa/cdefaa/efcdaa"),
        new(Erase_Than_DoubleTransfer, "r2 p1 e107 A1 B5 C4 D1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/..**..", "popped 6 sub 8"),
        new(Erase_Prio_Change_Prio, "t7 r1 p1 A4 B1 C11", "", "popped 4 E 0", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd") { Change = PopSlowly },
        new(Change_Than_CollectToShape, "t43 p2 e2 A0 C5 b72", "adcdef/cbefad/ebabcb/afcbeb/cdedaf/efafcd"),
        new(Sort_Than_DropResrve, "p107 e107 A1 B1 C1 D1", "", "time 89 a 5 b 6 * 1"),
        new(ChangePrioriy_ThanLower, "p1 A1 C4 D11 a60",
            "cbcdef/edefcb/cfcbed/ebedcf/adafab/afabad", "", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd"),
        new(Raise_Change_AddSpawn, "t5 r0 p107 e107 A1 B2 C1 D4", "a*adaf/adafa*/cfc*ed/e*edcf/cdcfe*/efe*cd", "time 89"),
        new(Raise_Change2_AddSpawn, "t5 r0 p107 e107 A1 B2 C1 D4 E105", "a*adaf/adafa*/cfc*ed/e*edcf/cdcfe*/efe*cd", "time 89"),

        new(Heal_Enemy, "B0.1", Plain, "life 600000") { Change = static b => b.Stage.BossPortrait.SetLife(500_000) },
        new(Paralyze_To_Enemy, "A5", Plain),
        new(Destroy_Adjacent_Pieces, "A3", "", "time 87") { Meanwhile = Match },
        new(Destroy_Return_Pieces, "A3", "aaaaef/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 9 sub 9 time 87") { Meanwhile = Match },
        new(Shoot_Bullet, "r2 A1 B1 C0 a80", ".bcdef/.defab/.fabcd/.bcdef/.defab/.fabcd", "popped 6 sub 6"),
        new(Shake_Screen, "A1 B2", Plain, "time 89"),
        new(Cancel_Player_Skill, "A2 C1", Plain, "time 88"),
        new(Skill_Gauge_Change, "B0.5", Plain, "sub 6"),
        new(Skill_Gauge_Change_Leader, "B0.5", Plain),
        new(Skill_Gauge_Change_Sub, "B0.5", Plain, "sub 6"),
        new(Move_Spaces, "r2 A1 B2 C1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/cdefab"),
        new(Boost_Totem, "B2", Plain) { Meanwhile = StartFever },
        new(Cover_With_Texture, "r2 A1 C9 a75", Plain),
        new(Copy_Panels_AtoB, "r2 a80 b85", "abcdea/cdefac/efabce/abcdea/cdefac/efabce"),
        new(Swap_Leader_Sub_Skill, "", Plain, "leader 3") { Change = static b => b.Stage.Gauges.SetSkillGauge(ECharaRank.Sub, 3) },
        new(Skill_Gauge_Change_Current, "B-0.5", Plain, "sub 4") { Change = static b => b.Stage.Gauges.SetSkillGauge(ECharaRank.Sub, 8) },
        new(Skill_Gauge_Change_Leader_Current, "B-0.5", Plain, "sub 8") { Change = static b => b.Stage.Gauges.SetSkillGauge(ECharaRank.Sub, 8) },
        new(Skill_Gauge_Change_Sub_Current, "B-0.5", Plain, "sub 4") { Change = static b => b.Stage.Gauges.SetSkillGauge(ECharaRank.Sub, 8) },
        new(Copy_Panels_AtoB_Change, "r2 p1 e105 a80 b85", "abcdeX/cdefac/efabce/abcdeX/cdefac/efabce"),
        new(Copy_Panels_AtoB_Change_Limit, "r2 p1 e105 A1 a80 b85", "abcdeX/cdefac/efabce/abcdea/cdefac/efabce"),
        new(Copy_Panels_AtoB_Change_Special, "r2 p1 e107 a80 b85", "abcde*/cdefac/efabce/abcde*/cdefac/efabce"),
        new(Lower_Panels_And_Copy_AtoB, "r2 p1 A2 C11 a80 b85 c90",
            "c????c/e????e/c????c/e????e/a????a/a????a", "a 12", "abcdef/cdefab/efEEcd/abcdef/cdefab/efabcd"),
        new(Pass_GameTime, "A10", Plain, "time 80"),

        new(Stop_Time_Pool, "A1 B1", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaacd") { Meanwhile = Match },
        new(Stop_Time_Pool_2, "A1 B1", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaacd") { Meanwhile = Match },
        new(Stop_Time_ActiveMatch, "A1 B1", "??????/abcdab/cdefcd/efabef/abcdab/cdefcd") { Meanwhile = Match },
        new(Stop_Time_ActiveMatch_NoSkill, "A1 B1", "??????/abcdab/cdefcd/efabef/abcdab/cdefcd") { Meanwhile = Match },
        new(Stop_Time_ActiveMatch_NoTotem, "A1 B1", "??????/abcdab/cdefcd/efabef/abcdab/cdefcd") { Meanwhile = Match },
        new(Stop_Time_ActiveMatch_AddTime, "A1 B1 C1 D0.5 E0.5", "??????/abcdab/cdefcd/efabef/abcdab/cdefcd") { Meanwhile = Match },
        new(Stop_Time_TapToMatch, "A1 B1 C1", "??????/cbefeb/edabad/afcdcf/cbefeb/edabad", "popped 2 sub 2 b 6") { Meanwhile = Tap },
        new(Stop_Time_TapToMatch_Erase, "A1 B1 C1", "??????/cbefeb/edabad/afcdcf/cbefeb/edabad", "popped 2 sub 2 b 6") { Meanwhile = Tap },
        new(Stop_Time_TapToMatch_Erase_Change, "r2 p1 A1 B1 C1 D1 E1 a75",
            "??????/cbefeb/edabad/afcdcf/cbefeb/aaaaaa", "popped 2 sub 2 b 5") { Meanwhile = Tap },
        new(Stop_Time_ActiveMatch_Change, "r2 p1 A1 B1 C1 D1 E3 a75", "??????/abcdab/cdefcd/efabef/abcdab/aaaaaa") { Meanwhile = Match },
        new(Stop_Time_ActiveMatch_EraseArea, "p1 A1 B1 C1 D1 a90", "??????/??????/abcdad/cdefcf/efabeb/abcdad") { Meanwhile = Match },
        new(Stop_Time_TapToMatch_ExceptPiece, "p1 A1 B1 C1 D1",
            "??????/cbefeb/edabad/afcdcf/cbefeb/edabad", "popped 2 sub 2 b 6") { Meanwhile = Tap },
        new(Stop_Time_TapToMatch_ExceptPiece_Spawn, "p1 e105 A1 B1 C1 D1",
            "??????/cbefeb/edabad/afcdcf/cbefeb/edabad", "popped 2 sub 2 a 6") { Meanwhile = Tap },
        new(Stop_Time_TapToMatch_ExceptPiece_SpawnOnErase, "p1 e105 A1 B1 C1 D1 E2",
            "??????/cbefeb/edabad/afcdcf/cbefeb/edabad", "popped 2 sub 2 a 6 b 6 X 1") { Meanwhile = Tap },
        new(Stop_Time_ActiveMatch_AddTime_AddTotem_Transfer, "t5 p1 e107 A1 B1 C1 D1 E1", "") { Meanwhile = Match },

        new(Pooled_Encore, "A1 B1 C3 D3 E1", "") { Meanwhile = Match },
        new(Enter_Fever, "A0.2 B1 C1", Plain, "time 89"),
        new(Enter_Fever_Change, "r2 p1 e107 A0.2 B1 C1 a75", "??????/??????/cdefeb/efabad/abcdcf/cdefeb", "popped 7 time 89"),
        new(Pooled_Encore_Change, "r2 p1 A1 B1 C3 D3 E1 a75", "") { Meanwhile = Match },
        new(Enter_Fever_Change_2Area, "r2 p1 e2 A0.2 B1 C1 a75 b70", "", "popped 14 time 89"),
        new(Enter_Fever_Change_2Area_2Dmg, "r2 p1 e2 A0.2 B1 C1 D2 a75 b70", "", "popped 14 time 89"),
        new(Enter_Fever_Enemy, "A0.2", Plain, "fever 2"),
        new(Enter_Fever_EraseSizeImmediate, "r2 p1 e2 A2 B1 C1 D1 E0.2 a75 b70", "", "popped 14 time 89"),
        new(Enter_Fever_EraseShapeImmediate, "r2 p1 e2 B1 C1 D1 E0.2 a75 b70 c2", "", "popped 14 time 89"),
        new(Enter_Fever_Area_Encore, "r2 p1 A1 B1 C1 D2 E0.2 a75 b60", "??????/??????/cdefeb/efabad/abcdcf/cdefeb", "popped 7"),
        new(Fever_Encore_Base, "", Plain, "time 89") { Change = StartFever },
        new(Fever_Encore, "A0.2 B1 C2 D1", Plain, "time 89") { Change = StartFever },
        new(Fever_Erase_Size_Immediate, "A2 B1 D1", Plain) { Change = StartFever },

        new(All_PowerBuff, "B5.5", Plain, "buff 5"),
        new(Normal_PowerBuff, "B5", Plain, "buff 5"),
        new(Skill_PowerBuff, "B5", Plain, "buff 5"),
        new(Totem_PowerBuff, "B5", Plain, "buff 5"),
        new(Sticker_Transfer, "r2 p1 A1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/aaaaaa") { Landing = Soon },
        new(Sticker_Transfer_Twice, "r2 p1 e107 A1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/******") { Landing = Soon },
        new(Sticker_Erase, "r2 A1 B1 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 leader 8 sub 8") { Landing = Soon },
        new(Sticker_Erase_Priority, "t3 r1 A2 B1 C2 D11", "", "popped 2", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd") { Landing = Soon },
        new(Sticker_Change_OrderLower, "r2 p1 A1 a70", "cdefcb/efcbed/cbedcf/edafab/afabad/aaaaaa"),
        new(Sticker_ChangeSkill_Charge, "A1 B0.5", Plain, "sub 6"),
        new(Sticker_Change_AddSpawn, "r2 p1 A1 B1 C2 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/...aaa", "popped 3 leader 9 sub 3 time 89"),
        new(Sticker_Change_OverTime_AddReserve, "t6 r0 p1 e107 A2 B1 C2", "", "time 89"),
        new(Sticker_Change_Priority, "r0 p1 A1 D11 a90",
            "abcdef/cdafab/eaaacd/abadef/cdefab/efabcd", "", "abcdef/cdefab/efEbcd/abcdef/cdefab/efabcd") { Landing = Soon },
        new(Sticker_Change_PieceColor, "r2 p2 e2 A1 C105 a75",
            "abcdef/cdefab/efabcd/abcdef/cdefab/Ebb*bb", "", "abcdef/cdefab/efabcd/abcdef/cdefab/EfX*cd") { Landing = Soon },
        new(Sticker_BanSpawn, "p1 C1", Plain, "time 89"),

        // Nobody plays: the time to choose runs out, and the ball goes past.
        new(Enemy_Janken, "r2 A1 B1000 C-0.25 a75", Plain, "leader 0 sub 5") { Change = static b => b.Stage.Gauges.SetSkillGauge(ECharaRank.Sub, 8) },
        new(Override_Player_Janken, "r2 A1 B1000 E12 a75", "abcdef/cdefab/efabcd/abcdef/cdefab/......", "popped 6 sub 0 life 999000"),
        new(Enemy_Batting, "A1000 B-0.25 C1 D0.1", Plain, "leader 0 sub 5") { Change = static b => b.Stage.Gauges.SetSkillGauge(ECharaRank.Sub, 8) },
        new(Override_Player_Batting, "A1000 B0.25 C1 D0.1 E12", Plain, "leader 3 sub 3"),
    ];

    private static void Match(BoardWorld board)
    {
        for (var x = 0; x < 4; x++) board.Put(board.At(x, 5), board.Charas[0], null);
        board.Stage.Matcher.RegisterCombos(false);
    }

    private static void MatchSix(BoardWorld board)
    {
        for (var x = 0; x < 6; x++) board.Put(board.At(x, 5), board.Charas[0], null);
        board.Stage.Matcher.RegisterCombos(false);
    }

    private static void Tap(BoardWorld board)
    {
        board.Tap(board.At(1, 5));
        board.Tap(board.At(4, 5));
    }

    /// <summary>The next round begins before the last one has popped.</summary>
    private static void PopSlowly(BoardWorld board) => board.Charas[0].Skill!.Effects.ClearLockInterval = 0.5f;

    private static void StartFever(BoardWorld board)
    {
        board.Stage.Fever.CountFollowUpGauge(board.Stage.Rules.FollowUpActiveCount, null, default, 1, false, false);
        board.Stage.Fever.TryStartFollowUp(true);
    }

    public static TheoryData<ESkillType> Kinds => [.. Cases.Select(static c => c.Kind)];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void AKindDoesThisToTheBoard(ESkillType kind)
    {
        var skillCase = Array.Find(Cases, c => c.Kind == kind)!;
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        var skill = skillCase.Play(board);
        Assert.Equal(skillCase.After, skillCase.Mask(board));
        Assert.Equal(skillCase.Numbers, skillCase.Count(board));
        Assert.True(board.Run(MaxFrames, () => !skill.IsRunning));
        Assert.Empty(BoardOrder.FindFaults(board.Stage));
    }

    /// <summary>Seconds from the first step to the last; each wait may take a frame more.</summary>
    [Theory]
    [InlineData(Erase, 0.2)]
    [InlineData(Erase_Repeat_Singular_Overlap, 0.8)]
    [InlineData(Erase_Restore, 0.8)]
    [InlineData(Erase_And_Change_Area, 0.85)]
    [InlineData(Erase_AroundPiece_ChangePice, 1.25)]
    [InlineData(Transfer_Erase_BringBack, 1.6)]
    [InlineData(TransferToPiece_ExplodePiece, 0.85)]
    [InlineData(TransferArea_JammerAndSelf_OtherToSelf, 0.5)]
    [InlineData(Transfer_PowerUp_CountBaseOther, 0.85)]
    [InlineData(Change_Then_Lower, 0.55)]
    [InlineData(Sticker_Transfer, 0)]
    public void AKindTakesItsTime(ESkillType kind, double seconds)
    {
        var skillCase = Array.Find(Cases, c => c.Kind == kind)!;
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        BoardCase.Fill(board, skillCase.Before.Replace("/", ""));
        var skill = skillCase.Bind(board);
        skillCase.Start(board, skill);
        board.Run(MaxFrames, () => skill.State == PuzzleSkillBase.ESkillState.Active);
        var first = board.World.Frame;
        board.Run(MaxFrames, () => skill.IsInactive);
        Assert.InRange((board.World.Frame - first) * BoardWorld.Step, seconds - 0.01, seconds + 0.13);
    }

    [Fact]
    public void AFingerThatSlidesChoosesOnePiece()
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        new SkillCase(Erase_Touch_Area, "r2 A4 B1 C1 a75 b90", "") { Meanwhile = static b => b.Drag(b.At(1, 5), b.At(4, 5), 12) }.Play(board);
        Assert.Equal(4, board.Stage.BattleResult.TotalPopCount);
    }

    [Fact]
    public void NoneMayBecomeSomethingElseWhenTheLimitIsNone()
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        var copy = new SkillCase(Copy_Panels_AtoB_Change_Limit, "r2 p1 e105 A0 a80 b85", "abcdea/cdefac/efabce/abcdea/cdefac/efabce");
        copy.Play(board);
        Assert.Equal(copy.After, copy.Mask(board));
    }

    /// <summary>A type without a character of its own keeps whom the first one has called.</summary>
    [Fact]
    public void APieceThatTurnsTwiceBelongsToTheFirst()
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        new SkillCase(Sticker_Transfer_Twice, "r2 p5 e107 A1 a75", "") { Landing = Soon }.Play(board);
        Assert.All(Enumerable.Range(0, 6), x => Assert.Equal(board.Charas[0], board.At(x, 5).AssignedPiece!.CharaInfo));
    }

    /// <summary>Around pieces that have turned, areas must fit on the board; the skill's own targets are reached anywhere.</summary>
    [Theory]
    [InlineData(TransferToPiece_ChangePieceArea, "t3 r6 p107 e2 A0 a90", "*", "*")]
    [InlineData(TransferToPiece_PriorityArea, "t11 r6 p1 A1 a90", "E", "a")]
    [InlineData(Transfer_Adjacent_PriorityType, "t11 r6 p1 e107 A12 B1 a90", "E", "*")]
    public void ACornerCanBeTheMiddleOfSomeAreas(ESkillType kind, string row, string before, string after)
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        var corner = new SkillCase(kind, row, after + SkillCase.Plain[1..], "", before + SkillCase.Plain[1..]);
        corner.Play(board);
        Assert.Equal(corner.After, corner.Mask(board));
    }

    [Fact]
    public void ABombStaysWhenWhatHasPoppedComesBack()
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        new SkillCase(Destroy_Return_Pieces, "A3", "") { Meanwhile = MatchSix }.Play(board);
        Assert.Contains('B', BoardCase.Show(board)[5]);
    }

    [Fact]
    public void ASkillBeginsAgainOnlyWhenItHasEnded()
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        Assert.True(new SkillCase(Destroy_Return_Pieces, "A1", "").Play(board).IsRunning);
        Assert.False(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
    }

    [Fact]
    public void EveryKindHasItsCase() =>
        Assert.Empty(Enum.GetValues<ESkillType>().Where(static k => k != None).Except(Cases.Select(static c => c.Kind)));

    /// <summary>As a helper's, who has no gauge. The player goes on meanwhile, and nothing glows for long.</summary>
    [Fact]
    public void EveryKindCanWorkByItself() =>
        Assert.Empty(Cases.Where(static c => c.Kind != Boost_Totem && !WorksByItself(c)).Select(static c => c.Kind));

    private static bool WorksByItself(SkillCase skillCase)
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        BoardCase.Fill(board, skillCase.Before.Replace("/", ""));
        skillCase.Change?.Invoke(board);
        var skill = skillCase.Bind(board, 2);
        skillCase.Start(board, skill);
        board.Run(MaxFrames, () => skill.State == PuzzleSkillBase.ESkillState.Active);
        board.Drag(board.At(0, 3), board.At(4, 1), 20);
        return board.Run(MaxFrames, () => skill is { IsRunning: false, IsInactive: true })
            && board.Run(MaxFrames, () => !board.Stage.Board.PieceList.Exists(static p => p.Pop.IsPulsing));
    }

    public enum EEnd { ByItself, ByVictory, ByTheClock, InThePause }

    /// <summary>However a skill ends, what it has changed of the battle is as before, and the battle goes on to its end.</summary>
    [Theory]
    [InlineData(EEnd.ByItself)]
    [InlineData(EEnd.ByVictory)]
    [InlineData(EEnd.ByTheClock)]
    [InlineData(EEnd.InThePause)]
    public void NoKindLeavesAnythingBehind(EEnd end) =>
        Assert.Empty(Cases.SelectMany(c => FindLeftovers(c, end).Select(left => $"{c.Kind}: {left}")));

    private static IEnumerable<string> FindLeftovers(SkillCase skillCase, EEnd end)
    {
        var board = new BoardWorld(1, BoardMaster.Make(), 1_000_000).Start();
        var stage = board.Stage;
        // A villain has done so.
        stage.Loans.FeverLength.Own = 0.5f;
        var feverTime = stage.Fever.FollowUpActiveTime;
        BoardCase.Fill(board, skillCase.Before.Replace("/", ""));
        skillCase.Change?.Invoke(board);
        var skill = skillCase.Bind(board);
        skillCase.Start(board, skill);
        board.Run(MaxFrames, () => skill.State == PuzzleSkillBase.ESkillState.Active);
        if (end != EEnd.ByItself) board.Tick(5);
        if (end == EEnd.ByVictory) stage.BossPortrait.SetLife(0);
        if (end == EEnd.ByTheClock) stage.Clock.SetBattleTime(0.01f);
        if (end is EEnd.ByVictory or EEnd.ByTheClock)
        {
            // Nobody plays on then, but for a fever or while the clock stands.
            board.Run(MaxFrames, () => skill.AllowNormalInput || !skill.IsRunning);
            if (!board.Run(Second, () => stage.Clock.IsGameTimeOver || stage.Clock.PauseGameTime || stage.Fever.IsFollowUpTime))
                yield return "holds the end";
        }
        if (end == EEnd.InThePause) stage.Node.DestroyNow();
        else if (!board.Run(MaxFrames, () => skill is { IsRunning: false, IsInactive: true })) yield return "runs on";
        board.Tick(20);
        var loans = stage.Loans;
        if (loans.ClockStands.Value) yield return "the clock stands";
        if (loans.MatchingBlocked.Value || loans.SkillsBlocked.Value || loans.FeverGaugeBlocked.Value || loans.SpawnStopped.Value)
            yield return "something is blocked";
        if (end is EEnd.ByItself && loans.SkillChargeBlocked.Value) yield return "the gauges are blocked";
        if ((loans.SkillAddRate.Value, loans.FollowUpAddRate.Value, loans.StickerBuffMult.Value, loans.MusicRate.Value) != (1, 1, 0, 1))
            yield return "a rate";
        if (stage.Fever.FollowUpActiveTime != feverTime && skillCase.Kind != Enter_Fever_Enemy) yield return "the length of a fever";
        var isForGood = skillCase.Kind is TransferToPiece_Erase_SingleUse
            or Transfer_BanReplace_Other_SingleUse or Transfer_BanReplace_Other_SingleUse_RuchCancel;
        if (!isForGood && (stage.Queue.SpawnCharaList.Count, stage.Queue.ExtraSpawnList.Count) != (6, 0)) yield return "what falls";
        if (end == EEnd.InThePause) yield break;
        if (end == EEnd.ByItself
            && !board.Run(MaxFrames, () => Array.TrueForAll(stage.Board.HexList, static s => s.AssignedPiece is { IsVoid: false })))
            yield return "empty spaces";
        if (end == EEnd.ByItself) stage.Clock.SetBattleTime(0.01f);
        if (!board.Run(3 * MaxFrames, () => stage.End.ClearState != Game.Battle.Board.EClearState.Playing)) yield return "the battle doesn't end";
    }
}
