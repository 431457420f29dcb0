namespace Rokkaku.Art.Totems;

/// <summary>
/// One flat side of a folded animal. Its tone says how light falls on the animal's paper there: 0 faces the light, 4 turns away,
/// and `Patterned` is the back of the paper. Sides of another paper have its colour instead.
/// </summary>
public sealed class Facet
{
    public const int Patterned = 5;

    public Facet(int tone, params OutlinePoint[] corners) => (Tone, Corners) = (tone, corners);

    public Facet(string colour, params OutlinePoint[] corners) => (Colour, Corners) = (colour, corners);

    public int Tone { get; }

    public string? Colour { get; }

    public OutlinePoint[] Corners { get; }

    public bool HasPattern => Tone == Patterned;

    /// <summary>Returns the colour of this side when the animal is folded from `paper`.</summary>
    public string On(string paper)
    {
        string shade = Darker(paper, .34);
        return Colour ?? Tone switch
        {
            0 or Patterned => Mix(paper, "#FFF3DC", .52),
            1 => Mix(paper, "#FFF3DC", .24),
            2 => paper,
            3 => Mix(paper, shade, .45),
            _ => Mix(paper, shade, .95),
        };
    }
}
