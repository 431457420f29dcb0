namespace Rokkaku.Game.Battle.Scene;

/// <summary>The two speech balloons of the toy theatre.</summary>
public enum ETalkType
{
    None,
    TopLeft,
    BottomRight,
}
