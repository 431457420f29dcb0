using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>
/// Explains a new kind of special piece in a window, once the board is quiet. If several kinds are new, their windows open in turn.
/// </summary>
public sealed class SpecialPieceTutorial(PuzzleStage stage)
{
    /// <summary>Seconds for which the board must be quiet before the window opens, so that the player can read the last damage.</summary>
    private const float BoardQuietSeconds = 0.4f;

    private readonly HashSet<string> shownHelpKeys = [];
    private int openHelpWindowCount;
    private Routine? lastHelpRoutine;

    /// <summary>Whether a help window is open. The battle is stopped meanwhile.</summary>
    public bool BlockPause => openHelpWindowCount > 0;

    public void ShowPopupTutorial(PieceTypeData pieceData)
    {
        // In a lesson, only the teacher explains things.
        if (stage.IsTutorial || !shownHelpKeys.Add(pieceData.HelpTextKey)) return;
        lastHelpRoutine = stage.StartRoutine(CoShowHelp(pieceData.HelpTextKey, lastHelpRoutine.OrNull()));
    }

    private IEnumerator<Wait?> CoShowHelp(string key, Routine? previous)
    {
        if (previous is not null) yield return previous;
        // Waits until the board is quiet, so that the window doesn't hide what the player has just achieved.
        for (var quiet = 0f; quiet < BoardQuietSeconds; quiet = CanShowHelp ? quiet + stage.World.DeltaTime : 0) yield return null;
        openHelpWindowCount++;
        var timeScale = stage.World.TimeScale == 0 ? 1 : stage.World.TimeScale;
        stage.World.TimeScale = 0;
        try
        {
            var help = TutorialPopup.Show(ResourceManager.TextDatabase.GetCommonText(key), ResourceManager.LoadAsset<Sprite>(key));
            // Waits until the window is gone. While it closes, another touch could otherwise pick up a piece behind it.
            while (help.Window.Exists()) yield return null;
            if (help.Window is not null) MarkAsRead(key);
        }
        finally
        {
            stage.World.TimeScale = timeScale;
            openHelpWindowCount--;
        }
    }

    /// <summary>Marks a help text as read, so that later battles don't show it.</summary>
    internal void MarkAsRead(string key) => stage.World.Preferences.SetInt(key, 1);

    // Whether a help window can open now: the battle is quiet, and the player drags no piece. The rush and the end of the battle need no help.
    private bool CanShowHelp =>
        !stage.IsPaused && !stage.Rush.IsRushTime && !stage.Clock.IsGameTimeOver && stage.End.ClearState == EClearState.Playing
        && !stage.BoardInput.IsDraggingSpace && !stage.Combos.IsProcessingAttacks
        && !stage.Skills.IsAnySkillRunning && !stage.FeverEnd.IsWaitFollowUpEnd && HasSettled;

    // Whether all pieces have landed, and no new ones are due. Spaces below a piece that blocks others from falling may stay empty.
    private bool HasSettled =>
        stage.Spawner is { SpawnState: ESpawnState.Wait, IsStoppingSpawn: false, IsQueuedSpawnDelay: false }
        && stage.Board.AllPiecesStable();
}
