/*
 * Draws a framed card from back to front: the card, the figure with its head's shadow, a strip
 * with the name, then the round sign. The recipe's panel gives the colours and the sign.
 */
using Rokkaku.Art.Faces;
using Rokkaku.Art.Heads;

namespace Rokkaku.Art.Puppets;

/// <summary>A card out of which the figure looks, for lists of characters: 170 x 190 around 0, 0; hats rise over it.</summary>
public static class Bust
{
    private const double Size = 1.2;
    private const double FaceX = -6;
    private const double FaceY = -14;

    /// <summary>What reaches too far for a card.</summary>
    private static readonly HashSet<string> LongThings = ["rod", "can", "moon", "lamp", "shell", "letter", "puppet", "wand"];

    /// <summary>All that may be seen.</summary>
    public static readonly Box Field = (-138, -290, 124, 116);

    public static string Draw(Recipe recipe, string mood = "")
    {
        recipe = recipe.In(mood);
        // Long things are taken out of the hand, and the stance that went with them is dropped
        // too.
        if (recipe.Prop is { } held && LongThings.Contains(held.Kind))
            recipe = recipe with { Prop = null, Stance = [] };
        var panel = Panels[recipe.Panel];
        double ground = Puppet.Height(recipe);
        // Above y = 40 the figure may reach past the card's sides at ±85; below, it stays within
        // ±82.
        var room = RoundPolygon([(-138, -290), (124, -290), (124, 40), (82, 40), (82, 92), (-82, 92), (-82, 40), (-138, 40)], 14);
        // The shift puts the figure's x = 6 on FaceX: 6 * 1.2 - 13.2 = -6. The point `ground`
        // above its feet lands on FaceY.
        return Card(panel) + Clip(room, Group(Light.Cast(Head.Draw(recipe, ground).Shapes, 5, 5, .32), FaceX, FaceY, Size)
                + Group(Puppet.Draw(recipe), FaceX * (1 + Size), FaceY + ground * Size, Size))
            + Paper.Cut(RoundBox(-80, 72, 171, 32, 9), PaperCream, 2.2, panel.Dark, lineWidth: 1.2, inset: 2.6, shadow: (2.5, 2, .4))
            + Text.Fit(recipe.Name, 14, 95.5, 20, 128)
            + Paper.Cut(Ellipse(-79, 88, 18), panel.Dark, 2, lineWidth: 1, shadow: (2, 1.5, .35)) + Group(Signs.Of(panel.Sign, "#FFF9EA", 24), -79, 88);
    }

    private static string Card(Panel panel) => Paper.Cut(RoundBox(-85, -95, 170, 190, 20), Mix(panel.Base, panel.Light, .55), 3, lineWidth: 1.5, inset: 3.4,
        inside: Light.Rays(0, 0, 300, 20, "#FFFDF2", .2), crayon: .22, shadow: (4, 4, .4));
}
