using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Collection;

/// <summary>Who goes on an expedition: nobody twice, and nobody who is away already.</summary>
public sealed class ExpeditionParty(CharacterDatabase characters, int size, IReadOnlyCollection<ulong> away)
{
    private readonly List<ulong> picked = [];

    /// <summary>By their places; free ones are 0.</summary>
    public ulong[] Members { get; } = new ulong[size];

    public bool IsComplete => !Members.Contains(0UL);

    public bool IsAway(ulong unit) => away.Contains(unit);

    /// <summary>The same character goes along already, perhaps in other clothes.</summary>
    public bool IsTaken(ulong unit) => Array.Exists(Members, member => member != 0 && characters.IsSameChara(member, unit / CharacterId.CARRY, unit));

    public bool Add(ulong unit)
    {
        var place = Array.IndexOf(Members, 0UL);
        if (place < 0 || IsAway(unit) || IsTaken(unit)) return false;
        Members[place] = unit;
        return true;
    }

    /// <summary>Whoever takes somebody out by hand keeps all others.</summary>
    public bool Remove(ulong unit)
    {
        if (!Clear(unit)) return false;
        picked.Clear();
        return true;
    }

    /// <summary>Fills what is free, with those who know the place first; asked again it changes its own choice.</summary>
    /// <param name="all">Everybody at home.</param>
    /// <param name="attr">What the place asks for.</param>
    /// <param name="random">Settles who of many.</param>
    public void Choose(IEnumerable<UnitInfo> all, int attr, Random random)
    {
        picked.ForEach(unit => Clear(unit));
        picked.Clear();
        UnitInfo[] units = [.. all];
        random.Shuffle(units);
        foreach (var unit in units.OrderByDescending(unit => unit.AttrId.Contains(attr)))
            if (Add(unit.UnitId)) picked.Add(unit.UnitId);
    }

    private bool Clear(ulong unit)
    {
        var place = unit == 0 ? -1 : Array.IndexOf(Members, unit);
        if (place >= 0) Members[place] = 0;
        return place >= 0;
    }
}
