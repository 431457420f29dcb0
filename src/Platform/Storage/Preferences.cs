using System.Text.Json;

namespace Rokkaku.Platform.Storage;

/// <summary>Small named values that are kept in one file from run to run. Changes are saved at once, as the game may end at any time.</summary>
public sealed class Preferences
{
    private readonly LossProtectedFile file;
    private readonly Dictionary<string, string> texts = [];
    private readonly Dictionary<string, int> numbers = [];

    public Preferences(string file, Action<string>? log = null)
    {
        this.file = new LossProtectedFile(file, file + ".new", log ?? (static _ => { }));
        if (ReadFile() is not { } held) return;
        (texts, numbers) = (held.Texts, held.Numbers);
        // Texts that are null, as in a file that was damaged by hand, count as never set.
        foreach (var name in texts.Keys.Where(name => texts[name] is null).ToArray()) texts.Remove(name);
    }

    /// <inheritdoc cref="LossProtectedFile.IsUnusable"/>
    public bool IsUnusable => file.IsUnusable;

    /// <inheritdoc cref="LossProtectedFile.HasDamagedContent"/>
    public bool HasDamagedContent => file.HasDamagedContent;

    /// <inheritdoc cref="LossProtectedFile.MoveAsideIfDamaged"/>
    public void MoveAsideIfDamaged() => file.MoveAsideIfDamaged();

    public bool Has(string name) => texts.ContainsKey(name) || numbers.ContainsKey(name);

    public string GetString(string name, string otherwise = "") => texts.GetValueOrDefault(name, otherwise);

    public int GetInt(string name, int otherwise = 0) => numbers.GetValueOrDefault(name, otherwise);

    public void SetString(string name, string value) => SetValue(texts, name, value);

    public void SetInt(string name, int value) => SetValue(numbers, name, value);

    public void Delete(string name)
    {
        if (Remove(name)) Save();
    }

    public void DeleteByPrefix(string prefix)
    {
        if (texts.Keys.Concat(numbers.Keys).Where(n => n.StartsWith(prefix, StringComparison.Ordinal)).ToArray().Count(Remove) > 0) Save();
    }

    private void SetValue<T>(Dictionary<string, T> held, string name, T value)
    {
        if (held.TryGetValue(name, out var old) && Equals(old, value)) return;
        held[name] = value;
        Save();
    }

    private bool Remove(string name) => texts.Remove(name) | numbers.Remove(name);

    /// <summary>
    /// Saves all values, unless the old file couldn't be read. If saving fails, as on a full disk, the values stay in memory, and the next
    /// change tries again.
    /// </summary>
    private void Save()
    {
        try
        {
            file.Write(stream => JsonSerializer.Serialize(stream, new StoredValues(texts, numbers)));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
        }
    }

    private StoredValues? ReadFile()
    {
        if (file.ReadIfPossible() is not { } bytes) return null;
        try
        {
            if (JsonSerializer.Deserialize<StoredValues>(bytes) is { Texts: not null, Numbers: not null } held) return held;
        }
        catch (JsonException)
        {
        }
        file.MarkAsDamaged();
        return null;
    }

    private sealed record StoredValues(Dictionary<string, string> Texts, Dictionary<string, int> Numbers);
}
