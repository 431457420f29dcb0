using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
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
        var template = ResourceManager.LoadAssetAsync<Template>("TutorialPopup");
        var picture = ResourceManager.LoadAssetAsync<Sprite>(key);
        while (template is { IsDone: false } || picture is { IsDone: false }) yield return null;
        if (previous is not null) yield return previous;
        if (Framework.EngineBehaviour.InstantiateUiTemplate(template?.GetAsset<Template>(), true)?.GetInChildren<TutorialPopup>(true) is { } popup)
        {
            var timeScale = stage.World.TimeScale == 0 ? 1 : stage.World.TimeScale;
            stage.World.TimeScale = 0;
            popup.ShowMenu(ResourceManager.TextDatabase.GetCommonText(key));
            if (picture?.GetAsset<Sprite>() is { } sprite) popup.SetImage(sprite);
            while (popup.IsShowing) yield return null;
            stage.World.TimeScale = timeScale;
            popup.Node.Destroy();
        }
        else preferences.Delete(key);
        pendingHelp--;
    }
}
