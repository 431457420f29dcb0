using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.House;

/// <summary>The colours of the land around the house in each season, and what falls from its sky.</summary>
internal static class Seasons
{
    /// <param name="Hills">Colours of the far and of the near hills.</param>
    /// <param name="Lawn">Colours of the lawn, from the farthest strip to the nearest.</param>
    /// <param name="Trees">Colours of the far and of the near trees.</param>
    /// <param name="Flowers">Colours of the flowers or leaves in the grass.</param>
    /// <param name="InMeadow">Petals, leaves or snow on the ground.</param>
    internal sealed record Season(Landscape.SkyColours Sky, string[] Hills, string[] Lawn, string[] Trees, string Cloud, string[] Flowers, string InMeadow = "", Func<string>? Falls = null);

    /// <summary>The seasons by the ending of their pictures' names. The first one is the usual look.</summary>
    public static readonly OrderedDictionary<string, Season> All = new()
    {
        [""] = new(Landscape.Evening, ["#9CBBA2", "#7BA182"], ["#A3C491", "#95BB87", "#87B07E", "#79A476"], ["#6F9E72", "#5D8A62"], Cream, ["#FFF6E4", "#F4A594", "#FCE7A6"]),
        ["_spring"] = new(new(["#FFF3DC", "#F9DCD3", "#C6D9CB", "#6F9FA0"], ["#FBDCD2", "#FDEBDD"], "#E3A9A0"), ["#B5CF9E", "#93BB86"], ["#BCD5A6", "#AFCC9B", "#A1C390", "#93BB86"], ["#F6C4D0", "#EFA9BC"], Cream,
            ["#FDE3EA", "#F6BFCC", "#FFF6E4"], Dots("#FDE3EA", 40),
            () => Paper.Cut(SmoothShape([(0, -11), (7, -3), (5, 8), (0, 5, 1), (-5, 8), (-7, -3)]), "#F6BFCC", 1.4, "#DE93A8", .8)),
        ["_autumn"] = new(new(["#FFEFC0", "#F4CD8E", "#C7B98F", "#6D7F78"], ["#F5C983", "#FADFA6"], "#CC9148"), ["#C9A862", "#A98F56"], ["#CDBB76", "#BEAB69", "#AF9B5E", "#A08C53"], ["#D9803F", "#C65A35"], Cream,
            ["#E2A04C", "#D9803F", "#C65A35"], Dots("#E2A04C", 26),
            () => Paper.Cut(SmoothShape([(0, -13, 1), (5, -4), (13, -5, 1), (7, 3), (8, 12, 1), (0, 7), (-8, 12, 1), (-7, 3), (-13, -5, 1), (-5, -4)]), "#DE7A3C", 1.4, "#A94F28", .8)),
        ["_winter"] = new(new(["#FDFBF2", "#DCE9EE", "#9DBCCB", "#4C728A"], ["#E2EDF1", "#F3F8F9"], "#A9C3CF"), ["#D6E4EA", "#EEF4F6"], ["#F1F6F8", "#E8F0F3", "#DFEAEF", "#D6E4EA"], ["#A9C7BE", "#86AFA6"], "#FFFFFF",
            ["#FFFFFF", "#F3F8F9", "#DCE9EE"], Dots("#C9DAE2", 24),
            () => Each([0, 60, 120], turn => Group(Paper.Flat(RoundBox(-13, -3, 26, 6, 3), "#B4D0DE", 1), 0, 0, 1, turn)) + Each([0, 60, 120], turn => Group(Paper.Flat(RoundBox(-11, -1.5, 22, 3, 1.5), "#FFFFFF", 1), 0, 0, 1, turn))),
    };

    /// <summary>Draws the land behind the house.</summary>
    public static string Draw(Season season) =>
        Landscape.Sky(season.Sky, 320, 470, 620, 390, 330) + Cloud(season, 40, 300, .8) + Cloud(season, 606, 330, .9) + Cloud(season, 24, 560, .6) + Cloud(season, 622, 620, .6)
        + Landscape.Hills(800, 14, 7, season.Hills[0]) + Landscape.Tree(18, 826, 1, season.Trees[0]) + Landscape.Tree(628, 826, 1.1, season.Trees[0])
        + Landscape.Hills(850, 12, 8, season.Hills[1]) + season.InMeadow + Landscape.Tree(-4, 876, 1.5, season.Trees[1]) + Landscape.Tree(646, 876, 1.4, season.Trees[1]);

    private static string Cloud(Season season, double x, double y, double size) => Hanging.Cloud(x, y, size, season.Cloud, 0);

    private static string Dots(string colour, int count)
    {
        var chance = new SeededRandom(count);
        return Repeat(count, _ => CommonParts.Oval(chance.Between(0, ScreenWidth), chance.Between(880, 1100), chance.Between(3, 6), chance.Between(1.6, 2.6), colour, .8));
    }
}
