using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Collection;

/// <summary>The choice of a leader and a partner: which units can form a pair, and how much their stickers may cost in a battle.</summary>
public sealed class PairChoice(UnitAndStoryProgress progress, ulong leader, ulong sub)
{
    private readonly ulong[] pair = [leader, sub];

    public ulong Leader => pair[0];

    public ulong Sub => pair[1];

    /// <summary>The place that the next chosen unit takes: 0 for the leader, 1 for the partner.</summary>
    public int PlaceToFill { get; private set; }

    public bool IsComplete => Leader != 0 && Sub != 0;

    public bool HasChanged => Leader != leader || Sub != sub;

    /// <summary>The total that the stickers on this pair's deck may cost in battle. A deck can be saved with more.</summary>
    public int MaxStickerCost => pair.Select(progress.Master.CharacterDatabase.GetUnitData).OfType<UnitInfo>()
        .Sum(unit => unit.GetStickerCostAllowance(progress.Units.GetProgress(unit).SecondRank));

    private ulong UnitAtOtherPlace => pair[1 - PlaceToFill];

    public void SelectPlace(int place) => PlaceToFill = place;

    /// <summary>
    /// Whether a unit can't take the place to fill, because the other place has the same character in other clothes.
    /// The unit at the other place itself can be chosen: the pair is then swapped.
    /// </summary>
    public bool IsBarred(ulong unit) => IsBarredFromPlace(PlaceToFill, unit);

    public bool IsBarredFromPlace(int place, ulong unit) => pair[1 - place] is var other && other != 0 && other != unit
        && progress.Master.CharacterDatabase.IsSameChara(other, unit / CharacterId.CARRY, unit);

    /// <summary>
    /// Puts a unit into the place to fill, or swaps the pair if the unit has the other place. If this leaves the other place empty, that is the next
    /// to fill. Returns false if the unit isn't allowed in the place.
    /// </summary>
    public bool TryPlaceUnit(ulong unit)
    {
        if (unit == 0 || IsBarred(unit)) return false;

        if (unit == UnitAtOtherPlace) Swap();
        else pair[PlaceToFill] = unit;

        PlaceToFill = UnitAtOtherPlace == 0 ? 1 - PlaceToFill : PlaceToFill;
        return true;
    }

    public void Swap() => Array.Reverse(pair);
}
