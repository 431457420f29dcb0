using Rokkaku.Art.Bodies;
using Rokkaku.Art.Faces;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Screens;

/// <summary>The layers of the lessons in the first battles. The teacher is Hinoko with glasses.</summary>
internal static class LessonParts
{
    private const string Lit = "#FFF3C4", Aim = "#FFC845";

    private static readonly Box Cell = (-64, -64, 64, 64);

    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["rim"] = (Cell, () => Around(Rim(Lit, 15))),
        ["aim"] = ((-84, -84, 84, 84), () => Around(Light.Blur(Rim(Aim, 30), (-70, -70, 70, 70), 9) + Rim("#FFFDF4", 17) + Rim("#E8924A", 3.6, """ stroke-dasharray="11 12" """, 1.14))),
        ["step"] = ((-24, -16, 24, 30), () => Paper.Cut(RoundPolygon([(-15, 9), (0, -7), (15, 9), (15, 19), (0, 4), (-15, 19)], 2.4), "#E8924A", 3.2, shadow: (3, 3, .4))),
        ["light"] = ((-104, -104, 104, 104), Frame),
        ["balloon"] = ((-86, -36, 354, 148), () => SpeechBalloons.Balloon(318, 112, [], (-70, 40))),
        ["words"] = ((-36, -36, 624, 286), () => SpeechBalloons.Balloon(588, 190, [], (150, 246))),
        ["aside"] = ((-42, -36, 436, 166), () => SpeechBalloons.Balloon(400, 130, [], (-26, 62))),
        ["four"] = ((-70, -70, 70, 70), () => Together(4)),
        ["six"] = ((-104, -70, 104, 70), () => Together(6)),
        ["chain"] = ((-104, -70, 104, 70), Chain),
        ["square"] = ((-104, -70, 104, 70), Square),
        ["teacher"] = ((-150, -290, 150, 26), Teacher),
        ["pointer"] = ((-86, -132, 72, 776), () => Paper.Cut(RoundBox(-6, 10, 12, 720, 5), "#C98E52", 2.2, crayon: .3, shadow: (14, 7, .42)) + Gloves.Pointing()),
        ["grip"] = ((-22, -22, 22, 22), () => People.Fist(CharacterData.Characters["hinoko"])),
    };

    /// <summary>The teacher, who reaches out for the pointer with one arm.</summary>
    private static string Teacher()
    {
        var recipe = CharacterData.Characters["hinoko"] with
        {
            Glasses = new("round", "#5A4A52"),
            Prop = null,
            Stance = new() { ["armU_f"] = -66, ["armL_f"] = -34, ["armU_n"] = 52, ["armL_n"] = -100 },
        };
        return CharacterFigure.Draw(recipe.In("joy"));
    }

    /// <summary>A group: pieces that touch each other, the last of which has just joined.</summary>
    private static string Together(int count) => Repeat(count, i =>
    {
        int columns = count / 2;
        return Group(BoardPiece.Draw(CharacterData.Characters["hinoko"], "joy", .3), (i % columns - (columns - 1) / 2.0) * 66, (i / columns - .5) * 66, .66, i == count - 1 ? 8 : 0);
    });

    /// <summary>A chain: three pieces one after the other, each larger and numbered.</summary>
    private static string Chain()
    {
        string[] links = ["nami", "moegi", "hinoko"];
        return Repeat(links.Length, i => Group(BoardPiece.Draw(CharacterData.Characters[links[i]], "joy", .3), (i - 1) * 66 - 4, 14 - i * 8,
            .5 + i * .1)
            + Text.Write($"{i + 1}", (i - 1) * 66 + 22, -14 - i * 12, 24 + i * 6, "#FFE28A", outline: "#8A2F2C", outlineWidth: 5));
    }

    /// <summary>Four pieces that form a square, from which a large piece will grow.</summary>
    private static string Square() =>
        Repeat(4, i => Group(BoardPiece.Draw(CharacterData.Characters["hinoko"], "joy", .3), (i % 2 - .5) * 60, (i / 2 - .5) * 60, .6))
        + Xml($"""<path d="{RoundBox(-66, -66, 132, 132, 14)}" fill="none" stroke="{Aim}" stroke-width="5" stroke-dasharray="12 9" stroke-linecap="round"/>""");

    /// <summary>A ring of light around the thing that the teacher explains.</summary>
    private static string Frame()
    {
        string Ring(string colour, double width) => Xml($"""<path d="{RoundBox(-60, -60, 120, 120, 30)}" fill="none" stroke="{colour}" stroke-width="{width}"/>""");
        return Light.Blur(Ring(Aim, 24), (-76, -76, 76, 76), 8) + Ring("#FFFDF4", 8) + Ring("#E8924A", 3);
    }

    /// <summary>Cuts a rim so that it lies around a piece and its sign, and covers neither.</summary>
    private static string Around(string rim)
    {
        var sheet = RoundBox(-84, -84, 168, 168, 0);
        return ClipWithHole(sheet, Hexagon(1.03), ClipWithHole(sheet, Ellipse(32, 30, 12.4), rim));
    }

    private static string Rim(string colour, double width, string extra = "", double size = 1.07) =>
        Xml($"""<path d="{Hexagon(size)}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round" stroke-linecap="round"{extra}/>""");
}
