/*
 * Tests TemplateFiles.Check with templates written into a temporary folder. The first test covers
 * mistakes within the templates themselves, and the second one passes PartNames as well, so that
 * names used in a component's code are looked up in the templates that carry the component.
 * Results are sorted as text before they are compared, so the order of the check doesn't matter.
 */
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
              <Image />
              <ClipPlayer StartClip="Flicker" />
            </Object>
            """);
        File.WriteAllText(Path.Combine(folder, "Flicker.xml"), """
            <Clip length="1">
              <Track value="Image.Sprite" keys="0: " />
              <Track value="Image.Sprite" keys="0: ; 0.5: no_such_picture" />
            </Clip>
            """);

        var found = TemplateFiles.Check([folder], []).Select(mistake => $"{Path.GetFileName(mistake.File)}:{mistake.Line}");

        Assert.Equal(["First.xml:2", "First.xml:3", "First.xml:4", "Flicker.xml:3", "Second.xml:2", "Second.xml:3"], found.Order());
    }

    [Fact]
    public void WhatTheCodeNamesIsInEveryTemplateThatCarriesIt()
    {
        // "Rare" is optional and row isn't the component's own node, so neither is reported.
        // BindButtons stands for the members of its enum, On and Off, and a call over two lines is
        // reported where it begins.
        File.WriteAllText(Path.Combine(folder, "Toggle.cs"), """
            public sealed class Toggle : Component
            {
                private enum Way { On, Off = 3 }
                protected override void OnCreated()
                {
                    Node.SetText(isNew ? "New" : "Old", "");
                    Node.ShowPartIfPresent("Rare");
                    row.Show("Elsewhere");
                    BindButtons<Way>(Node,
                        Press);
                    Node.FindByPath("On");
                    Node.FindByPath("New");
                }
            }
            """);
        // "Old" is in the template, but outside the object that carries the toggle, so it doesn't
        // count. "New" is a grandchild: SetText finds it at any depth, FindByPath only along its
        // path.
        File.WriteAllText(Path.Combine(folder, "Row.xml"),
            """<Object><Object name="Old" /><Object><Toggle /><Object name="On" /><Object><Object name="New" /></Object></Object></Object>""");

        var found = TemplateFiles.Check([folder], [], new PartNames(folder)).Select(mistake => $"{mistake.Line} {mistake.Item}: {mistake.Expected}");

        // "New" exists, but isn't a child of the toggle's object.
        Assert.Equal(["12 Row: no part \"New\"", "6 Row: no part \"Old\"", "9 Row: no part \"Off\""], found.Order());
    }
}
