/*
 * Tests how XML templates are read, checked, instantiated and cloned. The constructor makes a
 * World for the nodes and registers a reader for .xml files; Add then supplies XML text as an
 * asset, and loading it by name runs it through the TemplateReader, which also resolves included
 * templates. Mistakes in the text are gathered in reader.Mistakes, while TemplateCheck finds
 * references that lead nowhere. Sign and Row are the types that the XML fills, one with a field
 * for each kind of value.
 */
using System.Xml.Linq;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Tests.Templates;

public class TemplateTests
{
    private readonly AssetStore assets = new() { Log = _ => { } };
    private readonly TemplateReader reader;

    public TemplateTests()
    {
        World.Current = new World(1);
        // The assembly of Sign is passed so that the element name Sign can be matched to the
        // component below.
        reader = new TemplateReader(assets, new ComponentTypes(typeof(Sign).Assembly));
        // SetLineInfo keeps line numbers in the parsed XML; without it the mistakes couldn't name
        // their line.
        assets.RegisterReader(".xml", f =>
            reader.Read(f.AssetName, XElement.Parse(System.Text.Encoding.UTF8.GetString(f.Read()), LoadOptions.SetLineInfo), f.Path));
    }

    [Fact]
    public void AnIncludedTemplateIsOverriddenAndKeepsItsInnerReferences()
    {
        Add("Button", """
            <Object size="204 66">
              <Sign Text="button" Target="Label" />
              <Object name="Label" at="0 5"><Sign Text="label" Numbers="1; 2" /></Object>
            </Object>
            """);
        // Attributes given inside Use override those of the included Button, and At reaches a node
        // deeper inside it. What isn't mentioned, such as Numbers, keeps the Button's value.
        Add("Window", """
            <Object size="420 262">
              <Sign Target="Yes/Label" Signs="Yes; No" Place="3 4 5"><Row Weight="2.5" Words="; b" /></Sign>
              <Use template="Button" name="Yes" at="60 0"><Sign Text="yes" /><At path="Label"><Sign Text="はい" Target="No" /></At></Use>
              <Use template="Button" name="No" at="-60 0" active="false" />
            </Object>
            """);

        var window = assets.Load<Template>("Window")!.Instantiate();

        Assert.Empty(reader.Mistakes);
        var sign = window.Get<Sign>()!;
        var yes = window.FindByPath("Yes")!;
        Assert.Same(window.FindByPath("Yes/Label"), sign.Target);
        Assert.Equal([yes.Get<Sign>()!, window.FindByPath("No")!.Get<Sign>()!], sign.Signs);
        // Words is "; b", which gives an empty first entry and a trimmed "b" at index 1.
        Assert.Equal((2.5f, "b"), (sign.Row!.Weight, sign.Row.Words[1]));
        Assert.Equal("yes", yes.Get<Sign>()!.Text);
        // This Target was written in Button, so "Label" is looked up from the included root and
        // leads to the label within Yes.
        Assert.Same(window.FindByPath("Yes/Label"), yes.Get<Sign>()!.Target);
        Assert.Equal("はい", window.FindByPath("Yes/Label")!.Get<Sign>()!.Text);
        // This Target was written in Window, so "No" is looked up from the window's root, although
        // it is set on a node inside Yes.
        Assert.Same(window.FindByPath("No"), window.FindByPath("Yes/Label")!.Get<Sign>()!.Target);
        Assert.Equal([1, 2], window.FindByPath("Yes/Label")!.Get<Sign>()!.Numbers);
        // The places of the two nodes add up: (60, 0) for Yes and (0, 5) for its label.
        Assert.Equal(new Vector3(60, 5, 0), window.FindByPath("Yes/Label")!.WorldPosition);
        Assert.False(window.FindByPath("No")!.IsActive);
        Assert.Equal("Window", window.Name);
    }

    [Fact]
    public void AllMistakesAreToldWithLineAndWhatWasExpected()
    {
        Add("Bad", """
            <Object sise="1 1">
              <Sign Txt="x" Numbers="one" />
              <Sing />
              <Use template="Nothing" />
            </Object>
            """);
        assets.Load<Template>("Bad");
        Assert.Equal(
            [(1, "sise"), (2, "Sign.Txt"), (2, "Sign.Numbers"), (3, "Sing"), (4, "Use \"Nothing\"")],
            reader.Mistakes.Select(m => (m.Line, m.Item)));
        // Index 2 is the mistake in Numbers, where "one" was given.
        Assert.Contains("a whole number", reader.Mistakes[2].Expected, StringComparison.Ordinal);
    }

    [Fact]
    public void ReferencesThatLeadNowhereAreFoundWithoutWakingTheTemplate()
    {
        Add("Row", """
            <Object>
              <Sign Target="Label" />
              <Sign Signs="Label; Lable" />
              <Object name="Label"><Sign /></Object>
            </Object>
            """);
        var mistake = Assert.Single(TemplateCheck.FindMistakes(assets.Load<Template>("Row")!, World.Current));
        Assert.Equal((3, "Sign.Signs"), (mistake.Line, mistake.Item));
        // The check leaves no nodes behind in the world.
        Assert.Empty(World.Current.Roots);
    }

    [Fact]
    public void ACloneHasItsOwnListsAndInnerReferences()
    {
        Add("Row", """<Object size="10 10"><Sign Target="Label" Numbers="1" /><Object name="Label" at="7 0" /></Object>""");
        var row = assets.Load<Template>("Row")!.Instantiate();
        var clone = row.Clone();
        // The original's list is changed after cloning. If both shared one list, the clone would
        // show 9.
        row.Get<Sign>()!.Numbers[0] = 9;
        Assert.Equal(1, clone.Get<Sign>()!.Numbers[0]);
        // The reference must lead to the clone's own label, not to the one in the original.
        Assert.Same(clone.FindByPath("Label"), clone.Get<Sign>()!.Target);
        Assert.Equal(new Vector3(7, 0, 0), clone.FindByPath("Label")!.WorldPosition);
    }

    /// <summary>
    /// Makes a source with a single file. Its bytes are produced when the file is read.
    /// </summary>
    private void Add(string name, string xml) =>
        assets.AddSource(new AssetSource(name, [new AssetFile(name + ".xml", () => System.Text.Encoding.UTF8.GetBytes(xml))]));

    public sealed class Sign : Component
    {
        public string Text = "";
        public Node? Target;
        public Sign[] Signs = [];
        public List<int> Numbers = [];
        public Vector3 Place;
        public Row? Row;
    }

    /// <summary>
    /// A plain class, not a component: it is filled from a Row element nested in a Sign.
    /// </summary>
    public sealed class Row
    {
        public float Weight;
        public string[] Words = [];
    }
}
