using System.Text.Json;

namespace Rokkaku.Platform.Storage;

/// <summary>Small values that outlast the run, by name, in one file. Each change is kept at once: nobody knows when a game ends.</summary>
public sealed class Preferences
{
    private readonly string file;
    private readonly Dictionary<string, string> texts = [];
    private readonly Dictionary<string, int> numbers = [];

    public Preferences(string file)
    {
        this.file = file;
        if (Read() is not { Texts: not null, Numbers: not null } held) return;
        (texts, numbers) = (held.Texts, held.Numbers);
        // What somebody has spoilt by hand counts as never set.
        foreach (var name in texts.Keys.Where(name => texts[name] is null).ToArray()) texts.Remove(name);
    }

    public bool Has(string name) => texts.ContainsKey(name) || numbers.ContainsKey(name);

    public string GetString(string name, string otherwise = "") => texts.GetValueOrDefault(name, otherwise);

    public int GetInt(string name, int otherwise = 0) => numbers.GetValueOrDefault(name, otherwise);

    public void SetString(string name, string value) => Set(texts, name, value);

    public void SetInt(string name, int value) => Set(numbers, name, value);

    public void Delete(string name)
    {
        if (Remove(name)) Save();
    }

    public void DeleteAll(string beginning)
    {
        if (texts.Keys.Concat(numbers.Keys).Where(n => n.StartsWith(beginning, StringComparison.Ordinal)).ToArray().Count(Remove) > 0) Save();
    }

    private void Set<T>(Dictionary<string, T> held, string name, T value)
    {
        if (held.TryGetValue(name, out var old) && Equals(old, value)) return;
        held[name] = value;
        Save();
    }

    private bool Remove(string name) => texts.Remove(name) | numbers.Remove(name);

    /// <summary>
    /// Writes the file anew and puts it in the place of the old one, so that one of both is always whole. Where there is no
    /// room the values live on in memory, and the next change tries again.
    /// </summary>
    private void Save()
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            WholeFile.Write(file, file + ".new", stream => JsonSerializer.Serialize(stream, new Held(texts, numbers)));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
        }
    }

    private Held? Read()
    {
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize<Held>(File.ReadAllBytes(file)) : null;
        }
        catch (Exception broken) when (broken is JsonException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private sealed record Held(Dictionary<string, string> Texts, Dictionary<string, int> Numbers);
}
