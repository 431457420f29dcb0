/*
 * Lists test rows for skills that act on gauges, the clock, the screen, the enemy or whole groups
 * of pieces, with the helpers those rows need. Helpers set as Change prepare the board, while
 * LetPartnerTry is set as WhileRunning and moves time on itself. Gauges is called while the table
 * is built and returns the delegate to run later; the other helpers are passed as methods.
 */
using Rokkaku.Content;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Platform.Animation;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Tests.Battle.Skills.SkillCase;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class SupportCases
{
    /// <summary>
    /// The gauge rows can be worked out by hand. Skill_Gauge_Change adds a share of the cost: 0.75
    /// of 12 is 9 and 0.75 of 20 is 15. The Current variants take a share of what is there, so
    /// -0.25 turns 4 into 3 and 8 into 6. The swap exchanges fill levels, not amounts: 20 of 20 and
    /// 3 of 12 become 5 of 20 and 12 of 12.
    /// </summary>
    public static readonly SkillCase[] All =
    [
        new(Heal_Enemy, "B0.1", Plain, "life 600000") { Change = static b => b.Stage.BossPortrait.SetLife(500_000) },
        new(Paralyze_To_Enemy, "A5", Plain, "attack -5"),
        new(Destroy_Adjacent_Pieces, "A3", "", "popped 9 score 3513 time 87") { Moves = "aaaacd" },
        new(Destroy_Return_Pieces, "A3", "aaaaef/abcdab/cdefcd/efabef/abcdab/cdefcd", "popped 9 sub 9 time 87") { Moves = "aaaacd" },
        new(Shoot_Bullet, "r2 A1 B3.5 C2 a81",
            "??#def/??efab/??abcd/??cdef/??efab/??abcd", "popped 12 score 12295", "ab#def/cdefab/efabcd/abcdef/cdefab/efabcd"),
        new(Shoot_Bullet, "r8 A3 B1 C0 a75", "", "popped 18"),
        new(Shake_Screen, "A1 B0", Plain, "time 89 shake ShakeWeak") { Change = Animate },
        new(Shake_Screen, "A3 B2", Plain, "time 87 shake ShakeStrong") { Change = Animate },
        new(Cancel_Player_Skill, "A6 C2", Plain, "time 74") { WhileRunning = LetPartnerTry },
        new(Skill_Gauge_Change, "B0.75", Plain, "leader 9 sub 15") { Rank = 2, Change = Gauges(0, 0, 12, 20) },
        new(Skill_Gauge_Change_Leader, "B0.75", Plain, "leader 9 sub 0") { Rank = 2 },
        new(Skill_Gauge_Change_Sub, "B0.75", Plain, "leader 0 sub 9") { Rank = 2 },
        new(Move_Spaces, "r6 A-1 B2 C6 a61", "cdefab/efabcd/abcdef/cdefab/efabcd/abcdef"),
        new(Move_Spaces, "r2 A1 B2 C1 a70", "efabcd/cdefab/efabcd/abcdef/cdefab/efabcd"),
        new(Boost_Totem, "B3", "", "score 10539") { LandingFrames = 90, WhileRunning = FeverCases.MatchInFever },
        new(Cover_With_Texture, "r8 A3 C0.5 a75", "??????", "a 8", "efdbcd") { LandingFrames = 90, Change = LeaveOnlyLeader },
        new(Copy_Panels_AtoB, "r2 a80 b85", "abcdea/cdefac/efabce/abcdea/cdefac/efabce"),
        new(Swap_Leader_Sub_Skill, "", Plain, "leader 5 sub 12") { Rank = 2, Change = Gauges(20, 3, 20, 12) },
        new(Skill_Gauge_Change_Current, "B-0.25", Plain, "leader 3 sub 6") { Rank = 2, Change = Gauges(4, 8) },
        new(Skill_Gauge_Change_Leader_Current, "B-0.25", Plain, "leader 3 sub 8") { Rank = 2, Change = Gauges(4, 8) },
        new(Skill_Gauge_Change_Sub_Current, "B-0.25", Plain, "leader 4 sub 6") { Rank = 2, Change = Gauges(4, 8) },
        new(Copy_Panels_AtoB_Change, "r2 p1 e107 a80 b85", "abcde*/cdefac/efabce/XbcdeX/cdefac/efabce", "", "Xbcdef/cdefab/efabcd"),
        new(Copy_Panels_AtoB_Change_Limit, "r2 p1 e105 A1 a80 b85", "abcdeX/cdefac/efabce/abcdea/cdefac/efabce"),
        new(Copy_Panels_AtoB_Change_Special, "r2 p1 e107 a80 b85", "abcde*/cdefac/efabce/Xbcde*/cdefac/efabce", "", "Xbcdef/cdefab/efabcd"),
        new(Lower_Panels_And_Copy_AtoB, "r2 p107 A2 C11 a82 b84 c60", "abcdcf/cdefeb/efEbEd/abadaf/cd*f*b/ef*b*d", "", "efEbcd/abEdef/cdEfab/efabcd"),
        new(Pass_GameTime, "A10", Plain, "time 80"),
    ];

    /// <summary>
    /// Gives the stage view a root animator whose states have names and nothing else, because the
    /// shake rows check only the time and the state's name.
    /// </summary>
    private static void Animate(BoardWorld board)
    {
        var states = new[] { "Shake", "ShakeWeak", "ShakeStrong" }.Select(static name => new MotionStateDefinition { Name = name });
        board.Stage.View.RootAnimator = board.Stage.Node.Add<Animator>();
        board.Stage.View.RootAnimator.Motions = new Motions { Name = "", Layers = [new() { Name = "", States = [.. states] }] };
    }

    /// <summary>
    /// The values are captured when the table is built and applied when the returned delegate gets
    /// a board.
    /// </summary>
    private static Action<BoardWorld> Gauges(float leader, float sub, int leaderCost = 12, int subCost = 12) => board =>
    {
        // The rank serves both as index into Charas and as ECharaRank value, so the two orders
        // must agree: 0 is the leader, 1 the sub.
        foreach (var (rank, amount, cost) in (ReadOnlySpan<(int, float, int)>)[(0, leader, leaderCost), (1, sub, subCost)])
        {
            // The cost goes in before the skill is bound to the stage, and the gauge is set last.
            board.Charas[rank].SkillData = new SkillData { ActivateCount = cost };
            board.Charas[rank].Skill!.SetPuzzleStage(board.Stage, board.Charas[rank]);
            board.Stage.Gauges.SetSkillGauge((ECharaRank)rank, amount);
        }
    };

    /// <summary>
    /// Bans new pieces of the characters after the first, so that only the leader's can still
    /// spawn.
    /// </summary>
    internal static void LeaveOnlyLeader(BoardWorld board)
    {
        foreach (var other in board.Charas.Skip(1)) board.Stage.SpawnChooser.BanCharaSpawn(other);
    }

    /// <summary>Lets the partner try three times to use a skill that costs 10 s of the battle: after 0, 1.5 and 2.7 s.</summary>
    private static void LetPartnerTry(BoardWorld board)
    {
        // The partner's skill must be replaced before the first try. The row's time of 74 fits a
        // start at 90, less 6 for A6 and 10 for a single successful try.
        board.Charas[1].Skill!.SetPuzzleStage(board.Stage, board.Charas[1], SkillText.Read(Pass_GameTime, "A10"));
        // The waits are counted from the previous try, in ticks of 1/60 s: 0, 90 and 162 ticks in
        // sum.
        foreach (var wait in (ReadOnlySpan<int>)[0, 90, 72])
        {
            board.Tick(wait);
            board.Stage.Skills.ActivateSkill(ECharaRank.Sub);
        }
    }
}
