using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Text;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>
/// The player's leader explains something, with a picture if there is one, until it has been read. Links in the text lead to pages of the
/// server, which open above it.
/// </summary>
public sealed class TutorialPopup : ModalWindow, IPointerClickHandler
{
    public Node? ImageRoot;
    public Image? Image;
    public Label? Text;

    /// <param name="text">May hold links.</param>
    /// <param name="picture">There may be none.</param>
    /// <param name="template">When somebody else explains it.</param>
    public static Asked<TutorialPopup> Show(string text, Sprite? picture = null, string? template = null) => Windows.Ask<TutorialPopup>(popup =>
    {
        popup.Text?.Text = text;
        popup.ImageRoot?.SetActive(picture is not null);
        popup.Image?.OverrideSprite = picture;
    }, template);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Text?.FindLink(pointer.Position) is not { } link) return;
        var isHelp = link.Id.StartsWith("help://", StringComparison.Ordinal);
        WebViewWindow.Show(link.Id, TitleOf(link), isHelp ? WebApiManager.Post(new WebViewHelp(-1)) : null);
    }

    protected override void Enter()
    {
        // Where a teacher explains, nobody else does.
        if (Node.TryFindDeep("Behind") is not { } behind
            || ResourceManager.CharacterDatabase.GetUnitName(AppClient.Player.LeaderCharaID) is not { } leader)
            return;
        behind.SetPicture("Face", "peeping_" + leader);
        Node.TrySetPicture("Hands", "hands_" + leader);
    }

    /// <summary>Whoever has read it says so with the key, too.</summary>
    protected override void Back()
    {
        PlaySound(SoundId.SE_0010_OK);
        Close();
    }

    /// <summary>The words of the link, unless its address brings others: "help://7.html?t=…".</summary>
    internal static string TitleOf(TextLink link) =>
        link.Id.Split('?', '&').Skip(1).LastOrDefault(static part => part.StartsWith("t=", StringComparison.Ordinal))?[2..] ?? link.Text;
}
