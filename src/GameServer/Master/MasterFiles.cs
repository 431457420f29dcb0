using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Master;

/// <summary>The master tables as their files were when the server read them. A table has the name of its file.</summary>
public sealed class MasterFiles
{
    private static readonly JsonWriterOptions CompactJsonOptions = new()
    {
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly string folder;
    private readonly ConcurrentDictionary<string, string?> jsonByTable;
    private readonly ConcurrentDictionary<string, byte[]?> compactTables = [];

    public MasterFiles(string folder)
    {
        this.folder = folder;
        var files = Directory.GetFiles(folder, "m_*.json");
        jsonByTable = new(files.ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => (string?)ContentFileReader.ReadText(file)));
    }

    /// <summary>The files of tables that were asked for but don't exist.</summary>
    public IEnumerable<string> MissingFilePaths => jsonByTable.Where(table => table.Value is null).Select(table => GetFilePath(table.Key));

    /// <summary>Returns the text of a table as it is sent, or null if there is none.</summary>
    public byte[]? FindTableJson(string name) => compactTables.GetOrAdd(
        name, _ => TextOf(name) is { } text ? ContentFileReader.Parse(GetFilePath(name), text, ToCompactJson) : null);

    public T[] Rows<T>(string name) => ContentFileReader.Parse(GetFilePath(name), TextOf(name) ?? "[]", RecordSerializer.Read<T[]>) ?? [];

    /// <summary>Reads a table into the field of the same name.</summary>
    public void ReadTableInto(object tables, string name, string empty = "[]") =>
        ContentFileReader.Parse(
            GetFilePath(name), TextOf(name) ?? empty, text => RecordSerializer.ReadIntoField(tables, name, Encoding.UTF8.GetBytes(text)));

    private string? TextOf(string name) => jsonByTable.GetOrAdd(name, (string?)null);

    private string GetFilePath(string name) => Path.Combine(folder, name + ".json");

    private static byte[] ToCompactJson(string text)
    {
        using var table = JsonDocument.Parse(text);
        var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, CompactJsonOptions)) table.WriteTo(writer);
        return stream.ToArray();
    }
}
