using Rokkaku.Art.Bodies;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Villains;

namespace Rokkaku.Art.Screens;

/// <summary>Draws a pause, in which the leader and the villain have tea. The window's ribbon is their table.</summary>
internal static class PauseParts
{
    /// <summary>The areas of a guest and of a cup, around the place where they stand.</summary>
    public static readonly Box GuestField = (-180, -330, 180, 0), CupField = (-44, -78, 44, 14);

    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["sign"] = ((218, 0, 434, 216), () => Hanging.Thread(282, 0, 132) + Hanging.Thread(370, 0, 132)
            + Paper.Cut(RoundBox(242, 130, 168, 58, 10), "#E3BE8A", 3, shadow: (5, 5, .45), crayon: .3, lineWidth: 1.4, inset: 3.6) + Text.Write("お茶の 時間", 326, 167, 21)),
        ["snack"] = ((-44, -46, 44, 12), Snack),
        ["cup"] = (CupField, () => TeaCup(Purple)),
    };

    /// <summary>The leader as the villain's guest.</summary>
    public static string Guest(string who) =>
        Group(People.Actor(who, "joy", prop: false, angles: new() { ["armU_f"] = -16, ["armL_f"] = -30, ["head"] = 5 }), scale: Size(who));

    /// <summary>The villain, who invites the leader to tea.</summary>
    public static string Host(string villain) =>
        Group(Villain.Draw(villain, VillainMood.Vain, CharacterData.Movements.StandingPose.With(new Dictionary<string, float> { ["armU_f"] = 150, ["armL_f"] = 0 })), scale: .98);

    /// <summary>The leader's cup, with the leader's hands around it.</summary>
    public static string Cup(string who) => TeaCup(Teal)
        + Each([1, -1], side => Group(Hands.Of(CharacterData.Characters[who].Skin, -6, 1.5), side * 21, -20, (side, 1), -side * 70));

    private static string TeaCup(string colour) => Each([2.0, 13], steam => Pencil.Line([(steam, -37), (steam + 7, -45), (steam + 2, -53), (steam + 11, -62)], "#FFFDF4", 3.4, .85, .4))
        + Paper.Cut(RoundPolygon([(-19, -32), (19, -32), (15, 0), (-15, 0)], 4), colour, 2.2, crayon: .25, shadow: (3, 2.4, .38),
            inside: """<path d="M-20 -14H20" stroke="#FFFDF4" stroke-width="5"/>""")
        + CommonParts.Oval(0, -31, 15.4, 4.2, Edge) + CommonParts.Oval(0, -30.6, 13, 3, "#A9C06A");

    /// <summary>Two rice balls on a plate.</summary>
    private static string Snack() => Paper.Cut(Ellipse(0, -3, 32, 6.4), "#FFFDF4", 2, "#C9A57A", shadow: (3, 2.4, .38))
        + Group(Icon.Of("stamina", 31), -11, -17) + Group(Icon.Of("stamina", 31), 12, -16);

    /// <summary>Scales a character so that tall and small ones reach the table.</summary>
    private static double Size(string who) => Math.Clamp(1.24 * 136 / CharacterFigure.Height(CharacterData.Characters[who]), .8, 1.45);
}
