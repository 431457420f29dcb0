using System.Globalization;

namespace Rokkaku.Game.Framework.Ui.PictureDigits;

/// <summary>A number on the screen that counts up or down to its new value.</summary>
public sealed class UIDigits
{
    public const float DEFAULT_TIME = 0.5f;

    private readonly Label? text;
    private readonly ImageFontValueRoot? pictureDisplay;
    private readonly string format = "";
    private double current, target, totalChange;

    public UIDigits(Label? text, double value = 0, string format = "N0")
    {
        (this.text, this.format) = (text, format);
        SetDirect(value);
    }

    /// <summary>Shows the number with digits that are pictures, instead of a label.</summary>
    public UIDigits(ImageFontValueRoot? pictureDigits) => this.pictureDisplay = pictureDigits;

    public bool IsCounting => totalChange != 0;

    /// <summary>Counts towards a value for one frame. Call it in each frame until <see cref="IsCounting"/> is false.</summary>
    public void Update(double val, float time = DEFAULT_TIME)
    {
        if (time == 0)
        {
            SetDirect(val);
            return;
        }
        if (val != target) (target, totalChange) = (val, val - current);
        if (totalChange == 0) return;
        var step = totalChange * (1 / time * Engine.GameDeltaTime);
        current += totalChange > 0 ? Math.Max(1, step) : Math.Min(-1, step);
        if (totalChange > 0 ? current >= target : current <= target) (current, totalChange) = (target, 0);
        UpdateText();
    }

    /// <summary>Counts to a value, as a routine that ends when the value is reached.</summary>
    public IEnumerator<Wait?> SetValue(double val, float time = DEFAULT_TIME)
    {
        for (Update(val, time); IsCounting; Update(val, time)) yield return null;
    }

    public void SetDirect(double val)
    {
        (current, target, totalChange) = (val, val, 0);
        UpdateText();
    }

    public void UpdateText()
    {
        if (pictureDisplay is null) SetText(current.ToString(format, CultureInfo.InvariantCulture));
        else pictureDisplay.SetValue((int)current, 0);
    }

    public void SetText(string str) => text?.Text = str;
}
