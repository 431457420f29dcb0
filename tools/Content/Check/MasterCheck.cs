using Rokkaku.GameServer.Master;

namespace Rokkaku.Content.Check;

/// <summary>Checks the master tables against each other and against what the game relies on.</summary>
public static class MasterCheck
{
    /// <param name="folder">The folder of the tables.</param>
    /// <param name="assets">The names of all packed assets. Without them the assets that rows name aren't checked.</param>
    public static Mistake[] Run(string folder, IReadOnlySet<string>? assets = null)
    {
        var files = new TableFiles(folder);
        KeyRules.Check(files);
        ReferenceRules.Check(files);
        DateRules.Check(files);
        ValueRules.Check(files);
        new CharacterRules(files).Check();
        new BattleRules(files).Check();
        new CardRules(files).Check();
        new MissionRules(files).Check();
        new ThingRules(files).Check();
        new RewardOrderRules(files).Check();
        new ParcelOddsRules(files).Check();
        new SourceRules(files, ServerSettings.Read(Path.Combine(folder, "..")).visit_rewards).Check();
        new TalkRules(files).Check();
        new TextRules(files).Check();
        if (assets is not null) new AssetRules(files, assets).Check();

        return files.Mistakes;
    }
}
