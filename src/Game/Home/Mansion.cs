namespace Rokkaku.Game.Home;

/// <summary>The first page: the house on its turntable.</summary>
public sealed class Mansion : PageBase
{
    public override void OnClicked(HomeScene.ButtonId id) { }
}
