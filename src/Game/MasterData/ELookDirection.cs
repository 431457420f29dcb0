/*
 * Tells where a figure looks; None is the value of an unset field.
 */
namespace Rokkaku.Game.MasterData;

public enum ELookDirection
{
    None = 0,
    Left = 10,
    Right = 20,
}
