namespace Rokkaku.GameServer;

public static class Folders
{
    public static string DefaultDataFolder => Path.Combine(Rules.UserFolder.Root, "server");

    /// <summary>Whether a file couldn't be opened because another program holds it, and not for another reason.</summary>
    public static bool IsFileInUseError(IOException failure)
    {
        const int linuxLockErrorCode = 11, macLockErrorCode = 35, windowsLockErrorCode = unchecked((int)0x80070020);
        return failure.HResult is linuxLockErrorCode or macLockErrorCode or windowsLockErrorCode;
    }

    /// <summary>Returns the folder "content" beside the program or, in a working copy, above it.</summary>
    public static string FindContentFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, Rules.Ciphers.CipherSettings.RelativeFilePath))) return content;
        }

        throw new DirectoryNotFoundException("ゲームの フォルダ「content」が 見つかりません。\nZIPの 中みは、さきに ぜんぶ とり出してください。\n"
            + "There is no folder \"content\" beside or above the program.\nIf it came in a ZIP, unpack all of that first.");
    }
}
