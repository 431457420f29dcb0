namespace Rokkaku.Platform.Assets;

/// <summary>A fault in a content file, told so that its author can mend it.</summary>
public sealed record Mistake(string File, int Line, string Item, string Expected)
{
    public override string ToString() => $"{File}:{Line}: {Item}: {Expected}";
}
