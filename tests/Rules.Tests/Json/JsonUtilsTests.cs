/*
 * Checks that reading a JSON value of another kind, or a missing one, gives the caller's default
 * or null instead of an exception.
 */
using System.Text.Json;
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.Tests.Json;

public class JsonUtilsTests
{
    /// <summary>
    /// The kinds are strict: the whole number 7 is no float, 2.5 is no int, and "7" in quotes is
    /// only a string.
    /// </summary>
    [Theory]
    [InlineData("7", 7, -1, "-")]
    [InlineData("\"7\"", -1, -1, "7")]
    [InlineData("2.5", -1, 2.5, "-")]
    [InlineData("null", -1, -1, "-")]
    public void AValueOfAnotherKindGivesTheDefault(string value, int whole, float real, string text)
    {
        using var document = JsonDocument.Parse($$"""{"a": {{value}}}""");
        JsonElement? data = document.RootElement;
        Assert.Equal(
            (whole, real, text),
            (JsonUtils.GetSafeInt(data, "a", -1), JsonUtils.GetSafeFloat(data, "a", -1), JsonUtils.GetSafeString(data, "a", "-")));
        Assert.False(JsonUtils.ContainsKey(null, "a"));
        Assert.Null(JsonUtils.GetSafeObject(data, "b"));
    }
}
