/*
 * Parses the JSON, XML and SVG files in the given folders and their subfolders only to see whether
 * the parser fails; the parsed result is dropped. The public method lists the files lazily and
 * passes each to the private overload, whose null for a readable file is filtered out by OfType.
 */
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;

namespace Rokkaku.Content.Check;

/// <summary>Finds JSON, XML and SVG files that can't be read at all.</summary>
internal static class TextFiles
{
    // These are left out, because the pack step reads them and reports more about them.
    private static readonly string[] Lists = ["pictures.json", "figures.json", "sounds.json"];

    /// <summary>
    /// By default the parser rejects comments and trailing commas.
    /// </summary>
    private static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static IEnumerable<Platform.Assets.ContentMistake> Check(IEnumerable<string> folders) => folders
        .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        .Where(file => !Lists.Contains(Path.GetFileName(file)))
        .Select(Check).OfType<Platform.Assets.ContentMistake>();

    private static Platform.Assets.ContentMistake? Check(string file)
    {
        try
        {
            if (Path.GetExtension(file) == ".json") JsonDocument.Parse(File.ReadAllBytes(file), Lenient).Dispose();
            else if (Path.GetExtension(file) is ".xml" or ".svg") XDocument.Load(file);
            return null;
        }
        catch (JsonException failure)
        {
            return new(file, (int)(failure.LineNumber ?? 0) + 1, "JSON", failure.Message.Split(" LineNumber")[0]);
        }
        catch (XmlException failure)
        {
            // XmlException already counts from 1.
            return new(file, failure.LineNumber, "XML", failure.Message);
        }
    }
}
