using System.Text.Json.Nodes;

namespace Rokkaku.GameServer.Tests.Support;

internal static class JsonPaths
{
    /// <summary>Finds a node by words that lead to it: names of fields, and rows by their first field.</summary>
    public static JsonNode? Find(this JsonNode? node, string place) => place.Split(' ').Aggregate(node, static (node, word) =>
        node is JsonArray rows ? rows.First(row => $"{row!.AsObject().First().Value}" == word) : node?[word]);
}
