/*
 * Maps names to drawings and to the boxes that frame them, and makes a picture when one is asked
 * for. The table holds functions rather than finished SVG, so starting the class draws nothing,
 * and each successful search draws anew. The static constructor adds the entries that depend on
 * the panels; afterwards the table is only read. Keys are stored without "effect_", which is put
 * in front when names are listed and taken off again when one is searched for.
 */
using Rokkaku.Art.Bodies;

namespace Rokkaku.Art.Effects;

/// <summary>Finds the drawings of effects by name, like "effect_rosette".</summary>
public static class EffectCatalogue
{
    /// <summary>
    /// One entry of the table. `Field` is left, top, right and bottom in the drawing's own
    /// coordinates, in which 0, 0 is the anchor and needn't be the middle: the drumstick reaches
    /// from -14 down to 108. `Draw` is called again for every picture, so it must not rely on an
    /// earlier call.
    /// </summary>
    private sealed record Part(Box Field, Func<string> Draw);

    /// <summary>
    /// The boxes are written by hand and nothing compares them with the drawings, so whoever
    /// changes an argument must check the box too. The thread of the sleeping star, for example,
    /// ends at -216 and its box begins at -220; the specks of flour reach 39 + 2.6 = 41.6 to the
    /// side, within the 46 that Round(92) gives. Entries are set through the indexer, so a repeated
    /// key silently replaces the earlier entry instead of throwing. Drawings with optional
    /// parameters need a lambda, since their method groups don't fit Func&lt;string&gt;.
    /// </summary>
    private static readonly OrderedDictionary<string, Part> Parts = new()
    {
        ["rosette"] = Round(156, () => Fireworks.Rosette(66)),
        ["drumstick"] = new((-16, -14, 16, 108), () => Fireworks.Bachi()),
        ["pleat_red"] = Round(44, () => Group(Fireworks.Pleat("#DB5A4B"), 0, 17)),
        ["pleat_gold"] = Round(44, () => Group(Fireworks.Pleat("#F2B83E"), 0, 17)),
        ["pleat_cream"] = Round(44, () => Group(Fireworks.Pleat("#FFF3DC"), 0, 17)),
        ["earplugs"] = new((-44, -10, 46, 34), Fireworks.Plugs),
        ["shell"] = new((-40, -100, 40, 14), () => Props.Of("shell")),
        ["wreath_1"] = Round(460, () => Fireworks.Wreath(0)),
        ["wreath_2"] = Round(330, () => Fireworks.Wreath(1)),
        ["wreath_3"] = Round(230, () => Fireworks.Wreath(2)),
        ["willow"] = new((-180, -110, 180, 110), Fireworks.Willow),

        ["crest"] = new((-58, -30, 58, 36), () => Pond.Crest("#7FB2D6")),
        ["crest_deep"] = new((-58, -30, 58, 36), () => Pond.Crest("#4F86BC")),
        ["boat"] = new((-34, -52, 34, 28), () => Pond.Boat()),
        ["drop"] = Round(24, () => Pond.Splash((0, 2, 6.4))),
        ["wave"] = new((-150, -50, 790, 310), Pond.Wave),
        ["porthole"] = Round(116, () => Pond.Porthole()),
        ["water"] = Round(90, () => Pond.Water(-12)),
        ["bubble"] = Round(28, () => Pond.Bubble(12)),
        ["duck"] = new((-34, -50, 38, 20), () => Props.Of("duck")),

        ["sprout"] = new((-44, -64, 42, 14), () => Garden.Sprout()),
        ["leaf"] = new((-14, -68, 60, 58), Garden.Leaf),
        ["spine"] = new((-66, -14, 8, 16), () => Garden.Spine()),
        ["bloom"] = Round(84, () => Garden.Bloom(34)),
        ["tumbleweed"] = Round(124, () => Garden.Tumbleweed()),
        ["plaster"] = Round(34, Garden.Plaster),

        ["flour"] = Round(92, () => Bakery.Flour()),
        ["dough"] = Round(134, () => Bakery.Dough(0, 58)),
        ["dough_baked"] = Round(134, () => Bakery.Dough(1, 60)),
        ["steam"] = new((-26, -46, 34, 6), () => Bakery.Steam()),
        ["bitten_roll"] = new((-46, -36, 46, 32), Bakery.Roll),

        ["stage_light"] = new((-50, -80, 70, 30), () => Props.Of("lamp")),
        ["lightning"] = new((-102, -24, 102, 660), () => Lightning.Foil(630, 84)),
        ["spark"] = Round(58, Lightning.Spark),

        ["sleeping_star"] = new((-28, -220, 28, 30), () => Bedtime.NightStar(19, 216)),
        ["blanket"] = new((-54, 16, 54, 72), Bedtime.Blanket),
        ["lamb"] = new((-74, -84, 74, 70), Bedtime.Lamb),

        ["tophat"] = new((-62, -84, 62, 28), () => Conjuring.Hat()),
        ["card_heart"] = Round(46, () => Conjuring.Card("heart", "#D2453E", -14)),
        ["card_diamond"] = Round(46, () => Conjuring.Card("diamond", Ink, 12)),
        ["mirror"] = new((-170, -372, 170, 324), Conjuring.Mirror),
        ["soup"] = new((-38, -42, 38, 38), Conjuring.Soup),
        ["leek"] = new((-34, -72, 34, 50), Conjuring.Leek),
        ["bat"] = new((-64, -64, 64, 70), () => Ballet.Folded("doron")),

        ["tyre_track"] = new((-6, -24, 646, 26), () => Post.Track(640, 32)),
        ["envelope_flap"] = new((-54, -70, 54, 54), Post.Flap),
        ["envelope_pocket"] = new((-56, -8, 56, 60), Post.Pocket),
        ["letter"] = new((-56, -38, 56, 44), Post.Closed),
        ["postmark"] = new((-24, -30, 48, 26), Post.Postmark),

        ["mikan"] = new((-40, -54, 40, 14), () => RiceCakes.Mikan()),
        ["dummy"] = Round(52, RiceCakes.Dummy),
        ["rice_cake"] = new((-60, 6, 60, 78), () => RiceCakes.Rice(10, 46)),

        ["staff"] = new((-78, -46, 78, 50), () => Aria.Staff([(-62, 6), (-31, -8), (0, 0), (31, 8), (62, -6)], 40)),
        ["long_staff"] = new((-360, -90, 360, 90), () => Aria.Staff([(-350, 30), (-240, -40), (-110, 30), (20, -34), (150, 34), (270, -30), (350, 10)], 74)),
        ["note"] = new((-18, -44, 30, 18), () => Aria.Note()),
        ["rose"] = new((-22, -26, 28, 46), () => Aria.Rose()),

        ["flower_begun"] = Round(140, () => Nursery.Flower(56, .45)),
        ["flower_half"] = Round(140, () => Nursery.Flower(56, .72)),
        ["flower"] = Round(140, () => Nursery.Flower(56)),
        ["crayon"] = new((-14, -20, 84, 74), () => Nursery.Crayon()),
        ["wool"] = new((-60, 10, 60, 72), () => Nursery.Wool()),

        ["writing_paper"] = new((-12, -12, 612, 616), () => Calligraphy.Hanshi(592, 592)),
        ["stroke_across"] = new((-70, -40, 70, 40), () => Calligraphy.Stroke([(-62, 6), (-20, -2), (62, -4)], 58)),
        ["stroke_down"] = new((-40, -70, 40, 70), () => Calligraphy.Stroke([(4, -62), (0, -10), (-6, 62)], 58, 5)),
        ["seal"] = Round(60, () => Calligraphy.Seal(1.5)),
        ["paw"] = Round(28, Calligraphy.Paw),
        ["brush"] = new((-24, -200, 24, 60), () => Props.Of("brush")),

        ["bang"] = Round(144, () => Rock.Bang(62)),
        ["bang_red"] = Round(144, () => Rock.Bang(62, "#DB5A4B")),
        ["strings"] = new((-52, -330, 52, 330), () => Rock.Strings(640)),
        ["strings_ringing"] = new((-62, -330, 62, 330), () => Rock.Strings(640, 8)),
        ["plectrum"] = new((-38, -84, 38, 14), Rock.Pick),
        ["star_glasses"] = new((-50, -26, 50, 30), Rock.Shades),
        ["false_teeth"] = Round(68, () => Rock.Teeth()),

        ["linen"] = new((-50, -18, 60, 80), () => Ghosts.Linen()),
        ["ghost"] = Round(106, () => Ghosts.Spook(-3)),
        ["ghost_howling"] = Round(106, () => Ghosts.Spook(4, true)),
        ["peg"] = Round(36, () => Ghosts.Peg()),

        ["tutu"] = Round(150, () => Ballet.Tutu()),
        ["feather"] = Round(60, () => Ballet.Feather()),
        ["paper_crane"] = new((-64, -64, 64, 70), () => Ballet.Folded("tsurumi")),
        ["baton"] = new((-16, -94, 16, 28), () => Props.Of("stick")),

        ["staples"] = Round(116, VillainPieceEffects.Staples),
        ["staple"] = Round(52, VillainPieceEffects.Staple),
        ["shredder"] = new((-60, -56, 60, 56), VillainPieceEffects.Shredder),
        ["strip"] = Round(62, VillainPieceEffects.Strip),
        ["folding"] = Round(128, VillainPieceEffects.Folding),
        ["folded_corner"] = Round(48, VillainPieceEffects.Corner),
        ["wrapped"] = Round(132, VillainPieceEffects.Wrapped),
        ["tape_end"] = Round(52, VillainPieceEffects.TapeEnd),
        ["workbook"] = Round(108, VillainPieceEffects.Workbook),
        ["pencil"] = Round(52, VillainPieceEffects.Stub),
        ["dripping"] = Round(124, VillainPieceEffects.Dripping),
        ["glue_drop"] = Round(36, () => Group(VillainPieceEffects.GlueDrop(), 0, 3.4)),
        ["this_side_up"] = Round(104, VillainPieceEffects.ThisSideUp),
        ["up"] = Round(60, VillainPieceEffects.Arrow),

        ["jaw"] = new((-340, -80, 340, 70), VillainSkillEffects.Jaw),
        ["footprint"] = Round(116, VillainSkillEffects.Footprint),
        ["documents"] = Round(108, VillainSkillEffects.Documents),
        ["refused"] = new((-180, -110, 180, 110), VillainSkillEffects.Refused),
        ["meeting"] = new((-122, -108, 122, 68), VillainSkillEffects.Meeting),
        ["zero"] = Round(104, VillainSkillEffects.Zero),
        ["creases"] = Round(128, VillainSkillEffects.Creases),
        ["tomorrow"] = new((-88, -96, 88, 98), VillainSkillEffects.Tomorrow),
        ["diary"] = new((-96, -120, 96, 122), VillainSkillEffects.Diary),
        ["tape_roll"] = new((-68, -68, 106, 70), VillainSkillEffects.TapeRoll),
        ["long_tape"] = new((-326, -24, 326, 26), VillainSkillEffects.LongTape),
        ["glue_edge"] = new((-336, -50, 336, 130), VillainSkillEffects.GlueEdge),
        ["record"] = Round(184, VillainSkillEffects.Record),

        ["cardboard"] = Round(84, BoardEffects.Cardboard),
        ["pins"] = Round(62, BoardEffects.Pins),
        ["wrap_left"] = new((-60, -36, 20, 66), () => BoardEffects.Wrap(-1)),
        ["wrap_right"] = new((-20, -36, 60, 66), () => BoardEffects.Wrap(1)),
        ["knot"] = Round(76, BoardEffects.Knot),
        ["fuse"] = new((-12, -86, 48, -26), BoardEffects.Fuse),
        ["hammock_posts"] = new((-106, -50, 106, 46), BoardEffects.HammockPosts),
        ["hammock"] = new((-96, -24, 96, 116), BoardEffects.Hammock),
        ["standstill"] = new((0, 0, ScreenWidth, 308), BoardEffects.Standstill),
        ["ribbon_round"] = new((0, 300, ScreenWidth, 936), BoardEffects.Ribbon),
        ["muscle"] = new((-22, -80, 74, 34), BoardEffects.Muscle),
        ["strength"] = new((-58, -58, 58, 86), BoardEffects.Medal),
        ["mark"] = Round(112, () => BoardEffects.Mark(false)),
        ["mark_filled"] = Round(130, () => BoardEffects.Mark(true)),
        ["tracing"] = new((-130, -170, 130, 196), BoardEffects.Tracing),
    };

    /// <summary>
    /// Runs once, before the first use of the class and after the initializer of `Parts`, so the
    /// table already exists here. `Panels` must be readable at that moment: an exception in this
    /// constructor would make every later use of the class fail with a TypeInitializationException.
    /// </summary>
    static EffectCatalogue()
    {
        // Adds the back of a piece for each panel; a panel called "white" would become
        // "effect_back_white" outside. The loop variables are new in each round, so every lambda
        // keeps its own panel although it is called much later.
        foreach (var (name, panel) in Panels) Parts[$"back_{name}"] = Round(110, () => BoardEffects.Back(panel));
        // A second loop keeps all backs together before the first frizz, because the dictionary
        // remembers the order of insertion and `Names` shows it. The box lies mostly above 0, 0,
        // from -76 to 14.
        foreach (var (name, panel) in Panels) Parts[$"frizz_{name}"] = new((-72, -76, 72, 14), () => Lightning.Frizz(panel));
    }

    /// <summary>
    /// Lists the names in the order of the table, followed by the backs and the frizzes, in the
    /// form that `Find` accepts. Nothing is drawn; the sequence is evaluated anew whenever it is
    /// enumerated.
    /// </summary>
    public static IEnumerable<string> Names => Parts.Keys.Select(name => "effect_" + name);

    /// <summary>
    /// Returns null for a name without the prefix as well as for an unknown one, so "rosette" finds
    /// nothing while "effect_rosette" does. The comparison is ordinal and therefore case-sensitive.
    /// The prefix is tested first, which makes the slice valid; "effect_" alone leaves an empty
    /// key, which isn't in the table. Exceptions from the drawing itself reach the caller.
    /// </summary>
    public static Picture? Find(string name) =>
        name.StartsWith("effect_", StringComparison.Ordinal) && Parts.TryGetValue(name["effect_".Length..], out var part) ? Picture.Thing(part.Draw(), part.Field) : null;

    /// <summary>
    /// Makes a square box with 0, 0 in its middle. `size` is the whole side, not the radius: 156
    /// gives -78 to 78, so a drawing of radius 66 has 12 left on each side for its edge and shadow.
    /// </summary>
    private static Part Round(double size, Func<string> draw) => new((-size / 2, -size / 2, size / 2, size / 2), draw);
}
