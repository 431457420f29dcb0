namespace Rokkaku.Platform.Figures;

public enum JointKind
{
    Turns,

    /// <summary>A skirt: sitting down presses it together.</summary>
    Skirt,

    /// <summary>Keeps its shape while the figure is pressed flat.</summary>
    Round,

    /// <summary>Hangs loosely, as hair does: it comes after its parent and swings. Nothing hangs on it.</summary>
    Loose,

    /// <summary>Words: they can be read from the figure's other side, too.</summary>
    Written,
}
