/*
 * Maps names to drawings for the batting and janken games, each with the box that its picture
 * covers. Most parts are listed in the `Parts` table, and the static constructor adds those of the
 * three hands. `Find` runs the stored function only when a name is asked for, and hands the markup
 * and box to `Picture.Thing`.
 */
namespace Rokkaku.Art.Games;

/// <summary>Finds the parts of the two small games by name.</summary>
public static class GameCatalogue
{
    /// <summary>
    /// `Field` is left, top, right, bottom in the coordinates of the drawing. It must leave room
    /// for shadows and glows as well as the shape.
    /// </summary>
    private sealed record Part(Box Field, Func<string> Draw);

    /// <summary>
    /// Most boxes lie around the part's own 0, 0, but `batting_field` is in screen coordinates, as
    /// its drawing is. The ball has radius 58 in a box of 144, which leaves 14 on each side for its
    /// shadow.
    /// </summary>
    private static readonly OrderedDictionary<string, Part> Parts = new()
    {
        ["janken_board"] = new((-320, -318, 320, 322), RockPaperScissors.Mat),
        ["janken_stage"] = new((-236, -34, 236, 196), () => RockPaperScissors.Booth() + RockPaperScissors.Rod()),
        ["janken_rod"] = new((-184, -34, 184, 18), RockPaperScissors.Rod),
        ["janken_curtain_left"] = new((-156, -8, 6, 180), () => RockPaperScissors.Curtain(-1)),
        ["janken_curtain_right"] = new((-6, -8, 156, 180), () => RockPaperScissors.Curtain(1)),
        ["janken_eye"] = Round(40, () => PlayingHands.Looking(0, 0, 15, 3)),
        ["janken_title"] = new((-240, -70, 240, 70), () => RockPaperScissors.Shout("じゃんけん…", 78)),
        ["janken_again"] = new((-240, -70, 240, 70), () => RockPaperScissors.Shout("あいこで…", 78)),
        ["janken_win"] = new((-180, -80, 180, 80), () => RockPaperScissors.Shout("かち！", 104)),
        ["janken_lose"] = new((-180, -80, 180, 80), () => RockPaperScissors.Shout("まけ…", 100)),
        ["janken_sun"] = Round(320, RockPaperScissors.Sun),
        ["janken_smoke"] = Round(180, RockPaperScissors.Smoke),
        ["janken_gauge"] = Round(48, () => Group(PlayingHands.Palm(Red), 0, 18, .36)),
        ["batting_field"] = new((0, 500, ScreenWidth, 940), Batting.Field),
        ["batting_ball"] = Round(144, () => Batting.Ball(58)),
        ["batting_ring"] = Round(240, Batting.Ring),
        ["batting_ring_dashed"] = Round(216, Batting.DashedRing),
        ["batting_plate"] = new((-76, -36, 76, 48), Batting.Plate),
        ["batting_way_straight"] = Way((-108, -590), (-12, -84)),
        ["batting_way_shake"] = Way((-108, -590), (-150, -480), (20, -330), (-70, -140), (-22, -84)),
        ["batting_way_rotation"] = Way((-108, -590), (110, -470), (130, -220), (40, -84)),
        ["batting_streak"] = new((-50, -510, 50, 8), Batting.Streak),
        ["batting_now"] = Round(150, () => Batting.Sign("いま！")),
        ["batting_homerun"] = new((-250, -130, 250, 130), () => Group(RockPaperScissors.Shout("ホーム", 94), 0, -50) + Group(RockPaperScissors.Shout("ラン！", 94), 22, 48)),
        ["batting_strike"] = new((-270, -70, 270, 70), () => RockPaperScissors.Shout("ストライク！", 84)),
        ["batting_gauge"] = Round(48, () => Batting.Ball(18)),
    };

    /// <summary>
    /// Runs after the initialiser of `Parts`, so the table already exists. These names therefore
    /// come last in `Names`.
    /// </summary>
    static GameCatalogue()
    {
        // The first value becomes part of the three names made below, so changing it renames the
        // parts for every caller.
        foreach (var (name, word, colour, draw) in ((string, string, string, Func<string, string>)[])[("rock", "グー", "red", PlayingHands.Rock),
            ("scissor", "チョキ", "blue", PlayingHands.Scissors), ("paper", "パー", "yellow", PlayingHands.Palm)])
        {
            // Looked up while the class is being set up, so a failure here would make the whole
            // catalogue unusable, not just one hand.
            var panel = Palette.Panels[colour];
            // The box must hold the hand after scaling. The rims of the scissors' eyes reach up to
            // -101.8, and times 1.6 that is about -163, just inside -170.
            Parts[$"janken_{name}"] = new((-124, -170, 124, 40), () => Group(draw(panel.Base), scale: 1.6));
            Parts[$"janken_{name}_pad"] = new((-110, -110, 110, 136), () => RockPaperScissors.Pad(panel));
            Parts[$"janken_{name}_name"] = new((-66, -34, 66, 34), () => RockPaperScissors.Name(word, panel));
        }
    }

    public static IEnumerable<string> Names => Parts.Keys;

    /// <summary>
    /// An unknown name gives null instead of an exception. A known part is drawn again on each
    /// call.
    /// </summary>
    public static Picture? Find(string name) => Parts.TryGetValue(name, out var part) ? Picture.Thing(part.Draw(), part.Field) : null;

    /// <summary>
    /// The ways share one box, so their pictures have the same size and the same 0, 0 at the ring,
    /// and can replace one another. New corners must stay inside it.
    /// </summary>
    private static Part Way(params OutlinePoint[] corners) => new((-170, -610, 170, -60), () => Batting.Way(corners));

    /// <summary>
    /// Centres a square on 0, 0: size 40 gives -20 to 20.
    /// </summary>
    private static Part Round(double size, Func<string> draw) => new((-size / 2, -size / 2, size / 2, size / 2), draw);
}
