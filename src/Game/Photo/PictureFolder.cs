namespace Rokkaku.Game.Photo;

/// <summary>Saves each picture twice: in the folder "Rokkaku" among the player's pictures, and in the game's data folder.</summary>
public sealed class PictureFolder(string pictures)
{
    private const string GalleryFolderName = "Rokkaku";

    /// <summary>Saves to the player's picture folder. For another folder, call <c>World.GetOrCreateService</c> before the first use.</summary>
    public static PictureFolder Instance =>
        World.Current.GetOrCreateService(static _ => new PictureFolder(
            Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify)));

    /// <summary>The names of the player's picture folder and of the game's folder in it. Japanese Windows shows "Pictures" by another name.</summary>
    public string FolderNameToShow => AppText.Common("GalleryPlace",
        new DirectoryInfo(pictures).Name is var name && name == "Pictures" && OperatingSystem.IsWindows() ? "ピクチャ" : name,
        GalleryFolderName);

    /// <summary>Saves a picture. Returns false if that fails, or if there is no folder for pictures.</summary>
    public bool Save(string name, byte[] png)
    {
        if (pictures == "") return false;
        try
        {
            foreach (var folder in (string[])[World.Current.DataFolder, Path.Combine(pictures, GalleryFolderName)])
            {
                Directory.CreateDirectory(folder);
                File.WriteAllBytes(Path.Combine(folder, name), png);
            }
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            World.Current.Log($"{name} could not be saved: {failure.Message}");
            return false;
        }
    }

    /// <summary>Deletes the pictures whose names begin with <paramref name="kind"/> from the game's data. The player's own copies stay.</summary>
    public static void DeleteFromGameData(string kind)
    {
        var data = new DirectoryInfo(World.Current.DataFolder);
        try
        {
            foreach (var old in data.Exists ? data.GetFiles(kind + "*.png") : []) old.Delete();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            World.Current.Log($"An old {kind} could not be deleted: {failure.Message}");
        }
    }

    /// <summary>
    /// Helps the player to share a saved picture: copies a text for it to the clipboard, and says where the picture is. Stands in for the sharing
    /// dialog of a phone.
    /// </summary>
    public static WindowWait<CommonDialog> CopyShareText(string text, string address)
    {
        if (World.Current.Input.TextInputServices is { } host) host.Clipboard = $"{text}\n{address}".Trim();
        return Windows.ShowNotice(AppText.Common("ShareReady", Instance.FolderNameToShow));
    }
}
