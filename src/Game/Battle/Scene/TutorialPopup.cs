/*
 * Fills in a text and a picture, and keeps IsShowing true from ShowMenu until a button is clicked
 * or Hide is called.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Explains something with a picture until the player closes it.</summary>
public sealed class TutorialPopup : EngineBehaviour
{
    public Label? Text;
    public Image? Picture;

    public bool IsShowing { get; private set; }

    public void ShowMenu(string text)
    {
        if (Text is not null) Text.Text = text;
        RegisterButtons(Node);
        IsShowing = true;
    }

    public void SetImage(Sprite picture)
    {
        if (Picture is not null) Picture.Sprite = picture;
    }

    /// <summary>
    /// Only the flag changes, so code that waits on IsShowing can go on; the node isn't deactivated
    /// here.
    /// </summary>
    public void Hide() => IsShowing = false;

    public override bool ButtonClicked(ButtonBase button)
    {
        Hide();
        return true;
    }
}
