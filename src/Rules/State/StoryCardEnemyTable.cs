namespace Rokkaku.Rules.State;

/// <summary>The enemies picked for story cards, at random or by a developer. They are used if a card's step has no enemy of its own.</summary>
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
