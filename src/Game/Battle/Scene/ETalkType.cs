namespace Rokkaku.Game.Battle.Scene;

/// <summary>The windows of the theatre; the upper one is read first.</summary>
public enum ETalkType
{
    None,
    TopLeft,
    BottomRight,
}
