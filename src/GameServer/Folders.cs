namespace Rokkaku.GameServer;

public static class Folders
{
    public static string DefaultData => Path.Combine(Rules.UserFolder.Root, "server");

    /// <summary>Whether a file can't be opened because another program holds it, and not because its disk is read-only.</summary>
    public static bool IsTaken(string file, IOException failure)
    {
        const int readOnly = 30;
        return File.Exists(file) && failure.HResult != readOnly;
    }

    /// <summary>Returns the folder "content" beside the program or, in a working copy, above it.</summary>
    public static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, Rules.Ciphers.CipherSettings.FileName))) return content;
        }

        throw new DirectoryNotFoundException("ゲームの フォルダ「content」が 見つかりません。\nZIPの 中みは、さきに ぜんぶ とり出してください。\n"
            + "There is no folder \"content\" beside or above the program.\nIf it came in a ZIP, unpack all of that first.");
    }
}
