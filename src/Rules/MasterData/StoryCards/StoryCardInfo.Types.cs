/*
 * Answers what kind of card this is and which battle mode it uses. Bingo, chain and tower cards
 * are recognised by their own id fields, while the remaining checks compare CardType. The two
 * don't depend on each other, so IsBingoCard and IsBingo, for instance, can differ on the same
 * card.
 */
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.MasterData.StoryCards.StoryCardType;

namespace Rokkaku.Rules.MasterData.StoryCards;

public partial class StoryCardInfo
{
    /// <summary>
    /// True for a card of any CardType that has a bingo id, including event bingo cards; IsBingo
    /// accepts just one type.
    /// </summary>
    public bool IsBingoCard => BingCardId > 0;

    public bool IsChainCard => ChainCardId > 0;

    public bool IsTowerCard => TowerCardId > 0;

    public bool IsPermanent => CardType == Permanent;

    public bool IsFreeBattle => CardType == FreeBattle;

    public bool IsEvent => CardType == Event;

    public bool IsEventEnemy => CardType == EventEnemy;

    public bool IsScoreAttack => CardType == ScoreAttack;

    public bool IsCampaign => CardType == Campaign;

    public bool IsCampaignEnemy => CardType == CampaignEnemy;

    public bool IsBingo => CardType == Bingo;

    public bool IsEventBingo => CardType == EventBingo;

    public bool IsEventChain => CardType == EventChain;

    public bool IsChainBattle => CardType is ChainBattle1 or ChainBattle2;

    public bool IsTowerBattle => CardType is TowerBattle1 or TowerBattle2;

    /// <summary>Whether the card is about fighting villains: its page then shows the title and the hint of an enemy in place of a story.</summary>
    public bool IsAboutVillain => IsEventEnemy || IsScoreAttack || IsCampaignEnemy || IsChainCard || IsTowerCard;

    /// <summary>
    /// Goes by CardType alone, not by the id fields. Types without an arm, such as Campaign or
    /// EventEnemy, are fought in Standard mode.
    /// </summary>
    public BattleMode BattleMode => this switch
    {
        { IsScoreAttack: true } => BattleMode.ScoreAttack,
        { IsBingo: true } or { IsEventBingo: true } => BattleMode.Bingo,
        { IsChainBattle: true } => BattleMode.Chain,
        { IsEventChain: true } => BattleMode.EventChain,
        { IsTowerBattle: true } => BattleMode.Tower,
        _ => BattleMode.Standard,
    };
}
