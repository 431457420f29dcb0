namespace Rokkaku.Game.Home;

/// <summary>
/// A room has been cut out of the house: what was its front hangs down below it.
/// It closes with 1 when somebody shall move in at once.
/// </summary>
public sealed class RoomUnlock : ModalWindow
{
    public string Text { get; set; } = "";

    /// <summary>What is asked, and on the button the answer to it.</summary>
    public string Question { get; set; } = "だれが 住みますか？";
    public string Choice { get; set; } = "えらぶ";

    protected override void Enter()
    {
        Node.SetText("Ribbon", Text);
        Node.SetText("Question", Question);
        Node.SetText("Ok", Choice);
        // In wide windows half a button would look out beside it.
        HomeScene.Instance?.HeaderFooter?.Cover(HomeView.Bare);
    }

    protected override void Leave() => HomeScene.Instance?.HeaderFooter?.Uncover(HomeView.Bare);
}
