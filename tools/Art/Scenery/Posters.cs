using Rokkaku.Art.Puppets;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Scenery;

/// <summary>Draws notes in which a character tells what is going on, for banners and for the news.</summary>
public static class Posters
{
    public const double Width = 282;
    public const double Height = 82;

    /// <summary>Sizes of a story's strip in the contents of the picture book, and of its sign over the house.</summary>
    public const double StripWidth = 566, StripHeight = 90, SignWidth = 144, SignHeight = 50;

    private sealed record News(string Who, string Mood, string Panel, string Chip, string Title, string Line);

    private static readonly OrderedDictionary<string, News> All = new()
    {
        ["opening"] = new("hinoko", "joy", "red", "ようこそ", "まくが あきました！", "まいにちが おまつりだよっ"),
        ["fireworks"] = new("don", "proud", "blue", "とくてん", "夜空の 大花火", "耳を ふさいで 見あげろ"),
        ["bread"] = new("komugi", "joy", "yellow", "まいにち", "焼きたて プレゼント", "手ぶらでは 帰さないよ"),
        ["farewell"] = new("raita", "joy", "black", "おしまい", "また いつか", "あかりは おれが けすっしょ"),
        ["search"] = new("sumi", "joy", "orange", "おはなし", "しっぱい団を さがせ", "『追』。…『友』？"),
        ["mountain"] = new("momo", "joy", "purple", "おはなし", "くしゃくしゃ山へ", "主役は さいごですわ"),
        ["practice"] = new("tsurumi", "joy", "pink", "いつでも", "けいこ場", "アン、ドゥ、よろしい"),
        ["cleaning"] = new("buku", "joy", "blue", "まいにち", "朝昼晩の おそうじ", "ごみは どこに いる かな？"),
        ["contest"] = new("tome", "joy", "black", "さいこう点", "大音量コンテスト", "耳せんは 自由だよ！"),
        ["bingo"] = new("komugi", "joy", "orange", "ビンゴ", "パン屋の ビンゴ", "そろったら 焼きたてだよ"),
        ["winning"] = new("rinko", "joy", "green", "かちぬき", "かちぬき かみしばい", "止まりかた 知らないっす！"),
        ["starlight"] = new("nemuru", "joy", "purple", "まつり", "ほしあつめ まつり", "ねむい子ほど よく 光る"),
        ["recital"] = new("momo", "joy", "pink", "一週間だけ", "学芸会の 出番", "わたくし、木の 役でも 主役ですわ"),
        ["lost"] = new("moko", "joy", "blue", "一週間だけ", "三千年の まいご", "メェと 言えば、メェと 返る"),
        ["sharing"] = new("komugi", "joy", "yellow", "一週間だけ", "焼きたて おすそわけ", "列は まっすぐ、おなかは まるく"),
        ["upside"] = new("doron", "joy", "purple", "一週間だけ", "さかさまの 日", "かくれるなら いまである"),
        ["rehearsal"] = new("komugi", "joy", "red", "一週間だけ", "学芸会の ビンゴ", "せりふは パンを 食べてから"),
        ["waiting"] = new("tsurumi", "joy", "green", "かちぬき", "ひかえ室の かちぬき", "お茶の まえに、もう一番"),
        ["boxes"] = new("daidai", "joy", "orange", "のぼる", "だんボールの 塔", "五階建て、配達ずみ！"),
        ["stalls"] = new("doron", "joy", "red", "まつり", "まつりの 屋台", "たねも しかけも おつりも なし"),
        ["hat"] = new("doron", "joy", "purple", "いつでも", "ぼうしの 底の 市", "たねも しかけも 売りものである"),
        ["bag"] = new("komugi", "joy", "yellow", "おしらせ", "コムギの 福ぶくろ", "わらい声が 入っています"),
        ["marbles"] = new("buku", "joy", "blue", "いつでも", "はんぱな たま", "あと 一つ、ころがってない？"),
        ["tower"] = new("sheet", "joy", "white", "のぼる", "紙の 塔", "上は くらくないよね〜？"),
    };

    public static IEnumerable<string> Names => All.Keys;

    public static string Of(string name) => Note(All[name]);

    /// <summary>The small sign of a story over the house, with its title. The game puts a chip above the title.</summary>
    public static string Sign(string name)
    {
        var news = All[name];
        var panel = Panels[news.Panel];
        string dark = Darker(panel.Dark, .35);
        // A single letter would look lost on a line of its own.
        string[] lines = news.Title[^2] == ' ' ? [news.Title] : news.Title.Split(' ', 2);
        var room = RoundPolygon([(60, -20), (SignWidth + 8, -20), (SignWidth + 8, 12), (SignWidth - 2, 12), (SignWidth - 2, SignHeight - 2), (60, SignHeight - 2)], 4);
        return Paper.Cut(RoundBox(0, 0, SignWidth, SignHeight, 9), Darker(panel.Base, .3), 2, inside: Paper.Flat(Ellipse(SignWidth - 30, SignHeight + 6, 50, 26), panel.Base), shadow: (2, 2, .42), crayon: .25, lineWidth: 1)
            + Clip(room, Group(People.Shoulders(news.Who, news.Mood, 100), SignWidth - 26, 32, .36))
            + Each(lines.Index(), line => Text.Write(line.Item, 8, 29 + line.Index * 15.5, 14, "#FFFDF4", Anchor.Start, outline: dark, outlineWidth: 2));
    }

    /// <summary>The strip of a story in the picture book, with a character who leans out of it. The game writes the words.</summary>
    public static string Strip(string name)
    {
        var (colour, scene, who) = StoryStrips.All.TryGetValue(name, out var own) ? (own.Colour, own.Back(), own.Who()) : Hills(All[name]);
        // Characters may lean out at the top, but not at the bottom.
        var room = RoundPolygon([(200, -90), (StripWidth + 20, -90), (StripWidth + 20, 20), (StripWidth - 3, 20), (StripWidth - 3, StripHeight - 3), (200, StripHeight - 3)], 9);
        return Paper.Cut(RoundBox(0, 0, StripWidth, StripHeight, 15), colour, 2.8, inside: scene, shadow: (4, 4, .42), crayon: .2, lineWidth: 1.3, inset: 3.6) + Clip(room, who);
    }

    /// <summary>The picture for a story without a strip of its own: a starry evening, and the character of its note.</summary>
    private static (string Colour, string Back, string Who) Hills(News news)
    {
        var panel = Panels[news.Panel];
        (double X, double Y, double Size)[] stars = [(300, 20, 5), (338, 62, 4), (376, 24, 6), (404, 66, 3.4), (538, 20, 5), (552, 64, 4), (270, 56, 3.4)];
        string scene = Paper.Flat(Ellipse(470, 120, 150, 66), Mix(panel.Base, panel.Light, .35)) + Paper.Flat(Ellipse(300, 126, 120, 48), panel.Base) + Each(stars, s => Paper.Flat(Star(s.X, s.Y, s.Size), "#F7D774", .85));
        return (Darker(panel.Base, .26), scene, Group(People.Shoulders(news.Who, news.Mood, 130), 466, 56, .68));
    }

    private static string Note(News news)
    {
        var panel = Panels[news.Panel];
        string ground = Darker(panel.Base, .3), dark = Darker(panel.Dark, .35);
        (double X, double Y, double Size)[] stars = [(26, 16, 5), (120, 14, 4), (174, 25, 4), (268, 20, 5)];
        string sky = Each(stars, s => Paper.Flat(Star(s.X, s.Y, s.Size), "#F7D774", .9)) + Paper.Flat(Ellipse(Width - 50, 100, 90, 44), panel.Base);
        // The character may lean out at the top, but not at the bottom.
        var room = RoundPolygon([(150, -60), (Width + 30, -60), (Width + 30, 40), (Width - 3, 40), (Width - 3, Height - 3), (150, Height - 3)], 8);
        return Paper.Cut(RoundBox(0, 0, Width, Height, 15), ground, 2.6, inside: sky, shadow: (4, 4, .42), crayon: .25, lineWidth: 1.3, inset: 3.4)
            + Clip(room, Group(People.Shoulders(news.Who, news.Mood, 102), Width - 44, 50, .6)) + Group(Cards.Chip(news.Chip, Cards.RibbonRed, 12.5), 12, 9)
            + Text.Write(news.Title, 14, 54, 18, "#FFFDF4", Anchor.Start, outline: dark, outlineWidth: 2.2)
            + Text.Write(news.Line, 14, 72, 12, "#FBEBBB", Anchor.Start, 800, outline: dark, outlineWidth: 1.4);
    }
}
