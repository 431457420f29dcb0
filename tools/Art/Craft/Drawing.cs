namespace Rokkaku.Art.Craft;

/// <summary>What belongs to the one picture that a thread draws at the moment; each thread can draw its own.</summary>
public static class Drawing
{
    private const double StandingFloor = 150;

    [ThreadStatic] private static int lastId;
    [ThreadStatic] private static double lowered;

    /// <summary>Bends every new shape: lets a tall hat duck under a low ceiling.</summary>
    [field: ThreadStatic]
    public static Func<Spot, Spot>? Warp { get; set; }

    /// <summary>While a board piece is drawn: hats leave out what would not be seen.</summary>
    [field: ThreadStatic]
    public static bool Small { get; set; }

    /// <summary>How far below the face the ground is: long hair ends before it.</summary>
    public static double Floor { get => StandingFloor + lowered; set => lowered = value - StandingFloor; }

    /// <summary>A new id: by it a drawing names its filters, gradients and clip paths.</summary>
    public static string NewId(string prefix = "i") => $"{prefix}{++lastId}";

    /// <summary>Begins a new picture: its text is the same each time, whatever the thread drew before.</summary>
    public static void Restart() => lastId = 0;

    /// <summary>Makes a shape that keeps its form while all others are bent.</summary>
    public static T Unwarped<T>(Func<T> make)
    {
        var warp = Warp;
        Warp = null;
        try
        {
            return make();
        }
        finally
        {
            Warp = warp;
        }
    }
}
