namespace Rokkaku.Platform.Windowing;

/// <summary>Text that an input method is still converting. Start and Length, in letters, give the part that it is working on, if any.</summary>
public readonly record struct TextComposition(string Text, int Start, int Length)
{
    public static readonly TextComposition None = new("", 0, 0);

    public bool IsEmpty => Text.Length == 0;
}
