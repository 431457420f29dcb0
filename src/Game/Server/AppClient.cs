using Rokkaku.Game.Framework;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Server;

/// <summary>The application's controller: its options, its dialogs, and the rows of its player.</summary>
public sealed partial class AppClient : EngineSingleton<AppClient>
{
    private readonly PlayerState appSettings = new(new MasterDatabase(), TimeProvider.System);

    public static AppOptions AppOptions { get; } = new();

    /// <summary>The rows of the player of this session.</summary>
    public static PlayerState AppSettings => Instance.appSettings;
}
