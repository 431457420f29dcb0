using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Master;

/// <summary>The files of the master tables as compact texts, each under the key of its reply.</summary>
public sealed class MasterFiles
{
    private static readonly JsonWriterOptions Compact = new()
    {
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly string folder;
    private readonly ConcurrentDictionary<string, byte[]?> texts;

    public MasterFiles(string folder)
    {
        this.folder = folder;
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "m_*.json") : [];
        texts = new(files.AsParallel().ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => ContentFile.Read(file, Compress)));
    }

    /// <summary>The files of tables that were asked for in vain.</summary>
    public IEnumerable<string> Missing => texts.Where(table => table.Value is null).Select(table => FileOf(table.Key));

    public byte[]? Find(string name) => texts.GetOrAdd(name, (byte[]?)null);

    public T[] Rows<T>(string name) => Find(name) is null ? [] : ContentFile.Read(FileOf(name), JsonFields.Read<T[]>) ?? [];

    /// <summary>Reads a table into the field of its name; from its own file, so that a mistake has a line.</summary>
    public void ReadField(object tables, string name, string empty = "[]")
    {
        if (Find(name) is null)
            JsonFields.ReadField(tables, name, Encoding.ASCII.GetBytes(empty));
        else
            ContentFile.Read(FileOf(name), text => JsonFields.ReadField(tables, name, Encoding.UTF8.GetBytes(text)));
    }

    private string FileOf(string name) => Path.Combine(folder, name + ".json");

    private static byte[]? Compress(string file)
    {
        using var text = JsonDocument.Parse(file);
        var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, Compact))
            text.WriteTo(writer);
        return stream.ToArray();
    }
}
