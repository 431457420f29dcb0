using System.Globalization;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Tells how many letters of a text field are taken.</summary>
public sealed class LetterCount : EngineBehaviour
{
    public Label? Label;
    private string? counted;

    protected override void LateUpdate()
    {
        if (Get<InputField>() is not { } input || input.Text == counted) return;
        counted = input.Text;
        Label?.Text = string.Create(CultureInfo.InvariantCulture, $"{input.Text.EnumerateRunes().Count()} / {input.Limit}");
    }
}
