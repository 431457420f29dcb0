using System.Globalization;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Tells how many letters of a text field are taken.</summary>
public sealed class LetterCount : EngineBehaviour
{
    public Label? Label;

    protected override void LateUpdate()
    {
        if (Label is null || Get<InputField>() is not { } input) return;
        Label.Text = string.Create(CultureInfo.InvariantCulture, $"{input.Text.EnumerateRunes().Count()} / {input.Limit}");
    }
}
