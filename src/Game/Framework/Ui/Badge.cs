using System.Globalization;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>A badge on the corner of a button or tab. It can show how many things wait there.</summary>
public sealed class Badge : EngineBehaviour
{
    private const int MaxShown = 99;

    public Label? Label;

    /// <summary>Shows the number ("99+" if it is above 99), or hides the badge if it is 0.</summary>
    public void ShowCount(int waiting)
    {
        Node.SetActive(waiting > 0);
        Label?.Text = waiting > MaxShown ? $"{MaxShown}+" : waiting.ToString(CultureInfo.InvariantCulture);
    }
}
