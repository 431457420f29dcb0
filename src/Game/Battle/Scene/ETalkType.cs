namespace Rokkaku.Game.Battle.Scene;

/// <summary>The two speech balloons of the theatre.</summary>
public enum ETalkType
{
    None,
    TopLeft,
    BottomRight,
}
