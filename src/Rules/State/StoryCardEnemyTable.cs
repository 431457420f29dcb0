namespace Rokkaku.Rules.State;

/// <summary>The enemies for those steps of story cards that have none of their own. They are picked at random, or by a developer.</summary>
public class StoryCardEnemyTable : appSettingBase
{
    public StoryCardEnemy[]? enemy;

    public override void Setup() => enemy ??= [];

    public StoryCardEnemy? FindData(int card_id) => Array.Find(enemy ?? [], held => held.card_id == card_id);

    public void SetData(int card_id, ulong enemy_id)
    {
        if (FindData(card_id) is { } held) held.enemy_id = enemy_id;
        else enemy = [.. enemy ?? [], new StoryCardEnemy(card_id, enemy_id)];
    }

    public void ResetData() => enemy = [];
}
