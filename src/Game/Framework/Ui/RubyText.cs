/*
 * Splits "[base|reading]" markup into the main label's text and one small label for each reading.
 * SetText stores the text until OnCreated has found the label; after that, Renew strips the markup
 * and rebuilds the reading labels. LateUpdate places them from the letter corners of the current
 * layout, so they follow when the text is laid out anew. rubyInfo and readingLabels run in
 * parallel: the same index means the same reading.
 */
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows a text with readings: the pronunciation of words, in small text above them. The readings move with their letters.</summary>
public sealed class RubyText : EngineBehaviour
{
    private const float TEXT_OZ = -10;

    /// <summary>How far the text moves up if no pronunciation is shown above it.</summary>
    public float textOffsetY;
    public float rubyFontScale = 0.6f;
    public float rubyOffsetY;

    private readonly List<RubyReading> rubyInfo = [];
    private readonly List<Label> readingLabels = [];
    private Node? template;
    private string? queText;
    private Label? label;
    /// <summary>
    /// The height of the first corner after the last raise. NaN equals nothing, so the first
    /// comparison in RaiseMainText always lets the text be raised.
    /// </summary>
    private float raisedMainTextY = float.NaN;

    public void SetText(string newText, int[]? size = null)
    {
        if (label is null)
        {
            queText = newText;
            return;
        }
        label.Text = newText;
        Renew(size);
    }

    /// <summary>
    /// Reads the markup from the label's present text and removes it there. Calling this again
    /// without setting a new text therefore finds no readings and clears those shown.
    /// </summary>
    public void Renew(int[]? size = null)
    {
        template = template.OrNull() ?? World.FindByTag("RubyText") ?? UIManager.Instance.rubyTextTemplate?.Instantiate(Node);
        if (template is null || label is null) return;
        foreach (var old in readingLabels) old.Node.DestroyNow();
        readingLabels.Clear();
        label.Text = RubyReading.SplitOffReadings(label.Text, rubyInfo);
        label.LineSpacing = 1;
        // Only the second entry is used, as the font size; a shorter array leaves the size alone.
        if (size is { Length: > 1 }) label.FontSize = size[1];
        foreach (var ruby in rubyInfo) readingLabels.Add(MakeReadingLabel(ruby));
    }

    protected override void OnCreated()
    {
        label = Get<Label>();
        Node.LocalPosition += new Vector3(0, 0, TEXT_OZ);
        // The text goes straight to the label, because the Renew below also handles markup that
        // the label already held.
        if (queText is { } text && label is not null) label.Text = text;
        Renew();
    }

    protected override void LateUpdate()
    {
        if (label is null) return;
        if (rubyInfo.Count == 0 && textOffsetY != 0) RaiseMainText(label);
        var corners = label.LayOut().LetterCorners;
        for (var i = 0; i < readingLabels.Count; i++)
        {
            // Each letter has six corners. A reading whose last letter isn't in the layout is
            // skipped, since reading its corners would run past the end.
            if (rubyInfo[i].end * 6 + 2 > corners.Length) continue;
            var first = corners.Slice(rubyInfo[i].start * 6, 3);
            var right = corners[rubyInfo[i].end * 6 + 1].X;
            var x = first[0].X + (right - first[0].X) * 0.5f;
            // Corner 2 lies below corner 1, so the difference is negative and subtracting it moves
            // the reading up. A letter 30 high with a scale of 0.6 lifts it 18 above corner 0,
            // plus rubyOffsetY.
            var y = rubyOffsetY + first[0].Y - (first[2].Y - first[1].Y) * Math.Min(rubyFontScale, 1);
            readingLabels[i].Node.LocalPosition = new Vector3(x, y, 0);
        }
    }

    // When a text is laid out again, it is back at its old height and has to be raised once more.
    private void RaiseMainText(Label text)
    {
        var corners = text.LayOut().LetterCorners;
        if (corners.Length == 0 || corners[0].Y == raisedMainTextY) return;
        foreach (ref var corner in text.Block.GetMovableCorners()) corner.Y += textOffsetY;
        raisedMainTextY = text.Block.LetterCorners[0].Y;
    }

    private Label MakeReadingLabel(RubyReading ruby)
    {
        var reading = RubyLabelFactory.MakeReadingLabel(template!.Clone(Node), label!, ruby.rubystr, rubyFontScale);
        // Cuts the scaled size to a whole number: 24 * 0.6 = 14.4 becomes 14.
        reading.FontSize = (int)reading.FontSize;
        return reading;
    }
}
