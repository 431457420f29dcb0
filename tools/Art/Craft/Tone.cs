namespace Rokkaku.Art.Craft;

/// <summary>
/// The light on one side of a folded paper: 0 faces it, 4 turns away, "p" shows the patterned side, and "#RRGGBB" is another paper.
/// </summary>
public readonly record struct Tone(string Name)
{
    public bool Patterned => Name == "p";

    public static implicit operator Tone(int turned) => new(turned.ToString());
    public static implicit operator Tone(string name) => new(name);

    /// <summary>The colour of this side of a paper.</summary>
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
