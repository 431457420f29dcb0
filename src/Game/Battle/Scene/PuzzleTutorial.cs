using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Lessons;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A lesson: one of the first three battles. Runs its steps, and says what the board and the scene may do meanwhile.</summary>
public sealed class PuzzleTutorial : EngineBehaviour
{
    public LessonView? View;

    /// <summary>The enemy's life in each lesson, the same as in the table m_enemy.</summary>
    public ulong[] BossLife = [4000, 12000, 9000];

    /// <summary>Switches for what can happen in the battle at the moment.</summary>
    public bool PauseGame, BlockControl = true, BlockSkills = true, NoSkills, NoBombs, BossImmunity, AllowRush;
    public bool AllowRot = true;
    public float FollowUpMult = 1;

    /// <summary>Seconds that the rush lasts in a lesson.</summary>
    public float OverrideRushTime = 8;

    /// <summary>Whether the clock of the battle or of the fever is held at its full time, for example while the teacher explains.</summary>
    public bool StopsBattleTime, StopsFeverTime;

    /// <summary>Signals for the scene: the introduction is over, the result can be shown, and the lesson has ended.</summary>
    public bool IsIntroDone, ShowResult, IsDone;

    /// <summary>The characters on the first board: for each space, an index in the team.</summary>
    public int[]? SpawnList;

    /// <summary>The only space on which a piece can be dropped, and the only one from which a piece can be taken. Null for any.</summary>
    public HexSpace? FixedSwapSpace, MoveSpace;

    /// <summary>Whether this is the first of the three lessons. Only this one begins with the play in the toy theatre.</summary>
    public bool IsFirst { get; private set; }

    /// <summary>Whether the result of the battle counts. It does in the last lesson only.</summary>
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
        // The player can't pause a lesson.
        stage.Node.ShowPart("Pause", false);
        Lesson lesson = number switch { 0 => new FirstLesson(this), 1 => new SecondLesson(this), _ => new ThirdLesson(this) };
        stage.StartEssentialRoutine(lesson.CoRun());
    }

    protected override void Update()
    {
        if (Stage is not { End.ClearState: EClearState.Playing } stage) return;
        if (StopsBattleTime) stage.Clock.SetBattleTime(stage.Clock.MaxBattleTime);
        if (StopsFeverTime) stage.Fever.SetFollowUpTime(stage.Fever.FollowUpActiveTime);
        // If MoveSpace is set, only the piece there can be taken. Any other that the player picks up shakes its head and returns to its space.
        if (MoveSpace is not { } only || stage.BoardInput.TouchPiece is not { } held || held.StartingSpace == only
            || !stage.BoardInput.IsDraggingSpace)
            return;
        stage.BoardInput.CancelDrag();
        held.View.PieceVisual?.Motion.PlayHeadShake();
    }
}
