using Rokkaku.Art.Faces;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws a bookmark for a beginner's next task, which the teacher of the first lessons holds up.</summary>
internal static class Bookmark
{
    public const double Width = 316, Height = 78;

    private const int Things = 9;

    public static string Paper() => Craft.Paper.Cut(RoundBox(0, 0, Width, Height, 12), "#FFF1C6", 2.8, DarkGold, 1.4, 3.6, shadow: (6, 7, .5), lit: .4, dim: .05);

    /// <summary>The garland of the beginner's tasks, one flag for each: all coloured if `isDone`, otherwise none.</summary>
    public static string Flags(bool isDone) => Gauges.Garland(122, Things, isDone ? Things : 0, sag: 2);

    /// <summary>The teacher behind the bookmark. She wears glasses as long as there is something left to teach.</summary>
    public static string Teacher(bool teaches)
    {
        var recipe = CharacterData.Characters["hinoko"].In("joy");
        return Group(People.Peeping(teaches ? recipe with { Glasses = new("round", "#5A4A52") } : recipe).Behind, scale: .66);
    }

    public static string Hands() => Group(People.Peeping(CharacterData.Characters["hinoko"]).Before, scale: .66);
}
