using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Collection;

/// <summary>Choosing leader and sub of a deck: who goes where, who can't stand beside whom, and what stickers they can carry.</summary>
public sealed class PairChoice(PlayerProgress progress, ulong leader, ulong sub)
{
    private readonly ulong[] pair = [leader, sub];

    public ulong Leader => pair[0];

    public ulong Sub => pair[1];

    /// <summary>The place that the next choice fills: 0 for the leader, 1 for the sub.</summary>
    public int Current { get; private set; }

    public bool IsComplete => Leader != 0 && Sub != 0;

    public bool HasChanged => Leader != leader || Sub != sub;

    /// <summary>What the stickers on the deck's card may cost.</summary>
    public int StickerAllowance => pair.Select(progress.Master.CharacterDatabase.GetUnitData).OfType<UnitInfo>()
        .Sum(unit => unit.GetStickerCost(progress.Units.Of(unit).SecondRank));

    private ulong Other => pair[1 - Current];

    public void TurnTo(int place) => Current = place;

    /// <summary>The same character as the one who stays can't join; only the very same unit can, by changing places.</summary>
    public bool IsBarred(ulong unit) => IsBarredFrom(Current, unit);

    public bool IsBarredFrom(int place, ulong unit) => pair[1 - place] is var other && other != 0 && other != unit
        && progress.Master.CharacterDatabase.IsSameChara(other, unit / CharacterId.CARRY, unit);

    /// <summary>Puts a unit into the current place, or lets the two change places. False when neither can be.</summary>
    public bool Choose(ulong unit)
    {
        if (unit == 0 || IsBarred(unit))
        {
            return false;
        }

        if (unit == Other)
        {
            Swap();
        }
        else
        {
            pair[Current] = unit;
        }

        // Go on where somebody is missing.
        Current = Other == 0 ? 1 - Current : Current;
        return true;
    }

    public void Swap() => Array.Reverse(pair);
}
