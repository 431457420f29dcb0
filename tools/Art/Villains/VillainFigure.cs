using Rokkaku.Art.Puppets;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Villains;

/// <summary>
/// Builds a villain's figure: its joints, and the drawings on them from back to front. Drawings are made at the place where they are
/// while the villain stands; the ground is y = 0. A villain has the same layers in every temper, but some may be empty.
/// </summary>
internal abstract class VillainFigure(VillainRecipe recipe, VillainMood temper)
{
    private const float LimbSway = .55f;
    private const float BodySway = .4f;

    private readonly List<FigureJoint> joints = [];
    private readonly Dictionary<string, OutlinePoint> places = [];
    private readonly List<FigureLayer> layers = [];

    protected VillainMood Temper => temper;

    protected string Colour => recipe.Colors[0];

    protected string Accent => recipe.Colors[1];

    protected string[] Colours => recipe.Colors;

    protected string Label => recipe.Label;

    /// <summary>Whether the villain attacks, or is hurt, scared or dazed.</summary>
    protected bool Excited => Temper >= VillainMood.Attack;

    /// <summary>Whether the villain is scared or dazed, so that it strikes no pose.</summary>
    protected bool Beaten => Temper is VillainMood.Scared or VillainMood.Dazed;

    /// <summary>The thing that the villain loses with the last blow, and its middle.</summary>
    public abstract (OutlinePoint Middle, string Drawing) PrizedThing { get; }

    public PaperFigure Make(string name)
    {
        Build();
        return new(new FigureDescription { Name = name, Joints = [.. joints], MoodNames = Villain.MoodAliases, Mirrored = true }, [.. layers]);
    }

    protected abstract void Build();

    /// <summary>
    /// Adds a joint with its pivot at (x, y). It follows the angle that poses have for its own name, or for the name in `follows`.
    /// </summary>
    protected void Joint(string name, string? parent, double x, double y, double rest = 0, string? follows = null, JointKind kind = JointKind.Turns)
    {
        var place = new OutlinePoint(x, y);
        var from = parent == null ? place : place - places[parent];
        places[name] = place;
        joints.Add(new(name, parent, (float)from.X, (float)from.Y, (float)rest, -Sway(follows ?? name), kind, follows));
    }

    /// <summary>Adds a drawing that is the same in every temper.</summary>
    protected void Add(string joint, string drawing) => layers.Add(new(joint, AtJoint(joint, drawing)));

    /// <summary>Adds a drawing that changes with the temper.</summary>
    protected void AddMoody(string joint, string drawing) => layers.Add(new(joint, AtJoint(joint, drawing), Moody: true));

    /// <summary>Adds words, drawn around their middle. They stay readable when the figure is mirrored.</summary>
    protected void AddWords(string joint, string words, double x, double y, double turn = 0, bool moody = false)
    {
        string name = $"{joint} words {layers.Count}";
        Joint(name, joint, x, y, turn, kind: JointKind.Written);
        layers.Add(new(name, words, moody));
    }

    protected void AddPride(string joint) => AddMoody(joint, Temper == VillainMood.Dazed ? "" : PrizedThing.Drawing);

    /// <summary>
    /// Adds the eyes, which stay round when the figure is pressed flat. `moved` can move or turn their drawing, `middle` replaces their middle.
    /// </summary>
    protected void Eyes(string parent, VillainEyes glare, Func<string, string>? moved = null, OutlinePoint? middle = null)
    {
        var place = middle ?? glare.Middle;
        Joint("eyes", parent, place.X, place.Y, kind: JointKind.Round);
        AddMoody("eyes", moved == null ? glare.Draw(Temper) : moved(glare.Draw(Temper)));
    }

    /// <summary>Adds the mouth, which keeps its form when the figure is pressed flat. `drawing` replaces the usual one.</summary>
    protected void Mouth(string parent, double x, double y, double width, bool pointed = false, string dark = VillainMouths.Dark,
        string? drawing = null)
    {
        Joint("mouth", parent, x, y, kind: JointKind.Round);
        AddMoody("mouth", drawing ?? VillainMouths.Draw(x, y, width, Temper, pointed, dark));
    }

    /// <summary>
    /// Adds an arm of two strips and a fist. `lengths` are those of the strips, `angles` are those at rest, positive towards the heroes.
    /// `item` and `inside` are drawn on a strip that hangs down from 0, 0.
    /// </summary>
    protected void Arm(string side, OutlinePoint place, (double Upper, double Lower) angles, (double Upper, double Lower) lengths, double width, string colour,
        string hand = "#F6F1E6", string item = "", string? cuff = null, string? lowerColour = null, string inside = "", double handSize = 1)
    {
        string upper = $"armU_{side}", lower = $"armL_{side}";
        Joint(upper, "chest", place.X, place.Y, angles.Upper);
        Joint(lower, upper, place.X, place.Y + lengths.Upper, angles.Lower);
        layers.Add(new(lower, item + Group(VillainParts.Mitt(hand, handSize), 0, lengths.Lower + 2)
            + Paper.Cut(SoftStrip(lengths.Lower, width * .92, width * .8), lowerColour ?? colour, 1.7, inside: inside, crayon: .25)
            + (cuff == null ? "" : Paper.Cut(RoundBox(-width, lengths.Lower - 6, width * 2, 9, 3.4), cuff, 1.2, lineWidth: 1))));
        layers.Add(new(upper, Paper.Cut(SoftStrip(lengths.Upper, width, width * .92), colour, 1.8, inside: inside, shadow: (2, 1.6, .3), crayon: .25)
            + CommonParts.Pin(0, 2, 2.6)));
    }

    /// <summary>Adds two folded legs in boots.</summary>
    protected void Boots(double far, double near, string colour, string legs = "#C9C3D6", double top = -40)
    {
        foreach (var (side, x) in ((string, double)[])[("n", near), ("f", far)])
        {
            Joint($"legU_{side}", null, x, top);
            Add($"legU_{side}", VillainParts.Accordion([(x, top), (x + 2, top * .5), (x, -8)], 8, legs, Darker(legs, .12), 5)
                + Paper.Cut(SmoothShape([(x - 26, 0), (x - 27, -10), (x - 9, -17), (x + 12, -13), (x + 14, 0)]), colour, crayon: .3));
        }
    }

    /// <summary>Turns a drawing around a point.</summary>
    protected static string Turned(string drawing, double angle, double x, double y) =>
        drawing == "" || angle == 0 ? drawing : Xml($"""<g transform="rotate({angle} {x} {y})">{drawing}</g>""");

    private string AtJoint(string joint, string drawing) => drawing == "" ? "" : Group(drawing, -places[joint].X, -places[joint].Y);

    private float Sway(string joint) =>
        recipe.Sway.TryGetValue(joint[..Math.Min(3, joint.Length)], out float own) ? own : joint.StartsWith("arm") || joint.StartsWith("leg") ? LimbSway : BodySway;
}
