namespace Rokkaku.Content.Check;

/// <summary>A group of rules that no general one covers.</summary>
internal abstract class TableRules(TableFiles files)
{
    protected TableFiles Files => files;

    protected ContentTables Tables => files.Tables;

    public abstract void Check();

    protected void Expect(bool condition, object row, string field, string expected) =>
        files.Expect(condition, row, field, expected);

    protected void Expect(bool condition, string table, string expected) => files.Expect(condition, table, expected);

    /// <summary>The table needs a row with each of the ids.</summary>
    protected void ExpectIds<TRow>(string table, TRow[]? rows, Func<TRow, ulong> id, string why, params IEnumerable<ulong> ids)
    {
        foreach (var missing in ids.Except((rows ?? []).Select(id))) Expect(false, table, $"a row {missing}: {why}");
    }
}
