namespace Rokkaku.Rules.State;

/// <summary>The player's decorations for halls and the common rooms of cottages.</summary>
public class PrmItemList : OwnedIdList<U_PrmItem, int>
{
    protected override int[] DefaultIds => [];

    public void Fixup() => Ids ??= DefaultIds;

    public void Set(int item_id) => Append(item_id);

    protected override int IdOf(U_PrmItem row) => row.prm_item_id;
}
