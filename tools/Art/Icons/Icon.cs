/*
 * Keeps a table from icon names to a label, a drawing function and a correction of size, and hands
 * out finished icons from it. `Of` looks a name up, runs its function and scales the result, while
 * `Names` and `Label` read the same table without drawing. The functions are stored rather than
 * their results, so a drawing is made anew on each request. A new icon needs an entry here besides
 * its drawing method. Because entries are set through the indexer, a repeated name silently
 * replaces the earlier entry instead of failing.
 */
namespace Rokkaku.Art.Icons;

/// <summary>Draws icons: small paper things in a field of 48 x 48 around 0, 0.</summary>
public static partial class Icon
{
    /// <summary>
    /// The divisor in `Of` as well as its default size. Raising it to 96 would leave `Of(name)`
    /// unchanged, since size and divisor cancel out, but would halve icons requested with an
    /// explicit size.
    /// </summary>
    public const double Field = 48;

    /// <summary>An icon. `Size` is the factor by which the drawing is made smaller, if it is larger than the field.</summary>
    private sealed record Entry(string Label, Func<string> Draw, double Size = 1);

    /// <summary>The icons by name, in the order of the overview sheet, which also shows their labels.</summary>
    private static readonly OrderedDictionary<string, Entry> All = new()
    {
        ["coin"] = new("コイン", () => Coin()),
        ["diamond_paid"] = new("ダイヤ（有償）", PaidDiamond),
        ["diamond"] = new("ダイヤ（無償）", () => Gem("#5FA6CF")),
        ["stamina"] = new("スタミナ", RiceBall),
        ["party_point"] = new("パーティポイント", PartyPoint),
        ["ticket_silver"] = new("ぎんチケット", SilverTicket, .88),
        ["ticket_gold"] = new("きんチケット", GoldTicket, .88),
        ["ticket_level"] = new("けいこの 本", () => Textbook(Green, Paper.Flat(Star(0, 1, 9.6), "#3F6B30") + Paper.Flat(Star(0, 0, 9.6), Cream))),
        ["ticket_skill"] = new("スキルの 本", SkillBook),
        ["boost1"] = new("力の もと", () => Sachet(0), .9),
        ["boost2"] = new("コインの もと", () => Sachet(1), .9),
        ["boost3"] = new("時間の もと", () => Sachet(2), .9),
        ["boost4"] = new("スキルの もと", () => Sachet(3), .9),
        ["orb"] = new("オーブ", Orb),
        ["present"] = new("プレゼント", Present),
        ["treasure"] = new("たからばこ", () => Treasure()),
        ["challenge"] = new("チャレンジ", TestPaper, .92),
        ["ranking"] = new("ランキング", Podium),
        ["expedition"] = new("えんせい", Balloon, .92),
        ["party"] = new("パーティ", Cracker),
        ["lantern"] = new("かざり", HangingLantern),
        ["photo"] = new("しゃしん", Photo, .92),
        ["house"] = new("いえ", House),
        ["friends"] = new("フレンド", Friends),
        ["menu"] = new("メニュー", Menu),
        ["settings"] = new("せってい", Wheel),
        ["help"] = new("ヘルプ", QuestionBalloon),
        ["news"] = new("おしらせ", Megaphone),
        ["shop"] = new("ショップ", Stall),
        ["draw"] = new("くじ", LotteryDrum),
        ["story"] = new("おはなしカード", StoryCards),
        ["deck"] = new("デッキ", TwoPieces, .92),
        ["back"] = new("もどる", BackArrow),
        ["confirm"] = new("けってい", CheckMark),
        ["sort"] = new("ならびかえ", TwoArrows),
        ["filter"] = new("しぼりこみ", Funnel),
        ["search"] = new("さがす", MagnifyingGlass),
        ["camera"] = new("カメラ", Camera),
        ["furniture"] = new("かぐ", Armchair),
        ["gift"] = new("ギフト", Bouquet),
        ["sticker"] = new("シール", Sticker),
        ["badge"] = new("バッジ", Rosette),
        ["heart"] = new("なかよし", Heart),
        ["mail"] = new("メール", Envelope),
        ["clock"] = new("じかん", AlarmClock),
        ["sound"] = new("サウンド", Loudspeaker),
        ["music"] = new("おんがく", Notes),
        ["voice"] = new("ボイス", Microphone, .92),
        ["trash"] = new("すてる", WasteBasket),
        ["plus"] = new("ふやす", Plus),
        ["minus"] = new("へらす", Minus),
        ["again"] = new("やりなおす", Again),
        ["flip"] = new("うらがえす", TwoFaces),
        ["glue"] = new("のり", DropOfGlue, .83),
    };

    /// <summary>
    /// Static initialisers run in textual order, so this must stay below `All`; above it, `All`
    /// would still be null and the type would fail to load. The keys are copied once, in the order
    /// of the table.
    /// </summary>
    public static IReadOnlyList<string> Names { get; } = [.. All.Keys];

    /// <summary>
    /// An unknown name throws a KeyNotFoundException, here and in `Of`.
    /// </summary>
    public static string Label(string name) => All[name].Label;

    /// <summary>
    /// Two factors are multiplied: the requested size against the field, and the entry's own
    /// correction. For "ticket_gold" at 24 that is 24 / 48 * .88 = .44. The icon stays centred on
    /// 0, 0, so callers move it with a group of their own.
    /// </summary>
    public static string Of(string name, double size = Field) => Group(All[name].Draw(), scale: size / Field * All[name].Size);
}
