using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The first time a special piece comes onto the board, a window explains it. Windows wait for one another.</summary>
public sealed class PieceHelp(PuzzleStage stage)
{
    private int pendingHelp;
    private Routine? lastHelp;

    /// <summary>A help window waits or shows: the board stands still.</summary>
    public bool BlockPause => pendingHelp > 0;

    public void ShowPopupTutorial(PieceTypeData pieceData) => lastHelp = stage.StartRoutine(CoShowHelp(pieceData.HelpTextKey, lastHelp.OrNull()));

    private IEnumerator<Wait?> CoShowHelp(string key, Routine? previous)
    {
        var preferences = stage.World.Preferences;
        preferences.SetInt(key, 1);
        pendingHelp++;
        while (stage.IsPaused) yield return null;
        if (previous is not null) yield return previous;
        var timeScale = stage.World.TimeScale == 0 ? 1 : stage.World.TimeScale;
        stage.World.TimeScale = 0;
        var help = TutorialPopup.Show(ResourceManager.TextDatabase.GetCommonText(key), ResourceManager.LoadAsset<Sprite>(key));
        // Until it has gone, or the finger that pressed its button would tap the piece behind it.
        while (help.Window.Exists()) yield return null;
        stage.World.TimeScale = timeScale;
        if (help.Window is null) preferences.Delete(key);
        pendingHelp--;
    }
}
