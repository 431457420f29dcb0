using Rokkaku.Content.Check;
using Xunit;

namespace Rokkaku.Tools.Tests.Check;

public sealed class TemplateFilesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void EveryMistakeOfEveryTemplateIsToldByItsLine()
    {
        File.WriteAllText(Path.Combine(folder, "First.xml"), """
            <Object>
              <Labell />
              <Label Textt="a" />
              <Image Sprite="no_such_picture" />
            </Object>
            """);
        File.WriteAllText(Path.Combine(folder, "Second.xml"), """
            <Object>
              <Use template="NoSuchTemplate" />
              <Toggle On="./Nobody" />
            </Object>
            """);

        var found = TemplateFiles.Check([folder], []).Select(mistake => $"{Path.GetFileName(mistake.File)}:{mistake.Line}");

        Assert.Equal(["First.xml:2", "First.xml:3", "First.xml:4", "Second.xml:2", "Second.xml:3"], found.Order());
    }
}
