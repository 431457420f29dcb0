namespace Rokkaku.Platform.Text;

/// <summary>A part of a text that is a link.</summary>
public readonly record struct TextLink(int Start, int End, string Id, string Text);
