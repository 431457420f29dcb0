using Rokkaku.Art.Puppets;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Villains;

/// <summary>
/// Puts a villain together: its joints, and on them drawings from back to front. Everything is drawn at the place where it
/// is while the villain stands; the ground is y = 0. Each villain has the same layers in every temper, some of them empty.
/// </summary>
internal abstract class Marionette(VillainRecipe recipe, Temper temper)
{
    private const float LimbSway = .55f;
    private const float BodySway = .4f;

    private readonly List<FigureJoint> joints = [];
    private readonly Dictionary<string, Spot> places = [];
    private readonly List<FigureLayer> layers = [];

    protected Temper Temper => temper;

    protected string Colour => recipe.Colors[0];

    protected string Accent => recipe.Colors[1];

    protected string[] Colours => recipe.Colors;

    protected string Label => recipe.Label;

    /// <summary>Something happens to it, or it happens to somebody.</summary>
    protected bool Excited => Temper >= Temper.Attack;

    /// <summary>No pose is left.</summary>
    protected bool Beaten => Temper is Temper.Scared or Temper.Dazed;

    /// <summary>What it is proud of, and the middle of that: the last blow knocks it off.</summary>
    public abstract (Spot Middle, string Drawing) Pride { get; }

    public PaperFigure Make(string name)
    {
        Build();
        return new(new FigureSheet { Name = name, Joints = [.. joints], MoodNames = Villain.MoodNames, Mirrored = true }, [.. layers]);
    }

    protected abstract void Build();

    /// <summary>A turning point. It takes the angle of the pose that has its name, or of the one that it follows.</summary>
    protected void Joint(string name, string? parent, double x, double y, double rest = 0, string? follows = null, JointKind kind = JointKind.Turns)
    {
        var place = new Spot(x, y);
        var from = parent == null ? place : place - places[parent];
        places[name] = place;
        joints.Add(new(name, parent, (float)from.X, (float)from.Y, (float)rest, -Sway(follows ?? name), kind, follows));
    }

    /// <summary>A drawing that is the same in every temper.</summary>
    protected void Add(string joint, string drawing) => layers.Add(new(joint, AtJoint(joint, drawing)));

    /// <summary>A drawing that changes with the temper.</summary>
    protected void AddMoody(string joint, string drawing) => layers.Add(new(joint, AtJoint(joint, drawing), Moody: true));

    /// <summary>Words, drawn around their middle. They turn by themselves when somebody is seen from the other side.</summary>
    protected void AddWords(string joint, string words, double x, double y, double turn = 0, bool moody = false)
    {
        string name = $"{joint} words {layers.Count}";
        Joint(name, joint, x, y, turn, kind: JointKind.Written);
        layers.Add(new(name, words, moody));
    }

    protected void AddPride(string joint) => AddMoody(joint, Temper == Temper.Dazed ? "" : Pride.Drawing);

    /// <summary>Eyes stay round when the figure is pressed flat. `moved` puts their drawing where `middle` is.</summary>
    protected void Eyes(string parent, Glare glare, Func<string, string>? moved = null, Spot? middle = null)
    {
        var place = middle ?? glare.Middle;
        Joint("eyes", parent, place.X, place.Y, kind: JointKind.Round);
        AddMoody("eyes", moved == null ? glare.Draw(Temper) : moved(glare.Draw(Temper)));
    }

    /// <summary>So does the mouth; `drawing` takes the place of the usual one.</summary>
    protected void Mouth(string parent, double x, double y, double width, bool pointed = false, string dark = Jaws.Dark, string? drawing = null)
    {
        Joint("mouth", parent, x, y, kind: JointKind.Round);
        AddMoody("mouth", drawing ?? Jaws.Draw(x, y, width, Temper, pointed, dark));
    }

    /// <summary>
    /// Two strips and a fist, `lengths` long. `angles` are those at which they hang at rest, plus towards the heroes; `item`
    /// and `inside` are drawn on a strip that hangs down from 0, 0.
    /// </summary>
    protected void Arm(string side, Spot place, (double Upper, double Lower) angles, (double Upper, double Lower) lengths, double width, string colour,
        string hand = "#F6F1E6", string item = "", string? cuff = null, string? lowerColour = null, string inside = "", double handSize = 1)
    {
        string upper = $"armU_{side}", lower = $"armL_{side}";
        Joint(upper, "chest", place.X, place.Y, angles.Upper);
        Joint(lower, upper, place.X, place.Y + lengths.Upper, angles.Lower);
        layers.Add(new(lower, item + Group(Scraps.Mitt(hand, handSize), 0, lengths.Lower + 2)
            + Paper.Cut(Limb(lengths.Lower, width * .92, width * .8), lowerColour ?? colour, 1.7, inside: inside, crayon: .25)
            + (cuff == null ? "" : Paper.Cut(RoundBox(-width, lengths.Lower - 6, width * 2, 9, 3.4), cuff, 1.2, lineWidth: 1))));
        layers.Add(new(upper, Paper.Cut(Limb(lengths.Upper, width, width * .92), colour, 1.8, inside: inside, shadow: (2, 1.6, .3), crayon: .25)
            + Bits.Pin(0, 2, 2.6)));
    }

    /// <summary>Two folded legs in boots.</summary>
    protected void Boots(double far, double near, string colour, string legs = "#C9C3D6", double top = -40)
    {
        foreach (var (side, x) in ((string, double)[])[("n", near), ("f", far)])
        {
            Joint($"legU_{side}", null, x, top);
            Add($"legU_{side}", Scraps.Accordion([(x, top), (x + 2, top * .5), (x, -8)], 8, legs, Darker(legs, .12), 5)
                + Paper.Cut(Blob([(x - 26, 0), (x - 27, -10), (x - 9, -17), (x + 12, -13), (x + 14, 0)]), colour, crayon: .3));
        }
    }

    /// <summary>A drawing turned around one of its points.</summary>
    protected static string Turned(string drawing, double angle, double x, double y) =>
        drawing == "" || angle == 0 ? drawing : Xml($"""<g transform="rotate({angle} {x} {y})">{drawing}</g>""");

    private string AtJoint(string joint, string drawing) => drawing == "" ? "" : Group(drawing, -places[joint].X, -places[joint].Y);

    private float Sway(string joint) =>
        recipe.Sway.TryGetValue(joint[..Math.Min(3, joint.Length)], out float own) ? own : joint.StartsWith("arm") || joint.StartsWith("leg") ? LimbSway : BodySway;
}
