using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

/// <summary>The decorations for halls that the player owns.</summary>
public class PrmItemList : IdTable<U_PrmItem, int>
{
    protected override int[] Defaults => [];

    public void Fixup() => Ids ??= Defaults;

    public void Set(int item_id) => Append(item_id);

    protected override int IdOf(U_PrmItem row) => row.prm_item_id;
}
