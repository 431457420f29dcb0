namespace Rokkaku.Rules.Battle;

public enum EPanelColor
{
    None,
    Red,
    Orange,
    Yellow,
    Green,
    Blue,
    Purple,
    Pink,
    White,
    Black,
}
