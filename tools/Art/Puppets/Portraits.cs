using Rokkaku.Art.Faces;
using Rokkaku.Art.Totems;

namespace Rokkaku.Art.Puppets;

/// <summary>
/// Draws pictures of single characters, like "hinoko_chara_icon". The number of a variant may follow the name, as in
/// "hinoko_0001_chara_icon", but all variants of a character look alike. "figure_hinoko", "figure_hinoko_joy" and
/// "figure_hinoko_walk" show the whole figure.
/// </summary>
public static partial class Portraits
{
    /// <summary>Pixels per unit.</summary>
    private const double Sharpness = 2;

    private static readonly OrderedDictionary<string, Func<string, Picture>> Kinds = new()
    {
        ["chara_icon"] = name => OfPiece(BoardPiece.Draw(CharacterData.Characters[name], shadow: false)),
        ["chara_icon_joy"] = name => OfPiece(BoardPiece.Draw(CharacterData.Characters[name], "joy", lit: 1, shadow: false)),
        ["chara_icon_startled"] = name => OfPiece(BoardPiece.Draw(CharacterData.Characters[name], "startled", lit: .3, shadow: false)),
        ["grown"] = name => OfGrown(name, 2),
        ["grown_large"] = name => OfGrown(name, 3),
        ["totem_icon"] = name => Thing(TotemOf(name), (-8, -8, 108, 108)),
        ["totem_grown"] = GrownTotem,
        ["portrait"] = name => Thing(People.Shoulders(name), Shoulders),
        ["portrait_joy"] = name => Thing(People.Shoulders(name, "joy"), Shoulders),
        ["cutin"] = CutIn,
        ["mallet"] = WithMallet,
        ["tea"] = name => Thing(Screens.PauseParts.Guest(name), Screens.PauseParts.GuestField),
        ["cup"] = name => Thing(Screens.PauseParts.Cup(name), Screens.PauseParts.CupField),
        ["behind"] = name => Thing(Screens.TalkParts.Spectator(name), Screens.TalkParts.SpectatorField),
        ["totem_rising"] = name => Thing(RisingTotem.Draw(name), RisingTotem.Field),
        ["totem_cry"] = name => Thing(RisingTotem.Cry(name), RisingTotem.CryField),
    };

    private static readonly Box Shoulders = (-120, -170, 120, 100);

    /// <summary>The names of all pictures. Figures in a mood or a movement are left out.</summary>
    public static IEnumerable<string> Names => CharacterData.Characters.Keys.SelectMany(name => Kinds.Keys.Select(kind => $"{name}_{kind}").Prepend($"figure_{name}"));

    public static Picture? Find(string name)
    {
        var parts = Form().Match(name);
        string who = parts.Groups["who"].Value, what = parts.Groups["what"].Value;
        if (!CharacterData.Characters.ContainsKey(who)) return null;
        return parts.Groups["whole"].Success ? Figure(who, what) : Kinds.GetValueOrDefault(what)?.Invoke(who);
    }

    /// <summary>The picture of a board piece or a part of one, with a margin around its field.</summary>
    internal static Picture OfPiece(string drawing, double margin = 0) =>
        Thing(drawing, new Box(-BoardPiece.Field / 2, -BoardPiece.Field / 2, BoardPiece.Field / 2, BoardPiece.Field / 2).Grown(margin));

    /// <summary>A character's totem, grown large.</summary>
    private static Picture GrownTotem(string name)
    {
        const double Size = 4.2, Margin = 14;
        var totem = TotemPictures.Grown(name, Size);
        return Thing(Light.DropShadow(totem.Shapes, 8, 9, .42, 3) + totem.Picture, (-Margin, -Margin, 100 * Size + Margin, 100 * Size + Margin));
    }

    /// <summary>The large piece that several pieces have grown into, with space for its shadow.</summary>
    private static Picture OfGrown(string name, int side)
    {
        double reach = BoardPiece.Field / 2 * side * 1.045 + 10;
        return Thing(Scenery.GrownPiece.Draw(name, side), new Box(-reach, -reach, reach, reach));
    }

    [System.Text.RegularExpressions.GeneratedRegex("^(?<whole>figure_)?(?<who>[a-z0-9]+)(_[0-9]{4})?(_(?<what>[a-z_]+))?$")]
    private static partial System.Text.RegularExpressions.Regex Form();

    private static Picture Thing(string drawing, Box shown) => Picture.Thing(drawing, shown) with { Scale = Sharpness };

    private static string TotemOf(string name)
    {
        var totem = Totem.Of(CharacterData.Characters[name].Totem, CharacterData.Characters[name].Panel);
        return Light.DropShadow(totem.Shapes, 3, 2.4, .4) + totem.Picture;
    }

    /// <summary>A character in a cut-in. The picture ends at the chest, as a band hides the rest.</summary>
    private static Picture CutIn(string name)
    {
        const double Reach = 150, TallestHat = 170, Chest = 76;
        double neck = -CharacterFigure.Height(CharacterData.Characters[name]);
        var angles = new Dictionary<string, float> { ["armU_f"] = -126, ["armL_f"] = -26, ["armU_n"] = 30, ["armL_n"] = -80, ["chest"] = -3, ["head"] = 4 };
        return Thing(People.Actor(name, prop: false, angles: angles), (-Reach, neck - TallestHat, Reach, neck + Chest));
    }

    /// <summary>A character with a toy mallet. Tall characters are drawn smaller, so that all fit under the same curtain.</summary>
    private static Picture WithMallet(string name)
    {
        const double Usual = 210;
        double size = Math.Min(1, Usual / (CharacterFigure.Height(CharacterData.Characters[name]) + 103));
        return Thing(Group(People.WithMallet(name), scale: size), (-120, -260, 260, 80));
    }

    /// <summary>The whole figure in the usual stance, in a mood or in a movement; null if there is no such mood or movement.</summary>
    private static Picture? Figure(string name, string how)
    {
        bool moves = CharacterData.Movements.Clips.ContainsKey(how);
        if (!moves && how != "" && !Moods.Names.Contains(how)) return null;
        string drawing = moves ? People.Actor(name, CharacterData.Movements.GetPose(how).Mood, how) : People.Actor(name, how);
        return Thing(drawing, (-170, -400, 190, 30));
    }
}
