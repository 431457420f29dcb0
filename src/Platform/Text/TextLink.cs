namespace Rokkaku.Platform.Text;

/// <summary>Letters of a text that lead somewhere.</summary>
public readonly record struct TextLink(int Start, int End, string Id, string Text);
