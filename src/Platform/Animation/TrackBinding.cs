/*
 * Connects the tracks of a clip to the values that they animate in a tree of nodes. Bind finds the
 * node and picks a getter, a setter and ways to blend and add by the track's value name; a name it
 * doesn't know is taken as a component's member. The generic TrackBinding blends between keys,
 * while StepTrackBinding writes only when another key is reached. Both take the value to restore
 * from OriginalValues, so bindings that share it agree on one original.
 */
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Animation;

/// <summary>A track of a clip, bound to the value that it animates.</summary>
internal abstract class TrackBinding
{
    /// <summary>
    /// A weight below 1 blends from the value present now, so the order in which bindings are
    /// applied matters. StepTrackBinding ignores the weight.
    /// </summary>
    public abstract void Apply(float time, float weight);

    /// <summary>Restores the value from before the clips changed it.</summary>
    public abstract void Restore();

    /// <summary>Looks for an invalid key. Returns a description of what should have been there, or null if it finds none.</summary>
    public abstract string? DescribeInvalidKey();

    /// <summary>Binds a track to its value in a tree. Returns null if the tree has no such node or value.</summary>
    public static TrackBinding? Bind(Track track, Node root, AssetStore? assets, OriginalValues rest)
    {
        var node = track.Target == "" ? root : root.FindByPath(track.Target) ?? root.FindDeep(track.Target);
        if (node is null) return null;
        // Relative tracks add to the original, but scales multiply: an original of 2 and a key of
        // 1.5 give 3. The first key of Turn decides for the whole track: with a space in it, three
        // angles are set, otherwise only Z. Active can neither blend nor add, so it switches at
        // keys and ignores relative.
        return track.Value switch
        {
            "At" => Bind<Vector3>(track, rest, node, v => SetNodePosition(node, v), () => GetNodePosition(node), Vector3.Lerp, (a, b) => a + b),
            "Turn" => track.Keyframes[0].Value.Contains(' ')
                ? Bind<Vector3>(track, rest, node, v => node.LocalAngles = v, () => node.LocalAngles, Vector3.Lerp, (a, b) => a + b)
                : Bind<float>(track, rest, node, v => node.LocalAngles = node.LocalAngles with { Z = v }, () => node.LocalAngles.Z,
                    float.Lerp, (a, b) => a + b),
            "Scale" => Bind<Vector3>(track, rest, node, v => node.LocalScale = v, () => node.LocalScale, Vector3.Lerp, (a, b) => a * b),
            "Size" => Bind<Vector2>(track, rest, node, v => node.GetOrAddRect().SizeDelta = v, () => node.GetOrAddRect().SizeDelta,
                Vector2.Lerp, (a, b) => a + b),
            "Active" => Bind<bool>(track, rest, node, node.SetActive, () => node.IsActiveSelf, null, null),
            _ => BindMember(track, node, assets, rest),
        };
    }

    private static Vector3 GetNodePosition(Node node) =>
        node.Rect is { } rect ? new Vector3(rect.AnchoredPosition, node.LocalPosition.Z) : node.LocalPosition;

    private static void SetNodePosition(Node node, Vector3 at)
    {
        // A rect takes only X and Y; the node's Z stays as it is.
        if (node.Rect is { } rect) rect.AnchoredPosition = new Vector2(at.X, at.Y);
        else node.LocalPosition = at;
    }

    private static TrackBinding? BindMember(Track track, Node node, AssetStore? assets, OriginalValues rest)
    {
        var dot = track.Value.IndexOf('.');
        // Compares the exact class name, so a base class's name doesn't find a derived component.
        // Without a dot, or with one in front, the track stays unbound.
        var component = node.Components.FirstOrDefault(c => dot > 0 && c.GetType().Name == track.Value[..dot]);
        if (component is null || !SettableMember.GetAll(component.GetType()).TryGetValue(track.Value[(dot + 1)..], out var member)) return null;
        var owner = (component, member.Name);
        // The types tested from here on can be blended; others fall through to the step binding.
        if (member.Type == typeof(float))
            return Bind(track, rest, owner, member.CreateSetter<float>(component), () => (float)member.GetValue(component)!,
                float.Lerp, (a, b) => a + b);
        if (member.Type == typeof(Colour))
            return Bind(track, rest, owner, member.CreateSetter<Colour>(component), () => (Colour)member.GetValue(component)!,
                Colour.Lerp, (a, b) => a * b);
        if (member.Type == typeof(Vector2))
            return Bind(track, rest, owner, member.CreateSetter<Vector2>(component), () => (Vector2)member.GetValue(component)!,
                Vector2.Lerp, (a, b) => a + b);
        if (member.Type == typeof(Vector3))
            return Bind(track, rest, owner, member.CreateSetter<Vector3>(component), () => (Vector3)member.GetValue(component)!,
                Vector3.Lerp, (a, b) => a + b);
        return new StepTrackBinding(track, member, component, assets, rest);
    }

    /// <summary>
    /// The tuple of owner and value name compares by its contents, so another binding of the same
    /// value finds the same original.
    /// </summary>
    private static TrackBinding<T> Bind<T>(
        Track track, OriginalValues rest, object owner, Action<T> set, Func<T> get, Func<T, T, float, T>? interpolate, Func<T, T, T>? add)
        where T : struct =>
        new(track, set, get, interpolate, add, rest.GetOrStore((owner, track.Value), get));
}

/// <summary>
/// The values that an <see cref="Animator"/>, a <see cref="ClipPlayer"/> or a <see cref="TimelinePlayer"/> changes, as they were before. Relative
/// tracks start from them. An animator restores what a clip has changed when the clip's layer starts a state without this clip, or gets the
/// weight 0.
/// </summary>
internal sealed class OriginalValues
{
    private readonly Dictionary<object, object?> values = [];

    /// <summary>
    /// Reads only at the first request; later calls get the stored value, even null. Otherwise a
    /// binding made while a clip plays would take an animated value for the original.
    /// </summary>
    public T GetOrStore<T>(object owner, Func<T> read)
    {
        if (!values.TryGetValue(owner, out var value)) values[owner] = value = read();
        return (T)value!;
    }
}

internal sealed class TrackBinding<T> : TrackBinding where T : struct
{
    private readonly Track track;
    /// <summary>
    /// Parsed once, with relative keys already combined with the original, so Apply does neither.
    /// </summary>
    private readonly T[] keyValues;
    private readonly Action<T> set;
    private readonly Func<T> get;
    private readonly Func<T, T, float, T>? interpolate;
    private readonly T originalValue;

    public TrackBinding(Track track, Action<T> set, Func<T> get, Func<T, T, float, T>? interpolate, Func<T, T, T>? add, T rest)
    {
        (this.track, this.set, this.get, this.interpolate, this.originalValue) = (track, set, get, interpolate, rest);
        // A key that doesn't parse starts as the original value; DescribeInvalidKey finds it.
        keyValues = Array.ConvertAll(track.ParseValues(typeof(T)), v => v is T read ? read : rest);
        if (!track.IsRelative || add is null) return;
        foreach (ref var value in keyValues.AsSpan()) value = add(rest, value);
    }

    public override void Apply(float time, float weight)
    {
        // With 10 present, 20 from the track and a weight of 0.25, this sets 12.5. Without an
        // interpolation, the full value is set at any weight.
        var value = ValueAt(time);
        set(weight >= 1 || interpolate is null ? value : interpolate(get(), value, weight));
    }

    public override void Restore() => set(originalValue);

    /// <summary>
    /// Parses again, since keyValues no longer shows which keys failed.
    /// </summary>
    public override string? DescribeInvalidKey() =>
        Array.IndexOf(track.ParseValues(typeof(T)), null) is var bad and >= 0
            ? $"{ValueParser.DescribeFormat(typeof(T))}, not \"{track.Keyframes[bad].Value}\""
            : null;

    /// <summary>
    /// Holds the first value before the first key and the last value after the last. The ease comes
    /// from the key ahead: with linear keys 0: 0.8 and 0.2: 1.04, time 0.1 is a share of 0.5 and
    /// gives 0.92.
    /// </summary>
    private T ValueAt(float time)
    {
        var keys = track.Keyframes;
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keyValues[0];
        if (next == keys.Length || interpolate is null) return keyValues[next - 1];
        // The divisor is above 0, as the loop leaves one key at or before the time and the next
        // after it.
        var share = (time - keys[next - 1].Time) / (keys[next].Time - keys[next - 1].Time);
        return interpolate(keyValues[next - 1], keyValues[next], keys[next].Ease.Apply(share));
    }
}

/// <summary>A binding for component members that aren't blended and so only change at the keys, such as pictures, texts and booleans.</summary>
internal sealed class StepTrackBinding : TrackBinding
{
    private readonly Track track;
    private readonly SettableMember member;
    private readonly Component component;
    private readonly object? originalValue;
    private readonly object?[] keyValues;
    /// <summary>
    /// -1 means that no key has been applied.
    /// </summary>
    private int appliedKeyIndex = -1;

    public StepTrackBinding(Track track, SettableMember member, Component component, AssetStore? assets, OriginalValues rest)
    {
        (this.track, this.member, this.component) = (track, member, component);
        this.originalValue = rest.GetOrStore<object?>((component, track.Value), () => member.GetValue(component));
        keyValues = [.. track.Keyframes.Select(k => ParseValue(k.Value, assets))];
    }

    public override void Apply(float time, float weight)
    {
        // The first key also applies before its own time.
        var key = 0;
        while (key + 1 < keyValues.Length && track.Keyframes[key + 1].Time <= time) key++;
        // A change made elsewhere lasts until another key is reached, as nothing is written
        // before.
        if (key == appliedKeyIndex) return;
        appliedKeyIndex = key;
        member.SetValue(component, keyValues[key]);
    }

    public override void Restore()
    {
        // Without this, the next Apply at the same key would return early and leave the original
        // value.
        appliedKeyIndex = -1;
        member.SetValue(component, originalValue);
    }

    public override string? DescribeInvalidKey()
    {
        // Null from an empty text passes, since for assets it means none.
        foreach (var (key, value) in track.Keyframes.Zip(keyValues))
            if (value is null && key.Value != "")
                return $"{(HasAssetValues ? $"the name of a {member.Type.Name}" : ValueParser.DescribeFormat(member.Type))}, not \"{key.Value}\"";
        return null;
    }

    private bool HasAssetValues => typeof(IAsset).IsAssignableFrom(member.Type);

    // As in templates, an empty name stands for no asset.
    private object? ParseValue(string text, AssetStore? assets) =>
        !HasAssetValues ? ValueParser.Parse(member.Type, text)
        : assets is null || text == "" ? null : MissingPicture.LoadOrSubstitute(component.World, assets, member.Type, text);
}
