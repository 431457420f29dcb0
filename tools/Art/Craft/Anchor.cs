namespace Rokkaku.Art.Craft;

/// <summary>Which part of a line of text stands at its x coordinate.</summary>
public enum Anchor
{
    Middle,
    Start,
    End,
}
