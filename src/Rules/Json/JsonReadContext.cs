using System.Text;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>The position in a JSON text that is being read, as keys and indexes, and the problems found so far.</summary>
internal sealed class JsonReadContext(bool isStrict)
{
    /// <summary>The deepest nesting that <see cref="Utf8JsonReader"/> accepts by default.</summary>
    private const int MaxDepth = 64;

    private readonly string?[] pathKeys = new string?[MaxDepth + 1];
    private readonly int[] pathIndexes = new int[MaxDepth + 1];
    private readonly List<JsonProblem> foundProblems = [];
    private int depth;

    /// <summary>Whether unknown keys and nulls are problems, too.</summary>
    public bool IsStrict => isStrict;

    public void Enter() => depth++;

    public void Leave() => depth--;

    public void SetPathMember(string key) => pathKeys[depth] = key;

    public void SetPathIndex(int index)
    {
        pathKeys[depth] = null;
        pathIndexes[depth] = index;
    }

    public void Report(long position, string expected) => foundProblems.Add(new JsonProblem(Path(), position, 0, expected));

    /// <summary>Reports a null at the reader's position as a problem, but only in a strict check. Returns whether it did.</summary>
    public bool ReportIfNull(ref Utf8JsonReader reader)
    {
        if (!IsStrict || reader.TokenType != JsonTokenType.Null) return false;

        Report(reader.TokenStartIndex, "a value");
        return true;
    }

    /// <summary>Adds line numbers to the problems and puts them into the list. Without a list it throws the first one.</summary>
    public void ReportProblems(ReadOnlySpan<byte> utf8, List<JsonProblem>? problems)
    {
        foreach (var problem in foundProblems)
        {
            var placed = problem with { Line = JsonLineNumbers.LineAt(utf8, problem.Position) };
            if (problems is null) throw new JsonProblemException(placed);

            problems.Add(placed);
        }
    }

    private string Path()
    {
        var path = new StringBuilder();
        for (var level = 1; level <= depth; level++)
        {
            if (pathKeys[level] is { } key) path.Append(path.Length == 0 ? "" : ".").Append(key);
            else path.Append('[').Append(pathIndexes[level]).Append(']');
        }

        return path.Length == 0 ? "the whole text" : path.ToString();
    }
}
