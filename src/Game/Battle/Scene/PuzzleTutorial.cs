using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Lessons;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>One of the three first battles, which are lessons: what it lets board and scene do, while its script runs.</summary>
public sealed class PuzzleTutorial : EngineBehaviour
{
    public LessonView? View;

    /// <summary>The enemy's life in each lesson. The server finds the same in the rows of these enemies.</summary>
    public ulong[] BossLife = [4000, 12000, 9000];

    /// <summary>What the board may do.</summary>
    public bool PauseGame, BlockControl = true, BlockSkills = true, NoSkills, NoBombs, BossImmunity, AllowRush;
    public bool AllowRot = true;
    public float FollowUpMult = 1;

    /// <summary>Seconds of a rush.</summary>
    public float OverrideRushTime = 8;

    /// <summary>Time and fever don't pass while somebody is being taught.</summary>
    public bool HoldsTime, HoldsFever;

    /// <summary>What the scene waits for: its beginning, its end, and the way home.</summary>
    public bool IsIntroDone, ShowResult, IsDone;

    /// <summary>The characters of the opening board, by index, space by space.</summary>
    public int[]? SpawnList;

    /// <summary>The only space that takes a dropped piece, and the only one from which a piece may be taken.</summary>
    public HexSpace? FixedSwapSpace, MoveSpace;

    /// <summary>The three lessons share one step of the story: its play begins before the first and ends after the last.</summary>
    public bool IsFirst { get; private set; }

    /// <summary>Only the last lesson is a battle that counts.</summary>
    public bool ProcessBattleResult { get; private set; }

    public PuzzleStage Stage { get; private set; } = null!;

    public int MatchCount { get; private set; }

    public void AddMatchCount(int count) => MatchCount += count;

    public void Setup(PuzzleStage stage, StageInfo info)
    {
        Stage = stage;
        var (settings, enemy) = (ResourceManager.GlobalDatabase.GetGlobalSettings(), info.EnemyData.EnemyId);
        var number = enemy == settings.TutorialEnemy1Id ? 0 : enemy == settings.TutorialEnemy2Id ? 1 : 2;
        (IsFirst, ProcessBattleResult) = (number == 0, number == 2);
        info.OverrideBossHP(BossLife[number]);
        // Nobody leaves in the middle of a lesson.
        stage.Node.Show("Pause", false);
        Lesson lesson = number switch { 0 => new FirstLesson(this), 1 => new SecondLesson(this), _ => new ThirdLesson(this) };
        StartRoutine(lesson.Co());
    }

    protected override void Update()
    {
        if (Stage is not { End.ClearState: EClearState.Playing } stage) return;
        if (HoldsTime) stage.Clock.SetBattleTime(stage.Clock.MaxBattleTime);
        if (HoldsFever) stage.Fever.SetFollowUpTime(stage.Fever.FollowUpActiveTime);
        // The finger may take one piece only; any other shakes its head and stays.
        if (MoveSpace is not { } only || stage.Hand.TouchPiece is not { } held || held.StartingSpace == only || !stage.Hand.IsDraggingSpace) return;
        stage.Hand.CancelDrag();
        held.Look.PieceVisual?.Motion.PlayRefusal();
    }
}
