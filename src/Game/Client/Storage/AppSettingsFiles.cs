using System.Text;
using Rokkaku.Platform.Storage;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Client.Storage;

/// <summary>Saves and loads tables as files, encrypted or plain. An unreadable file is kept, and its table gets the default content.</summary>
public static class AppSettingsFiles
{
    private const string PlainEnding = ".json", EncipheredEnding = ".dat", TemporaryEnding = ".$$$";

    /// <summary>The cipher for encrypted files. <see cref="AppSettings"/> also uses it for the installation id in the preferences.</summary>
    public static CryptManager Cipher => World.Current.GetOrCreateService(static _ => ClientCiphers.CipherKeys.CreateTransportCipher());

    private static string Folder => World.Current.DataFolder;

    /// <summary>
    /// Whether there is a file for a table. If an interrupted save has left only its temporary file, that is renamed and counts, unless it is empty.
    /// If the system can't tell, the file counts as existing.
    /// </summary>
    public static bool Exists(string filename, bool encrypt)
    {
        var stored = StoredPath(filename, encrypt);
        try
        {
            return RetryingFile.Retry(() =>
            {
                if (RetryingFile.ExistsWithoutRetry(stored)) return true;
                if (!RetryingFile.ExistsWithoutRetry(TemporaryPath(filename)) || new FileInfo(TemporaryPath(filename)).Length == 0) return false;
                File.Move(TemporaryPath(filename), stored);
                return true;
            });
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    public static void Save(appSettingBase table, string filename, bool encrypt)
    {
        var text = RecordSerializer.WriteText<object>(table, indented: true);
        if (encrypt) text = Cipher.Encrypt(text);
        try
        {
            GetLossProtectedFile(filename, encrypt).Write(stream => stream.Write(Encoding.UTF8.GetBytes(text + "\n")));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            World.Current.Log($"{filename} could not be saved: {failure.Message}");
        }
    }

    public static void Load(appSettingBase table, string filename, bool decrypt)
    {
        var file = GetLossProtectedFile(filename, decrypt);
        if (!Exists(filename, decrypt) || file.ReadIfPossible() is not { } bytes)
        {
            table.Setup();
            return;
        }
        try
        {
            using var reader = new StreamReader(new MemoryStream(bytes));
            var text = reader.ReadToEnd();
            if (decrypt) text = Cipher.Decrypt(text.Trim());
            RecordSerializer.ReadInto(table, Encoding.UTF8.GetBytes(text));
            table.Fixup(text);
            table.Fixup();
        }
        catch (Exception broken) when (broken is FormatException or JsonProblemException or System.Security.Cryptography.CryptographicException)
        {
            file.MarkAsDamaged();
            table.Setup();
        }
    }

    /// <summary>Deletes the plain, the encrypted and the temporary file of a table. If there is no plain file, deletes nothing.</summary>
    public static void Delete(string filename)
    {
        if (!File.Exists(StoredPath(filename, false))) return;
        File.Delete(StoredPath(filename, false));
        File.Delete(StoredPath(filename, true));
        File.Delete(TemporaryPath(filename));
    }

    /// <summary>Returns the object for a table's file. It remembers whether the file could be read.</summary>
    internal static LossProtectedFile GetLossProtectedFile(string name, bool enciphered)
    {
        var known = World.Current.GetOrCreateService(static _ => new Dictionary<string, LossProtectedFile>());
        var path = StoredPath(name, enciphered);
        if (!known.TryGetValue(path, out var file)) known[path] = file = new LossProtectedFile(path, TemporaryPath(name), World.Current.Log);
        return file;
    }

    private static string StoredPath(string name, bool enciphered) => Path.Combine(Folder, enciphered ? ReplaceEnding(name, EncipheredEnding) : name);

    private static string TemporaryPath(string name) => Path.Combine(Folder, ReplaceEnding(name, TemporaryEnding));

    private static string ReplaceEnding(string name, string ending) =>
        name.EndsWith(PlainEnding, StringComparison.Ordinal) ? name[..^PlainEnding.Length] + ending : name + ending;
}
