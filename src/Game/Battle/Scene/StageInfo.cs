using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Describes a battle: the enemy, and what kind of battle it is.</summary>
public sealed class StageInfo(BattlePlan plan)
{
    public BattlePlan BattlePlan => plan;

    public EnemyData EnemyData => plan.Enemy;

    public StoryCardInfo? StoryCard => plan.Card;

    public int Level => plan.EnemyLevel;

    public ulong HighScore => IsScoreAttack ? plan.HighScore : 0;

    public ulong BossHP
    {
        get => field != 0 ? field : field = ResourceManager.CharacterDatabase.Enemies.GetEnemyHP(plan.Enemy, Level, StoryCard, plan.Loop);
        private set;
    }

    public bool IsTutorial => EnemyData.EnemyId != 0 && ResourceManager.GlobalDatabase.GetGlobalSettings().IsTutorialEnemy(EnemyData.EnemyId);

    public bool IsFreeBattle => StoryCard is { IsFreeBattle: true };

    /// <summary>Whether this is a score attack or a battle for a bingo card.</summary>
    public bool IsScoreAttack => StoryCard is { IsScoreAttack: true } || IsBingo;

    public bool IsBingo => StoryCard is { IsBingo: true } or { IsEventBingo: true };

    public bool IsChainBattle => StoryCard is { IsChainBattle: true };

    public bool IsTowerBattle => StoryCard is { IsTowerBattle: true };

    /// <summary>Whether the enemy can't be beaten, as in a battle for the highest score.</summary>
    public bool IsEnemyUnbeatable => IsScoreAttack || IsFreeBattle;

    /// <summary>
    /// Returns whether a score attack's result beats the player's high score and came in time for the ranking. Both scores include the victory bonus.
    /// </summary>
    public bool IsRecord(BattleResultData result) => StoryCard is { IsScoreAttack: true } && !result.IsAfterContestEnd && result.Score > HighScore;

    /// <summary>Sets the enemy's life for a lesson.</summary>
    public void OverrideBossHP(ulong hp) => BossHP = hp;
}
