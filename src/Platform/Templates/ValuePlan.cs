using System.Collections;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Templates;

/// <summary>Provides the value of a member or list item for each instance of a template.</summary>
internal abstract class ValuePlan
{
    public abstract object? MakeValue(BuildContext place);
}

internal sealed class ConstantValuePlan(object? value) : ValuePlan
{
    public override object? MakeValue(BuildContext place) => value;
}

internal sealed class AssetValuePlan(Type type, string name) : ValuePlan
{
    public override object? MakeValue(BuildContext place) => MissingPicture.LoadOrSubstitute(place.Node.World, place.Assets, type, name);
}

/// <summary>
/// Finds a node or component by a path or name. The search starts at the root of the template in which the path is written. For a path that begins
/// with "./", it starts at the node whose component gets the value.
/// </summary>
internal sealed class ReferenceValuePlan(Type type, string path, int outerScopes, ContentMistake whenMissing) : ValuePlan
{
    public override object? MakeValue(BuildContext place)
    {
        var isOwn = path.StartsWith("./", StringComparison.Ordinal);
        // If an included template is missing, there are fewer scopes than the path was written for.
        var start = isOwn ? place.Node : outerScopes < place.Scopes.Count ? place.Scopes[^(1 + outerScopes)] : null;
        var rest = isOwn ? path[2..] : path;
        var node = rest is "." or "" ? start : start?.FindByPath(rest) ?? start?.FindDeep(rest);
        object? found = type == typeof(Node) ? node : node?.Components.FirstOrDefault(type.IsInstanceOfType);
        if (found is null) place.Missing?.Add(whenMissing);
        return found;
    }
}

internal sealed class ListValuePlan(Type type, Type itemType, List<ValuePlan> items) : ValuePlan
{
    public override object MakeValue(BuildContext place)
    {
        var array = Array.CreateInstance(itemType, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i].MakeValue(place), i);
        if (type.IsArray) return array;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in array) list.Add(item);
        return list;
    }
}

/// <summary>Creates a record and sets the members that the template gives.</summary>
internal sealed class RecordValuePlan(Type type, Dictionary<SettableMember, ValuePlan> values) : ValuePlan
{
    public override object MakeValue(BuildContext place)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var (member, plan) in values) member.SetValue(record, plan.MakeValue(place));
        return record;
    }
}

/// <summary>
/// What is needed to create a value for a node. Scopes are the roots of the templates to which the node belongs, the innermost last.
/// </summary>
internal sealed record BuildContext(AssetStore Assets, List<Node> Scopes, Node Node, List<ContentMistake>? Missing);
