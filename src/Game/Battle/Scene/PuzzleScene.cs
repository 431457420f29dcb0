using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The battle's scene: starts the stage and leaves when the battle is over.</summary>
public sealed class PuzzleScene : SceneBase
{
    public PauseWindow? PauseWindow;
    public FreeBattleUI? FreeBattlePause;

    public void ReshowBattleIntro() { }

    public bool CheckBattleIntroDone() => true;
}
