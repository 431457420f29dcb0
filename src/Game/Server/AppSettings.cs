using System.Security.Cryptography;
using Rokkaku.Game.Server.Storage;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Server;

/// <summary>The tables of this client's player. Some of them live in the stored options.</summary>
public sealed partial class AppSettings(MasterDatabase master, TimeProvider clock) : PlayerState(master, clock)
{
    private const string UuidKey = "rokkaku_uuid";

    public Option option { get; } = new();

    public TempLoginBonus tempLoginBonus { get; } = new();

    public override SpotTutorial SpotTutorial => option.SpotTutorial;

    public override int[] CurrentStorycard { get => option.CurrentStorycard; set => option.CurrentStorycard = value; }

    public override int[] FloorCount { get => option.FloorCount; set => option.FloorCount = value; }

    /// <summary>The server's: the clock here may be wrong.</summary>
    protected override long CardTime => UnixTime.SecondsOf(AppClient.Now);

    /// <summary>
    /// Forgets who has played so far. Each table starts with what an older release has left in its file, and else with its
    /// first content.
    /// </summary>
    public void Load()
    {
        Progress.Reset();
        foreach (var (table, file) in Tables) LocalTable.Load(table, file, false);
        player.Complete();
    }

    /// <summary>Forgets the install and what older releases have left.</summary>
    public void DeleteLocalSaveData()
    {
        foreach (var (_, file) in Tables) LocalTable.Delete(file);
        World.Current.Preferences.Delete(UuidKey);
        option.Uuid = "";
    }

    /// <summary>The install id that was kept apart, or a new one.</summary>
    public static string NewUUID()
    {
        if (ReadUuid() is { } kept) return kept;
        SaveData.Load();
        return SaveData.Access.UUID;
    }

    /// <summary>Damage in a file never makes another id of it that looks like one.</summary>
    private static bool IsUuid(string? text) => Guid.TryParseExact(text, "D", out _);

    private static string? ReadUuid()
    {
        var text = World.Current.Preferences.GetString(UuidKey);
        try
        {
            return text != "" && LocalTable.Crypt.Decrypt(text) is { } kept && IsUuid(kept) ? kept : null;
        }
        catch (Exception broken) when (broken is FormatException or CryptographicException)
        {
            return null;
        }
    }

    private static void KeepUuid(string uuid)
    {
        if (IsUuid(uuid) && ReadUuid() != uuid) World.Current.Preferences.SetString(UuidKey, LocalTable.Crypt.Encrypt(uuid));
    }
}
