using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The first time a special piece comes onto the board, a window explains it. Windows wait for one another.</summary>
public sealed class PieceHelp(PuzzleStage stage)
{
    /// <summary>Seconds in which nothing moves: the damage is still read when the last piece has fallen.</summary>
    private const float Rest = 0.4f;

    private readonly HashSet<string> asked = [];
    private int pendingHelp;
    private Routine? lastHelp;

    /// <summary>A help window waits or shows: the board stands still.</summary>
    public bool BlockPause => pendingHelp > 0;

    public void ShowPopupTutorial(PieceTypeData pieceData)
    {
        // In a lesson the teacher does it.
        if (stage.IsTutorial || !asked.Add(pieceData.HelpTextKey)) return;
        lastHelp = stage.StartRoutine(CoShowHelp(pieceData.HelpTextKey, lastHelp.OrNull()));
    }

    private IEnumerator<Wait?> CoShowHelp(string key, Routine? previous)
    {
        if (previous is not null) yield return previous;
        // What the player has just earned is not to be hidden.
        for (var quiet = 0f; quiet < Rest; quiet = IsBoardQuiet ? quiet + stage.World.DeltaTime : 0) yield return null;
        pendingHelp++;
        var timeScale = stage.World.TimeScale == 0 ? 1 : stage.World.TimeScale;
        stage.World.TimeScale = 0;
        var help = TutorialPopup.Show(ResourceManager.TextDatabase.GetCommonText(key), ResourceManager.LoadAsset<Sprite>(key));
        // Until it has gone, or the finger that pressed its button would tap the piece behind it.
        while (help.Window.Exists()) yield return null;
        stage.World.TimeScale = timeScale;
        pendingHelp--;
        if (help.Window is not null) Remember(key);
    }

    /// <summary>Who knows it isn't told again, also not after the next start.</summary>
    internal void Remember(string key) => stage.World.Preferences.SetInt(key, 1);

    // It takes no piece out of anybody's hand either. In the rush, and when time is over, nobody needs it any more.
    private bool IsBoardQuiet =>
        !stage.IsPaused && !stage.Rush.IsRushTime && !stage.Clock.IsGameTimeOver && stage.End.ClearState == EClearState.Playing
        && !stage.Hand.IsDraggingSpace && !stage.Combos.IsProcessingAttacks
        && !stage.Skills.IsAnySkillRunning && !stage.FeverEnd.IsWaitFollowUpEnd && HasSettled;

    // Some pieces hold up what would fall: the board below them never fills.
    private bool HasSettled =>
        stage.Spawner is { SpawnState: ESpawnState.Wait, IsStoppingSpawn: false, IsQueuedSpawnDelay: false }
        && stage.Board.AllPiecesStable();
}
