namespace Rokkaku.Art.Heads;

/// <summary>Hair or a hat: what lies behind the whole body, what lies before the face, and the outlines that cast its shadow and say where it ends: small pictures are fitted to them.</summary>
public sealed record HeadPart(string Back = "", string Front = "", params Outline[] Shapes)
{
    /// <summary>What hangs or stands behind all that, and swings.</summary>
    public Strand[] Loose { get; init; } = [];
}
