using Rokkaku.Art.Faces;
using Rokkaku.Art.Totems;

namespace Rokkaku.Art.Puppets;

/// <summary>
/// Draws the leader's totem, which rises behind the board in a fever. It is too large for the theatre: only its head is seen, and its cry.
/// </summary>
public static class RisingTotem
{
    /// <summary>The part of the screen that the totem's picture covers.</summary>
    public static readonly Box Field = (-30, -60, ScreenWidth + 30, 420);

    public static readonly Box CryField = (420, 50, 570, 160);

    private static readonly OutlinePoint Middle = (283, 166);

    /// <summary>For each animal: where its face lies on the folded totem, how large the totem grows, and what it cries.</summary>
    private static readonly Dictionary<string, (OutlinePoint Face, double Size, string Cry)> Kinds = new()
    {
        ["rooster"] = ((70, 28), 6.7, "コケコッコー"),
        ["bull"] = ((68, 34), 7.3, "モオーオー！"),
        ["whale"] = ((72, 52), 6.2, "ザッパーン！"),
        ["penguin"] = ((64, 28), 7, "ペッペペーン"),
        ["frog"] = ((68, 32), 6.4, "ケロケロッ！"),
        ["hedgehog"] = ((66, 54), 7.4, "チクチクッ！"),
        ["lion"] = ((60, 40), 6.2, "ガオーオー！"),
        ["giraffe"] = ((70, 26), 7.8, "ノッビビーン"),
        ["sheep"] = ((72, 32), 7.4, "メエーエー！"),
        ["squirrel"] = ((66, 34), 7, "カリカリッ！"),
        ["fox"] = ((60, 38), 6.4, "コンコーン！"),
        ["owl"] = ((50, 36), 5.8, "ホッホホー！"),
        ["bat"] = ((50, 40), 7, "パタパタッ！"),
        ["bear"] = ((70, 32), 7, "グオーオー！"),
        ["cat"] = ((60, 38), 6.4, "ニャオーン！"),
        ["crow"] = ((66, 26), 7, "カアカアー！"),
        ["rabbit"] = ((68, 40), 6.8, "ピョンピョン"),
        ["crane"] = ((74, 32), 7, "クルルルー！"),
    };

    private static readonly (double X, double Y, double Size, double Turn)[] Letters =
        [(448, 104, 27, -14), (478, 92, 31, -8), (508, 90, 31, 2), (470, 134, 25, -6), (500, 132, 34, -2), (530, 140, 32, 6)];

    public static string Draw(string name)
    {
        var (face, size, _) = Kinds[CharacterData.Characters[name].Totem];
        var (x, y) = (Middle.X - face.X * size, Middle.Y - face.Y * size);
        var (totem, beak) = CharacterData.Characters[name].Totem == "rooster" ? Crowing(name, size) : (TotemPictures.Grown(name, size), "");
        return Light.Patch(300, 150, 150, 120, "#FFF3B8", 30, .95) + Group(Light.DropShadow(totem.Shapes, 8, 9, .42, 3) + beak + totem.Picture, x, y);
    }

    public static string Cry(string name) => Each(Kinds[CharacterData.Characters[name].Totem].Cry.Zip(Letters),
        l => Group(Text.Write($"{l.First}", 0, 0, l.Second.Size, "#FFFDF4", outline: "#A8332A", outlineWidth: l.Second.Size * .13), l.Second.X, l.Second.Y, turn: l.Second.Turn));

    /// <summary>The rooster with its beak open.</summary>
    private static (Totem Totem, string Beak) Crowing(string name, double size)
    {
        string face = Eyes.Bead(71, 27.4, 3.9, 4.6, "#E08A3A") + Pencil.Line([(64.6, 20.8), (70, 21.6), (76, 25)], "#7A2320", 1.7, 1) + FaceMarks.Blush(64.4, 34, 2.6, Red, .5);
        Outline Part(params OutlinePoint[] points) => Polygon(points.Select(p => p * size));
        Outline upper = Part((79, 20), (96, 24), (79, 29)), lower = Part((79, 29), (91, 34.5), (77.5, 36));
        return (TotemPictures.Grown(name, size, face: face, without: [0, 1, 2, 3, 5]),
            Light.DropShadow([upper, lower], 8, 9, .4, 3) + Paper.Cut(lower, "#E3A93C", 3.2, lineWidth: 1.5, crayon: .2)
            + Paper.Cut(upper, "#F6C95A", 3.2, lineWidth: 1.5, crayon: .2, inside: Paper.Flat(Part((79, 25), (96, 24), (79, 29)), "#B9772A", .4)));
    }
}
