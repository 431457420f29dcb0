using System.Text.Json;

namespace Rokkaku.GameServer.Master;

/// <summary>The files of the master tables as compact texts, each under the key of its reply.</summary>
public sealed class MasterFiles
{
    private static readonly JsonWriterOptions Compact = new()
    {
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly Dictionary<string, byte[]> texts;

    public MasterFiles(string folder)
    {
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "m_*.json") : [];
        texts = files.AsParallel().ToDictionary(file => Path.GetFileNameWithoutExtension(file), Compress);
    }

    public byte[]? Find(string name) => texts.GetValueOrDefault(name);

    public T[] Rows<T>(string name) => Find(name) is { } text ? Rules.Json.JsonFields.Read<T[]>(text) ?? [] : [];

    private static byte[] Compress(string file)
    {
        try
        {
            using var text = JsonDocument.Parse(File.ReadAllBytes(file));
            var stream = new MemoryStream();
            using (var writer = new Utf8JsonWriter(stream, Compact))
                text.WriteTo(writer);
            return stream.ToArray();
        }
        catch (JsonException mistake)
        {
            throw new InvalidDataException($"{Path.GetFileName(file)}: {mistake.Message}", mistake);
        }
    }
}
