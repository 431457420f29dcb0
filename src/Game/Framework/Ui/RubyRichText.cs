using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows a text with the pronunciation of some words above them. The text may be set before the component first becomes active.</summary>
public sealed class RubyRichText : EngineBehaviour
{
    private const float SIZE_RATIO = 0.6f;
    private const float ReadingRise = 1.3f;

    public Template? rubyTemplate;

    private readonly List<RubyReading> rubyList = [];
    private readonly List<Node> placed = [];
    private string? queue;
    private bool active;

    public void SetText(string text)
    {
        Clear();
        if (active) LayOut(text);
        else queue = text;
    }

    public void Destory()
    {
        Clear();
        Destroy();
    }

    protected override void OnEnabled()
    {
        active = true;
        if (queue is not { } text) return;
        queue = null;
        LayOut(text);
    }

    private void Clear()
    {
        foreach (var node in placed) node.DestroyNow();
        placed.Clear();
        rubyList.Clear();
    }

    private void LayOut(string text)
    {
        if (Get<Label>() is not { } label) return;
        label.Text = RubyReading.SplitOffReadings(text, rubyList);
        var block = label.LayOut();
        foreach (var ruby in rubyList)
        {
            var corners = block.LetterCorners;
            if ((ruby.end + 1) * 6 > corners.Length) continue;
            // The middle between the lower left corner of the first letter and the lower right corner of the last.
            var x = (corners[ruby.start * 6 + 4].X + corners[ruby.end * 6 + 2].X) / 2;
            var line = block.Lines.First(l => ruby.start < l.End);
            if ((rubyTemplate ?? UIManager.Instance.rubyTextTemplate)?.Instantiate(Node) is not { } copy) return;
            var reading = RubyLabelFactory.MakeReadingLabel(copy, label, ruby.rubystr, SIZE_RATIO);
            reading.Node.LocalPosition = new Vector3(x, line.Baseline + ReadingRise * label.FontSize, 0);
            placed.Add(reading.Node);
        }
    }
}
