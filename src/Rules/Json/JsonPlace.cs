using System.Text;
using System.Text.Json;

namespace Rokkaku.Rules.Json;

/// <summary>Where in a text the reader stands, as keys and indexes, and what did not fit so far.</summary>
internal sealed class JsonPlace(bool isStrict)
{
    /// <summary>The reader itself refuses deeper texts.</summary>
    private const int MaxDepth = 64;

    private readonly string?[] keys = new string?[MaxDepth + 1];
    private readonly int[] indexes = new int[MaxDepth + 1];
    private readonly List<JsonProblem> found = [];
    private int depth;

    /// <summary>Unknown keys and values left out as null are problems, too.</summary>
    public bool IsStrict => isStrict;

    public void Enter() => depth++;

    public void Leave() => depth--;

    public void At(string key) => keys[depth] = key;

    public void At(int index)
    {
        keys[depth] = null;
        indexes[depth] = index;
    }

    public void Report(long position, string expected) => found.Add(new JsonProblem(Path(), position, 0, expected));

    /// <summary>Reports a null where the text has to be complete.</summary>
    public bool IsMissing(ref Utf8JsonReader reader)
    {
        if (!IsStrict || reader.TokenType != JsonTokenType.Null)
        {
            return false;
        }

        Report(reader.TokenStartIndex, "a value");
        return true;
    }

    /// <summary>Adds line numbers and hands all problems to the list, or throws the first where there is no list.</summary>
    public void HandOver(ReadOnlySpan<byte> utf8, List<JsonProblem>? problems)
    {
        foreach (var problem in found)
        {
            var placed = problem with { Line = JsonLines.LineAt(utf8, problem.Position) };
            if (problems is null)
            {
                throw new JsonProblemException(placed);
            }

            problems.Add(placed);
        }
    }

    private string Path()
    {
        var path = new StringBuilder();
        for (var level = 1; level <= depth; level++)
        {
            if (keys[level] is { } key)
            {
                path.Append(path.Length == 0 ? "" : ".").Append(key);
            }
            else
            {
                path.Append('[').Append(indexes[level]).Append(']');
            }
        }

        return path.Length == 0 ? "the whole text" : path.ToString();
    }
}
