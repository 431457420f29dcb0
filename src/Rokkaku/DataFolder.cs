namespace Rokkaku;

/// <summary>The user's own folder for what the game keeps.</summary>
internal static class DataFolder
{
    public static readonly string Root = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "rokkaku");

    public static string PathOf(string name)
    {
        Directory.CreateDirectory(Root);
        return Path.Combine(Root, name);
    }
}
