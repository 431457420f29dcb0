using Rokkaku.Rules.Json;

namespace Rokkaku.Content.Check;

/// <summary>The tables of the content as they were read from their files, and the mistakes found in them.</summary>
public sealed class TableFiles
{
    private readonly Dictionary<string, byte[]> texts = [];
    private readonly Dictionary<object, (string Table, int Index)> places = new(ReferenceEqualityComparer.Instance);
    private readonly List<Mistake> mistakes = [];

    public TableFiles(string folder)
    {
        var known = RecordSerializer.KeysOf(typeof(ContentTables)).ToHashSet();
        foreach (var file in Directory.EnumerateFiles(folder, "*.json"))
        {
            var table = Path.GetFileNameWithoutExtension(file);
            if (known.Contains(table)) Read(table, File.ReadAllBytes(file));
            else mistakes.Add(new Mistake(FileOf(table), 1, "", "", "the name of a table"));
        }

        foreach (var table in RecordSerializer.KeysOf(typeof(MasterReply)).Where(IsMissing))
            mistakes.Add(new Mistake(FileOf(table), 0, "", "", "this file; a table without rows is []"));
    }

    public ContentTables Tables { get; } = new();

    /// <summary>All mistakes, sorted by file and line.</summary>
    public Mistake[] Mistakes => [.. mistakes.OrderBy(mistake => mistake.File, StringComparer.Ordinal).ThenBy(mistake => mistake.Line)];

    /// <summary>Returns the rows of a table. A table that is a single record counts as one row.</summary>
    public Array RowsOf(string table) => Tables.GetType().GetField(table)!.GetValue(Tables) switch
    {
        null => Array.Empty<object>(),
        Array rows => rows,
        var record => new[] { record },
    };

    /// <summary>Notes a mistake in a row of a table unless the condition holds.</summary>
    public void Expect(bool condition, object row, string field, string expected)
    {
        if (!condition)
        {
            var (table, index) = places[row];
            var line = JsonLineNumbers.Find(texts[table], index, field.Split('.')[0]);
            mistakes.Add(new Mistake(FileOf(table), line, NameOf(row), field, expected));
        }
    }

    /// <summary>Notes a mistake in a table as a whole unless the condition holds. A table without a file is ignored.</summary>
    public void Expect(bool condition, string table, string expected)
    {
        if (!condition && texts.ContainsKey(table)) mistakes.Add(new Mistake(FileOf(table), 1, "", "", expected));
    }

    private static string FileOf(string table) => $"content/master/{table}.json";

    /// <summary>Returns the name of a row for messages: its first field that is an id or a level and isn't 0.</summary>
    private static string NameOf(object row) => RecordSerializer.KeysOf(row.GetType())
        .Where(key => key.EndsWith("id", StringComparison.OrdinalIgnoreCase) || key.EndsWith("Level", StringComparison.Ordinal))
        .Select(key => $"{key} {row.GetType().GetField(key)!.GetValue(row)}")
        .FirstOrDefault(name => !name.EndsWith(" 0", StringComparison.Ordinal), "");

    private bool IsMissing(string table) => table.StartsWith("m_", StringComparison.Ordinal) && !texts.ContainsKey(table);

    private void Read(string table, byte[] text)
    {
        var problems = new List<JsonProblem>();
        RecordSerializer.ReadIntoField(Tables, table, text, problems);
        // The fields that name drawings are only for the pack step.
        mistakes.AddRange(problems.Where(problem => !problem.Path.Contains(".Draw"))
            .Select(problem => new Mistake(FileOf(table), problem.Line, "", problem.Path, problem.Expected)));
        texts[table] = text;
        var index = 0;
        foreach (var row in RowsOf(table)) places.TryAdd(row, (table, index++));
    }
}
