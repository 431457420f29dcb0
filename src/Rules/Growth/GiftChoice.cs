namespace Rokkaku.Rules.Growth;

/// <summary>How a character reacts to a gift, or to several gifts at once.</summary>
public enum GiftReaction { Disappointed, Small, Large, Delighted }

/// <summary>What a gift means to a unit.</summary>
/// <param name="Exp">The affection that it adds.</param>
/// <param name="IsLiked">Whether the unit likes or loves it.</param>
/// <param name="IsLoved">Whether this is the one unit that loves it.</param>
/// <param name="IsHated">Whether the unit can't stand it.</param>
public readonly record struct GiftEffect(int Exp, bool IsLiked, bool IsLoved, bool IsHated)
{
    /// <summary>Returns what a gift means to a unit. One unit loves it and one hates it; for all others their attributes decide.</summary>
    public static GiftEffect Of(ApproachItemInfo gift, UnitInfo unit)
    {
        if (gift.UnitId == unit.UnitId) return new(gift.UnitApproachUp, true, true, false);
        if (gift.UnitId2 == unit.UnitId) return new(gift.UnitApproachDown, false, false, true);
        var taste = Array.FindIndex(gift.AttrId, attribute => attribute > 0 && unit.AttrId.Contains(attribute));
        return taste < 0 ? new(gift.BasePoint, false, false, false) : new(gift.ApproachUp[taste], true, false, false);
    }

    public GiftReaction GetReaction(int large) =>
        IsHated ? GiftReaction.Disappointed : IsLoved ? GiftReaction.Delighted : Exp < large ? GiftReaction.Small : GiftReaction.Large;
}

/// <summary>The gifts that the player has picked for one character.</summary>
/// <param name="unit">The character who gets the gifts.</param>
/// <param name="places">Returns how many more gifts the character accepts today. A new day can change this while the player is choosing.</param>
/// <param name="owned">Returns how many of a gift the player has.</param>
public sealed class GiftChoice(UnitInfo unit, Func<int> places, Func<int, int> owned)
{
    private readonly List<ApproachItemInfo> picked = [];

    public UnitInfo Unit => unit;

    public IReadOnlyList<ApproachItemInfo> Picked => picked;

    public int RemainingPlacesToday => Math.Max(0, places() - picked.Count);

    public int TotalExp => picked.Sum(gift => GiftEffect.Of(gift, unit).Exp);

    /// <summary>Returns how many of a gift the player has, without those already picked.</summary>
    public int UnpickedCount(ApproachItemInfo gift) => owned(gift.Id) - picked.Count(other => other.Id == gift.Id);

    /// <summary>Picks a gift. Returns false if the character accepts no more today or the player has none left.</summary>
    public bool Add(ApproachItemInfo gift)
    {
        if (RemainingPlacesToday == 0 || UnpickedCount(gift) < 1) return false;
        picked.Add(gift);
        return true;
    }

    public void RemoveAt(int place) => picked.RemoveAt(place);

    public void Clear() => picked.Clear();

    /// <summary>Returns the reaction to all picked gifts together. One hated gift spoils the joy about the others.</summary>
    /// <param name="large">The affection that the gifts must add in total, so that the joy counts as large.</param>
    public GiftReaction GetReaction(int large)
    {
        GiftEffect[] joys = [.. picked.Select(gift => GiftEffect.Of(gift, unit))];
        return Array.Exists(joys, static joy => joy.IsHated) ? GiftReaction.Disappointed
            : Array.Exists(joys, static joy => joy.IsLoved) ? GiftReaction.Delighted : TotalExp < large ? GiftReaction.Small : GiftReaction.Large;
    }

    /// <summary>Sorts gifts so that those that the character likes come first.</summary>
    public static ApproachItemInfo[] PutLikedFirst(IEnumerable<ApproachItemInfo> gifts, UnitInfo unit) =>
        [.. gifts.OrderByDescending(gift => GiftEffect.Of(gift, unit).IsLiked)];
}
