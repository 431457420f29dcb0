using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Server;

/// <summary>The application's controller: its options, its dialogs.</summary>
public sealed partial class AppClient : EngineSingleton<AppClient>
{
    public static AppOptions AppOptions { get; } = new();
}
