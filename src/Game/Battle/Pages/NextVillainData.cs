using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// The villain of the next battle. If the card's step has none of its own, a random one is drawn for the card. It is kept until a battle begins or
/// the game returns to the title.
/// </summary>
/// <param name="Enemy">The villain.</param>
/// <param name="Level">The level that the battle uses.</param>
/// <param name="ShownLevel">The level that the player sees.</param>
public readonly record struct NextVillainData(EnemyData Enemy, int Level, int ShownLevel)
{
    private static CharacterDatabase CharacterDatabase => ResourceManager.CharacterDatabase;

    public static NextVillainData ForCard(StoryCardInfo card, MissionIndex? step)
    {
        if (CharacterDatabase.Enemies.GetEnemyData(AppClient.AppOptions.EnemyOverrideID) is { } chosen)
            return new(chosen, chosen.LevelMin, chosen.LevelMin);
        if (step is { EnemyId: not 0 } && CharacterDatabase.Enemies.GetEnemyData(step.EnemyId) is { } own)
            return new(own, step.EnemyLevel, own.OverrideHp == 0 ? card.CardLevel : step.EnemyLevel);
        var drawn = GetOrPickEnemy(card);
        return new(drawn, card.CardLevel, drawn.OverrideHp == 0 ? card.CardLevel : step?.EnemyLevel ?? card.CardLevel);
    }

    /// <summary>Forgets the random villains of all cards, so that new ones are picked for the next battles.</summary>
    public static void ForgetRandomEnemies() => AppClient.AppSettings.storycardEnemyTable.ResetData();

    private static EnemyData GetOrPickEnemy(StoryCardInfo card)
    {
        var held = AppClient.AppSettings.storycardEnemyTable;
        if (CharacterDatabase.Enemies.GetEnemyData(held.FindData(card.Id)?.enemy_id ?? 0) is { } waiting) return waiting;
        var all = CharacterDatabase.Enemies.GetEnemyList(card.CardMode);
        if (all.Length == 0) all = CharacterDatabase.Enemies.DebugGetEnemyList();
        if (all.Length == 0) return new();
        var drawn = all[ResourceManager.Random.Next(all.Length)];
        held.SetData(card.Id, drawn.EnemyId);
        return drawn;
    }
}
