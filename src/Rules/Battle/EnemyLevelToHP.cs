/*
 * Pairs an enemy level with its hit points, held as ulong to exceed the range of int.
 */
namespace Rokkaku.Rules.Battle;

public class EnemyLevelToHP
{
    public int EnemyLevel;
    public ulong Hp;
}
