/*
 * Builds the starting look of the rooms once, when the class is first used, and keeps it in one
 * dictionary that is looked up by owner. Entries are either written out in full or made by the
 * private helper that takes its colours from a character's panel. HouseParts reads a room twice:
 * small for the turning house, and at 2.15 times the size for the near view, so one set of
 * positions has to suit both. NearRoom.PaperOf takes the wallpaper from here too, and mixes one
 * itself for a character that has no entry.
 */
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;

namespace Rokkaku.Art.House;

/// <summary>The rooms of the characters as they are before the player changes them. "free" is a room without a character.</summary>
internal static class HomeRooms
{
    private const string NightSky = "#3D4A7E";

    /// <summary>
    /// A thing is given by angle, radius, drawing and width of shade. The near view turns the angle
    /// into x as angle * 13, held within 190, so 11 gives 143 and 15 gives 190 instead of 195. It
    /// leaves out pets and prefers Unused to the normal drawing. A key written twice would silently
    /// replace the earlier room.
    /// </summary>
    public static IReadOnlyDictionary<string, Room> ByOwner { get; } = new Dictionary<string, Room>
    {
        ["hinoko"] = new(new("#C9745F", "dots"), "#C99A62", "#9F3F38", new(11, 222, Furniture.Sofa(width: 92), 46), new(15, 270, TotemPictures.Of("komugi", 44, true), 20) { IsPet = true })
        {
            // The back wall is 135 wide and 170 high, so 67 is its middle and 169 sets the
            // fireplace down at the foot of the wall.
            OnBack = Group(Furniture.Fireplace(), 67, 169),
            OnLeft = Group(Furniture.Picture("badge", 28), 60, 88),
            OnRight = Group(Furniture.Picture("story"), 56, 88),
        },
        ["free"] = new(new("#D8C6A6", "", "#EFE0C2"), "#C9A478", "#A98C66", new(7, 214, Boxes(), 24), new(-12, 256, Furniture.Box(38, 26), 22),
            new(3, 262, TotemPictures.Of("nemuru", 36), 14) { IsPet = true })
        {
            OnRight = Note("へや", "あいてます"),
        },
        ["don"] = Of("don", "waves", "party", new RoomThing(14, 214, Furniture.Box(40, 32, "#E58A8A"), 24)),
        ["moko"] = Of("moko", "dots", "heart", new RoomThing(14, 212, Furniture.Sofa("#C8B0DF", 80), 40)),
        ["tsurumi"] = Of("tsurumi", "plain", "music", new RoomThing(15, 210, Furniture.Mirror(), 26)),
        ["raita"] = Of("raita", "stripes", "settings", new RoomThing(15, 212, Furniture.Plant(), 12)),
        ["sheet"] = new(new("#7FAFA4", "hex"), "#B9A070", "#4E8479", new RoomThing(-5, 244, Group(Furniture.WarmTable("sheet"), scale: .94), 54) { Unused = Furniture.WarmTable() })
        {
            // The near view centres x 60 of a side wall at 168 from the middle. At 46 this window
            // comes out 14 * 2.15, about 30, further to the left.
            OnLeft = Group(Furniture.Window(40, 46, "#D6E8EE"), 46, 100),
        },
        ["komugi"] = new(new("#EFCB77", "stripes"), "#D9A46A", "#C98A3A", new RoomThing(11, 262, Furniture.Table(76, 30, top: Loaves()), 40))
        {
            // Higher than in other rooms, as the chimney has to reach the ceiling when the room is seen from near.
            OnBack = Group(Furniture.Oven(200), 66, 168),
        },
        ["rinko"] = new(new("#E5A06E", "hex"), "#C98A5A", "#B5623E", new RoomThing(15, 214, Furniture.Bicycle(), 34))
        {
            OnRight = Group(Furniture.Picture("ranking", 32), 74, 78),
        },
        ["buku"] = Of("buku", "tiles", "search", new RoomThing(14, 214, Interior.Fern(), 16)),
        ["sumi"] = Of("sumi", "plain", "story", new RoomThing(12, 224, Furniture.Table(74, 26, "#E4D9C4"), 38)),
        ["harry"] = Of("harry", "hex", "badge", new RoomThing(13, 212, Interior.Cactus(), 14), new RoomThing(18, 236, Interior.Cactus(), 14)),
        ["doron"] = Of("doron", "stars", "ticket_gold", new RoomThing(14, 214, Furniture.Box(44, 40, "#5D4182"), 26)),
        ["nami"] = new(new("#8FBBD3", "tiles"), "#B9CBD3", "#4F86B0", new RoomThing(-5, 240, Group(Furniture.Tub("nami"), scale: (-1, 1)), 52) { Unused = Group(Furniture.Tub(), scale: (-1, 1)) })
        {
            // Right of the wall's middle: (100 - 67.5) * 2.15 puts it about 70 to the right in the
            // near view.
            OnBack = Group(Furniture.Window(36, 40), 100, 118),
        },
        ["moegi"] = new(new("#A9C98F", "leaves"), "#C9B487", "#6F9E5C", new(-15, 205, Furniture.Sunflower(84), 12), new(14, 205, Furniture.Plant(height: 66), 14),
            new(16, 262, TotemPictures.Of("moegi", 42, true), 18) { IsPet = true }, new(-17, 266, Furniture.Plant("#86B07C", 34, Blue), 10))
        {
            OnBack = Group(Furniture.Window(56, 62), 67, 138),
            OnLeft = Group(Furniture.Picture("gift", 28), 62, 92),
            OnRight = Group(Furniture.Picture("heart", 28), 55, 92),
        },
        ["tome"] = new(new("#D9A3B5", "dots"), "#B98A8E", "#B0607E", new RoomThing(15, 210, Furniture.Mirror(), 26))
        {
            OnRight = Group(Furniture.Picture("music"), 62, 80),
        },
        ["momo"] = Of("momo", "leaves", "music", new RoomThing(14, 216, Furniture.Phonograph(), 22)),
        ["daidai"] = Of("daidai", "stripes", "stamina", new RoomThing(13, 224, Furniture.Table(66, 24, top: Food.Cake()), 36)),
        ["nemuru"] = new(new("#6E5FA0", "stars", "#B9A6D8"), "#9A86B8", "#5B4F93", new RoomThing(-6, 232, Furniture.Bed("nemuru"), 52) { Unused = Furniture.Bed() })
        {
            OnLeft = Group(Furniture.Window(40, 46, NightSky), 40, 112),
        },
    };

    /// <summary>A room in the colours of its character's panel.</summary>
    private static Room Of(string who, string pattern, string picture, params RoomThing[] furniture)
    {
        // The name has to be known to CharacterData and its panel to Panels. This runs while
        // ByOwner is being filled, so a failure here takes the whole dictionary with it.
        var panel = Panels[CharacterData.Characters[who].Panel];
        // The wall colour is the same mixture that NearRoom.PaperOf uses for characters without an
        // entry, so change both together.
        return new(new(Mix(panel.Base, panel.Light, .45), pattern), Mix("#D9A46A", panel.Light, .3), Mix(panel.Base, panel.Dark, .4), furniture)
        {
            // The window is between the place of the room's character and that of a guest.
            OnBack = Group(Furniture.Window(), 74, 128),
            OnLeft = Group(Furniture.Picture(picture), 60, 88),
        };
    }

    /// <summary>
    /// Three loaves lie at -5 and two at -14, set over the gaps between them. The upper ones come
    /// later so that they cover the lower.
    /// </summary>
    private static string Loaves() => Food.Loaf(-22, -5) + Food.Loaf(0, -5, "#C98240") + Food.Loaf(21, -5) + Food.Loaf(-10, -14, "#E0A860") + Food.Loaf(11, -14);

    /// <summary>
    /// Each box stands on the one below: the first is 34 high, so the second is at -34, and 34 + 26
    /// puts the third at -60. A new height means moving the boxes above it.
    /// </summary>
    private static string Boxes() => Furniture.Box(44, 34) + Group(Furniture.Box(34, 26, "#DDB682"), 4, -34) + Group(Furniture.Box(24, 18), -2, -60);

    /// <summary>A note, pinned to the wall of the empty room.</summary>
    private static string Note(params string[] lines) => Group(Paper.Cut(RoundBox(-37, -21, 74, 42, 3), "#FFFBF0", 1.4, "#C9A57A", .8, shadow: (1.6, 1.3, .35))
        + Each(lines, (line, i) => Text.Write(line, 0, i * 17 - 3, 13, weight: 800)) + CommonParts.Pin(0, -19, 2.6), 58, 78, turn: -3);
}
