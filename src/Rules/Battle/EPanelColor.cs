/*
 * Numbers the colours from 1, leaving 0, the default value, for None.
 */
namespace Rokkaku.Rules.Battle;

public enum EPanelColor
{
    None = 0,
    Red = 1,
    Orange = 2,
    Yellow = 3,
    Green = 4,
    Blue = 5,
    Purple = 6,
    Pink = 7,
    White = 8,
    Black = 9,
}
