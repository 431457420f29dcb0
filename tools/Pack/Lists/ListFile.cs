/*
 * Turns a JSON list into names and values, with faults collected as mistakes instead of stopping
 * the run for malformed JSON. The constructor loads the text once; both readers split it with
 * Lines and let Marks multiply the names, and ReadEntries then parses each filled-in value.
 * ReadEntries runs only while it is enumerated, so its mistakes appear then, and again on a second
 * pass.
 */
using System.Text.Json;
using Rokkaku.Platform.Storage;

namespace Rokkaku.Pack.Lists;

/// <summary>A list of what is made for a content folder: pictures.json, figures.json or sounds.json.</summary>
internal sealed class ListFile
{
    private static readonly JsonDocumentOptions Form = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private readonly string path;
    private readonly string text;
    private readonly Marks marks;
    private readonly List<ContentMistake> mistakes;

    public ListFile(string path, Marks marks, List<ContentMistake> mistakes)
    {
        (this.path, this.marks, this.mistakes) = (path, marks, mistakes);
        // A missing file counts as an empty list, and Lines reports no mistake for it.
        text = RetryingFile.ExistsWithoutRetry(path) ? RetryingFile.ReadText(path) : "";
    }

    /// <summary>Returns the entries of a JSON object. Marks like {who} are filled in, which may give several entries for a line.</summary>
    public IEnumerable<(string Name, T Meaning)> ReadEntries<T>(Func<JsonElement, T> read)
    {
        // Values travel as raw JSON text, so that marks inside them can be replaced before they
        // are parsed.
        foreach (var line in Lines(JsonValueKind.Object, root => root.EnumerateObject().Select(line => (line.Name, line.Value.GetRawText()))))
            foreach (var (name, meaning) in marks.Expand(line.Name, line.Meaning))
                if (Read(line.Name, meaning, read) is { } entry) yield return (name, entry);
    }

    /// <summary>Returns the names in a JSON array, with the marks filled in.</summary>
    public IEnumerable<string> ReadNames() =>
        Lines(JsonValueKind.Array, root => root.EnumerateArray().Select(line => (line.GetString() ?? "", "")))
            .SelectMany(line => marks.Expand(line.Name)).Select(line => line.Name);

    public void Report(string item, string expected)
    {
        // The list belongs to the caller and may be shared, so the lock is on the list itself.
        lock (mistakes) mistakes.Add(new(path, LineOf(item), item, expected));
    }

    /// <summary>Reports something that can't be made, and returns null.</summary>
    public T? ReportMissing<T>(string item, string expected) where T : class
    {
        Report(item, expected);
        return null;
    }

    /// <summary>
    /// T can't be inferred from the arguments; this overload spares callers that want a string from
    /// naming it.
    /// </summary>
    public string? ReportMissing(string item, string expected) => ReportMissing<string>(item, expected);

    private (string Name, string Meaning)[] Lines(JsonValueKind kind, Func<JsonElement, IEnumerable<(string, string)>> read)
    {
        if (text == "") return [];
        try
        {
            using var list = JsonDocument.Parse(text, Form);
            // Copied to an array here because the queries are lazy: they must run before the
            // document is disposed, and inside the try.
            return [.. read(list.RootElement)];
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            mistakes.Add(new(
                path, (int)((failure as JsonException)?.LineNumber ?? 0) + 1, Path.GetFileName(path),
                $"expected a JSON {kind}: {failure.Message}"));
            return [];
        }
    }

    private T? Read<T>(string name, string meaning, Func<JsonElement, T> read)
    {
        try
        {
            using var value = JsonDocument.Parse(meaning);
            // The clone outlives the document, so a result may keep elements of it.
            return read(value.RootElement.Clone());
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            // Takes the name with its marks unfilled, as only that stands in the text for LineOf
            // to find.
            Report(name, failure.Message);
            return default;
        }
    }

    private int LineOf(string item)
    {
        var place = text.IndexOf($"\"{item}\"", StringComparison.Ordinal);
        return text.AsSpan(0, Math.Max(place, 0)).Count('\n') + 1;
    }
}
