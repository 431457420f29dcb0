namespace Rokkaku.Art.Heads;

/// <summary>
/// Hair or a hat: the parts behind the body and in front of the face, and the outlines, which cast its shadow and show how high it is.
/// </summary>
public sealed record HeadPart(string Back = "", string Front = "", params Outline[] Shapes)
{
    /// <summary>The swinging parts, which lie behind all others.</summary>
    public Strand[] Loose { get; init; } = [];
}
