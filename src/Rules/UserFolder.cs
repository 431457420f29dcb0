namespace Rokkaku.Rules;

/// <summary>Each user's own folder, in which the game, its server and the pack step store their files by default.</summary>
public static class UserFolder
{
    /// <summary>The full path. The folder may not exist yet.</summary>
    public static string Root => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "rokkaku");
}
