namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>The enemy for those steps of a card that have none of their own.</summary>
public class StoryCardEnemy
{
    public int card_id;
    public ulong enemy_id;

    public StoryCardEnemy()
    {
    }

    public StoryCardEnemy(int card_id, ulong enemy_id) => (this.card_id, this.enemy_id) = (card_id, enemy_id);
}
