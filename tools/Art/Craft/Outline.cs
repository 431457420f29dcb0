using System.Text;

namespace Rokkaku.Art.Craft;

/// <summary>The outline of a piece of paper. Letters have further outlines that belong to the same piece: holes, dots and strokes.</summary>
public sealed class Outline(IReadOnlyList<Curve> curves, bool closed = true, IReadOnlyList<Outline>? others = null)
{
    private Box? box;

    public IReadOnlyList<Curve> Curves { get; } = curves;
    public bool Closed { get; } = closed;
    public IReadOnlyList<Outline> Others { get; } = others ?? [];

    public Box Box => box ??= Others.Aggregate(Box.Around(Spots(4)), (all, one) => all.With(one.Box));

    /// <summary>Each outline of the piece by itself, the main one first.</summary>
    public IEnumerable<Outline> All => Others.Count == 0 ? [this] : [new Outline(Curves, Closed), .. Others];

    /// <summary>Returns the same piece of paper with further outlines.</summary>
    public Outline With(IEnumerable<Outline> others) => new(Curves, Closed, [.. Others, .. others.SelectMany(o => o.All)]);

    /// <summary>Points along the main outline, about `step` apart.</summary>
    public List<OutlinePoint> Spots(double step = 3)
    {
        var spots = new List<OutlinePoint>();
        foreach (var curve in Curves)
        {
            int count = Math.Max(2, (int)(curve.RoughLength / step));
            for (int i = 0; i < count; i++) spots.Add(curve.At((double)i / count));
        }
        if (!Closed) spots.Add(Curves[^1].End);
        return spots;
    }

    /// <summary>Twice the area inside the main outline; negative if that runs counterclockwise.</summary>
    public double Area(double step = 8) => Area(Spots(step));

    internal static double Area(List<OutlinePoint> spots)
    {
        double area = 0;
        for (int i = 0; i < spots.Count; i++)
        {
            var (a, b) = (spots[i], spots[(i + 1) % spots.Count]);
            area += a.X * b.Y - b.X * a.Y;
        }
        return area;
    }

    public Outline Map(Func<OutlinePoint, OutlinePoint> to) => new([.. Curves.Select(c => c.Map(to))], Closed, [.. Others.Select(o => o.Map(to))]);

    public Outline Move(double x, double y) => Map(p => new(p.X + x, p.Y + y));

    /// <summary>Scales the outline around the point (x, y).</summary>
    public Outline Resize(Scale scale, double x = 0, double y = 0) => Map(p => new(x + (p.X - x) * scale.X, y + (p.Y - y) * scale.Y));

    /// <summary>Turns the outline clockwise around the point (x, y).</summary>
    public Outline Turn(double degrees, double x = 0, double y = 0)
    {
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(degrees));
        return Map(p => new(x + (p.X - x) * cos - (p.Y - y) * sin, y + (p.X - x) * sin + (p.Y - y) * cos));
    }

    /// <summary>Writes the outline as the data of an SVG path.</summary>
    public override string ToString()
    {
        var text = new StringBuilder(Curves.Count * 40);
        AppendTo(text);
        return text.ToString();
    }

    internal void AppendTo(StringBuilder text)
    {
        Append(text, 'M', Curves[0].Start);
        foreach (var curve in Curves)
        {
            Append(text, 'C', curve.Leave);
            Append(text, ' ', curve.Arrive);
            Append(text, ' ', curve.End);
        }
        if (Closed) text.Append('Z');
        foreach (var other in Others) other.AppendTo(text);
    }

    internal static void Append(StringBuilder text, char before, OutlinePoint spot)
    {
        SvgText.Append(text.Append(before), spot.X);
        SvgText.Append(text.Append(' '), spot.Y);
    }
}
