using System.Globalization;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Tells on the corner of something how much waits there.</summary>
public sealed class Badge : EngineBehaviour
{
    private const int Most = 99;

    public Label? Label;

    /// <summary>Nothing waiting hides it.</summary>
    public void Show(int waiting)
    {
        Node.SetActive(waiting > 0);
        Label?.Text = waiting > Most ? $"{Most}+" : waiting.ToString(CultureInfo.InvariantCulture);
    }
}
