using System.Text;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Asks for the player's name, or for the greeting to visitors, and has the player confirm it.</summary>
public sealed class PlayerNameInputWindow : ModalWindow
{
    public InputField? NameInput;

    /// <summary>Shakes the text field when the player tries to confirm an invalid name.</summary>
    public ClipPlayer? InvalidNameShake;

    private enum ButtonId { Ok }

    /// <summary>Whether the player can close the window without confirming a name.</summary>
    public bool CanCancel { get; set; }

    /// <summary>Returns the question that asks the player to confirm a name.</summary>
    public Func<string, DialogInfo> ConfirmDialogFactory { get; set; } = static name => new("名前確認", AppText.Common("PlayerNameConfirm", name));

    public string Name
    {
        get => NameInput?.Text ?? "";
        set => NameInput?.Text = value;
    }

    /// <summary>Whether the name is valid: short enough and not blank.</summary>
    public bool NameCheck() =>
        !string.IsNullOrWhiteSpace(Name) && NameInput is { } input && (input.Limit == 0 || Name.EnumerateRunes().Count() <= input.Limit);

    protected override void OnOpening()
    {
        NameInput?.Accepts = IsLetterAllowed;
        NameInput?.EditingEnded += isEntered =>
        {
            if (isEntered) Confirm();
        };
        // The note about an invalid name stays until the player changes the name.
        var note = Node.FindDeep("Note")?.Get<Label>()?.Text;
        NameInput?.Changed += _ => Node.SetText("Note", note);
        NameInput?.Focus();
        Node.ShowPart("No", CanCancel);
        BindButtons<ButtonId>(Node, _ => Confirm());
    }

    protected override void OnBackKey()
    {
        if (CanCancel) base.OnBackKey();
    }

    // Accepts the letters that the server accepts: those in FontCharacters, except "<", which would begin a tag of rich text.
    // Until FontCharacters is loaded, all letters except "<" are accepted.
    private static bool IsLetterAllowed(Rune letter) => letter.Value != '<' &&
        (ResourceManager.FontCharacters == "" || ResourceManager.FontCharacters.Contains(letter.ToString(), StringComparison.Ordinal));

    private void Confirm()
    {
        if (NameCheck()) StartRoutine(CoConfirmAndClose());
        else
        {
            SetCurrentPressSound(SoundId.SE_0040_Buzzer);
            InvalidNameShake?.Play("FieldShakes");
            Node.SetText("Note", AppText.Common("PlayerNameMissing"));
            NameInput?.Focus();
        }
    }

    private IEnumerator<Wait?> CoConfirmAndClose()
    {
        var sure = Windows.Ask(ConfirmDialogFactory(Name));
        yield return sure;
        if (sure.Answer == 1) Close(1);
        else NameInput?.Focus();
    }
}
