/*
 * Maps names to pictures through two dictionaries: one for widgets whose size is read from the
 * name, one for widgets with a size of their own. Field initialisers fill in the plain entries,
 * then the static constructor adds the families made from enums, ranks, steps and digits. Find
 * looks a name up, runs the entry's drawing function and puts the result in a box grown by the
 * entry's margin. Nothing is drawn before Find asks for it.
 */
using System.Globalization;

namespace Rokkaku.Art.Widgets;

/// <summary>
/// Finds the widgets by name. Widgets of any size have it in their name: "button_main_204x66", "sheet_420x262".
/// Each lies in the middle of its picture.
/// </summary>
public static class WidgetCatalogue
{
    /// <summary>
    /// Draw gets the width and height in that order. Entries made by Whole ignore both.
    /// </summary>
    private sealed record Entry(double Margin, Func<double, double, string> Draw);

    private const int DigitSize = 48;

    /// <summary>Widgets of any size, drawn from 0, 0.</summary>
    private static readonly OrderedDictionary<string, Entry> Sized = new()
    {
        ["sheet"] = new(56, (w, h) => Cards.WindowPaper(w, h)),
        ["card"] = new(20, (w, h) => Cards.Card(w, h)),
        ["hollow"] = new(2, (w, h) => Cards.Hollow(w, h)),
        ["tag"] = new(14, (w, h) => Cards.Tag(w, h)),
        ["pill"] = new(14, (w, h) => Cards.Tag(w, h, h / 2)),
        ["row"] = new(14, Lists.RowCard),
        ["ribbon"] = new(54, (w, h) => Cards.Ribbon(w, h, "")),
        ["ribbon_teal"] = new(54, (w, h) => Cards.Ribbon(w, h, "", Teal)),
        ["tab"] = new(30, (w, h) => Cards.Tab(w, false, h)),
        ["tab_open"] = new(30, (w, h) => Cards.Tab(w, true, h)),
        ["balloon"] = new(36, (w, h) => SpeechBalloons.Balloon(w, h, [])),
        ["tooltip"] = new(14, SpeechBalloons.TooltipCard),
        ["chip"] = new(10, (w, h) => Cards.Chip("", width: w, height: h)),
        ["chip_gold"] = new(10, (w, h) => Cards.Chip("", Gold, width: w, height: h)),
        ["chip_teal"] = new(10, (w, h) => Cards.Chip("", "#5E9C97", width: w, height: h)),
        ["chip_green"] = new(10, (w, h) => Cards.Chip("", "#7DB05C", width: w, height: h)),
        ["chip_red"] = new(10, (w, h) => Cards.Chip("", Cards.RibbonRed, width: w, height: h)),
        ["well"] = new(4, (w, h) => Controls.TextField(w, h, Math.Min(14, h / 4))),
        ["well_focus"] = new(28, Controls.FocusedTextField),
        ["chosen"] = new(28, Lists.ChosenEdge),
        ["slit"] = new(4, (w, h) => Controls.Slit(w, h)),
        ["slit_lit"] = new(28, (w, h) => Gauges.Lit(w, h) + Controls.Slit(w, h)),
        ["scroll_slit"] = new(4, (w, h) => Controls.Slit(w, h, Controls.ScrollSlit)),
        ["scroll_bar"] = new(6, Controls.ScrollStrip),
        ["bar_slider"] = new(0, (w, h) => Controls.Strip(w - 5, h, Controls.SliderStrip, .9, .3)),
        ["bar_life"] = new(0, (w, h) => Gauges.Bar(w, h, Gauges.Life)),
        ["bar_skill"] = new(0, (w, h) => Gauges.Bar(w, h, Blue)),
        ["bar_full"] = new(0, (w, h) => Gauges.Bar(w, h, Gauges.FullGold)),
        ["bar_exp"] = new(0, (w, h) => Gauges.Bar(w, h, Gauges.Experience)),
        ["bar_progress"] = new(0, Gauges.Candy),
    };

    /// <summary>Widgets of one size, drawn around 0, 0. Their margin is half the size of the picture.</summary>
    private static readonly OrderedDictionary<string, Entry> Fixed = new()
    {
        ["close"] = Whole(84, () => Buttons.Close()),
        ["close_pressed"] = Whole(84, () => Buttons.Close(pressed: true)),
        ["tooltip_tail"] = Whole(32, SpeechBalloons.TooltipTail),
        ["plus"] = Whole(40, Buttons.Plus),
        ["arrow"] = Whole(60, () => Buttons.Arrow()),
        ["toggle_on"] = Whole(100, () => Group(Controls.Toggle(true), -38, -18)),
        ["toggle_off"] = Whole(100, () => Group(Controls.Toggle(false), -38, -18)),
        ["slider_knob"] = Whole(60, Controls.SliderKnob),
        ["lock"] = Whole(60, () => Marks.Lock()),
        ["new"] = Whole(60, Marks.New),
        ["badge"] = Whole(40, Marks.Badge),
        ["page_dot"] = Whole(30, () => Marks.PageDot(false)),
        ["page_dot_open"] = Whole(36, () => Marks.PageDot(true)),
        ["windmill"] = Whole(80, LoadingSigns.Windmill),
        ["slot"] = Whole(96, () => Group(Lists.SlotCard(), -36, -36)),
        ["slot_chosen"] = Whole(116, () => Group(Lists.SlotCard(chosen: true), -36, -36)),
        ["slot_empty"] = Whole(76, () => Group(Lists.EmptySlot(), -36, -36)),
        ["slot_locked"] = Whole(76, () => Group(Lists.EmptySlot(isLocked: true), -36, -36)),
    };

    /// <summary>
    /// Runs after the field initialisers, so both dictionaries exist here. Each loop variable
    /// belongs to its own turn of the loop, so a stored function keeps the kind, state, rank or
    /// digit with which it was registered.
    /// </summary>
    static WidgetCatalogue()
    {
        foreach (var state in Enum.GetValues<ButtonState>())
        {
            // The ready state adds nothing to the name, as in "button_six". Any other state adds
            // an underscore and its name in lower case.
            string ending = state == ButtonState.Ready ? "" : $"_{Lower(state)}";
            foreach (var kind in Enum.GetValues<ButtonKind>())
                Sized[$"button_{Lower(kind)}{ending}"] = new(24, (w, h) => Buttons.Button(w, h, kind, state));
            Fixed[$"button_six{ending}"] = Whole(110, () => Buttons.HexagonButton("", state: state));
        }
        // The second argument of Range is a count, so the ranks run from 1 up to and including
        // Highest.
        foreach (int rank in Enumerable.Range(1, Ranks.Highest))
        {
            Fixed[$"rank_{rank}"] = Whole(56, () => Ranks.RankHexagon(rank));
            Fixed[$"washi_{rank}"] = Whole(66, () => Group(Ranks.Sample(rank), -23, -23));
            Fixed[$"slot_rank_{rank}"] = Whole(96, () => Group(Lists.SlotCard(rank), -36, -36));
        }
        // Names count from 1 but steps from 0: "telephone_1" draws step 0.
        foreach (int step in Enumerable.Range(0, 3)) Fixed[$"telephone_{step + 1}"] = Whole(180, () => Group(LoadingSigns.Telephone(step), -75, -20));
        // Gives twelve pictures for each kind. The shift of 48 * .365 = 17.52 moves the digit
        // down, to bring it around 0, 0.
        foreach (var kind in Enum.GetValues<NumberKind>())
            foreach (var (name, digit) in Digits())
                Fixed[$"digit_{Lower(kind)}_{name}"] = Whole(80, () => Group(Number.Of(digit, DigitSize, kind), 0, DigitSize * .365));
    }

    /// <summary>The names of all widgets. Those of any size are listed with one example size.</summary>
    public static IEnumerable<string> Names => Sized.Keys.Select(name => name + "_200x60").Concat(Fixed.Keys);

    /// <summary>
    /// Returns null for an unknown name, and for a widget of any size whose name lacks a valid
    /// size.
    /// </summary>
    public static Picture? Find(string name)
    {
        // Fixed names come first, because they can have an underscore too, such as "rank_1", and
        // must not be cut apart. The empty box gets its whole extent from the margin.
        if (Fixed.TryGetValue(name, out var one)) return Picture.Thing(one.Draw(0, 0), new Box().Grown(one.Margin));
        // Only the last underscore parts name and size: "button_main_204x66" becomes "button_main"
        // and "204x66".
        int end = name.LastIndexOf('_');
        if (end < 0 || !Sized.TryGetValue(name[..end], out var entry) || SizeIn(name[(end + 1)..]) is not { } size) return null;
        return Picture.Thing(entry.Draw(size.Width, size.Height), new Box(0, 0, size.Width, size.Height).Grown(entry.Margin));
    }

    /// <summary>
    /// The margin applies on each side, so half the size is stored: 84 becomes 42.
    /// </summary>
    private static Entry Whole(double size, Func<string> draw) => new(size / 2, (_, _) => draw());

    /// <summary>
    /// Accepts exactly two whole numbers with one "x" between them. NumberStyles.None allows digits
    /// only, so signs and spaces fail, as do numbers too large for int. "200x60" gives 200 and 60;
    /// "0x60" and "200x60x5" give null.
    /// </summary>
    private static (double Width, double Height)? SizeIn(string text) =>
        text.Split('x') is [var w, var h] && int.TryParse(w, NumberStyles.None, null, out int width) && int.TryParse(h, NumberStyles.None, null, out int height)
            && width > 0 && height > 0 ? (width, height) : null;

    /// <summary>
    /// The signs are spelled out in the name, while the character itself is what gets drawn.
    /// </summary>
    private static IEnumerable<(string Name, string Digit)> Digits() => Enumerable.Range(0, 10).Select(i => ($"{i}", $"{i}"))
        .Concat([("plus", "+"), ("minus", "-")]);

    /// <summary>
    /// The invariant culture keeps the names the same whatever language the machine is set to.
    /// </summary>
    private static string Lower(Enum value) => value.ToString().ToLowerInvariant();
}
