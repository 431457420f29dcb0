using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Which battle it is.</summary>
public sealed class StageInfo
{
    public EnemyData EnemyData = new();
    public StoryCardInfo? StoryCard;
    public ulong HighScore;
    public bool IsTutorial, IsFreeBattle, IsScoreAttack, IsChainBattle, IsBingo;

    /// <summary>The enemy can't be beaten: the score is what counts.</summary>
    public bool IsForScore => IsScoreAttack || IsFreeBattle;
}
