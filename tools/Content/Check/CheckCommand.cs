namespace Rokkaku.Content.Check;

/// <summary>Checks all content and lists every mistake.</summary>
internal static class CheckCommand
{
    public static int Run()
    {
        var mistakes = MasterCheck.Run(Path.Combine(ContentFolders.Root, "master"));
        Array.ForEach(mistakes, Console.WriteLine);
        Console.WriteLine(mistakes.Length == 0 ? "No mistakes." : $"{mistakes.Length} mistakes.");
        return mistakes.Length == 0 ? 0 : 1;
    }
}
