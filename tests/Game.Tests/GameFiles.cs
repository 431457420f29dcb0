using Rokkaku.Pack;
using Rokkaku.Platform.Assets;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests;

/// <summary>Gives tests the game's own content.</summary>
internal static class GameFiles
{
    public static string Content
    {
        get
        {
            var at = new DirectoryInfo(AppContext.BaseDirectory);
            while (!Directory.Exists(Path.Combine(at.FullName, "content"))) at = at.Parent!;
            return Path.Combine(at.FullName, "content");
        }
    }

    /// <summary>The assets of a battle, without their pictures.</summary>
    public static AssetSource[] Battle { get; } =
    [
        .. new[] { "builtin/framework", "builtin/widgets", "bundles/battle", "bundles/cast" }
            .Select(folder => MarkedFile.ReadFolder(Content, Path.Combine(Content, folder))),
    ];

    /// <summary>Creates a player who owns nothing, with the game's master tables loaded.</summary>
    public static PlayerState ReadTables()
    {
        var state = new PlayerState(new MasterDatabase(), TimeProvider.System);
        Teach(state);
        return state;
    }

    /// <summary>Loads the game's master tables into a player's state.</summary>
    public static void Teach(PlayerState state)
    {
        var tables = Directory.GetFiles(Path.Combine(Content, "master"), "m_*.json")
            .Select(f => $"\"{Path.GetFileNameWithoutExtension(f)}\":{File.ReadAllText(f)}");
        state.Master.FillTables(RecordSerializer.Read<MasterReply>($"{{{string.Join(',', tables)}}}")!);
    }
}
