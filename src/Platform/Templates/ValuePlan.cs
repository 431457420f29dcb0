using System.Collections;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Templates;

/// <summary>How a template makes the value of one member, anew for each instance.</summary>
internal abstract class ValuePlan
{
    public abstract object? Make(BuildPlace place);
}

internal sealed class ConstantPlan(object? value) : ValuePlan
{
    public override object? Make(BuildPlace place) => value;
}

internal sealed class AssetPlan(Type type, string name) : ValuePlan
{
    public override object? Make(BuildPlace place) => MissingPicture.OrAsset(place.Node.World, place.Assets, type, name);
}

/// <summary>A node or component inside the template, by its path from the template's root, or from the own node ("./Label").</summary>
internal sealed class ReferencePlan(Type type, string path, int outerScopes, Mistake whenMissing) : ValuePlan
{
    public override object? Make(BuildPlace place)
    {
        var isOwn = path.StartsWith("./", StringComparison.Ordinal);
        // Below an included template that is missing there are fewer scopes than were written.
        var start = isOwn ? place.Node : outerScopes < place.Scopes.Count ? place.Scopes[^(1 + outerScopes)] : null;
        var rest = isOwn ? path[2..] : path;
        var node = rest is "." or "" ? start : start?.Find(rest) ?? start?.FindDeep(rest);
        object? found = type == typeof(Node) ? node : node?.Components.FirstOrDefault(type.IsInstanceOfType);
        if (found is null) place.Missing?.Add(whenMissing);
        return found;
    }
}

internal sealed class ListPlan(Type type, Type itemType, List<ValuePlan> items) : ValuePlan
{
    public override object Make(BuildPlace place)
    {
        var array = Array.CreateInstance(itemType, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i].Make(place), i);
        if (type.IsArray) return array;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in array) list.Add(item);
        return list;
    }
}

/// <summary>A record with public members of its own.</summary>
internal sealed class RecordPlan(Type type, Dictionary<Member, ValuePlan> values) : ValuePlan
{
    public override object Make(BuildPlace place)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var (member, plan) in values) member.Set(record, plan.Make(place));
        return record;
    }
}

/// <summary>Where in the tree a value is being made.</summary>
internal sealed record BuildPlace(AssetStore Assets, List<Node> Scopes, Node Node, List<Mistake>? Missing);
