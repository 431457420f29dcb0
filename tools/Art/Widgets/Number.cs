namespace Rokkaku.Art.Widgets;

/// <summary>What a number in cut digits stands for.</summary>
public enum NumberKind
{
    Points,
    Damage,
    /// <summary>Other numbers, such as a count.</summary>
    Calm,
    /// <summary>A bonus, or a number that includes one.</summary>
    Bonus,
}

/// <summary>Draws numbers in cut digits. Allowed are 0-9 + - , x %. Below 30 pixels, plain text is easier to read.</summary>
public static class Number
{
    public static string Of(string digits, double size = 48, NumberKind kind = NumberKind.Points)
    {
        var (paper, outline) = kind switch
        {
            NumberKind.Points or NumberKind.Bonus => ("#F7CB4E", "#8E5218"),
            NumberKind.Damage => ("#E8604E", "#FFF6E4"),
            _ => ("#FFFDF4", "#37618F"),
        };
        double k = size / 48;
        string word = Letters.Word(digits, size, paper, 1.5 * k, kind == NumberKind.Damage ? 0 : 1.5 * k, outline, 3.4 * k, lineWidth: Math.Max(.6, k));
        return kind == NumberKind.Bonus ? word.Replace(Edge, "#FFE14A") : word;
    }
}
