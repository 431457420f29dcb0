using System.Xml;
using System.Xml.Linq;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Templates;

/// <summary>
/// Reads templates. An Object element is a node, and an element with the name of a component is that component: its attributes and inner
/// elements are the component's values. Components in a Use element change those of the included template, or are added if it lacks them:
/// <code>
/// &lt;Object name="Entry" size="320 72" at="0 -40"&gt;
///   &lt;Image Sprite="ui_window" /&gt;
///   &lt;Use template="TextField" margins="8 8 8 8"&gt;
///     &lt;InputField Limit="12" /&gt;                       changes a component of the included template's root
///     &lt;At path="Hint"&gt;&lt;Label Text="なまえ" /&gt;&lt;/At&gt;   changes a component of a node inside it
///   &lt;/Use&gt;
/// &lt;/Object&gt;
/// </code>
/// </summary>
public sealed class TemplateReader(AssetStore assets, ComponentTypes types)
{
    private static readonly Dictionary<string, int> LayerNumbers = new() { ["Default"] = 0, ["UI"] = 5, ["UiFx"] = 8, ["TransitionUI"] = 9 };

    private string path = "";

    public List<ContentMistake> Mistakes { get; } = [];

    /// <summary>The assets that components have as values, with the mistake to report if one is missing. The content check uses them.</summary>
    public List<(Type Type, string Name, ContentMistake WhenMissing)> UsedAssets { get; } = [];

    public Template Read(string name, XElement root, string file)
    {
        var outer = path;
        path = file;
        var plan = new NodePlan { Name = name };
        // A value can be a path from the root of this template. Inside a Use, the nearest root is that of the included template and has to be
        // skipped. The last argument counts the roots to skip, and ReadObject adds 1 to it for a Use. If the Use is the root, both templates share
        // one root node: there is none to skip, so the count begins at -1.
        ReadObject(plan, root, root.Name.LocalName == "Use" ? -1 : 0);
        plan.TemplateName = name;
        path = outer;
        return new Template(name, plan, assets);
    }

    private void ReadObject(NodePlan plan, XElement element, int outerScopes)
    {
        var includes = element.Name.LocalName == "Use";
        if (includes) ReadInclude(plan, element);
        ReadNodeAttributes(plan, element);
        ReadContent(plan, element, includes ? outerScopes + 1 : outerScopes, includes);
    }

    private void ReadContent(NodePlan plan, XElement element, int outerScopes, bool overrides)
    {
        foreach (var child in element.Elements())
        {
            var kind = child.Name.LocalName;
            if (kind is "Object" or "Use") plan.Children.Add(ReadChildNode(child, outerScopes));
            else if (kind == "At") ReadOverride(plan, child, outerScopes);
            else if (types.Find(kind) is { } type) ReadComponent(plan, type, child, outerScopes, overrides);
            else Report(child, kind, "Object, Use, At or a component" + SuggestName(kind, types.Names));
        }
    }

    private NodePlan ReadChildNode(XElement element, int outerScopes)
    {
        var plan = new NodePlan { Name = "Object" };
        ReadObject(plan, element, outerScopes);
        return plan;
    }

    // Copies the included template into the plan. The attributes and elements of the Use element are read afterwards, and change the copy.
    private void ReadInclude(NodePlan plan, XElement element)
    {
        var name = element.Attribute("template")?.Value ?? "";
        if (assets.TryLoad<Template>(name) is not { } template)
        {
            Report(element, $"Use \"{name}\"", "the name of a template");
            return;
        }
        var copy = template.Root.Clone();
        plan.Name = name;
        plan.Tag = copy.Tag;
        plan.Layer = copy.Layer;
        plan.IsActive = copy.IsActive;
        plan.TemplateName = copy.TemplateName;
        plan.Placement = copy.Placement;
        plan.Components.AddRange(copy.Components);
        plan.Children.AddRange(copy.Children);
    }

    private void ReadOverride(NodePlan plan, XElement element, int outerScopes)
    {
        var target = element.Attribute("path")?.Value ?? "";
        var (found, scopes) = plan.Find(target);
        if (found is null)
        {
            Report(element, $"At \"{target}\"", "the path of an object in the included template");
            return;
        }
        ReadNodeAttributes(found, element);
        ReadContent(found, element, outerScopes + scopes, true);
    }

    private void ReadNodeAttributes(NodePlan plan, XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            var text = attribute.Value;
            switch (attribute.Name.LocalName)
            {
                case "name": plan.Name = text; break;
                case "tag": plan.Tag = text; break;
                case "active": plan.IsActive = ReadValue(attribute, true); break;
                case "layer": plan.Layer = LayerNumbers.TryGetValue(text, out var layer) ? layer : ReadValue(attribute, 0); break;
                case "at": plan.Placement = plan.Placement with { Position = ReadValue(attribute, Vector3.Zero) }; break;
                case "turn": plan.Placement = plan.Placement with { Angles = ReadTurn(attribute) }; break;
                case "scale": plan.Placement = plan.Placement with { Scale = ReadValue(attribute, Vector3.One) }; break;
                case "size": plan.Placement = plan.Placement with { Size = ReadValue(attribute, Vector2.Zero) }; break;
                case "pivot": plan.Placement = plan.Placement with { Pivot = ReadValue(attribute, Vector2.Zero) }; break;
                case "margins":
                    plan.Placement = plan.Placement with
                    {
                        Margins = ReadValue(attribute, Vector4.Zero),
                        Anchor = plan.Placement.Anchor ?? (Vector2.Zero, Vector2.One),
                    };
                    break;
                case "anchor": plan.Placement = plan.Placement with { Anchor = ReadAnchor(attribute) }; break;
                case "template" or "path": break;
                default:
                    Report(attribute, attribute.Name.LocalName, "name, tag, layer, active, at, turn, scale, size, anchor, pivot or margins");
                    break;
            }
        }
    }

    /// <summary>Reads the angles. A single number is a rotation about z, which turns a picture in its own plane.</summary>
    private Vector3 ReadTurn(XAttribute attribute) =>
        ValueParser.ParseNumbers(attribute.Value) is [var z] ? new Vector3(0, 0, z) : ReadValue(attribute, Vector3.Zero);

    private (Vector2, Vector2) ReadAnchor(XAttribute attribute)
    {
        switch (ValueParser.ParseNumbers(attribute.Value))
        {
            case [var x, var y]: return (new Vector2(x, y), new Vector2(x, y));
            case [var a, var b, var c, var d]: return (new Vector2(a, b), new Vector2(c, d));
            default:
                Report(attribute, "anchor", "two numbers, or four: left, bottom, right, top");
                return (new Vector2(0.5f), new Vector2(0.5f));
        }
    }

    private T ReadValue<T>(XAttribute attribute, T otherwise) where T : struct
    {
        if (ValueParser.Parse(typeof(T), attribute.Value) is T value) return value;
        Report(attribute, attribute.Name.LocalName, ValueParser.DescribeFormat(typeof(T)));
        return otherwise;
    }

    private void ReadComponent(NodePlan plan, Type type, XElement element, int outerScopes, bool overrides)
    {
        var component = overrides ? plan.Components.Find(c => c.Type == type) : null;
        if (component is null) plan.Components.Add(component = new ComponentPlan(type));
        ReadMembers(component.Values, type, element, outerScopes);
    }

    private void ReadMembers(Dictionary<SettableMember, ValuePlan> values, Type type, XElement element, int outerScopes)
    {
        var members = SettableMember.GetAll(type);
        foreach (var attribute in element.Attributes())
            if (FindMember(members, type, attribute, attribute.Name.LocalName) is { } member
                && ParseValuePlan(member.Type, attribute.Value, attribute, $"{type.Name}.{member.Name}", outerScopes) is { } value)
                values[member] = value;
        foreach (var child in element.Elements())
            if (FindMember(members, type, child, child.Name.LocalName) is { } member)
                values[member] = ReadValueElement(member.Type, child, outerScopes);
    }

    private SettableMember? FindMember(IReadOnlyDictionary<string, SettableMember> members, Type type, XObject where, string name)
    {
        if (members.TryGetValue(name, out var member)) return member;
        Report(where, $"{type.Name}.{name}", "a value that it has" + SuggestName(name, members.Keys));
        return null;
    }

    /// <summary>Reads an element's value: a list of Item elements, the attribute "value", or a record's members as attributes and elements.</summary>
    private ValuePlan ReadValueElement(Type type, XElement element, int outerScopes)
    {
        if (ItemType(type) is { } itemType)
            return new ListValuePlan(type, itemType, [.. element.Elements().Select(item => ReadValueElement(itemType, item, outerScopes))]);
        if (element.Attribute("value") is { } value)
            return ParseValuePlan(type, value.Value, value, element.Name.LocalName, outerScopes) ?? new ConstantValuePlan(null);
        var values = new Dictionary<SettableMember, ValuePlan>();
        ReadMembers(values, type, element, outerScopes);
        return new RecordValuePlan(type, values);
    }

    private ValuePlan? ParseValuePlan(Type type, string text, XObject where, string item, int outerScopes)
    {
        if (ItemType(type) is { } itemType)
        {
            // An empty name or text keeps its place, as the code may read the list by index.
            var parts = text.Length == 0 ? [] : text.Split(';', StringSplitOptions.TrimEntries);
            return new ListValuePlan(type, itemType,
                [.. parts.Select(p => ParseValuePlan(itemType, p, where, item, outerScopes)).OfType<ValuePlan>()]);
        }
        if (typeof(IAsset).IsAssignableFrom(type)) return MakeAssetValuePlan(type, text, where, item);
        if (type == typeof(Node) || typeof(Component).IsAssignableFrom(type))
            return new ReferenceValuePlan(type, text, outerScopes,
                new ContentMistake(path, LineOf(where), item, $"the path of a {type.Name}, not \"{text}\""));
        if (ValueParser.Parse(type, text) is { } value) return new ConstantValuePlan(value);
        Report(where, item, $"{ValueParser.DescribeFormat(type)}, not \"{text}\"");
        return null;
    }

    private ValuePlan MakeAssetValuePlan(Type type, string name, XObject where, string item)
    {
        if (name == "") return new ConstantValuePlan(null);
        UsedAssets.Add((type, name, new ContentMistake(path, LineOf(where), item, $"the name of a {type.Name}, not \"{name}\"")));
        return new AssetValuePlan(type, name);
    }

    private static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    private void Report(XObject where, string item, string expected) => Mistakes.Add(new ContentMistake(path, LineOf(where), item, expected));

    private static int LineOf(XObject where) => ((IXmlLineInfo)where).LineNumber;

    private static string SuggestName(string name, IEnumerable<string> names)
    {
        var near = names
            .Where(n => n.Contains(name, StringComparison.OrdinalIgnoreCase) || name.Contains(n, StringComparison.OrdinalIgnoreCase))
            .Take(3).ToArray();
        return near.Length == 0 ? "" : " (perhaps " + string.Join(" or ", near) + ")";
    }
}
