using Rokkaku.Platform.Assets;

namespace Rokkaku.Content.Check;

/// <summary>Checks all content and lists every mistake.</summary>
internal static class CheckCommand
{
    public static int Run()
    {
        var packed = PackCommand.Run(Console.Error.WriteLine);
        var assets = packed.Archives.Select(AssetSource.FromArchive).SelectMany(archive => archive.Files).Select(file => file.Name).ToHashSet();
        string[] mistakes =
        [
            .. packed.Mistakes.Select(m => m.ToString()),
            .. MasterCheck.Run(Path.Combine(ContentFolders.Root, "master"), assets).Select(m => m.ToString()),
            .. TemplateFiles.Check(ContentFolders.All(), packed.Archives).Select(m => m.ToString()),
        ];
        Array.ForEach(mistakes, Console.WriteLine);
        Console.WriteLine(mistakes.Length == 0 ? "No mistakes." : $"{mistakes.Length} mistakes.");
        return mistakes.Length == 0 ? 0 : 1;
    }
}
