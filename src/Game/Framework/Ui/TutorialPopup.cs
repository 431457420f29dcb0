using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Text;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// A window in which the player's leader or a teacher explains something, with a picture if there is one. Links in the text lead to pages of
/// the server, which open above the window.
/// </summary>
public sealed class TutorialPopup : ModalWindow, IPointerClickHandler
{
    public Node? ImageRoot;
    public Image? Image;
    public Label? Text;

    /// <param name="text">The explanation, which may contain links.</param>
    /// <param name="picture">A picture that goes with the text, or null.</param>
    /// <param name="template">The name of another template, in which a teacher explains instead of the leader.</param>
    public static WindowWait<TutorialPopup> Show(string text, Sprite? picture = null,
        string? template = null) => Windows.Open<TutorialPopup>(popup =>
    {
        popup.Text?.Text = text;
        popup.ImageRoot?.SetActive(picture is not null);
        popup.Image?.OverrideSprite = picture;
    }, template);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Text?.FindLink(pointer.Position) is not { } link) return;
        var isHelp = link.Id.StartsWith("help://", StringComparison.Ordinal);
        WebViewWindow.Show(link.Id, GetLinkedPageTitle(link), isHelp ? WebApiManager.Post(new WebViewHelp(-1)) : null);
    }

    protected override void OnOpening()
    {
        // Templates in which a teacher explains have no place for the leader.
        if (Node.FindDeepIfPresent("Behind") is not { } behind
            || ResourceManager.CharacterDatabase.GetUnitName(AppClient.Player.LeaderCharaID) is not { } leader)
            return;
        behind.SetPicture("Face", "peeping_" + leader);
        Node.SetPictureIfPresent("Hands", "hands_" + leader);
    }

    /// <summary>Closes the window with the sound of the Ok button, as the back key also means that the player has read the text.</summary>
    protected override void OnBackKey()
    {
        PlaySound(SoundId.SE_0010_OK);
        Close();
    }

    /// <summary>Returns the title for the page of a link: the one in its address ("help://7.html?t=…"), or else the words of the link.</summary>
    internal static string GetLinkedPageTitle(TextLink link) =>
        link.Id.Split('?', '&').Skip(1).LastOrDefault(static part => part.StartsWith("t=", StringComparison.Ordinal))?[2..] ?? link.Text;
}
