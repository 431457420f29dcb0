namespace Rokkaku.Game.Framework.Ui;

/// <summary>What a dialog says and offers.</summary>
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
        // What goes on is the one to press, unless somebody says otherwise.
        buttonText = buttonNum == 2 ? ["いいえ", "はい"] : ["わかった"];
        buttonHigh = buttonNum == 2 ? [false, true] : [true];
    }

    public int ButtonCount => buttonText.Length;

    /// <summary>What it says instead where that goes on changing, as a clock does.</summary>
    public Func<string>? Changing { get; init; }

    /// <summary>A character whose icon stands beside the text; 0 for none.</summary>
    public ulong UnitIconId { get; set; }

    /// <summary>How the friend above looks at it, like "plead"; empty for a smile.</summary>
    public string Mood { get; set; } = "";

    /// <summary>See <see cref="ModalWindow.IsOffer"/>.</summary>
    public bool IsOffer { get; set; }

    /// <summary>What the back key answers.</summary>
    public int BackAnswer { get; set; }

    public void SetButtonText(int n, string text, bool high = false) => (buttonText[n], buttonHigh[n]) = (text, high);

    public string GetTitleText() => titleText;

    public string GetDescText() => Changing?.Invoke() ?? descText;

    public string GetButtonText(int n) => buttonText[n];

    public bool IsButtonHilight(int n) => buttonHigh[n];
}
