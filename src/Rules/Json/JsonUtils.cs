/*
 * Looks up members of parsed JSON without throwing when the data is null, the key is missing or
 * the kind is wrong. The overloads with a key fetch the member through GetSafeValue and pass it to
 * the overload for a single value. That one checks the kind through GetIfKind and falls back to
 * the caller's default. As null goes in and comes out, calls can be nested to walk down a tree.
 */
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>Reads parsed JSON of unknown content. Values that are missing or of another type are replaced by a default.</summary>
public static class JsonUtils
{
    /// <summary>
    /// A member that is a JSON null counts as present, because GetSafeValue returns it as an
    /// element of kind Null.
    /// </summary>
    public static bool ContainsKey(JsonElement? data, string key) => GetSafeValue(data, key) is not null;

    /// <summary>
    /// The kind is checked first because TryGetProperty throws on anything but an object.
    /// </summary>
    public static JsonElement? GetSafeValue(JsonElement? data, string key) =>
        GetIfKind(data, JsonValueKind.Object) is { } record && record.TryGetProperty(key, out var member) ? member : null;

    public static JsonElement? GetSafeObject(JsonElement? data, string key) => GetIfKind(GetSafeValue(data, key), JsonValueKind.Object);

    public static JsonElement? GetSafeArray(JsonElement? data, string key) => GetIfKind(GetSafeValue(data, key), JsonValueKind.Array);

    public static string? GetSafeString(JsonElement? data, string key, string? otherwise) => GetSafeString(GetSafeValue(data, key), otherwise);

    public static int GetSafeInt(JsonElement? data, string key, int otherwise) => GetSafeInt(GetSafeValue(data, key), otherwise);

    public static float GetSafeFloat(JsonElement? data, string key, float otherwise) => GetSafeFloat(GetSafeValue(data, key), otherwise);

    public static bool GetSafeBool(JsonElement? data, string key, bool otherwise) => GetSafeBool(GetSafeValue(data, key), otherwise);

    public static string? GetSafeString(JsonElement? value, string? otherwise) =>
        GetIfKind(value, JsonValueKind.String) is { } text ? text.GetString() : otherwise;

    /// <summary>
    /// TryGetInt64 refuses 1.5 and also 1.0, so both give the default.
    /// </summary>
    public static int GetSafeInt(JsonElement? value, int otherwise) =>
        GetIfKind(value, JsonValueKind.Number) is { } number && number.TryGetInt64(out var whole) ? (int)whole : otherwise;

    /// <summary>Returns a number like 1.5 or 1.0. For a whole number like 1, it returns the default.</summary>
    public static float GetSafeFloat(JsonElement? value, float otherwise) =>
        GetIfKind(value, JsonValueKind.Number) is { } number && !number.TryGetInt64(out _) ? number.GetSingle() : otherwise;

    /// <summary>
    /// JSON has two kinds for booleans, so GetIfKind, which compares with one, can't be used here.
    /// </summary>
    public static bool GetSafeBool(JsonElement? value, bool otherwise) =>
        value is { ValueKind: JsonValueKind.True or JsonValueKind.False } known ? known.GetBoolean() : otherwise;

    public static int GetSafeJsonArrayCount(JsonElement? data) => GetIfKind(data, JsonValueKind.Array)?.GetArrayLength() ?? 0;

    /// <summary>
    /// For a null value the comparison is false, so the result is null, too.
    /// </summary>
    private static JsonElement? GetIfKind(JsonElement? value, JsonValueKind kind) => value?.ValueKind == kind ? value : null;
}
