using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Title;

/// <summary>Asks for the player's name: at the title, and again in the menu of the home scene.</summary>
public sealed class PlayerNameInputWindow : ModalWindow
{
    public InputField? NameInput;

    /// <summary>One group for each place that asks; only one shows.</summary>
    public Node[] ButtonRoot = [];

    public string Name
    {
        get => NameInput?.Text ?? "";
        set
        {
            if (NameInput is not null) NameInput.Text = value;
        }
    }

    /// <summary>What was typed before stays.</summary>
    public void ShowWindow(int button_id)
    {
        ShowWindow();
        for (var i = 0; i < ButtonRoot.Length; i++) ButtonRoot[i].SetActive(i == button_id);
    }

    public void HideWindow(bool immediate)
    {
        if (immediate) Node.SetActive(false);
        else HideWindow();
    }

    /// <summary>Whether the name will do. A name of spaces would be none to see.</summary>
    public bool NameCheck()
    {
        if (Name.Trim() != "" && (NameInput is not { Limit: > 0 } input || Name.Length <= input.Limit)) return true;
        PlaySound(SoundId.SE_0040_Buzzer);
        return false;
    }

    protected override void Press(ButtonBase button)
    {
        if (button.ButtonID != EButtonID.Common_Window_Ok || !NameCheck()) return;
        PlaySound(SoundId.SE_0010_OK);
        HideWindow();
    }
}
