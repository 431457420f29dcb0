namespace Rokkaku.Game.Framework.Ui;

/// <summary>A reading: the small text above the letters from index <c>start</c> up to and including <c>end</c>.</summary>
public readonly record struct RubyReading(int start, int end, string rubystr)
{
    /// <summary>Separates a text from its readings, which are written "[base|reading]". Returns the text alone, and lists the readings.</summary>
    public static string SplitOffReadings(string text, List<RubyReading> rubies)
    {
        rubies.Clear();
        while (true)
        {
            var open = text.IndexOf('[');
            var bar = open < 0 ? -1 : text.IndexOf('|', open);
            var close = bar < 0 ? -1 : text.IndexOf(']', bar);
            if (close < 0) return text;
            // A reading without letters below it is dropped.
            if (bar > open + 1) rubies.Add(new RubyReading(open, bar - 2, text[(bar + 1)..close]));
            text = text[..open] + text[(open + 1)..bar] + text[(close + 1)..];
        }
    }
}
