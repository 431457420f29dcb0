/*
 * Turns the XML of clips and motions into the objects that animators play. ReadClip and
 * ReadMotions are the ways in, and the private readers take one element at a time. A malformed
 * attribute doesn't stop a read: it adds to Mistakes, and a default or the remaining parts are
 * used. ReadState also loads its clip from the asset store at once. Mistakes and UsedClips grow
 * over all reads of one reader.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Animation;

/// <summary>
/// Reads clips, and motions with their states:
/// <code>
/// &lt;Clip length="0.3"&gt;
///   &lt;Track target="Root" value="Scale" keys="0: 0.8; 0.2: 1.04; 0.3: 1" ease="Out" /&gt;
///   &lt;Call at="0.2" method="Landed" /&gt;
/// &lt;/Clip&gt;
/// &lt;Motions&gt;
///   &lt;Layer default="IN"&gt;
///     &lt;State name="IN" clip="WindowIn" exit="Idle" /&gt;
///     &lt;State name="Idle" /&gt;
///     &lt;State name="Selected" clip="ButtonGlows" /&gt;
///     &lt;Go from="Idle" to="Selected" when="Selected" /&gt;
///   &lt;/Layer&gt;
/// &lt;/Motions&gt;
/// </code>
/// Clips can also have loop="true", tracks relative="true", calls an arg, states a tag and a speed, layers a name and a weight.
/// </summary>
public sealed class MotionReader(AssetStore assets)
{
    public List<ContentMistake> Mistakes { get; } = [];

    /// <summary>The name of each clip that a state plays, with the mistake to report if the clip is missing. The content check uses them.</summary>
    public List<(string Name, ContentMistake WhenMissing)> UsedClips { get; } = [];

    public Clip ReadClip(string name, XElement root, string file)
    {
        var tracks = root.Elements("Track").Select(t => ReadTrack(t, file)).ToList();
        var calls = root.Elements("Call")
            .Select(c => new ClipCall(ReadNumber(c, "at", 0, file), ReadAttribute(c, "method"), c.Attribute("arg")?.Value))
            .ToList();
        foreach (var other in root.Elements().Where(e => e.Name.LocalName is not ("Track" or "Call")))
            Report(other, file, other.Name.LocalName, "Track or Call");
        // The latest key or call gives the length if the clip states none: keys up to 0.3 and a
        // call at 0.2 give 0.3. Without DefaultIfEmpty, Max would throw for a clip with neither.
        var last = tracks.SelectMany(t => t.Keyframes).Select(k => k.Time).Concat(calls.Select(c => c.Time)).DefaultIfEmpty().Max();
        return new Clip
        {
            Name = name,
            Length = ReadNumber(root, "length", last, file),
            IsLooping = ReadAttribute(root, "loop") == "true",
            Tracks = tracks,
            Calls = [.. calls.OrderBy(c => c.Time)],
        };
    }

    public Motions ReadMotions(string name, XElement root, string file) =>
        new() { Name = name, Layers = [.. root.Elements("Layer").Select(l => ReadLayer(l, file))] };

    private MotionLayerDefinition ReadLayer(XElement layer, string file)
    {
        // States come first, because the references below are checked against their names.
        var states = layer.Elements("State").Select(s => ReadState(s, file)).ToList();
        var names = states.Select(s => s.Name).ToHashSet();
        // Covers the layer's default, the exits of states and both ends of transitions. Empty
        // values pass, as they have a meaning of their own. An unknown name is only reported and
        // still goes into the definition.
        foreach (var attribute in layer.Elements().SelectMany(e => e.Attributes()).Concat(layer.Attributes()))
            if (attribute.Name.LocalName is "exit" or "from" or "to" or "default" && attribute.Value != "" && !names.Contains(attribute.Value))
                Report(attribute, file, attribute.Name.LocalName, $"a state of this layer, not \"{attribute.Value}\"");
        // The first state is the default if the attribute is missing, but not if it is there and
        // empty.
        return new MotionLayerDefinition
        {
            Name = ReadAttribute(layer, "name"),
            DefaultState = layer.Attribute("default")?.Value ?? states.FirstOrDefault()?.Name ?? "",
            Weight = ReadNumber(layer, "weight", 1, file),
            States = states,
            Transitions = [.. layer.Elements("Go")
                .Select(g => new ConditionalTransition(ReadAttribute(g, "from"), ReadAttribute(g, "to"), ReadCondition(g, file)))],
        };
    }

    private MotionStateDefinition ReadState(XElement state, string file)
    {
        var clip = ReadAttribute(state, "clip");
        // The mistake is prepared here, where the line is known, but kept out of Mistakes. A
        // missing clip is merely logged by Load below and leaves the state without a clip.
        if (clip != "")
            UsedClips.Add((
                clip, new ContentMistake(file, LineOf(state), $"State {ReadAttribute(state, "name")}", $"the name of a clip, not \"{clip}\"")));
        return new MotionStateDefinition
        {
            Name = ReadAttribute(state, "name"),
            Tag = ReadAttribute(state, "tag"),
            Clip = clip == "" ? null : assets.Load<Clip>(clip),
            Speed = ReadNumber(state, "speed", 1, file),
            NextState = ReadAttribute(state, "exit"),
        };
    }

    private MotionCondition ReadCondition(XElement element, string file)
    {
        // Parse throws if the text after =, < or > isn't a number, as in Progress=x.
        try
        {
            return MotionCondition.Parse(ReadAttribute(element, "when"));
        }
        catch (FormatException)
        {
            Report(element, file, "when", "a parameter like Selected, !Selected, Progress=2 or Timer>1");
            return new MotionCondition("", '>', 0);
        }
    }

    private Track ReadTrack(XElement element, string file)
    {
        var ease = Ease.Linear;
        // A failed TryParse sets ease to Linear, so the track stays usable.
        if (element.Attribute("ease") is { } wanted && !Enum.TryParse(wanted.Value, out ease))
            Report(wanted, file, "ease", ValueParser.DescribeFormat(typeof(Ease)));
        var keys = new List<Keyframe>();
        foreach (var part in ReadAttribute(element, "keys").Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // Only the first colon separates, so values may contain colons. "0.2: 1.04" becomes
            // time 0.2 and value "1.04". A part without a readable time is reported and skipped,
            // and the others still count.
            var colon = part.IndexOf(':');
            if (colon > 0 && float.TryParse(part.AsSpan(0, colon), CultureInfo.InvariantCulture, out var time))
                keys.Add(new Keyframe(time, part[(colon + 1)..].Trim(), ease));
            else Report(element, file, "keys", $"time: value; time: value, not \"{part}\"");
        }
        if (keys.Count == 0) Report(element, file, "Track", "at least one key");
        var isRelative = ReadAttribute(element, "relative") == "true";
        // Values remain text until a binding knows their type, so the track carries its file and
        // line along.
        return new Track(ReadAttribute(element, "target"), ReadAttribute(element, "value"), [.. keys], isRelative, file, LineOf(element));
    }

    private float ReadNumber(XElement element, string name, float otherwise, string file)
    {
        // A missing attribute gives the default silently; only an unreadable one is reported.
        if (element.Attribute(name) is not { } attribute) return otherwise;
        if (float.TryParse(attribute.Value, CultureInfo.InvariantCulture, out var number)) return number;
        Report(attribute, file, name, "a number");
        return otherwise;
    }

    /// <summary>
    /// Missing and empty attributes look the same to callers.
    /// </summary>
    private static string ReadAttribute(XElement element, string name) => element.Attribute(name)?.Value ?? "";

    private void Report(XObject where, string file, string item, string expected) =>
        Mistakes.Add(new ContentMistake(file, LineOf(where), item, expected));

    /// <summary>
    /// Gives 0 if the XML was loaded without line information.
    /// </summary>
    private static int LineOf(XObject where) => ((IXmlLineInfo)where).LineNumber;
}
