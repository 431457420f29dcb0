namespace Rokkaku.Rules.State;

/// <summary>The units that the player owns, sorted by <see cref="UnitInfo.OrderNo"/>.</summary>
public class UnitList : OwnedIdList<U_Unit, ulong>
{
    protected override ulong[] DefaultIds => [PlayerState.DefaultUnit.Leader, PlayerState.DefaultUnit.Sub];

    /// <summary>Removes units that the master data lacks or reserves for enemies, and sorts the others.</summary>
    public void Fixup(CharacterDatabase characters)
    {
        var units = Array.FindAll(
            Array.ConvertAll(GetAll(), characters.GetUnitData), unit => unit is { Rarity: not UnitRarityId.Enemy });
        Array.Sort(units, (unit, other) => unit!.OrderNo.CompareTo(other!.OrderNo));
        Ids = Array.ConvertAll(units, unit => unit!.UnitId);
    }

    public void Set(ulong unit_id, CharacterDatabase characters)
    {
        if (characters.GetUnitData(unit_id) is not null && Append(unit_id)) Fixup(characters);
    }

    public void Remove(ulong unit_id, CharacterDatabase characters)
    {
        if (Find(unit_id) != 0)
        {
            Ids = Array.FindAll(GetAll(), id => id != unit_id);
            Fixup(characters);
        }
    }

    public void ResetToMinimum() => Ids = DefaultIds;

    protected override ulong IdOf(U_Unit row) => row.unit_id;
}
