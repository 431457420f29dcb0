/*
 * Copies a tree in two passes that share a map from each original to its copy. CopyTree first
 * creates the nodes and components and notes them there. CopyMembers then fills in the components'
 * values, and can look up a node of the tree even if it comes later. Only after that does the
 * clone get its parent.
 */
using System.Collections;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Templates;

/// <summary>
/// Clones a node with what lies below it. Values that a template could have set are copied deeply, except for assets; references
/// to nodes and components within the tree lead to their clones.
/// </summary>
public static class NodeCloner
{
    public static Node Clone(this Node original, Node? parent = null)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var clone = CopyTree(original, null, copies);
        // Copying values adds records to the map, which must not grow while it is enumerated;
        // hence the array.
        foreach (var (old, copy) in copies.ToArray())
            if (old is Component component) CopyMembers(component, copy, copies);
        clone.SetParent(parent);
        // The rectangle was placed while the clone had no parent, so this places it again under
        // the new one.
        if (original.Rect is not null) CopyPlace(original, clone);
        return clone;
    }

    private static Node CopyTree(Node original, Node? parent, Dictionary<object, object> copies)
    {
        var copy = new Node(original.Name, original.World, parent)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            TemplateName = original.TemplateName,
        };
        copies[original] = copy;
        CopyPlace(original, copy);
        if (!original.IsActiveSelf) copy.IsActiveSelf = false;
        foreach (var component in original.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copies[component] = twin;
            copy.AddInactiveComponent(twin);
        }
        foreach (var child in original.Children)
            if (!child.IsDoomed) CopyTree(child, copy, copies);
        return copy;
    }

    private static void CopyPlace(Node from, Node to)
    {
        to.LocalRotation = from.LocalRotation;
        to.LocalScale = from.LocalScale;
        if (from.Rect is { } rect)
        {
            var twin = to.GetOrAddRect();
            (twin.AnchorMin, twin.AnchorMax, twin.Pivot, twin.SizeDelta) = (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta);
            to.LocalPosition = from.LocalPosition;
            twin.AnchoredPosition = rect.AnchoredPosition;
        }
        else to.LocalPosition = from.LocalPosition;
    }

    private static void CopyMembers(object from, object to, Dictionary<object, object> copies)
    {
        foreach (var member in SettableMember.GetAll(from.GetType()).Values) member.SetValue(to, CopyValue(member.GetValue(from), copies));
    }

    private static object? CopyValue(object? value, Dictionary<object, object> copies)
    {
        // A struct is copied only as a whole: a list inside it stays shared with the original.
        if (value is null or string or IAsset || value.GetType().IsValueType) return value;
        if (copies.TryGetValue(value, out var known)) return known;
        // Has no copy, as it lies outside the tree or was left out as doomed: the clone refers to
        // the same object.
        if (value is Node or Component) return value;
        if (value is Array array) return CopyArray(array, copies);
        if (value is IList list) return CopyList(list, copies);
        // Without a public constructor that takes no arguments, the object is shared.
        if (value.GetType().GetConstructor([]) is null) return value;
        var record = Activator.CreateInstance(value.GetType())!;
        // Noted before its members are copied: a record that leads back to itself then finds this
        // copy instead of recursing forever.
        copies[value] = record;
        CopyMembers(value, record, copies);
        return record;
    }

    private static Array CopyArray(Array from, Dictionary<object, object> copies)
    {
        var to = Array.CreateInstance(from.GetType().GetElementType()!, from.Length);
        for (var i = 0; i < from.Length; i++) to.SetValue(CopyValue(from.GetValue(i), copies), i);
        return to;
    }

    /// <summary>
    /// Lists aren't noted in the map, so one that two members hold becomes two.
    /// </summary>
    private static IList CopyList(IList from, Dictionary<object, object> copies)
    {
        var to = (IList)Activator.CreateInstance(from.GetType())!;
        foreach (var item in from) to.Add(CopyValue(item, copies));
        return to;
    }
}
