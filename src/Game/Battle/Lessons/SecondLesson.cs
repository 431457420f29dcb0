using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Game.Battle.Scene;
using static Rokkaku.Game.Battle.Lessons.LessonView;

namespace Rokkaku.Game.Battle.Lessons;

/// <summary>
/// The second lesson, about the fever. The player fills the fever's gauge, a row of flags, and then makes a square of pieces that grows. The
/// damage of the whole fever is dealt when it ends.
/// </summary>
internal sealed class SecondLesson : Lesson
{
    private static readonly int[] FirstBoardPieces =
        [5, 4, 5, 3, 3, 2, 1, 0, 3, 2, 0, 1, 5, 0, 0, 1, 3, 4, 4, 1, 2, 3, 0, 2, 2, 4, 5, 1, 3, 3, 5, 5, 2, 4, 0, 1];
    private static readonly int[] SecondBoardPieces =
        [0, 0, 5, 3, 3, 2, 1, 2, 3, 4, 1, 0, 5, 4, 0, 2, 0, 4, 4, 3, 0, 0, 1, 2, 2, 0, 2, 1, 3, 3, 5, 0, 2, 4, 0, 1];

    /// <summary>The spaces around the square that the player completes on the second board, in the order in which the square grows fastest.</summary>
    private static readonly (int X, int Y)[] SquareGrowthOrder =
        [(4, 3), (4, 2), (4, 4), (3, 4), (2, 4), (4, 1), (3, 1), (2, 1), (1, 1), (1, 2), (1, 3), (1, 4)];

    public SecondLesson(PuzzleTutorial rules) : base(rules)
    {
        (rules.NoSkills, rules.NoBombs, rules.BossImmunity, rules.AllowRot, rules.StopsBattleTime) = (true, true, true, false, true);
    }

    protected override string TextPrefix => "Tutrial200";

    private bool IsFever => Stage.Fever.IsFollowUpTime && !Stage.View.FeverVisualEffects.IsFeverStartShowing;

    /// <summary>Seconds that the player has to find a move before one is shown. It is 0 during a fever, which is short.</summary>
    protected override float HintDelay => IsFever ? 0 : base.HintDelay;

    /// <summary>Finds a move. During a fever, the move adds one more of the leader's pieces to the growing square.</summary>
    protected override (HexSpace[] Group, HexSpace From, HexSpace To)? FindMove()
    {
        if (!IsFever) return base.FindMove();
        bool IsFree(HexSpace space) => !Stage.Combos.IsInComboList(space);
        bool IsLeader(HexSpace space) => space.AssignedPiece?.CharaInfo == Stage.MainCharaInfo;
        var from = Array.FindLast(Stage.Board.HexList, space => IsLeader(space) && IsFree(space));
        var to = SquareGrowthOrder.Select(SpaceAt)
            .FirstOrDefault(space => space.AssignedPiece is { IsBlankType: false } && !IsLeader(space) && IsFree(space));
        return from is null || to is null ? null : ([], from, to);
    }

    public override IEnumerator<Wait?> CoRun()
    {
        yield return StartSteps(CoBegin());
        yield return StartSteps(CoShowText("0010"));
        Stage.Fever.CountFollowUpGauge(Stage.Rules.FollowUpActiveCount / 2, null, default, 1, false, false);
        yield return StartSteps(CoShowText("0011", about: ScreenPart.FeverGauge));
        ShowTask("0010");
        Tutorial.FollowUpMult = 2;
        yield return StartSteps(CoLetPlayerPlayWhile(() => !IsFever));
        (Tutorial.FollowUpMult, Tutorial.StopsFeverTime) = (1, true);
        BlockInput();
        yield return StartSteps(CoShowText("0013", "hinoko_totem_grown"));
        yield return StartSteps(CoShowText("0014"));
        ReplaceBoard(FirstBoardPieces);
        yield return Wait.Until(TrySettleBoard);
        yield return StartSteps(CoTeachMove("0020", (4, 3), (2, 3), (1, 1), (1, 2), (2, 2)));
        yield return Wait.Seconds(1.5f);
        yield return StartSteps(CoShowText("0015", about: ScreenPart.Kept));
        yield return StartSteps(CoShowText("0016", "lesson_square"));
        ReplaceBoard(SecondBoardPieces);
        yield return Wait.Until(TrySettleBoard);
        yield return StartSteps(CoTeachMove("0030", (4, 2), (3, 2), (2, 2), (2, 3), (3, 3)));
        yield return Wait.Seconds(1.5f);
        yield return StartSteps(CoShowText("0017", "hinoko_piece_grown_large"));
        yield return StartSteps(CoShowText("0018", about: ScreenPart.FeverGauge));
        ShowTask("0040");
        Stage.SpawnChooser.SetSpawnList([.. Enumerable.Repeat(new SpawnChara(Stage.MainCharaInfo), 15)]);
        Tutorial.StopsFeverTime = false;
        yield return StartSteps(CoLetPlayerPlayWhile(() => Stage.Fever.IsFollowUpTime || Stage.FeverEnd.IsWaitFollowUpEnd));
        BlockInput();
        View?.Praise();
        yield return StartSteps(CoDrainVillain(() => Stage.End.ClearState is EClearState.ClearPrepare or EClearState.Clear or EClearState.ClearWait));
        // Let the player watch the villain's last moment.
        while (Stage.End.ClearState != EClearState.ClearWait) yield return null;
        yield return StartSteps(CoShowText("0020"));
        Tutorial.ShowResult = true;
        while (Stage.PuzzleScene is { HasPlayerSeenResult: false }) yield return null;
        yield return StartSteps(CoShowText("0021", "icon_friends"));
        Tutorial.IsDone = true;
    }
}
