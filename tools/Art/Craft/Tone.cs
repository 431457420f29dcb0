namespace Rokkaku.Art.Craft;

/// <summary>
/// How light falls on one side of a folded paper: "0" faces the light, "4" turns away. "p" is the patterned side, and "#RRGGBB" another paper.
/// </summary>
public readonly record struct Tone(string Name)
{
    public bool Patterned => Name == "p";

    public static implicit operator Tone(int turned) => new(turned.ToString());
    public static implicit operator Tone(string name) => new(name);

    /// <summary>Returns the colour of this side when the thing is folded from `paper`.</summary>
    public string On(string paper) => Name switch
    {
        "0" or "p" => Mix(paper, "#FFF3DC", .52),
        "1" => Mix(paper, "#FFF3DC", .24),
        "2" => paper,
        "3" => Mix(paper, Darker(paper, .34), .45),
        "4" => Mix(paper, Darker(paper, .34), .95),
        _ => Name,
    };
}
