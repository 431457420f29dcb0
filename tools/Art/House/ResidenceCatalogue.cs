/*
 * Maps the name of a part to the box it fills and the function that draws it, and makes a picture
 * from them on request. The initializer of the table supplies the fixed names, then the static
 * constructor adds the numbered, seasonal and furniture names, so the table is complete before
 * Find or Names can be used. The stored functions run only when Find asks for a part.
 */
namespace Rokkaku.Art.House;

/// <summary>Finds the parts of the pages for halls, cottages and other players' houses by name.</summary>
public static class ResidenceCatalogue
{
    /// <summary>
    /// The frame drawn by Around, 134 by 126 from 0, 0, with 28 more on each side for the glow. It
    /// must stay above Parts, whose initializer reads it.
    /// </summary>
    private static readonly Box WindowLight = (-28, -28, 162, 154);

    private static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Parts = new()
    {
        ["floor_shade_soft"] = ((-52, -13, 52, 13), () => Light.FloorShade(0, 0, 42)),
        ["heart_full"] = ((-10, -10, 10, 10), () => Signs.Of("heart", "#E07A96", 16)),
        ["heart_none"] = ((-10, -10, 10, 10), () => Signs.Of("heart", "#E3CBA2", 16)),
        ["speech_slip"] = ((-14, -12, 114, 74), () => Widgets.SpeechBalloons.Slip(100, 56)),
        ["speech_tail"] = ((-18, -10, 18, 62), Widgets.SpeechBalloons.LooseTail),
        ["hall_stage_teal"] = (Halls.StageField, () => Halls.Stage("#8DBDB1")),
        ["hall_stage_gold"] = (Halls.StageField, () => Halls.Stage("#C7A35A")),
        ["hall_stage_tan"] = (Halls.StageField, () => Halls.Stage("#C9B48E")),
        ["hall_stage_floor"] = ((0, 172, Halls.StageWidth, Halls.StageHeight), Halls.StageFloor),
        ["hall_stage_closed"] = ((0, 0, Halls.StageWidth, Halls.StageHeight), Halls.Closed),
        ["friend_walls"] = ((-30, 200, 670, 850), FriendHouse.Walls),
        ["window_light_gold"] = (WindowLight, () => Around("#F2B632")),
        ["window_light_pink"] = (WindowLight, () => Around("#E0607F")),
        ["cottage_sock"] = ((92, -110, 192, -14), Cottages.Sock),
        ["cottage_plan"] = ((-130, -72, 130, 72), Cottages.Plan),
        ["cottage_post"] = ((-48, -76, 56, 12), () => Cottages.Post(false)),
        ["cottage_post_open"] = ((-48, -76, 56, 12), () => Cottages.Post(true)),
    };

    static ResidenceCatalogue()
    {
        for (int i = 0; i < Halls.FrameCount; i++)
        {
            // The functions run after the loop has ended and would share i, so each needs its own
            // copy. Names count from 1 and drawings from 0: "hall_frame_1" draws Halls.Frame(0).
            int number = i;
            Parts[$"hall_frame_{i + 1}"] = (Halls.Field, () => Halls.Frame(number));
        }
        for (int i = 0; i < Cottages.Count; i++)
        {
            int number = i;
            Parts[$"cottage_{i + 1}"] = (Cottages.Field, () => Cottages.Behind(number));
            Parts[$"cottage_{i + 1}_front"] = (Cottages.Field, () => Cottages.Before(number));
            Parts[$"cottage_{i + 1}_shut"] = (Cottages.Field, () => Cottages.Shut(number));
            Parts[$"cottage_{i + 1}_lid"] = (Cottages.Field, () => Cottages.Lid(number));
            Parts[$"cottage_{i + 1}_frame"] = (Cottages.FrameField, () => Cottages.Frame(number));
        }
        // Variables of a foreach are new in each round, so these functions can capture them
        // without a copy. The ending "_winter" gives "friend_ground_winter" and
        // "cottage_lawn_winter".
        foreach (var (ending, season) in Seasons.All)
        {
            Parts["friend_ground" + ending] = (FriendHouse.GroundField, () => FriendHouse.Ground(season));
            Parts["cottage_lawn" + ending] = (Cottages.FrameField, () => Cottages.Lawn(season));
        }
        foreach (var (name, panel) in Panels) Parts[$"friend_roof_{name}"] = (FriendHouse.RoofField, () => FriendHouse.Roof(panel.Base));
        // Furniture keeps its own name. As it is added last, a name already in the table would
        // silently have its part replaced.
        foreach (var (name, draw, field, drawOnShelf) in HallFurniture.All)
        {
            Parts[name] = (field, draw);
            Parts[$"{name}_icon"] = (Furnishings.ShelfField, drawOnShelf);
        }
    }

    /// <summary>The light around the window of a character who is chosen for a room, in the list of characters.</summary>
    private static string Around(string colour)
    {
        var frame = RoundBox(0, 0, 134, 126, 9);
        return Light.Glow(frame, colour, 8, 1, 9) + Paper.Bordered(frame, colour, 9);
    }

    public static IEnumerable<string> Names => Parts.Keys;

    /// <summary>
    /// Returns null for an unknown name. The match is exact, including case, and the part is drawn
    /// anew at each call.
    /// </summary>
    public static Picture? Find(string name) => Parts.TryGetValue(name, out var part) ? Picture.Thing(part.Draw(), part.Field) : null;
}
