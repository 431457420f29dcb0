namespace Rokkaku.Art.Bodies;

/// <summary>The measures of a body. `Width` is relative to the usual width, `Neck` is the distance between shoulders and head.</summary>
public sealed record BodyMeasures(double Width, double Torso, double Thigh, double Shin, double UpperArm, double LowerArm, double ArmWidth,
    double Neck)
{
    private static readonly OrderedDictionary<string, BodyMeasures> All = new()
    {
        ["child"] = new(.86, 48, 29, 30, 24, 22, 8.5, 0),
        ["slim"] = new(.84, 60, 44, 46, 35, 34, 7.5, 4),
        ["normal"] = new(1, 58, 40, 40, 30, 29, 8, 9),
        ["stout"] = new(1.42, 60, 32, 33, 30, 27, 11, 0),
        ["baby"] = new(1, 34, 10, 19, 16, 14, 8.5, 0),
        ["small"] = new(.98, 46, 23, 26, 24, 22, 8.5, 0),
        ["burly"] = new(1.72, 68, 24, 29, 35, 30, 14, 0),
        ["giant"] = new(1.85, 88, 36, 38, 47, 42, 15, 0),
        ["tall"] = new(.94, 66, 54, 56, 41, 39, 7.8, 8),
        ["thin"] = new(.82, 64, 50, 50, 38, 36, 6.8, 12),
    };

    public double Leg => Thigh + Shin;

    public static BodyMeasures Of(string name) => All[name];
}
