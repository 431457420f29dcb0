namespace Rokkaku.Content.Check;

/// <summary>Checks the master tables against each other and against what the game relies on.</summary>
public static class MasterCheck
{
    public static Mistake[] Run(string folder)
    {
        var files = new TableFiles(folder);
        KeyRules.Check(files);
        ReferenceRules.Check(files);
        DateRules.Check(files);
        new CharacterRules(files).Check();
        new BattleRules(files).Check();
        new CardRules(files).Check();
        new ThingRules(files).Check();
        return files.Mistakes;
    }
}
