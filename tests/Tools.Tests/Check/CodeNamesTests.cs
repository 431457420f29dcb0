/*
 * Tests two checks of names and texts that appear in code. Each case writes a small source file
 * into a temporary folder, runs CodeNames or TextPlaceholders over that folder, and compares the
 * lines of the mistakes found with the one line that can be wrong.
 */
namespace Rokkaku.Tools.Tests.Check;

public sealed class CodeNamesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Only the first argument of a text or part call is looked up, so "Nobody" passes. A choice is
    /// checked in both branches, and an interpolated name passes if some known name fits its
    /// pattern: hinoko_icon fits {who}_icon.
    /// </summary>
    [Theory]
    [InlineData("""AppText.Common("Hello", "Nobody")""", true)]
    [InlineData("""AppText.Common("Helo")""", false)]
    [InlineData("""ResourceManager.LoadAsset<Sprite>($"{who}_icon")""", true)]
    [InlineData("""ResourceManager.LoadAsset<Sprite>(who + "_icom")""", false)]
    [InlineData("""ResourceManager.LoadAssetAsync<Template>(Name)""", true)]
    [InlineData("""ResourceManager.LoadAssetAsync<Template>(OldName)""", false)]
    [InlineData("""HomeScene.OpenWindow("Window")""", true)]
    [InlineData("""HomeScene.OpenWindow("Widow")""", false)]
    [InlineData("""animator.Play(isOpen ? "IN" : "OUT", 0)""", true)]
    [InlineData("""animator?.Play(isOpen ? "IN" : "OTU")""", false)]
    [InlineData("""animator.Play(Find(a, b))""", true)]
    [InlineData("""row.FindByPath("Top/Sign")""", true)]
    [InlineData("""row.FindByPath("Top/Sing")""", false)]
    [InlineData("""row?.SetText("Sing", "")""", false)]
    public void NamesInCodeMustBeThere(string call, bool isRight)
    {
        // The call under test is on the third line, which is why a mistake is expected at 3. The
        // two constants let a case pass a name indirectly: Name leads to a known asset, OldName to
        // an unknown one.
        File.WriteAllText(Path.Combine(folder, "Some.cs"), $"""
            private const string Name = "Window";
            private const string OldName = "Widow";
            var x = {call};
            """);
        var found = new CodeNames(
            new HashSet<string> { "Hello" }, new HashSet<string> { "hinoko_icon", "Window" },
            new HashSet<string> { "IN", "OUT" }, new HashSet<string> { "Top", "Sign" }).Check(folder);
        Assert.Equal(isRight ? [] : [3], found.Select(mistake => mistake.Line));
    }

    [Theory]
    [InlineData("{0} of {1}", true)]
    [InlineData("{0} of {2}", false)]
    [InlineData("{0} of {1", false)]
    [InlineData("Nobody", true)]
    public void TextsAskForNoMoreThanTheCodeGives(string text, bool isRight)
    {
        // The key is followed by two values, because the comma within Count(a, b) doesn't separate
        // arguments. So {0} and {1} are filled, while {2} asks for too much.
        File.WriteAllText(Path.Combine(folder, "Some.cs"), """var x = AppText.Common(isFew ? "Few" : "Many", Count(a, b), $"{c}, {d}");""");
        var texts = Path.Combine(folder, "Texts.json");
        // The text under test is on the second line of the file. Both keys of the choice are
        // checked, and "Few" is right in each case.
        File.WriteAllText(texts, $$"""
            [{"key": "Few", "value": "{0}"},
             {"key": "Many", "value": "{{text}}"}]
            """);
        Assert.Equal(isRight ? [] : [2], TextPlaceholders.Check([texts], folder).Select(mistake => mistake.Line));
    }
}
