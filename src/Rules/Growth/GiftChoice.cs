using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Growth;

/// <summary>How somebody takes a gift, or several at once.</summary>
public enum GiftReaction { Down, Small, Large, Meant }

/// <summary>What one piece of a gift means to a character.</summary>
/// <param name="Exp">What it adds to the affection; hated ones take something away.</param>
/// <param name="IsLiked">By taste, or because it is meant for them.</param>
public readonly record struct GiftJoy(int Exp, bool IsLiked, bool IsMeant, bool IsHated)
{
    /// <summary>One character loves a gift and one can't stand it; others go by what they are like.</summary>
    public static GiftJoy Of(ApproachItemInfo gift, UnitInfo unit)
    {
        if (gift.UnitId == unit.UnitId) return new(gift.UnitApproachUp, true, true, false);
        if (gift.UnitId2 == unit.UnitId) return new(gift.UnitApproachDown, false, false, true);
        var taste = Array.FindIndex(gift.AttrId, attribute => attribute > 0 && unit.AttrId.Contains(attribute));
        return taste < 0 ? new(gift.BasePoint, false, false, false) : new(gift.ApproachUp[taste], true, false, false);
    }

    public GiftReaction Reaction(int large) =>
        IsHated ? GiftReaction.Down : IsMeant ? GiftReaction.Meant : Exp < large ? GiftReaction.Small : GiftReaction.Large;
}

/// <summary>The gifts picked for one character.</summary>
/// <param name="unit">Who gets them.</param>
/// <param name="places">How many more they take today; another day may come meanwhile.</param>
/// <param name="owned">How many pieces the player has of a gift.</param>
public sealed class GiftChoice(UnitInfo unit, Func<int> places, Func<int, int> owned)
{
    private readonly List<ApproachItemInfo> picked = [];

    public UnitInfo Unit => unit;

    public IReadOnlyList<ApproachItemInfo> Picked => picked;

    public int Remaining => Math.Max(0, places() - picked.Count);

    public int Exp => picked.Sum(gift => GiftJoy.Of(gift, unit).Exp);

    /// <summary>Pieces that are still in the list.</summary>
    public int Left(ApproachItemInfo gift) => owned(gift.Id) - picked.Count(other => other.Id == gift.Id);

    /// <summary>False when there is no place or no piece left.</summary>
    public bool Add(ApproachItemInfo gift)
    {
        if (Remaining == 0 || Left(gift) < 1) return false;
        picked.Add(gift);
        return true;
    }

    public void RemoveAt(int place) => picked.RemoveAt(place);

    public void Clear() => picked.Clear();

    /// <summary>To all of them together. One hated gift spoils the joy about the others.</summary>
    public GiftReaction Reaction(int large)
    {
        GiftJoy[] joys = [.. picked.Select(gift => GiftJoy.Of(gift, unit))];
        return Array.Exists(joys, static joy => joy.IsHated) ? GiftReaction.Down
            : Array.Exists(joys, static joy => joy.IsMeant) ? GiftReaction.Meant : Exp < large ? GiftReaction.Small : GiftReaction.Large;
    }

    /// <summary>What suits the character comes first.</summary>
    public static ApproachItemInfo[] Sort(IEnumerable<ApproachItemInfo> gifts, UnitInfo unit) =>
        [.. gifts.OrderByDescending(gift => GiftJoy.Of(gift, unit).IsLiked)];
}
