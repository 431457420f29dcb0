using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Which battle it is, as the stage asks.</summary>
public sealed class StageInfo(BattlePlan plan)
{
    public BattlePlan Plan => plan;

    public EnemyData EnemyData => plan.Enemy;

    public StoryCardInfo? StoryCard => plan.Card;

    public int Level => plan.Level;

    public ulong HighScore => IsScoreAttack ? plan.HighScore : 0;

    public ulong BossHP
    {
        get => field != 0 ? field : field = ResourceManager.CharacterDatabase.Enemies.GetEnemyHP(plan.Enemy, Level, StoryCard, plan.Loop);
        private set;
    }

    public bool IsTutorial => EnemyData.EnemyId != 0 && ResourceManager.GlobalDatabase.GetGlobalSettings().IsTutorialEnemy(EnemyData.EnemyId);

    public bool IsFreeBattle => StoryCard is { IsFreeBattle: true };

    /// <summary>Squares of a bingo are fought for the score, too.</summary>
    public bool IsScoreAttack => StoryCard is { IsScoreAttack: true } || IsBingo;

    public bool IsBingo => StoryCard is { IsBingo: true } or { IsEventBingo: true };

    public bool IsChainBattle => StoryCard is { IsChainBattle: true };

    public bool IsTowerBattle => StoryCard is { IsTowerBattle: true };

    /// <summary>The enemy can't be beaten: the score is what counts.</summary>
    public bool IsForScore => IsScoreAttack || IsFreeBattle;

    /// <summary>Whether it is the best of a contest. The score to beat has its bonus, too.</summary>
    public bool IsRecord(BattleResultData result) => StoryCard is { IsScoreAttack: true } && !result.IsTooLate && result.Score > HighScore;

    /// <summary>Lessons have an enemy of their own strength.</summary>
    public void OverrideBossHP(ulong hp) => BossHP = hp;
}
