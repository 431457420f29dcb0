namespace Rokkaku.Game.Photo;

/// <summary>The game's folder among the player's own pictures. Each picture also lies in the game's data.</summary>
public sealed class Gallery(string pictures)
{
    private const string GalleryFolder = "Rokkaku";

    /// <summary>Whoever wants another place sets this service first.</summary>
    public static Gallery Current =>
        World.Current.Service(static _ => new Gallery(
            Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create)));

    /// <summary>What to tell players who look for their pictures. Only Windows shows the folder by another name than its own.</summary>
    public string Place => AppText.Common("GalleryPlace",
        new DirectoryInfo(pictures).Name is var name && name == "Pictures" && OperatingSystem.IsWindows() ? "ピクチャ" : name,
        GalleryFolder);

    /// <summary>False when there is no room for it, or no such folder.</summary>
    public bool Save(string name, byte[] png)
    {
        if (pictures == "") return false;
        try
        {
            foreach (var folder in (string[])[World.Current.DataFolder, Path.Combine(pictures, GalleryFolder)])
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

    /// <summary>Deletes the pictures of this kind in the game's data; the player's own stay.</summary>
    public static void Forget(string kind)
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

    /// <summary>A desktop has no sheet to share with: the words are ready to be pasted, and the player hears where the picture lies.</summary>
    public static Asked<CommonDialog> Share(string text, string address)
    {
        if (World.Current.Input.Host is { } host) host.Clipboard = $"{text}\n{address}".Trim();
        return Windows.ShowNotice(AppText.Common("ShareReady", Current.Place));
    }
}
