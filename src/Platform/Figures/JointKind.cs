namespace Rokkaku.Platform.Figures;

public enum JointKind
{
    Turns,

    /// <summary>A skirt or other clothes on the hips. They get shorter and wider if they would reach into the ground when the figure sits.</summary>
    Skirt,

    /// <summary>A part that keeps its shape, like an eye, if the figure is pressed to less than four fifths of its height.</summary>
    Round,

    /// <summary>A part that hangs loosely, like hair: it lags behind its parent and swings. No other joint may hang on it.</summary>
    Loose,

    /// <summary>A part with words, which stay readable when the figure is seen from its other side.</summary>
    Written,
}
