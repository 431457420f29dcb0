using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>What a lesson lets the board do.</summary>
public sealed class PuzzleTutorial : EngineBehaviour
{
    public bool PauseGame, BlockControl, BlockSkills, NoSkills, NoBombs, BossImmunity, AllowRush;
    public bool AllowRot = true;
    public float FollowUpMult = 1;
    public float OverrideRushTime;

    /// <summary>The characters of the opening board, by index, space by space.</summary>
    public int[]? SpawnList;

    /// <summary>The only space that takes a dropped piece.</summary>
    public HexSpace? FixedSwapSpace;

    public PuzzleStage? Stage { get; private set; }

    public int MatchCount { get; private set; }

    public void Setup(PuzzleStage stage, StageInfo info) => Stage = stage;

    public void AddMatchCount(int count) => MatchCount += count;
}
