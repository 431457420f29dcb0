using Rokkaku.Game.Battle.MiniGames;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Platform.Ui;
using static Rokkaku.Game.Tests.Battle.Skills.SkillCase;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

internal static class GameCases
{
    public static readonly SkillCase[] All =
    [
        new(Enemy_Janken, "C-0.25", Plain, "leader 0 sub 5") { Change = ChargePartner },
        new(Enemy_Janken, "r8 A3 B700 a75", "??????", "popped 3 sub 0 life 997900") { WhileRunning = Win },
        new(Override_Player_Janken, "r8 A3 B700 E9 a75", "??????", "popped 3 sub 0 life 997900 cost 9"),
        new(Enemy_Batting, "A700 B-0.25 C3 D0.5", Plain, "leader 0 sub 5 life 998600 lasts 8") { Change = ShowPitch, WhileRunning = HitTwice },
        new(Override_Player_Batting, "A700 B0.25 C3 D0.5 E8",
            Plain, "leader 2 sub 11 life 998600 lasts 8") { Change = ShowPitch, WhileRunning = HitTwice },
    ];

    private static void ChargePartner(BoardWorld board) => board.Stage.Gauges.SetSkillGauge(ECharaRank.Sub, 8);

    private static void Win(BoardWorld board)
    {
        board.World.Random = new Luck();
        board.World.Find<RockPaperScissorSkill>()!.SetSelected(RockPaperScissorSkill.ERockPaperScissor.Paper);
    }

    private sealed class Luck : Random
    {
        public override int Next(int minValue, int maxValue) => maxValue - 1;
    }

    private static void ShowPitch(BoardWorld board)
    {
        foreach (var source in GameFiles.Battle) board.World.Assets.AddSource(source);
        ChargePartner(board);
    }

    /// <summary>
    /// Hits two balls, and taps too early for the third. Two other taps must not swing the bat: one comes before the first ball could be hit, the
    /// other while the pause button is pressed.
    /// </summary>
    private static void HitTwice(BoardWorld board)
    {
        var bat = board.World.Find<BattingSkill>()!;
        board.Tick(100);
        board.Tap(board.At(4, 4));
        HitBall();
        var pause = new Node("Pause", board.Stage.Node).Add<Selectable>();
        pause.OnPointerDown(new());
        board.Tap(board.At(2, 2));
        pause.OnPointerUp(new());
        HitBall();
        board.Tap(board.At(2, 2));

        // Hits the ball, and waits until the next one flies.
        void HitBall()
        {
            board.RunUntil(300, bat.CheckBat);
            board.Tap(board.At(2, 2));
            board.RunUntil(300, () => !bat.CheckBat());
        }
    }
}
