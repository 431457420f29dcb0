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
        buttonText = new string[buttonNum];
        Array.Fill(buttonText, "");
        buttonHigh = new bool[buttonNum];
    }

    public int ButtonCount => buttonText.Length;

    /// <summary>A character whose icon stands beside the text; 0 for none.</summary>
    public ulong UnitIconId { get; set; }

    /// <summary>Without a text the button keeps the one that it has.</summary>
    public void SetButtonText(int n, string text, bool high = false) => (buttonText[n], buttonHigh[n]) = (text, high);

    public void SetButton(int n, string text) => SetButtonText(n, text);

    public string GetTitleText() => titleText;

    public string GetDescText() => descText;

    public string GetButtonText(int n) => buttonText[n];

    public bool IsButtonHilight(int n) => buttonHigh[n];

    /// <summary>The colour of a button, as its animator calls it.</summary>
    public string GetButtonAnim(int n) => buttonHigh[n] ? "orange" : "yellow";
}
