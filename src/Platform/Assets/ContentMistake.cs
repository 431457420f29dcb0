namespace Rokkaku.Platform.Assets;

/// <summary>A mistake in the content or the code, described so that its author can correct it.</summary>
public sealed record ContentMistake(string File, int Line, string Item, string Expected)
{
    public override string ToString() => $"{File}:{Line}: {Item}: {Expected}";
}
