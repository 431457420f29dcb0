using System.Globalization;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows how many letters a text field has, and how many it can take.</summary>
public sealed class LetterCount : EngineBehaviour
{
    public Label? Label;
    private string? lastCountedText;

    protected override void LateUpdate()
    {
        if (Get<InputField>() is not { } input || input.Text == lastCountedText) return;
        lastCountedText = input.Text;
        Label?.Text = string.Create(CultureInfo.InvariantCulture, $"{input.Text.EnumerateRunes().Count()} / {input.Limit}");
    }
}
