/*
 * Brings a held reply up to date in place. Merge first copies the plain values, then goes through
 * the table fields of MasterReply by reflection, so a new table needs no code here, only a KeyedBy
 * attribute if it is an array. MergeRows builds the key comparison and leaves the merging itself
 * to MasterRowMerge.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Rokkaku.Rules.MasterData;

/// <summary>Updates a complete reply with one that holds what has changed since.</summary>
public static class MasterReplyMerge
{
    /// <summary>
    /// DeclaredOnly leaves out the inherited fields, which aren't tables and are handled by
    /// CopySingleValues.
    /// </summary>
    private static readonly FieldInfo[] TableFields =
        typeof(MasterReply).GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);

    /// <summary>
    /// Found by name because the row type is known only at run time; NonPublic is needed as the
    /// method is private.
    /// </summary>
    private static readonly MethodInfo MergeRowsMethod =
        typeof(MasterReplyMerge).GetMethod(nameof(MergeRows), BindingFlags.NonPublic | BindingFlags.Static)!;

    public static void Merge(this MasterReply held, MasterReply delta)
    {
        CopySingleValues(held, delta);
        foreach (var table in TableFields)
        {
            var (own, changed) = (table.GetValue(held), table.GetValue(delta));
            // GetElementType is null for anything but an array, which sends the settings and score
            // objects to the second branch. Exceptions from MergeRows arrive wrapped in a
            // TargetInvocationException, because Invoke calls it.
            table.SetValue(held, table.FieldType.GetElementType() is { } row
                ? MergeRowsMethod.MakeGenericMethod(row).Invoke(null, [own, changed, table])
                : MasterRowMerge.updateResponse(own, changed));
        }
    }

    private static void CopySingleValues(MasterReply held, MasterReply delta)
    {
        held.master_last_updated = delta.master_last_updated;
        held.master_op_date = delta.master_op_date;
        held.base_url_assetbundle = delta.base_url_assetbundle;
        held.asset_bundle_version = delta.asset_bundle_version;
        held.url_store = delta.url_store;
        held.url_review = delta.url_review;
        held.url_support = delta.url_support;
        held.is_shop_open = delta.is_shop_open;
    }

    private static T[]? MergeRows<T>(T[]? held, T[]? changed, FieldInfo table)
    {
        // An empty array counts as no change, so a delta can't clear a table.
        if (changed is null or []) return held;
        var key = KeyedByAttribute.FindKeyField(table) ?? throw new InvalidOperationException($"{table.Name} has no key");
        var (row, other) = (Expression.Parameter(typeof(T)), Expression.Parameter(typeof(T)));
        // Builds a typed test such as row.MansionLevel == other.MansionLevel. Compiled once per
        // call, it spares a reflection lookup for each pair of rows.
        var same = Expression.Lambda<Func<T, T, bool>>(Expression.Equal(Expression.Field(row, key), Expression.Field(other, key)), row, other);
        return MasterRowMerge.updateResponse(held, changed, same.Compile());
    }
}
