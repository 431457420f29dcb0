/*
 * Keeps one record per installation in the preferences, as JSON in Base64 that is then enciphered.
 * Load must run first, because Access, Save and Reset work on the copy in memory, which belongs to
 * the current World. Changes to that copy reach the preferences only through Save.
 */
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Client.Storage;

/// <summary>A record in the preferences with the id of this installation. The options take over the id, and then delete the record.</summary>
public static class SaveData
{
    private const string _key = "rokkaku_savedata";

    /// <summary>The record in memory. There is none until it is loaded.</summary>
    public static Body Access
    {
        get => World.Current.FindService<Body>()!;
        private set => World.Current.Services[typeof(Body)] = value;
    }

    private static CryptoString Cipher => ClientCiphers.CipherKeys.CreateSaveCipher(World.Current.Log);

    /// <summary>Whether the preferences hold a record that can be read.</summary>
    public static bool HasRecord => World.Current.Preferences.Has(_key) && DecodeOrNull(World.Current.Preferences.GetString(_key)) is not null;

    /// <summary>Loads the record. If it is missing or unreadable, a new one replaces it.</summary>
    public static void Load()
    {
        var preferences = World.Current.Preferences;
        if (preferences.Has(_key))
        {
            if (DecodeOrNull(preferences.GetString(_key)) is { } held)
            {
                Access = held;
                return;
            }
            // The new record gets another UUID, so the installation id of an unreadable record is
            // lost here.
            preferences.Delete(_key);
        }
        Access = new Body();
        // Saved at once, so that the next start finds the same UUID instead of generating another.
        Save();
    }

    public static void Save()
    {
        var text = Convert.ToBase64String(RecordSerializer.Write(Access));
        World.Current.Preferences.SetString(_key, Cipher.Encrypto(text)!);
    }

    /// <summary>
    /// Leaves the copy in memory, so a later Save would write the record again.
    /// </summary>
    public static void Delete() => World.Current.Preferences.Delete(_key);

    /// <summary>
    /// Keeps only the UUID; PublicId, for example, is 0 again. The preferences hold the old values
    /// until Save is called.
    /// </summary>
    public static void Reset() => Access = new Body { UUID = Access.UUID };

    /// <summary>
    /// Undoes the steps of Save in reverse order. Bad Base64, bad JSON and an empty UUID all give
    /// null, which Load treats as unreadable.
    /// </summary>
    private static Body? DecodeOrNull(string text)
    {
        try
        {
            var body = RecordSerializer.Read<Body>(Convert.FromBase64String(Cipher.Decrypto(text)));
            // A stored null becomes an empty list, as the methods of Body use the list without a
            // null check.
            if (body is { UUID.Length: > 0 }) body.AvailableCharacteres ??= [];
            return body is { UUID.Length: > 0 } ? body : null;
        }
        catch (Exception broken) when (broken is FormatException or JsonProblemException)
        {
            return null;
        }
    }

    public sealed class Body
    {
        public string UUID = Guid.NewGuid().ToString();
        public long PublicId;
        public string? TransferCode;
        public int LoginCount;
        public int LoginBonusCount;
        public bool AgreeWithTermsOfService;
        public bool EnableNotification = true;
        public bool PhotoShare = true;
        public float BGMVolume = 1;
        public float SEVolume = 1;
        public string[]? AvailableCharacteres = [];
        public string? CurrentCharacter;
        public string? LastCharacter;
        public bool SendAttribution;

        public bool IsValidPublicId => PublicId != 0;

        public bool IsAvailableCharacter(string name) => AvailableCharacteres!.Contains(name);

        public void AddAvailableCharacter(string name)
        {
            // Adding a name twice keeps one entry. A new array replaces the old one, so a
            // reference taken earlier doesn't show the addition.
            if (!IsAvailableCharacter(name)) AvailableCharacteres = [.. AvailableCharacteres!, name];
        }

        public void RemoveAvailableCharacter(string name) => AvailableCharacteres = [.. AvailableCharacteres!.Where(n => n != name)];
    }
}
