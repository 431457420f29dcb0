using System.Text;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Title;

/// <summary>Asks for the player's name: at the title, and again in the menu of the home scene.</summary>
public sealed class PlayerNameInputWindow : StandingWindow
{
    public InputField? NameInput;

    /// <summary>Shakes the field when the name won't do.</summary>
    public ClipPlayer? Refusal;

    /// <summary>One group for each place that asks; only one shows.</summary>
    public Node[] ButtonRoot = [];

    public string Name
    {
        get => NameInput?.Text ?? "";
        set
        {
            NameInput?.Text = value;
        }
    }

    /// <summary>Ready to type in; what was typed before stays.</summary>
    public void ShowWindow(int button_id)
    {
        ShowWindow();
        for (var i = 0; i < ButtonRoot.Length; i++) ButtonRoot[i].SetActive(i == button_id);
        NameInput?.Focus();
    }

    public void HideWindow(bool immediate)
    {
        if (immediate) Node.SetActive(false);
        else HideWindow();
    }

    /// <summary>Whether the name will do. One of spaces only would leave nothing to read.</summary>
    public bool NameCheck()
    {
        var isFit = !string.IsNullOrWhiteSpace(Name) && NameInput is { } input && (input.Limit == 0 || Name.EnumerateRunes().Count() <= input.Limit);
        if (isFit) return true;
        PlaySound(SoundId.SE_0040_Buzzer);
        Refusal?.Play("FieldShakes");
        NameInput?.Focus();
        return false;
    }

    protected override void Created()
    {
        base.Created();
        NameInput?.Accepts = CanBeShown;
    }

    protected override void Press(ButtonBase button)
    {
        if (button.ButtonID != EButtonID.Common_Window_Ok || !NameCheck()) return;
        PlaySound(SoundId.SE_0010_OK);
        HideWindow();
    }

    // Other players' games must be able to write it, too, and "<" would begin a mark of rich text.
    private static bool CanBeShown(Rune letter) => letter.Value != '<' &&
        (ResourceManager.FontCharacters == "" || ResourceManager.FontCharacters.Contains(letter.ToString(), StringComparison.Ordinal));
}
