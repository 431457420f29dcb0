namespace Rokkaku.Rules.Battle;

public enum EEnemyDifficulty
{
    Easy,
    Normal,
    Hard,
    Expert,
    Special = 99,
}
