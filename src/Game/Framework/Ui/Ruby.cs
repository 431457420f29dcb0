namespace Rokkaku.Game.Framework.Ui;

/// <summary>A reading set above the letters from start to end of a text.</summary>
public readonly record struct Ruby(int start, int end, string rubystr)
{
    /// <summary>Takes the readings out of "[base|reading]". What doesn't match stays as written.</summary>
    public static string Parse(string text, List<Ruby> rubies)
    {
        rubies.Clear();
        while (true)
        {
            var open = text.IndexOf('[');
            var bar = open < 0 ? -1 : text.IndexOf('|', open);
            var close = bar < 0 ? -1 : text.IndexOf(']', bar);
            if (close < 0) return text;
            // Without letters below it a reading has no place.
            if (bar > open + 1) rubies.Add(new Ruby(open, bar - 2, text[(bar + 1)..close]));
            text = text[..open] + text[(open + 1)..bar] + text[(close + 1)..];
        }
    }
}
