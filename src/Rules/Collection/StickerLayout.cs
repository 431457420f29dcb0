using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Rules.Collection;

/// <summary>The stickers on a deck's card or a party's board. Tells which can be added, what they cost and whether they have changed.</summary>
public sealed class StickerLayout
{
    private const int MaxNormalStickers = 10, MaxTreasures = 1, MaxSheets = 1;

    private readonly ItemDatabase itemDatabase;
    private readonly Func<StickerCategory, int> getCategoryLimit;
    private readonly int maxTotalCount;
    private readonly List<U_StickerSet> placedStickers;
    private U_StickerSet[] savedStickers = [];

    private StickerLayout(ItemDatabase itemDatabase, IEnumerable<U_StickerSet> saved, Func<StickerCategory, int> getCategoryLimit, int maxTotalCount)
    {
        (this.itemDatabase, this.getCategoryLimit) = (itemDatabase, getCategoryLimit);
        this.maxTotalCount = Math.Min(maxTotalCount, ApiStickerSet.MAX_STICKER_LIST);
        placedStickers = [.. saved.OrderBy(row => !IsSheet(row)).ThenBy(static row => row.priority).Select(static row => new U_StickerSet(row))];
        MarkAsSaved();
    }

    /// <summary>The stickers from back to front; the priority of each is its index. A sheet comes first, as it lies behind all others.</summary>
    public IReadOnlyList<U_StickerSet> StickersBackToFront => placedStickers;

    /// <summary>The total cost of the stickers. The game calls this cost glue.</summary>
    public int Cost => placedStickers.Sum(row => itemDatabase.GetSticker(row.sticker_id)?.StickerCost ?? 0);

    public bool HasChanged =>
        placedStickers.Count != savedStickers.Length
            || placedStickers.Zip(savedStickers).Any(static pair => !IsSamePlacement(pair.First, pair.Second));

    /// <summary>The sheet that lies below all other stickers; null if the player has put none there.</summary>
    public StickerInfo? BackgroundSticker => placedStickers.Find(IsSheet) is { } sheet ? itemDatabase.GetSticker(sheet.sticker_id) : null;

    /// <summary>Creates the layout of a deck's card, with space for ten normal or shiny stickers, one treasure, one sheet and decorations.</summary>
    public static StickerLayout OfCard(ItemDatabase itemDatabase, GlobalSettings settings, IEnumerable<U_StickerSet> saved) =>
        new(itemDatabase, saved, kind => GetMaxStickersPerCard(kind, settings), ApiStickerSet.MAX_STICKER_LIST);

    /// <summary>Creates the layout of a party's board. It holds at most one background sheet, and a limited number of stickers in all.</summary>
    public static StickerLayout OfParty(ItemDatabase itemDatabase, GlobalSettings settings, IEnumerable<U_PartySticker> saved) =>
        new(itemDatabase, saved.Select(static row => new U_StickerSet(row)),
            static kind => kind == StickerCategory.Board ? MaxSheets : int.MaxValue, settings.PartyStickerLimit);

    public static StickerCategory KindOf(StickerInfo? sticker) => (StickerCategory)(sticker?.Category ?? 0);

    public U_StickerSet? FindById(long id) => placedStickers.Find(row => row.sticker_id == id);

    /// <summary>Whether no sticker of this kind can be added. False if a new treasure or sheet would replace the only one allowed.</summary>
    public bool IsFull(StickerCategory kind)
    {
        var there = placedStickers.Count(row => IsCountedWith(row, kind));
        return !(ReplacesSameKind(kind) && there > 0) && (placedStickers.Count >= maxTotalCount || there >= getCategoryLimit(kind));
    }

    /// <summary>
    /// Adds a sticker, or moves it if it is there already, and puts it in front of the others, unless it is a background sheet. A new sheet
    /// replaces the old one. On a deck's card, a new treasure (a special sticker) also replaces the old one. Returns false if there is no space.
    /// </summary>
    public bool AddOrMove(U_StickerSet row)
    {
        var kind = KindOf(itemDatabase.GetSticker(row.sticker_id));
        var left = placedStickers.FindAll(other => other.sticker_id != row.sticker_id && !(ReplacesSameKind(kind) && IsCountedWith(other, kind)));
        if (left.Count == placedStickers.Count && IsFull(kind)) return false;

        placedStickers.Clear();
        placedStickers.AddRange(left);
        placedStickers.Insert(IsSheet(row) ? 0 : left.Count, new U_StickerSet(row));
        RenumberPriorities();
        return true;
    }

    public void Remove(long id)
    {
        placedStickers.RemoveAll(row => row.sticker_id == id);
        RenumberPriorities();
    }

    /// <summary>Marks the present layout as saved: <see cref="HasChanged"/> and <see cref="Restore"/> refer to it from now on.</summary>
    public void MarkAsSaved()
    {
        RenumberPriorities();
        savedStickers = [.. placedStickers.Select(static row => new U_StickerSet(row))];
    }

    /// <summary>Returns to the layout that was saved last.</summary>
    public void Restore()
    {
        placedStickers.Clear();
        placedStickers.AddRange(savedStickers.Select(static row => new U_StickerSet(row)));
    }

    private static int GetMaxStickersPerCard(StickerCategory kind, GlobalSettings settings) => kind switch
    {
        StickerCategory.Ex => MaxTreasures,
        StickerCategory.Board => MaxSheets,
        // All stickers of a card have to fit into one request.
        StickerCategory.Deco => Math.Min(settings.DekoMaxParam, ApiStickerSet.MAX_STICKER_LIST - MaxNormalStickers - MaxTreasures - MaxSheets),
        _ => MaxNormalStickers,
    };

    private static bool IsSamePlacement(U_StickerSet a, U_StickerSet b) =>
        (a.sticker_id, a.priority, a.x, a.y, a.scale, a.rotate) == (b.sticker_id, b.priority, b.x, b.y, b.scale, b.rotate);

    private bool IsSheet(U_StickerSet row) => KindOf(itemDatabase.GetSticker(row.sticker_id)) == StickerCategory.Board;

    private bool ReplacesSameKind(StickerCategory kind) => kind is StickerCategory.Ex or StickerCategory.Board && getCategoryLimit(kind) == 1;

    private bool IsCountedWith(U_StickerSet row, StickerCategory kind) =>
        LimitCategoryOf(KindOf(itemDatabase.GetSticker(row.sticker_id))) == LimitCategoryOf(kind);

    /// <summary>Returns the kind that a sticker is counted as: shiny stickers share the limit of normal ones.</summary>
    private static StickerCategory LimitCategoryOf(StickerCategory kind) => kind == StickerCategory.Shiny ? StickerCategory.Normal : kind;

    private void RenumberPriorities()
    {
        foreach (var (place, row) in placedStickers.Index()) row.priority = place;
    }
}
