namespace Rokkaku.Game.Framework;

public static class AppInitializer
{
    /// <summary>Starts the services of the application. The managers of the engine must already exist.</summary>
    public static bool Initialize()
    {
        AppClient.CreateInstance();
        UIManager.Instance.InitializeUITemplates();
        InputManager.IsEnabled = true;
        return true;
    }
}
