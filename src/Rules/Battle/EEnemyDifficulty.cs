/*
 * Grades an enemy's difficulty; values jump from 3 to 99, so they can't serve as consecutive
 * indexes.
 */
namespace Rokkaku.Rules.Battle;

public enum EEnemyDifficulty
{
    Easy = 0,
    Normal = 1,
    Hard = 2,
    Expert = 3,
    Special = 99,
}
