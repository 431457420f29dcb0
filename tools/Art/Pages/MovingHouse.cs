/*
 * Builds SVG text for a house of three storeys and for a small label with an arrow. `Draw` stacks
 * the storeys from `Floors`, two rooms on each, and lays the awnings, garland and posts over them.
 * `Room` clips a character into its frame, upright or turned round.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Pages;

/// <summary>Draws the house while it moves to another device, with its characters inside. It stands on 0, 0.</summary>
internal static class MovingHouse
{
    /// <summary>
    /// 13 waves of 22.46 make 291.98, which brings an awning's hem from 146 back to -146. Two rooms
    /// of 126, with 10 between and 5 on either side, fill the 272 of a storey.
    /// </summary>
    private const double Storey = 92, Half = 136, RoomWidth = 126, RoomHeight = 74, Wave = 22.46;

    /// <summary>
    /// The lowest storey comes first, because `Draw` moves each next one up by `Storey`.
    /// </summary>
    private static readonly (string Cloth, (string Who, string Mood, string Wall) Left, (string Who, string Mood, string Wall) Right)[] Floors =
    [
        ("#5E9C97", ("sheet", "joy", "#A9CDE0"), ("komugi", "startled", "#F6DFA0")),
        ("#D9A24A", ("nami", "proud", "#BBD6EA"), ("moegi", "startled", "#C6DFA6")),
        ("#C9607A", ("hinoko", "joy", "#F4B9A8"), ("daidai", "", "#F9CFA4")),
    ];

    /// <param name="isUsed">Whether the characters stand on the ceiling, because they are used to a house that is upside down.</param>
    public static string Draw(bool isUsed)
    {
        string storeys = Each(Floors, (floor, i) => Group(Paper.Cut(RoundBox(-Half, -78, 2 * Half, 80, 3), "#F3DFB8", 2.2, "#B98A5A")
            + Group(Room(floor.Left, isUsed), -131, -76) + Group(Room(floor.Right, isUsed), 5, -76), 0, -16 - i * Storey));
        // One cloth more than there are floors: the fourth lies at -276 and covers the top of the
        // highest wall, at -278.
        string[] cloths = [.. Floors.Select(floor => floor.Cloth), "#C9607A"];
        return storeys + Each(cloths, (cloth, i) => Group(Awning(cloth), 0, -i * Storey)) + Group(Gauges.Garland(270, 9, 9, sag: 3), -135, -318)
            + Each([-138, 138], x => Paper.Cut(RoundBox(x - 3, -326, 6, 40, 2), "#C08A58", 1.6));
    }

    private static string Awning(string cloth)
    {
        // Runs from right to left, so that it continues the outline from the lower right corner.
        var hem = Enumerable.Range(0, 13).SelectMany(i => (OutlinePoint[])[(146 - (i + .5) * Wave, 8), (146 - (i + 1) * Wave, 0, 1)]);
        return Paper.Cut(SmoothShape([(-146, -14, 1), (146, -14, 1), (146, 0, 1), .. hem]), cloth, 2.4, lineWidth: 1.1, shadow: (3, 3, .4),
            crayon: .2);
    }

    private static string Room((string Who, string Mood, string Wall) room, bool isUsed)
    {
        var frame = RoundBox(0, 0, RoomWidth, RoomHeight, 3);
        string who = People.Shoulders(room.Who, room.Mood, 84);
        // The shadow of the ceiling comes last, so that it falls on the character too.
        return Paper.Bordered(frame, Edge, 4) + Clip(frame, Xml($"""<rect width="{RoomWidth}" height="{RoomHeight}" fill="{room.Wall}"/>""")
            + CommonParts.Dots((4, 4, RoomWidth, RoomHeight), Lighter(room.Wall, .5), 2.6, 20) + Xml($"""<rect y="{RoomHeight - 14}" width="{RoomWidth}" height="16" fill="#C9955E"/>""")
            + (isUsed ? Group(who, RoomWidth / 2, 26, .56, 180) : Group(who, RoomWidth / 2, RoomHeight - 27, .56))
            + Light.Blur(Xml($"""<path d="M-9 -14H{RoomWidth + 9}V5H-9Z" fill="#3A1E18"/>"""), (-9, -14, RoomWidth + 9, 5), 4));
    }

    /// <summary>The label "this way up".</summary>
    public static string ThisWayUp()
    {
        var arrow = RoundPolygon([(0, -22), (15, -3), (6, -3), (6, 12), (-6, 12), (-6, -3), (-15, -3)], 1);
        return Xml($"""<rect x="-62" y="-27" width="124" height="50" rx="6" fill="none" stroke="{Red}" stroke-width="3.4"/>""") + Paper.Flat(arrow.Resize(.86).Move(-40, 2), Red)
            + Text.Write("こっちが上", 18, 4.6, 15.5, Red);
    }
}
