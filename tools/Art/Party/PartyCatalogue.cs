/*
 * Maps names to drawings for the party, so that callers can list them through Names and fetch one
 * through Find. Fixed entries come from the initialiser of Parts; the static constructor then adds
 * families of entries for set pieces, panels and characters. An entry keeps a function, not a
 * finished picture, so drawing happens when Find is called, and again at the next call.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;

namespace Rokkaku.Art.Party;

/// <summary>Finds the parts of the party on the roof by name. Its page is 1138 x 640 units large, and its layers reach farther up and down.</summary>
public static class PartyCatalogue
{
    /// <summary>
    /// Field is the area of the picture in the drawing's own coordinates, so it must also leave
    /// room for shadows and glows.
    /// </summary>
    private sealed record Part(Box Field, Func<string> Draw);

    /// <summary>
    /// Static fields are set in the order of the text, so Sky, Photo and Lantern must stay above
    /// Parts, which reads them. Photo is larger than the paper, which spans -6 to 90 across and -6
    /// to 100 down, to leave room for its shadow.
    /// </summary>
    private static readonly Box Sky = (0, PartyRoof.Above, PartyRoof.Width, 400), Photo = (-12, -12, PartyTable.PhotoWidth + 14, PartyTable.PhotoHeight + 28);
    private static readonly Box Lantern = (-52, -58, 52, 58);

    /// <summary>
    /// The dictionary keeps the order of insertion, so Names lists these entries before those of
    /// the constructor.
    /// </summary>
    private static readonly OrderedDictionary<string, Part> Parts = new()
    {
        ["party_night"] = new(Sky, PartyRoof.Night),
        ["party_terrace"] = new((0, 290, PartyRoof.Width, PartyRoof.Below), () => Terrace.Floor(PartyRoof.Below + 20)),
        ["roof_terrace"] = new((0, 270, PartyRoof.Width, ScreenWidth), () => Terrace.Floor()),
        ["party_poles"] = new((30, 60, 1108, 450), PartyRoof.Poles),
        ["party_mast"] = new((539, 40, 599, 450), PartyRoof.Mast),
        ["party_lantern_free"] = new(Lantern, () => PartyRoof.Portrait()),
        ["party_board"] = new((-420, -300, 420, 340), PartyRoof.NoticeBoard),
        ["party_treats"] = new((-80, -112, 80, 20), Terrace.Treats),
        ["party_firework_warm"] = new((-110, -110, 110, 110), () => Terrace.Firework(Terrace.Warm)),
        ["party_firework_cold"] = new((-110, -110, 110, 110), () => Terrace.Firework(Terrace.Cold, 14)),
        ["party_table"] = new((0, 440, PartyRoof.Width, PartyRoof.Below), PartyTable.Table),
        ["party_jar"] = new((-100, -196, 100, 46), PartyTable.Jar),
        ["party_firefly"] = new((-24, -24, 24, 24), PartyTable.Firefly),
        ["party_sweeping"] = new((-170, -336, 170, 86), PartyTable.Sweeping),
        ["party_king"] = new((-156, -256, 156, 26), () => Villain.Draw("crumple", VillainMood.Vain)),
        ["party_king_worried"] = new((-190, -330, 190, 10), () => Villain.Draw("crumple", VillainMood.Worry)),
        ["party_giraffe"] = new((-10, -10, 240, 240), () => Grown("raita", 2.2)),
        ["party_bull"] = new((-10, -16, 250, 140), PullingBull),
    };

    /// <summary>
    /// Runs after the field initialisers. Setting by index replaces an entry of the same name
    /// without an error, so a new panel or character name must not form a name that is already
    /// taken.
    /// </summary>
    static PartyCatalogue()
    {
        for (int i = 0; i < SetPieces.All.Length; i++)
        {
            // The functions run long after the loop. They would all see the final i, one past the
            // last set piece, if they didn't capture a copy made in each round.
            int n = i;
            // Names count from 01 while set pieces count from 0, so party_sky_01 shows piece 0.
            Parts[$"party_sky_{n + 1:00}"] = new(Sky, () => PartyRoof.Sky(n));
            Parts[$"party_hills_{n + 1:00}"] = new((0, 230, PartyRoof.Width, 430), () => PartyRoof.Hills(n));
            Parts[$"party_piece_{n + 1:00}"] = new((-200, -414, 200, 40), SetPieces.All[n].Draw);
            Parts[$"party_drape_{n + 1:00}"] = new((0, 0, PartyRoof.Width, 40), () => Drapery.Above(26, 20, PartyRoof.Width, SetPieces.All[n].Cloth));
            Parts[$"party_sample_{n + 1:00}"] = new((-50, -50, 50, 50), () => PartyRoof.Sample(n));
        }
        foreach (var (name, panel) in Panels)
        {
            Parts[$"party_lantern_{name}"] = new((-44, -44, 44, 44), () => Icon.Lantern(panel.Base, 0));
            Parts[$"party_lantern_{name}_lit"] = new((-44, -44, 44, 44), () => Icon.Lantern(panel.Base));
            Parts[$"party_chair_{name}"] = new((-54, -48, 54, 104), () => PartyTable.Chair(panel.Base));
            Parts[$"party_peg_{name}"] = new((-8, -14, 8, 18), () => PartyTable.Peg(panel.Base));
            for (int rank = 1; rank <= Widgets.Ranks.Highest; rank++)
            {
                // Copied for the same reason as above. The foreach variables need no copy, since
                // each round has its own.
                int n = rank;
                Parts[$"party_photo_{name}_{n}"] = new(Photo, () => PartyTable.Photo(panel, n));
            }
        }
        foreach (string name in CharacterData.Characters.Keys)
        {
            Parts[$"{name}_lantern"] = new(Lantern, () => PartyRoof.Portrait(name));
            // The person, the hole and the empty photograph share one field and one zero, so they
            // line up when laid on top of each other.
            Parts[$"{name}_photo"] = new(Photo, () => PartyTable.Person(name));
            Parts[$"{name}_photo_hole"] = new(Photo, () => PartyTable.Hole(name));
        }
    }

    public static IEnumerable<string> Names => Parts.Keys;

    /// <summary>
    /// An unknown name gives null, and names must match in upper and lower case.
    /// </summary>
    public static Picture? Find(string name) => Parts.TryGetValue(name, out var part) ? Picture.Thing(part.Draw(), part.Field) : null;

    /// <summary>Don's totem, a bull, who pulls something up to the roof on a rope.</summary>
    private static string PullingBull() => Light.FloorShade(60, 110, 56) + Pencil.EdgedStrip([(226, 86), (170, 90), (100, 52)], "#E3B878", 4)
        + Group(Grown("don", 1.16), 120, 0, (-1, 1)) + Paper.Cut(Drop(14, 12, 6), "#9FD0E6", 1);

    /// <summary>
    /// The shadow is made from the totem's own shapes and put first, so that the picture covers it.
    /// </summary>
    private static string Grown(string who, double size)
    {
        var totem = TotemPictures.Grown(who, size, 2.6, pattern: 6);
        return Light.DropShadow(totem.Shapes, 4, 5, .35, 2.6) + totem.Picture;
    }
}
