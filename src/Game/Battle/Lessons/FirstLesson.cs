/*
 * Runs a scripted lesson as a chain of coroutines, in which CoRun starts each step and waits for
 * it to end before the next. Two moves are taught on prepared boards, then a bomb is set off, if
 * the board holds one, and a real fight follows. The constructor sets rules that stop the clock
 * and protect the villain, and CoFight lifts both. During the fight, CoAdvise runs beside the main
 * routine and watches what the player drags.
 */
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Rules.Battle;
using static Rokkaku.Game.Battle.Lessons.LessonView;

namespace Rokkaku.Game.Battle.Lessons;

/// <summary>The first lesson: how to match pieces and use bombs. Then comes a battle, which starts again until the player wins it.</summary>
internal sealed class FirstLesson : Lesson
{
    /// <summary>
    /// The moves in CoRun name fixed spaces of this board, so change both together. CoTeachMove
    /// waits without a time limit until the target space is part of a combo.
    /// </summary>
    private static readonly int[] FirstBoardPieces =
        [5, 4, 5, 3, 3, 2, 1, 2, 0, 0, 1, 1, 5, 1, 4, 0, 5, 4, 4, 3, 2, 5, 1, 2, 2, 1, 4, 1, 3, 3, 5, 5, 2, 0, 2, 1];
    private static readonly int[] SecondBoardPieces =
        [5, 4, 1, 2, 3, 2, 3, 2, 0, 3, 1, 1, 1, 0, 4, 0, 0, 4, 4, 3, 0, 4, 5, 2, 0, 4, 3, 1, 0, 3, 1, 5, 2, 4, 2, 1];

    public FirstLesson(PuzzleTutorial rules) : base(rules)
    {
        // Falling pieces may match by themselves and hit the villain, who has to last until the final fight. So he can't be beaten yet.
        (rules.SpawnList, rules.NoSkills, rules.FollowUpMult, rules.StopsBattleTime, rules.BossImmunity) = (FirstBoardPieces, true, 0, true, true);
    }

    /// <summary>
    /// The spelling is part of the text keys. For example, CoShowText("0010") looks up
    /// Tutrial100Text0010, while ShowTask("0010") looks up Tutrial100ToDo0010.
    /// </summary>
    protected override string TextPrefix => "Tutrial100";

    public override IEnumerator<Wait?> CoRun()
    {
        yield return StartSteps(CoBegin());
        yield return StartSteps(CoShowText("0010"));
        yield return StartSteps(CoShowText("0020", about: ScreenPart.Villain));
        yield return StartSteps(CoShowText("0030", about: ScreenPart.Pair));
        yield return StartSteps(CoShowText("0040", "lesson_four"));
        yield return StartSteps(CoTeachMove("0010", (3, 5), (3, 3), (2, 1), (3, 1), (3, 2)));
        yield return StartSteps(CoWaitForRest());
        yield return StartSteps(CoShowText("0050", about: ScreenPart.Life));
        yield return StartSteps(CoShowText("0060", "lesson_six"));
        yield return StartSteps(CoShowText("0070"));
        // This also blocks matching until CoTeachMove allows it again, so the new pieces can't
        // match before the move is shown.
        ReplaceBoard(SecondBoardPieces);
        yield return Wait.Until(TrySettleBoard);
        yield return StartSteps(CoTeachMove("0020", (4, 4), (2, 2), (2, 1), (1, 2), (3, 2), (4, 2), (2, 3)));
        yield return StartSteps(CoWaitForRest());
        yield return StartSteps(CoShowText("0080", about: ScreenPart.Life));
        yield return StartSteps(CoTryBomb());
        yield return StartSteps(CoShowText("0110", "lesson_chain"));
        yield return StartSteps(CoShowText("0120", about: ScreenPart.Clock));
        yield return StartSteps(CoFight());
        View?.Praise();
        Tutorial.ShowResult = true;
        while (Stage.PuzzleScene is { HasPlayerSeenResult: false }) yield return null;
        yield return StartSteps(CoShowText("0140"));
        yield return StartSteps(CoShowText("0145", "icon_coin"));
        Tutorial.IsDone = true;
    }

    private IEnumerator<Wait?> CoTryBomb()
    {
        if (Array.Find(Stage.Board.HexList,
            static space => space.AssignedPiece is { PieceTypeData: { } type }
                && type.PieceTypeId == PieceType.StandardBombId) is not { } bomb)
            yield break;
        // Read before the bomb goes off, because its space may be empty or hold another piece
        // afterwards.
        var help = bomb.AssignedPiece?.PieceTypeData?.HelpTextKey ?? "";
        yield return StartSteps(CoShowText("0090", "piece_bomb_thing"));
        ShowTask("0030");
        // Must come before the two spaces are set, because it resets both to null.
        UnblockInput();
        (Tutorial.MoveSpace, Tutorial.FixedSwapSpace) = (bomb, bomb);
        // Start and target are the same space, so the pointer only taps there, and the path of
        // length 0 gets no marks.
        View?.HighlightMove(Stage, [], bomb, bomb);
        while (bomb.AssignedPiece is { PieceTypeData.PieceTypeId: var type, IsPlayingPieceEffect: false }
            && type == PieceType.StandardBombId)
            yield return null;
        View?.Praise();
        Tutorial.BlockControl = true;
        // The player knows bombs now, so later battles needn't explain them.
        Stage.SpecialPieceTutorial.MarkAsRead(help);
        yield return StartSteps(CoWaitForRest());
    }

    private IEnumerator<Wait?> CoFight()
    {
        ShowTask("0040");
        Tutorial.StopsBattleTime = Tutorial.BossImmunity = false;
        var advice = StartSteps(CoAdvise());
        // Restarts before the first attempt and after each lost one, but not after the break that
        // follows a win.
        for (RestartBattle(); ; RestartBattle())
        {
            yield return StartSteps(CoLetPlayerPlayWhile(() => Stage.BossPortrait.Life > 0 && Stage.End.ClearState != EClearState.LostWait));
            // Life decides, so a villain at 0 counts as beaten even if the battle has also reached
            // LostWait.
            if (Stage.BossPortrait.Life == 0) break;
            yield return StartSteps(CoShowText("0150"));
            AudioManager.Instance.StopBGM();
            Tutorial.PlayBgm(SoundId.BGM_05_Battle);
        }
        // CoAdvise loops forever, so it has to be stopped here.
        advice.Stop();
    }

    /// <summary>Gives advice when the player drops a piece beside too few others to match.</summary>
    private IEnumerator<Wait?> CoAdvise()
    {
        var isAdvised = false;
        while (true)
        {
            while (!Stage.BoardInput.IsDraggingSpace)
            {
                // When a group lights up, the advice is outdated, so it is hidden.
                if (isAdvised && Stage.Combos.HasLitGroup) View?.HideTask(isDone: true);
                // Forgets the advice once it is hidden, so that later frames don't hide other
                // text.
                isAdvised &= !Stage.Combos.HasLitGroup;
                yield return null;
            }
            // The origin is kept from the start of the drag, to tell later whether the piece has
            // really moved.
            var (piece, origin) = (Stage.BoardInput.TouchPiece, Stage.BoardInput.TouchPiece?.AssignedSpace);
            while (Stage.BoardInput.IsDraggingSpace) yield return null;
            if (piece?.AssignedSpace is not { } place || place == origin || Stage.Combos.IsInComboList(place)) continue;
            var group = Stage.Board.GetConnectedSameHexList(place, EPieceCategory.None);
            // With enough pieces the group matches by itself, and needs no advice.
            isAdvised = group.Count < BattleRuleSet.DefaultGroupSize;
            if (isAdvised) View?.ShowRemark(group.Count > 1 ? "Tutrial100ToDo0050" : "Tutrial100ToDo0060", group.Count);
        }
    }
}
