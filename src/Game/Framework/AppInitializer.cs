namespace Rokkaku.Game.Framework;

public static class AppInitializer
{
    /// <summary>The application's own services, once the managers stand.</summary>
    public static bool Initialize()
    {
        AppClient.CreateInstance();
        UIManager.Instance.InitializeUITemplates();
        InputManager.IsEnabled = true;
        return true;
    }
}
