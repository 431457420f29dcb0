using System.Security.Cryptography;
using Rokkaku.Game.Client.Storage;
using Rokkaku.Platform.Storage;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Client;

/// <summary>The state of this client's player. Some of it is kept in the stored options.</summary>
public sealed partial class AppSettings(MasterDatabase master, TimeProvider clock) : PlayerState(master, clock)
{
    private const string UuidKey = "rokkaku_uuid";

    public Option option { get; } = new();

    public TempLoginBonus tempLoginBonus { get; } = new();

    public override SpotTutorial SpotTutorial => option.SpotTutorial;

    public override int[] CurrentStorycard { get => option.CurrentStorycard; set => option.CurrentStorycard = value; }

    public override int[] FloorCount { get => option.FloorCount; set => option.FloorCount = value; }

    /// <summary>The time by the server's clock, as the clock of this computer may be wrong.</summary>
    protected override long JapanNowSeconds => UnixTime.SecondsOf(AppClient.CurrentDateTime);

    /// <summary>
    /// Clears the player's progress, and prepares the player's tables for a login. Tables that an older release has stored in files are loaded
    /// from these files.
    /// </summary>
    public void Load()
    {
        Progress.Clear();
        foreach (var (table, file) in TablesOnceInFiles) AppSettingsFiles.Load(table, file, false);
        player.FillDefaultsAndClearProgress();
    }

    /// <summary>
    /// Deletes the installation id from the preferences and from the options in memory, and the files that older releases have left.
    /// </summary>
    public void DeleteLocalSaveData()
    {
        foreach (var (_, file) in TablesOnceInFiles) AppSettingsFiles.Delete(file);
        World.Current.Preferences.Delete(UuidKey);
        option.Uuid = "";
    }

    /// <summary>Returns the stored installation id, or a new one for a new player.</summary>
    /// <exception cref="IOException">Somebody has played here, but the id can't be read. A new id could cost the player the account.</exception>
    public static string NewUUID()
    {
        if (ReadUuid() is { } kept) return kept;
        var preferences = World.Current.Preferences;
        if ((preferences.IsUnusable || preferences.Has(UuidKey) || Option.File.IsUnusable) && !SaveData.HasRecord)
        {
            if (preferences.HasDamagedContent && !Option.File.IsUnreadable) throw MoveDamagedFilesAside(preferences);
            throw new IOException("だれが あそんでいるのか、よみとれません。あそんだ きろくは ぶじです。\nすこし まってから、もういちど ひらいてください。\n"
                + $"AppOptions.dat and preferences.json in {World.Current.DataFolder} tell who plays, and can't be read.\n"
                + "The player's record is safe: please wait a moment and start the game again.\n"
                + "If that never helps, move both files away; then the game begins anew.");
        }
        SaveData.Load();
        return SaveData.Access.UUID;
    }

    /// <summary>
    /// Renames the damaged files that held the installation id, so that the next start begins with a new player. Returns an error that says so.
    /// </summary>
    private static IOException MoveDamagedFilesAside(Preferences preferences)
    {
        preferences.MoveAsideIfDamaged();
        Option.File.MoveAsideIfDamaged();
        return new IOException("だれが あそんでいたのかを おぼえている ファイルが、こわれています。\nもういちど ひらくと、はじめから あそべます。\n"
            + "引きつぎの ばんごうが あれば、はじめの がめんの「引きつぎ」で つづきから あそべます。\n"
            + $"The files in {World.Current.DataFolder} that said who played are damaged. They are kept there under new names.\n"
            + "Start the game again to begin anew, or to go on with a transfer code.");
    }

    /// <summary>Whether a text has the form of an installation id.</summary>
    private static bool IsUuid(string? text) => Guid.TryParseExact(text, "D", out _);

    private static string? ReadUuid()
    {
        var text = World.Current.Preferences.GetString(UuidKey);
        try
        {
            return text != "" && AppSettingsFiles.Cipher.Decrypt(text) is { } kept && IsUuid(kept) ? kept : null;
        }
        catch (Exception broken) when (broken is FormatException or CryptographicException)
        {
            return null;
        }
    }

    private static void KeepUuid(string uuid)
    {
        if (IsUuid(uuid) && ReadUuid() != uuid) World.Current.Preferences.SetString(UuidKey, AppSettingsFiles.Cipher.Encrypt(uuid));
    }
}
