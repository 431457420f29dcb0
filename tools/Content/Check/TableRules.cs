namespace Rokkaku.Content.Check;

/// <summary>The base class of checks for particular tables.</summary>
internal abstract class TableRules(TableFiles files)
{
    protected TableFiles Files => files;

    protected ContentTables Tables => files.Tables;

    public abstract void Check();

    protected void Expect(bool condition, object row, string field, string expected) =>
        files.Expect(condition, row, field, expected);

    protected void Expect(bool condition, string table, string expected) => files.Expect(condition, table, expected);

    /// <summary>Notes a mistake for each of the ids that the table lacks.</summary>
    protected void ExpectIds<TRow>(string table, TRow[]? rows, Func<TRow, ulong> id, string why, params IEnumerable<ulong> ids)
    {
        foreach (var missing in ids.Except((rows ?? []).Select(id))) Expect(false, table, $"a row {missing}: {why}");
    }
}
