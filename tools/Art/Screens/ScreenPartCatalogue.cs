/*
 * Maps names to single drawings, each kept as a function beside the area it covers. The
 * initialiser of `Things` brings the fixed entries; the static constructor then adds the series,
 * whose names come from tables such as the characters, villains, story pages and panels. Find runs
 * the function of one name and hands its result on with the area. Results aren't kept, so each
 * call draws again.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Screens;

/// <summary>Finds single things of the screens by name. Most lie around 0, 0; `Field` is the area that the picture shows.</summary>
public static partial class ScreenPartCatalogue
{
    /// <summary>
    /// `Field` is in the same coordinates as the output of `Draw`, so a drawing that grows or moves
    /// needs its field changed too.
    /// </summary>
    private sealed record Thing(Box Field, Func<string> Draw);

    /// <summary>
    /// The order of insertion is the order of `Names`. Entries are set through the indexer, so a
    /// repeated name replaces the earlier drawing but keeps its place.
    /// </summary>
    private static readonly OrderedDictionary<string, Thing> Things = new()
    {
        ["clock"] = Round(90, BattleParts.Clock),
        ["clock_rim"] = Round(60, BattleParts.ClockRim),
        ["clock_asleep"] = new((-45, -54, 60, 45), BattleParts.SleepingClock),
        ["pause"] = Round(70, BattleParts.Pause),
        ["piece_glow"] = Round(190, Board.Glow),
        ["piece_hole"] = Round(100, Board.Hole),
        ["spark"] = Round(50, Board.Spark),
        ["count_star"] = Round(76, () => Paper.Cut(Star(0, 0, 29, .8, 4, 10), "#E9873F", 2.4, shadow: (3, 3, .45), crayon: .3)),
        ["burst"] = Round(380, () => RushParts.Burst((0, 0))),
        ["swing"] = new((-90, -170, 170, 60), RushParts.Swing),
        ["balloon_beside"] = new((-80, -15, 268, 107), () => SpeechBalloons.Balloon(254, 92, [], (-66, 56))),
        ["claw"] = new((-40, -42, 40, 46), FeverParts.Claw),
        ["king_pupil"] = Round(30, () => Eyes.Bead(0, 0, 9.24, 11.44, "#C0693A")),
        ["king_hand"] = Round(70, DownloadParts.Hand),
        ["carpet_roll"] = Round(112, DownloadParts.Roll),
        ["battle_button"] = new((-124, -150, 124, 130), PageButtons.BattleButton),
        ["way_card"] = new((-12, -12, 110, 134), PageButtons.Card),
        ["neighbour_left"] = Round(100, () => PageButtons.Neighbour(true)),
        ["neighbour_right"] = Round(100, () => PageButtons.Neighbour(false)),
        ["crate"] = new((-130, -66, 134, 14), TitleScreen.Crate),
        ["stage_light"] = new((-165, -225, 165, 225), () => Light.Patch(0, 0, 130, 185, "#FFE9BE", 14, .34)),
        ["stage_bell"] = new((-56, -14, 56, 122), TitleScreen.Bell),
        ["floor_shade"] = new((-70, -20, 70, 20), () => Light.FloorShade(0, 0)),
        ["score_leaf"] = new((-10, -8, 60, 84), ResultParts.BlankLeaf),
        ["coin_1"] = Round(56, () => Icon.Coin()),
        ["coin_3"] = Round(56, () => Icon.Coin(turn: .6)),
        ["paper_ball"] = Round(80, SpecialPieces.Scrap),
    };

    /// <summary>The area of a character who looks over the edge of a window (y = 0). The tallest hats and the longest beards fit in.</summary>
    private static readonly Box PeepingField = (-150, -330, 150, 160);

    /// <summary>The garlands that serve as gauges. The lit flags lie over the unlit ones: the fuller the gauge, the more of them show.</summary>
    private static readonly (string Name, string Words)[] Buntings =
        [("bunting", ""), ("bunting_fever", "フィーバータイム！☆"), ("bunting_rush", "おまけのラッシュ！☆")];

    static ScreenPartCatalogue()
    {
        // C# sets the static fields of both halves of a partial class before this body runs, so
        // `Things` and `OnPages` are both filled by now. Between the halves the order of
        // initialisers isn't defined, so they shouldn't read each other's fields.
        AddPages();
        foreach (var (name, words) in Buntings)
        {
            // Both versions have the same field and the same garland size, so the lit one lies
            // exactly over the unlit one. Only the third argument differs: 0 here, 10 for the lit
            // one.
            Things[name] = new((-16, -16, 411, 60), () => Gauges.Garland(395, 10, 0, words));
            Things[$"{name}_lit"] = new((-16, -16, 411, 60), () => Gauges.Garland(395, 10, 10, words));
        }
        foreach (string board in DeckCard.Boards.Keys) Things[$"board_{board}"] = new((-24, -22, 608, 564), () => DeckCard.Board(board));
        foreach (string page in StoryParts.Pages.Keys) Things[$"page_{page}"] = new(StoryParts.PageField, () => StoryParts.Page(page));
        foreach (string name in Villain.All.Keys) Things[$"pride_{name}"] = Round(200, () => Villain.DrawPride(name));
        foreach (var letter in Logo.Letters) Things[$"logo_{letter.Panel}"] = new((-100, -150, 100, 100), () => Logo.One(letter));
        foreach (string name in CharacterData.Characters.Keys)
        {
            // The four moods share one field, so they can replace each other without a jump. The
            // hands come from the `Before` half of the same drawing and are stored once, for the
            // default mood.
            Things[$"peeping_{name}"] = new(PeepingField, () => People.Peeping(name).Behind);
            Things[$"peeping_{name}_plead"] = new(PeepingField, () => People.Peeping(name, "plead").Behind);
            Things[$"peeping_{name}_joy"] = new(PeepingField, () => People.Peeping(name, "joy").Behind);
            Things[$"peeping_{name}_asleep"] = new(PeepingField, () => People.Peeping(name, FigureDescription.BlinkMood).Behind);
            Things[$"hands_{name}"] = new((-110, -60, 110, 10), () => People.Peeping(name).Before);
        }
        Things["reveal_sparkle"] = Round(40, () => Light.Glow(Ellipse(0, 0, 9), "#FFE58A", 5) + CommonParts.Sparkle(0, 0, 16));
        for (int i = 0; i < Gauges.Flags.Count; i++)
        {
            // The functions run after the loop has ended, and they would all see the final value
            // of `i`, which is past the last flag. The copy gives each its own index; names count
            // from 1, so index 0 is "confetti_1".
            int n = i;
            Things[$"confetti_{n + 1}"] = Round(28, () => ResultParts.Scrap(n, 7));
        }
        foreach (var (name, panel) in Panels)
        {
            foreach (int rank in Enumerable.Range(1, Ranks.Highest))
                Things[$"parcel_{name}_{rank}"] = new((-66, -88, 66, 24), () => Parcels.Of(rank, panel.Base));
            Things[$"team_card_{name}"] = new((-18, -18, 340, 134), () => BattleParts.MemberCard(panel, false));
            // The lit card needs 26 more units on every side: -18 becomes -44, and 340 becomes
            // 366. The origin stays at the same spot of the card, so align the two by origin and
            // not by the picture's corner.
            Things[$"team_card_{name}_lit"] = new((-44, -44, 366, 160), () => BattleParts.MemberCard(panel, true));
        }
    }

    public static IEnumerable<string> Names => Things.Keys;

    /// <summary>
    /// An unknown name gives null, and nothing is drawn.
    /// </summary>
    public static Picture? Find(string name) => Things.TryGetValue(name, out var thing) ? Picture.Thing(thing.Draw(), thing.Field) : null;

    /// <summary>
    /// `size` is the full width and height, not a radius: 90 gives a field from -45 to 45.
    /// </summary>
    private static Thing Round(double size, Func<string> draw) => new((-size / 2, -size / 2, size / 2, size / 2), draw);
}
