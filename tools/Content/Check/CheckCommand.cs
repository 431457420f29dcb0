namespace Rokkaku.Content.Check;

/// <summary>Checks all content and lists every mistake.</summary>
internal static class CheckCommand
{
    public static int Run()
    {
        var packed = PackCommand.Run(Console.Error.WriteLine);
        string[] mistakes =
        [
            .. packed.Mistakes.Select(m => m.ToString()),
            .. MasterCheck.Run(Path.Combine(ContentFolders.Root, "master")).Select(m => m.ToString()),
            .. TemplateFiles.Check(ContentFolders.All(), packed.Archives).Select(m => m.ToString()),
        ];
        Array.ForEach(mistakes, Console.WriteLine);
        Console.WriteLine(mistakes.Length == 0 ? "No mistakes." : $"{mistakes.Length} mistakes.");
        return mistakes.Length == 0 ? 0 : 1;
    }
}
