/*
 * Yields the layers of one arm or leg from back to front, each drawn from its joint at 0, 0
 * downwards. Their names must match the joints that Arm and Leg make, since layers are placed by
 * joint name. Both sides share the same shapes; the side picks the shade, the arm's shadow and the
 * held thing.
 */
using Rokkaku.Art.Bodies;

namespace Rokkaku.Art.Puppets;

/// <summary>The arms and legs. Those on the far side are a little darker; the lower half of a limb lies under its upper half.</summary>
public sealed partial class CharacterFigure
{
    private const double FarShade = .1;
    private const double UsualArmWidth = 8.5;

    /// <summary>
    /// Also places the elbow joint, so sleeve and skeleton change length together.
    /// </summary>
    private double UpperArm => build.UpperArm * outfit.ArmLength;

    private double LowerArm => build.LowerArm * outfit.ArmLength;

    private IEnumerable<FigureLayer> ArmLayers(string side)
    {
        string sleeve = side == "n" ? outfit.Sleeve : Darker(outfit.Sleeve, FarShade);
        Shadow? shadow = side == "n" ? (1.8, 1.5, .3) : null;
        if (recipe.Prop is { } held && held.Hand == side)
        {
            // Comes before the forearm, so that the hand covers it. With Tilt 90 and a hand turned
            // by 30 it is drawn at 60, and the arm adds the 30 again.
            yield return new("prop", Group(Props.Blank(held.Kind), scale: held.Size, turn: held.Tilt - HandTurn(side)));
            // Not turned here, because the joint's Rest holds that angle. An empty drawing is
            // skipped later, so it needs no joint.
            yield return new("propWords", Props.WordsOn(held.Kind) is { } written ? Group(written.Words, scale: held.Size) : "");
        }
        yield return new($"armL_{side}", Forearm(sleeve));
        yield return new($"armU_{side}", (outfit.Sleeves == SleeveCut.Short ? ShortSleeve(sleeve, shadow) : LongSleeve(sleeve, shadow)) + CommonParts.Pin(0, 2, 2));
    }

    /// <summary>
    /// How far the hand is turned in the character's usual stance. Held things are turned back by it, so that `Tilt` is their angle then.
    /// </summary>
    private double HandTurn(string side)
    {
        var stance = CharacterData.Movements.StandingPose.With(recipe.Stance);
        return stance[$"armU_{side}"] + stance[$"armL_{side}"];
    }

    /// <summary>
    /// The hand is drawn first and the sleeve covers its wrist. Only long, narrow sleeves get a
    /// cuff.
    /// </summary>
    private string Forearm(string sleeve)
    {
        double width = build.ArmWidth, length = LowerArm;
        bool kimono = outfit.Sleeves == SleeveCut.Kimono, wide = kimono || outfit.Sleeves == SleeveCut.Wide;
        var shape = kimono
            ? RoundPolygon([(-width * 1.1, -5), (width * 1.1, -5), (width * 1.25, length - 3), (-width * 2.3, length + 1), (-width * 1.9, length * .4)], 5)
            : SoftStrip(length, width * (wide ? 1.05 : .9), width * (wide ? 1.35 : .78));
        string cuff = wide || outfit.Sleeves == SleeveCut.Short ? "" : Paper.Cut(RoundBox(-width * 1.02, length - 5, width * 2.04, 7.6, 3.2), outfit.Cuff, 1, lineWidth: .9);
        return Hands.Of(outfit.Glove ?? recipe.Skin, length + (kimono ? 5 : 1), width / UsualArmWidth)
            + Paper.Cut(shape, outfit.Forearm ?? sleeve, 1.5, inside: Stripes(length)) + cuff;
    }

    private string LongSleeve(string sleeve, Shadow? shadow) =>
        Paper.Cut(UpperArmShape(), sleeve, 1.6, inside: Stripes(UpperArm), shadow: shadow);

    /// <summary>
    /// A whole bare arm, with the sleeve laid over its upper 72%.
    /// </summary>
    private string ShortSleeve(string sleeve, Shadow? shadow)
    {
        double width = build.ArmWidth, length = UpperArm;
        string hem = Pencil.Line([(-14, length * .8), (0, length * .84), (14, length * .8)], outfit.Cuff, 3.2, 1, .05);
        return Paper.Cut(UpperArmShape(), recipe.Skin, 1.4)
            + Paper.Cut(SoftStrip(length * .72, width * 1.16, width * 1.34), sleeve, 1.6, inside: hem, shadow: shadow);
    }

    private Outline UpperArmShape() => SoftStrip(UpperArm, build.ArmWidth, build.ArmWidth * .92);

    private string Stripes(double length) => outfit.Stripes is { } colour ? Pencil.Stripes((-12, 0, 12, length), colour, 4, 2.2, .8) : "";

    private IEnumerable<FigureLayer> LegLayers(string side)
    {
        // The root softens the build: a width of 1.44 makes legs only 1.2 times as thick.
        const double Ankle = 11, UsualWidth = 8.2;
        double shade = side == "n" ? 0 : FarShade, width = UsualWidth * Math.Sqrt(build.Width), shin = build.Shin;
        // The shoe starts 3 units above the strip's end (shin - 11 against shin - 8), so they
        // overlap.
        yield return new($"legL_{side}", Paper.Cut(SoftStrip(shin - 8, width, width * .86), Darker(outfit.Shin, shade), 1.4)
            + Group(Shoes.Of(outfit.Shoes.Kind, outfit.Shoes.Colour, recipe.Skin), 0, shin - Ankle));
        // Narrows to `width`, where the shin begins, so the knee has no step.
        yield return new($"legU_{side}", Paper.Cut(SoftStrip(build.Thigh, width * 1.1, width), Darker(outfit.Thigh, shade), 1.4));
    }
}
