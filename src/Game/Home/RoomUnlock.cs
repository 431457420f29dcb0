namespace Rokkaku.Game.Home;

/// <summary>
/// Tells the player that a room, a hall or a cottage is open.
/// The window's Answer is 1 if the player wants to go on, for example to choose who moves in.
/// </summary>
public sealed class RoomUnlock : ModalWindow
{
    public string Text { get; set; } = "";

    public string FollowUpQuestion { get; set; } = "だれが 住みますか？";
    public string ConfirmButtonText { get; set; } = "えらぶ";

    protected override void OnOpening()
    {
        Node.SetText("Ribbon", Text);
        Node.SetText("Question", FollowUpQuestion);
        Node.SetText("Ok", ConfirmButtonText);
        // If the game's window is wide, buttons of the footer would stick out beside this dialog.
        HomeScene.Instance?.HeaderFooter?.AddTemporaryContent(HeaderFooterContent.HeaderOnly);
    }

    protected override void OnClosing() => HomeScene.Instance?.HeaderFooter?.RemoveTemporaryContent(HeaderFooterContent.HeaderOnly);
}
