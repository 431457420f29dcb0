namespace Rokkaku.Art.Craft;

/// <summary>State of the picture that the current thread draws. Each thread can draw a picture of its own.</summary>
public static class DrawingState
{
    private const double StandingFloor = 150;

    [ThreadStatic] private static int lastId;
    [ThreadStatic] private static double lowered;

    /// <summary>Bends most new shapes while it is set: so a tall hat is pressed down to fit under a low ceiling.</summary>
    [field: ThreadStatic]
    public static Func<OutlinePoint, OutlinePoint>? Warp { get; set; }

    /// <summary>Whether hair and hats are drawn with fewer details, as on board pieces.</summary>
    [field: ThreadStatic]
    public static bool IsBoardPiece { get; set; }

    /// <summary>How far the ground lies below the face. Long hair ends above the ground.</summary>
    public static double GroundDepth { get => StandingFloor + lowered; set => lowered = value - StandingFloor; }

    /// <summary>Returns a new id for a filter, gradient or clip path.</summary>
    public static string NewId(string prefix = "i") => $"{prefix}{++lastId}";

    /// <summary>Restarts the ids for a new picture, so that its text is the same whatever the thread drew before.</summary>
    public static void RestartIds() => lastId = 0;

    /// <summary>Makes a shape that keeps its form while `Warp` bends others.</summary>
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
