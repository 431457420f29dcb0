namespace Rokkaku.Platform.Figures;

public enum JointKind
{
    Turns,

    /// <summary>A skirt, which is pressed together when the figure sits down.</summary>
    Skirt,

    /// <summary>A part that keeps its shape when the figure is squashed by more than a fifth.</summary>
    Round,

    /// <summary>A part that hangs loosely, like hair: it lags behind its parent and swings. No other joint may hang on it.</summary>
    Loose,

    /// <summary>A part with words, which stay readable when the figure is seen from its other side.</summary>
    Written,
}
