namespace Rokkaku.Game.Framework.Ui;

/// <summary>The texts and buttons of a dialog.</summary>
public sealed class DialogInfo
{
    private readonly string titleText, descText;
    private readonly string[] buttonText;
    private readonly bool[] buttonHigh;

    public DialogInfo(string descText) : this("", descText, 2) { }

    public DialogInfo(string descText, int buttonNum) : this("", descText, buttonNum) { }

    public DialogInfo(string titleText, string descText) : this(titleText, descText, 2) { }

    public DialogInfo(string titleText, string descText, int buttonNum)
    {
        (this.titleText, this.descText) = (titleText, descText);
        // The button that continues is highlighted, unless the caller changes that.
        buttonText = buttonNum == 2 ? ["いいえ", "はい"] : ["わかった"];
        buttonHigh = buttonNum == 2 ? [false, true] : [true];
    }

    public int ButtonCount => buttonText.Length;

    /// <summary>Returns the text as it is now. Null if the text doesn't change while the dialog is open.</summary>
    public Func<string>? GetChangingText { get; init; }

    /// <summary>The id of the unit whose icon is shown at the dialog's upper left corner, or 0 for none.</summary>
    public ulong UnitIconId { get; set; }

    /// <summary>The expression of the character above the dialog, such as "plead". Empty for her usual one.</summary>
    public string Mood { get; set; } = "";

    /// <summary>The dialog's <see cref="ModalWindow.IgnoresEarlyClicks"/>. Set this if the dialog opens by itself and asks for something.</summary>
    public bool IgnoresEarlyClicks { get; set; }

    /// <summary>The answer that the back key gives.</summary>
    public int BackAnswer { get; set; }

    public void SetButtonText(int n, string text, bool high = false) => (buttonText[n], buttonHigh[n]) = (text, high);

    public string GetTitleText() => titleText;

    public string GetDescText() => GetChangingText?.Invoke() ?? descText;

    public string GetButtonText(int n) => buttonText[n];

    public bool IsButtonHilight(int n) => buttonHigh[n];
}
