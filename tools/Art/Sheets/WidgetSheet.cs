/*
 * Draws one fixed sheet of 1980 x 1126 on which windows, buttons, gauges, numbers, ranks and small
 * words stand side by side, each built with sample values. `Draw` paints the cloth and its dots
 * first and then joins the markup of the parts, so what comes later in the sum lies on top. The
 * window methods draw from their own corner at (0, 0) and are moved into place by `Draw`; the
 * other parts place themselves, measured from `Right` or `Low`. Nothing is laid out by itself:
 * places are plain numbers that must leave room for their neighbours.
 */
using Rokkaku.Art.Icons;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Sheets;

/// <summary>All widgets, three windows among them.</summary>
internal static class WidgetSheet
{
    private const double Width = 1980;
    private const double Height = 1126;
    /// <summary>
    /// Left edge of the right-hand column, not the sheet's right side. It leaves 1980 - 1290 = 690
    /// units, and the last arrow button already stands at 1290 + 656 = 1946.
    /// </summary>
    private const double Right = 1290;
    /// <summary>
    /// Top of the strip along the bottom, which has 1126 - 1006 = 120 units of height.
    /// </summary>
    private const double Low = 1006;

    public static Picture Draw() => Picture.Sheet(SheetParts.Wall(Width, Height, Cloth) + Bits.Dots((0, 0, Width, Height), Lighter(Cloth, .16), 2, 22, .5)
        + Group(PresentWindow(), 40, 56) + Group(SettingsWindow(), 700, 56) + Group(QuestionWindow(), 760, 704)
        + ButtonsPart() + GaugesPart() + NumbersPart() + RanksPart() + WordsPart(), Width, Height);

    private static string Caption(double y, string words) => Text.Write(words, Right, y, 16, "#FFF3DC", Anchor.Start, 800);

    /// <summary>
    /// Unlike `Caption` it takes its own x, so it also works inside a window that is moved later.
    /// `Ink` is a default value here and so must stay a compile-time constant.
    /// </summary>
    private static string Line(string words, double x, double y, double size = 20, string colour = Ink) => Text.Write(words, x, y, size, colour, Anchor.Start, 800);

    /// <summary>
    /// Shows presents that can be taken, one that was taken and one that is too late. Four of the
    /// six rows carry the `take` button, and the 4 on the tab is written by hand, so both must be
    /// changed together.
    /// </summary>
    private static string PresentWindow()
    {
        // A row receives its button as finished markup, so the offset that moves it left and up
        // has to be in it already.
        string take = Group(Buttons.Small("うけとる"), -104, -23), off = Group(Buttons.Small("うけとる", state: ButtonState.Off), -104, -23);
        string taken = Group(Icon.Of("confirm", 40), -34);
        (string Icon, string Title, string Note, string Right, bool New, int Rank)[] rows = [
            ("diamond", "ダイヤ 30こ", "ログイン 7日めの おいわい", take, true, 5),
            ("ticket_gold", "きんチケット", "ナミじいが 海で ひろいました", take, true, 4),
            ("stamina", "おにぎり 5つ", "きげん：あと 2日", take, false, 2),
            ("orb", "ビーだま", "モエギより「な、なくさないで」", take, false, 3),
            ("furniture", "ふかふかの いす", "もらいました", taken, false, 0),
            ("badge", "はじめての まくあけ", "きげんが すぎました", off, false, 0)];
        // Rows start every 104 units from 122, so the sixth is at 122 + 5 * 104 = 642. The hollow
        // behind them reaches from 108 to 108 + 652 = 760; a seventh row at 746 would run over its
        // lower edge.
        return Cards.Window(Cards.LargeWindow, "プレゼント") + Group(Cards.Tab(172, "きげん つき"), 214, 52) + Group(Cards.Tab(172, "りれき"), 394, 52)
            + Group(Cards.Hollow(548, 652), 30, 108) + Group(Cards.Tab(172, "とどいたもの", true, waiting: Marks.Count(4)), 34, 52)
            + Each(rows, (r, i) => Group(Lists.Row(498, r.Icon, r.Title, r.Note, r.Right, 92, r.New, r.Rank), 42, 122 + i * 104))
            + Group(Controls.ScrollBar(624, 0, .55), 553, 122) + Group(Buttons.Button(204, 66, "もどる", ButtonKind.Calm), 70, 792)
            + Group(Buttons.Button(250, 66, "まとめて うけとる"), 296, 792);
    }

    private static string SettingsWindow()
    {
        (string Icon, string Name, double Part)[] sounds = [("music", "おんがく", .7), ("sound", "こうかおん", .45), ("voice", "ボイス", 1)];
        (string Name, bool On)[] switches = [("おしらせを うけとる", true), ("しんどうする", false)];
        // Sounds and switches share a step of 58, but icon, name and slider have starts of their
        // own, 84, 91 and 77, to stand level with each other. The names of the switches are at 282
        // and 340, inside the hollow from 240 to 366.
        return Cards.Window(Cards.MiddleWindow, "せってい")
            + Each(sounds, (s, i) => Group(Icon.Of(s.Icon, 40), 58, 84 + i * 58) + Line(s.Name, 92, 91 + i * 58) + Group(Controls.Slider(266, s.Part), 222, 77 + i * 58))
            + Group(Cards.Hollow(480, 126), 30, 240) + Each(switches, (s, i) => Line(s.Name, 52, 282 + i * 58) + Group(Controls.Toggle(s.On), 410, 257 + i * 58))
            + Line("なまえ", 34, 404, 17, SoftInk) + Group(Controls.TextField(300, "ろくすけ", focus: true), 34, 414)
            + Group(Buttons.Button(150, 54, "かえる", ButtonKind.Calm), 354, 414)
            + Group(Controls.CheckBox(true, label: "つぎから きかない"), 34, 492) + Group(Controls.CheckBox(false, label: "くわしく"), 318, 492);
    }

    /// <summary>
    /// The two buttons cover 32 to 198 and 222 to 388, so their common middle is 210, which is also
    /// the x of both lines of text. Moving the buttons means moving the text as well.
    /// </summary>
    private static string QuestionWindow() => Cards.Window(Cards.SmallWindow, "けしますか？")
        + Text.Write("この デッキを すてます。", 210, 90, 21, weight: 800) + Text.Write("もとには もどせません。", 210, 122, 21, weight: 800)
        + Group(Buttons.Button(166, 60, "やめる", ButtonKind.Calm), 32, 166) + Group(Buttons.Button(166, 60, "すてる", ButtonKind.Danger, icon: "trash"), 222, 166);

    private static string ButtonsPart()
    {
        (ButtonKind Kind, string Label)[] kinds = [(ButtonKind.Main, "はじめる"), (ButtonKind.Calm, "もどる"), (ButtonKind.Danger, "すてる")];
        (string Label, ButtonKind Kind, ButtonState State)[] small = [("つかう", ButtonKind.Main, ButtonState.Ready), ("みる", ButtonKind.Calm, ButtonState.Ready),
            ("つかう", ButtonKind.Main, ButtonState.Pressed), ("つかう", ButtonKind.Main, ButtonState.Off)];
        (string Icon, string Label, string Waiting, ButtonState State)[] six = [("present", "プレゼント", "4", ButtonState.Ready), ("ranking", "ランキング", "", ButtonState.Ready),
            ("party", "パーティ", "", ButtonState.Pressed), ("photo", "しゃしん", "!", ButtonState.Ready), ("expedition", "えんせい", "", ButtonState.Off)];
        // `Enum.GetValues` returns the states in the order of their numeric values, so the enum
        // decides the columns and the caption has to follow it. Three columns end at 308 + 142 =
        // 450, just before the small buttons at 472; a fourth would start at 462 and run into
        // them.
        return Caption(44, "ボタン：ふつう・おした・つかえない")
            + Each(kinds, (k, i) => Each(Enum.GetValues<ButtonState>(), (s, j) => Group(Buttons.Button(142, 56, k.Label, k.Kind, s), Right + j * 154, 60 + i * 74)))
            + Each(small, (b, i) => Group(Buttons.Small(b.Label, b.Kind, b.State), Right + 472, 62 + i * 50))
            + Each(six, (b, i) => Group(Buttons.Six(b.Icon, 33, b.Label, b.Waiting, b.State), Right + 36 + i * 86, 324))
            + Group(Buttons.Close(), Right + 462, 322) + Group(Buttons.Plus(17), Right + 508, 322)
            + Each([180, -90, 90, 0], (turn, i) => Group(Buttons.Arrow(turn, 17), Right + 548 + i * 36, 322));
    }

    /// <summary>
    /// The skill gauge is drawn twice, part full at .62 and full at 1. Its words are passed in
    /// here, so the text for a full gauge must be chosen together with the 1.
    /// </summary>
    private static string GaugesPart() => Caption(412, "ゲージ：いのち・スキル・けいけん・フィーバー・すすみ")
        + Group(Gauges.Gauge(Gauges.Life, 300, .6), Right, 430) + Group(Gauges.Skill(300, .62, 20, "スキル"), Right, 463)
        + Group(Gauges.Skill(300, 1, 20, "スキル つかえる！"), Right, 498) + Group(Gauges.Gauge(Gauges.Experience, 300, .4), Right, 534)
        + Group(Gauges.Garland(290, 10, 7), Right + 332, 434) + Group(Gauges.Progress(300, .64), Right + 326, 490) + Group(Controls.Slider(150, .3), Right + 328, 536)
        + Group(Controls.Toggle(true), Right + 496, 526) + Group(Controls.Toggle(false, 62, 28), Right + 584, 530);

    /// <summary>
    /// One row for each `NumberKind`, again in the enum's order, with the digits first and the
    /// signs from 342. Three rows stand at 648, 704 and 760; a fourth at 816 would run into the
    /// caption of the ranks at 802.
    /// </summary>
    private static string NumbersPart() => Caption(592, "すうじ：てん・ダメージ・かいふく")
        + Each(Enum.GetValues<NumberKind>(), (kind, i) => Group(Number.Of("0123456789", 46, kind, Anchor.Start), Right + 2, 648 + i * 56)
            + Group(Number.Of("+-,x%", 46, kind, Anchor.Start), Right + 342, 648 + i * 56))
        + Group(Number.Of("x5", 66), Right + 590, 668) + Group(Number.Of("-640", 38, NumberKind.Damage), Right + 586, 742);

    private static string RanksPart()
    {
        (string Icon, string Count, int Rank, SlotState State)[] slots = [("orb", "12", 3, SlotState.Usual), ("ticket_gold", "3", 5, SlotState.Chosen),
            ("gift", "x1", 6, SlotState.Usual), ("furniture", "", 0, SlotState.Usual), ("", "", 0, SlotState.Usual), ("", "", 0, SlotState.Locked)];
        // Ranks are counted from 1, hence `i + 1`. With six ranks the last counted one is at 24 +
        // 5 * 54 = 294 and the samples begin at 330; a seventh at 348 would run into them. The
        // slots take 5 * 98 + 82 = 572 units, which leaves the badges their place from 608.
        return Caption(802, "ランク：六角の いくつが ぬれているか。紙の もようも おなじ ことを いう")
            + Repeat(Ranks.Highest, i => Group(Ranks.Counted(i + 1, 46), Right + 24 + i * 54, 842) + Group(Ranks.Sample(i + 1, 38), Right + 330 + i * 46, 823))
            + Group(Marks.Lock(42), Right + 628, 844) + Each(slots, (s, i) => Group(Lists.Slot(82, s.Icon, s.Count, s.Rank, s.State), Right + i * 98, 890))
            + Group(Marks.Badge("3"), Right + 608, 904) + Group(Marks.Badge(Marks.Count(128)), Right + 642, 904)
            + Group(Marks.Badge("!"), Right + 608, 938) + Group(Marks.New(46), Right + 644, 944);
    }

    private static string WordsPart()
    {
        (string Label, string Colour)[] chips = [("リーダー", Gold), ("サブ", PaperCream), ("イベント", Cards.RibbonRed)];
        // The x values here count from the sheet's left side, not from `Right`, because the strip
        // runs below the windows as well. The last two tabs touch: 1772 + 90 = 1862.
        return Group(Speech.Balloon(300, 84, ["いまの、みてた？", "もういっかい やるね！"], size: 20), 40, Low)
            + Group(Speech.Tooltip("のこり じかんが ふえます"), 376, Low + 4) + Group(Speech.Tooltip("ここを おしてね", false), 376, Low + 62)
            + Group(Cards.Chip("48/60", icon: "stamina"), 528, Low + 62) + Each(chips, (c, i) => Group(Cards.Chip(c.Label, c.Colour, 16), 644, Low + i * 33))
            + Group(Cards.Ribbon(230, 48, "ステージ クリア"), 804, Low + 16) + Group(Cards.Ribbon(150, 36, "ミッション", Teal), 1126, Low + 22)
            + Group(Waiting.Windmill(34), 1372, Low + 42) + Group(Waiting.Telephone(170), 1440, Low + 4)
            + Text.Write("つうしんちゅう…", 1525, Low + 74, 17, "#FFFDF4", outline: Ink, outlineWidth: 2)
            + Group(Marks.PageDots(5, 1, 24), 1698, Low + 42) + Group(Cards.Tab(90, "ひらく", true), 1772, Low + 20) + Group(Cards.Tab(80, "とじる"), 1862, Low + 20);
    }
}
