namespace Rokkaku.Game.Battle.Scene;

/// <summary>The two speech balloons of the theatre. The upper one is read first.</summary>
public enum ETalkType
{
    None,
    TopLeft,
    BottomRight,
}
