using System.Globalization;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>A number that counts to its new value: in so many seconds, by one a frame at least, and never beyond.</summary>
public sealed class UIDigits
{
    public const float DEFAULT_TIME = 0.5f;

    private readonly Label? text;
    private readonly ImageFontValueRoot? pictures;
    private readonly string format = "";
    private double current, target, way;

    public UIDigits(Label? text, double value = 0, string format = "N0")
    {
        (this.text, this.format) = (text, format);
        SetDirect(value);
    }

    /// <summary>Digits that are pictures count in the same way.</summary>
    public UIDigits(ImageFontValueRoot? pictures) => this.pictures = pictures;

    public bool IsCounting => way != 0;

    /// <summary>One frame of the count; owners call it in each of their updates.</summary>
    public void Update(double val, float time = DEFAULT_TIME)
    {
        if (time == 0)
        {
            SetDirect(val);
            return;
        }
        if (val != target) (target, way) = (val, val - current);
        if (way == 0) return;
        var step = way * (1 / time * Engine.GameDeltaTime);
        current += way > 0 ? Math.Max(1, step) : Math.Min(-1, step);
        if (way > 0 ? current >= target : current <= target) (current, way) = (target, 0);
        UpdateText();
    }

    /// <summary>The whole count as a routine.</summary>
    public IEnumerator<Wait?> SetValue(double val, float time = DEFAULT_TIME)
    {
        for (Update(val, time); IsCounting; Update(val, time)) yield return null;
    }

    public void SetDirect(double val)
    {
        (current, target, way) = (val, val, 0);
        UpdateText();
    }

    public void UpdateText()
    {
        if (pictures is null) SetText(current.ToString(format, CultureInfo.InvariantCulture));
        else pictures.SetValue((int)current, 0);
    }

    public void SetText(string str) => text?.Text = str;
}
