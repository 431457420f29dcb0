/*
 * Reads from the code which parts each component class looks for, then tests templates against
 * that list. The constructor scans the code once and groups the parts by class, and Check can then
 * be called for each template. A mistake points to the line of code that asks for the part and
 * names the template that lacks it.
 */
using System.Text.RegularExpressions;
using Rokkaku.Game.Home;

namespace Rokkaku.Content.Check;

/// <summary>
/// Checks that every template with a component has the parts that the component's code looks for with methods like FindDeep.
/// For parts that only some templates have, the code uses methods like FindDeepIfPresent.
/// </summary>
public sealed partial class PartNames
{
    /// <summary>
    /// The key is the class name without its namespace. A class that looks for nothing gives an
    /// empty group.
    /// </summary>
    private readonly ILookup<string, Part> parts;

    public PartNames(string folder) => parts = CodeFiles.Read(folder).SelectMany(file => Read(file.Name, file.Code)).ToLookup(part => part.Class);

    /// <param name="IsChild">Whether the part must be found by its path, starting at the component's object.</param>
    private sealed record Part(string Class, string Name, string File, int Line, bool IsChild);

    public IEnumerable<Platform.Assets.ContentMistake> Check(string template, Node root) =>
        from component in root.GetAllInChildren<Component>(true)
        from part in PartsOf(component.GetType())
        where (part.IsChild ? component.Node.FindByPath(part.Name) : component.Node.FindDeepIfPresent(part.Name)) is null
        select new Platform.Assets.ContentMistake(part.File, part.Line, template, $"no part \"{part.Name}\"");

    /// <summary>
    /// Includes the parts that base classes look for, since their code runs for the derived
    /// component too.
    /// </summary>
    private IEnumerable<Part> PartsOf(Type? type) => type is null ? [] : parts[type.Name].Concat(PartsOf(type.BaseType));

    /// <summary>
    /// Gathers parts from three sources: direct calls on Node, the values of an enumeration given
    /// to BindButtons, and the parts listed for the header and footer. The last belong to
    /// HeaderFooter, whichever class lists them.
    /// </summary>
    private static IEnumerable<Part> Read(string file, string code)
    {
        // Maps each enumeration in this code file to its value names. Word needs a letter first,
        // so "Ok = 1" gives only Ok.
        var values = Enumeration().Matches(code).ToLookup(
            match => match.Groups[1].Value, match => Word().Matches(match.Groups[2].Value).Select(name => name.Value));
        return PartCall().Matches(code).SelectMany(call => Name(call, CodeFiles.NamesAt(code, call.Index + call.Length)))
            .Concat(BindCall().Matches(code)
                .Where(call => !CodeFiles.ArgumentsAt(code, call.Index + call.Length).Contains("isShared: true"))
                .SelectMany(call => Name(call, values[call.Groups[1].Value].SelectMany(names => names))))
            .Concat(View().Matches(code)
                .SelectMany(view => Name(view, Word().Matches(view.Groups[1].Value).Select(name => name.Value), nameof(HeaderFooter))));

        // Without an owner, the part belongs to the class whose declaration comes last before the
        // call.
        IEnumerable<Part> Name(Match call, IEnumerable<string> names, string? owner = null) =>
            names.Select(name => new Part(
                owner ?? ClassAt(code, call.Index), name, file, CodeFiles.LineAt(code, call.Index),
                call.Value.EndsWith($".{nameof(Node.FindByPath)}(", StringComparison.Ordinal)));
    }

    private static string ClassAt(string code, int index) => Class().Matches(code[..index]).LastOrDefault()?.Groups[1].Value ?? "";

    /// <summary>
    /// The lookbehind leaves out calls such as other.Node, because those search a different object.
    /// </summary>
    [GeneratedRegex($"""(?<![\w.])Node\.(?:{CodeFiles.PartMethods})\(""")]
    private static partial Regex PartCall();

    /// <summary>
    /// Matches only if the first argument is the component's own Node.
    /// </summary>
    [GeneratedRegex("""(?<![\w.])BindButtons<(\w+)>\((?=Node,)""")]
    private static partial Regex BindCall();

    /// <summary>Finds the parts of header and footer that a page shows.</summary>
    [GeneratedRegex($"""(?:\b{nameof(HeaderFooterContent)}\b[^;]*?\(|\b{nameof(HeaderFooterContent.Parts)} = )\[("[^\]]*)\]""")]
    private static partial Regex View();

    [GeneratedRegex("""enum (\w+)\s*\{([^}]*)\}""")]
    private static partial Regex Enumeration();

    [GeneratedRegex("""[A-Za-z]\w*""")]
    private static partial Regex Word();

    [GeneratedRegex("""^\s*(?:\w+ )*class (\w+)""", RegexOptions.Multiline)]
    private static partial Regex Class();
}
