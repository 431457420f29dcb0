namespace Rokkaku.Rules.Collection;

/// <summary>The guests invited to the party on the roof, in the order of their seats: at most ten, and each character only once.</summary>
public sealed class PartyGuests(CharacterDatabase characterDatabase, IEnumerable<ulong> invited)
{
    public const int SeatCount = 10;

    private const int MinUninvitedDancers = 3, MaxUninvitedDancers = 7;

    private readonly List<ulong> seated = [.. invited.Where(unit => unit != 0)];

    public IReadOnlyList<ulong> Seated => seated;

    public bool IsInvited(ulong unit) => seated.Contains(unit);

    /// <summary>Whether the same character is invited already, perhaps in other clothes.</summary>
    public bool HasCharacterOf(ulong unit) => seated.Exists(guest => characterDatabase.IsSameChara(guest, unit / CharacterId.CARRY, unit));

    public bool Add(ulong unit)
    {
        if (seated.Count >= SeatCount || HasCharacterOf(unit)) return false;
        seated.Add(unit);
        return true;
    }

    /// <summary>Removes a guest; those behind move up one seat.</summary>
    public bool Remove(ulong unit) => seated.Remove(unit);

    /// <summary>Whether the guests, or only their order, differ from another list, which ends at its first 0.</summary>
    public bool DiffersFrom(IEnumerable<ulong> others) => !seated.SequenceEqual(others.TakeWhile(unit => unit != 0));

    /// <summary>Picks at random the characters for a party without invited guests.</summary>
    public static ulong[] PickUninvitedDancers(IEnumerable<ulong> everybody, Random random)
    {
        ulong[] all = [.. everybody];
        random.Shuffle(all);
        all = [.. all.DistinctBy(CharacterId.Of)];
        return all[..Math.Min(all.Length, random.Next(MinUninvitedDancers, MaxUninvitedDancers + 1))];
    }
}
