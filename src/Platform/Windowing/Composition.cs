namespace Rokkaku.Platform.Windowing;

/// <summary>Text that an input method is still converting. Start and Length, in letters, give the part that it is working on.</summary>
public readonly record struct Composition(string Text, int Start, int Length)
{
    public static readonly Composition None = new("", 0, 0);

    public bool IsEmpty => Text.Length == 0;
}
