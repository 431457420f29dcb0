using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>The villain of the next battle. A card without a villain of its own draws a random one, who stays until a battle begins.</summary>
/// <param name="Enemy">The villain.</param>
/// <param name="Level">The level that the battle uses.</param>
/// <param name="ShownLevel">The level that the player sees.</param>
public readonly record struct NextVillainInfo(EnemyData Enemy, int Level, int ShownLevel)
{
    private static CharacterDatabase Database => ResourceManager.CharacterDatabase;

    public static NextVillainInfo ForCard(StoryCardInfo card, MissionIndex? step)
    {
        if (Database.Enemies.GetEnemyData(AppClient.AppOptions.EnemyOverrideID) is { } chosen) return new(chosen, chosen.LevelMin, chosen.LevelMin);
        if (step is { EnemyId: not 0 } && Database.Enemies.GetEnemyData(step.EnemyId) is { } own)
            return new(own, step.EnemyLevel, own.OverrideHp == 0 ? card.CardLevel : step.EnemyLevel);
        var drawn = GetOrPickEnemy(card);
        return new(drawn, card.CardLevel, drawn.OverrideHp == 0 ? card.CardLevel : step?.EnemyLevel ?? card.CardLevel);
    }

    /// <summary>Clears the villains that were drawn, so that new ones are drawn for the next battles.</summary>
    public static void ForgetRandomEnemies() => AppClient.AppSettings.storycardEnemyTable.ResetData();

    private static EnemyData GetOrPickEnemy(StoryCardInfo card)
    {
        var held = AppClient.AppSettings.storycardEnemyTable;
        if (Database.Enemies.GetEnemyData(held.FindData(card.Id)?.enemy_id ?? 0) is { } waiting) return waiting;
        var all = Database.Enemies.GetEnemyList(card.CardMode) is { Length: > 0 } fitting ? fitting : Database.Enemies.DebugGetEnemyList();
        if (all.Length == 0) return new();
        var drawn = all[ResourceManager.Random.Next(all.Length)];
        held.SetData(card.Id, drawn.EnemyId);
        return drawn;
    }
}
