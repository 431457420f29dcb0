/*
 * Keeps one entry per approach_item_id, where the row object itself serves as the entry and only
 * its number changes later.
 */
namespace Rokkaku.Rules.State;

/// <summary>The gifts that the player has for characters.</summary>
public class ApproachItemList : RowTable<U_ApproachItem, U_ApproachItem, int>
{
    public U_ApproachItem[]? ApproachItem;

    protected override ref U_ApproachItem[]? Entries => ref ApproachItem;

    public void Set(int approach_item_id, int num)
    {
        // A missing gift is appended first, so new and held entries both get their number from the
        // assignment below; num replaces the old number, it isn't added.
        var held = Find(approach_item_id);
        if (held is null) Append(held = new U_ApproachItem { approach_item_id = approach_item_id });

        held.approach_item_num = num;
    }

    protected override int KeyOf(U_ApproachItem entry) => entry.approach_item_id;

    protected override U_ApproachItem MakeEntry(U_ApproachItem row) => row;

    protected override void UpdateEntry(U_ApproachItem held, U_ApproachItem row) =>
        held.approach_item_num = row.approach_item_num;
}
