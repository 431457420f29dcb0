namespace Rokkaku.Rules.Collection;

/// <summary>The units chosen for an expedition. No character can join twice, and units that are away can't join.</summary>
public sealed class ExpeditionTeam(CharacterDatabase characterDatabase, int size, IReadOnlyCollection<ulong> away)
{
    private readonly List<ulong> autoFilledUnits = [];

    /// <summary>The unit at each place; 0 where the place is free.</summary>
    public ulong[] Members { get; } = new ulong[size];

    public bool IsFull => !Members.Contains(0UL);

    public bool IsUnitAway(ulong unit) => away.Contains(unit);

    /// <summary>Whether the same character takes part already, perhaps in other clothes.</summary>
    public bool HasCharacterOf(ulong unit) =>
        Array.Exists(Members, member => member != 0 && characterDatabase.IsSameChara(member, unit / CharacterId.CARRY, unit));

    public bool Add(ulong unit)
    {
        var place = Array.IndexOf(Members, 0UL);
        if (place < 0 || IsUnitAway(unit) || HasCharacterOf(unit)) return false;
        Members[place] = unit;
        return true;
    }

    /// <summary>Removes a unit from the team. After that, <see cref="FillAutomatically"/> leaves the remaining members in.</summary>
    public bool Remove(ulong unit)
    {
        if (!TryVacatePlaceOf(unit)) return false;
        autoFilledUnits.Clear();
        return true;
    }

    /// <summary>
    /// Fills the free places, first with units that have the attribute. Called again, it begins by removing the units that it chose before, unless
    /// the player has removed a member since.
    /// </summary>
    /// <param name="all">The units to choose from.</param>
    /// <param name="attr">The attribute that suits the destination.</param>
    /// <param name="random">Decides between equally suitable units.</param>
    public void FillAutomatically(IEnumerable<UnitInfo> all, int attr, Random random)
    {
        autoFilledUnits.ForEach(unit => TryVacatePlaceOf(unit));
        autoFilledUnits.Clear();
        UnitInfo[] units = [.. all];
        random.Shuffle(units);
        foreach (var unit in units.OrderByDescending(unit => unit.AttrId.Contains(attr)))
            if (Add(unit.UnitId)) autoFilledUnits.Add(unit.UnitId);
    }

    private bool TryVacatePlaceOf(ulong unit)
    {
        var place = unit == 0 ? -1 : Array.IndexOf(Members, unit);
        if (place >= 0) Members[place] = 0;
        return place >= 0;
    }
}
