using Rokkaku.Game.Characters;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Stickers;

/// <summary>
/// The player's stickers, with tabs for their kinds. A <see cref="StickerDragger"/> moves them from here to a deck's card or a party's board.
/// </summary>
public sealed class StickerAlbum : EngineBehaviour
{
    /// <summary>The area that shows the pages. The notice covers it while no other sticker of the chosen kind can be put on the board.</summary>
    public Node? View, FullBoardNotice;
    public ButtonEx? Previous, Next;
    public PageDots? Dots;

    /// <summary>The number of stickers side by side, and of rows, on a page.</summary>
    public int Columns = 5, Rows = 2;

    private StickerDragger dragger = null!;
    private Func<StickerInfo, bool> matchesFilter = static _ => true;
    private PagedGrid<StickerInfo> pages = null!;
    private StickerCategory kind;

    private bool IsBoardFull => dragger.Board.Layout?.IsFull(kind) == true;

    /// <param name="owner">The component that moves stickers from the album to the board.</param>
    /// <param name="filter">Which stickers to show; all if null.</param>
    public void Open(StickerDragger owner, Func<StickerInfo, bool>? filter = null)
    {
        (dragger, matchesFilter) = (owner, filter ?? matchesFilter);
        pages = new(View!, "SheetSticker", Columns, Rows, new(124, 138), FillPlace)
        { Arrows = (Previous, Next), Dots = Dots, IsLocked = () => dragger.IsBusy || IsBoardFull };
        owner.Changed += Refresh;
        foreach (var tab in Enum.GetValues<StickerCategory>())
            Node.FindDeepIfPresent(tab.ToString())?.SetText("Label", AppText.Common("StickerCategory" + tab));
        BindButtons<StickerCategory>(Node, OpenCategory, isShared: true);
        Node.FindDeep(kind.ToString())?.Get<ButtonBase>()?.SetSelected(true, false, false);
        BuildPages();
    }

    /// <summary>Builds the pages. To be called again when the filter has changed.</summary>
    public void BuildPages()
    {
        StickerInfo[] own = [.. AppClient.Player.Sticker.GetAll()
            .Select(static owned => ResourceManager.ItemDatabase.GetSticker(owned.sticker_id)).OfType<StickerInfo>()
            .Where(sticker => StickerLayout.KindOf(sticker) == kind)];
        StickerInfo[] shown = [.. own.Where(matchesFilter).OrderBy(static sticker => sticker.ListNumber).ThenBy(static sticker => sticker.StickerId)];
        pages.Show(shown);
        Node.ShowPart("Empty", shown.Length == 0);
        Node.SetText("Empty", AppText.Common(own.Length == 0 ? "StickerNone" : "StickerNoneFits"));
        FullBoardNotice?.SetActive(IsBoardFull);
    }

    protected override void Update() => pages?.Update();

    private void OpenCategory(StickerCategory wanted)
    {
        if (wanted == kind) return;
        kind = wanted;
        BuildPages();
    }

    private void Refresh()
    {
        FullBoardNotice?.SetActive(IsBoardFull);
        pages.Refresh();
    }

    /// <summary>Fills the place of a sticker. If the sticker is on the deck's card or the party's board, the album only shows its outline.</summary>
    private void FillPlace(Node entry, StickerInfo sticker)
    {
        foreach (var part in entry.GetAllInChildren<StickerIcon>(includeInactive: true))
        {
            part.Show(sticker);
            part.Dragger = dragger;
            // Stickers don't overlap in the album, so the whole rectangle of each can be touched.
            part.TouchArea?.Sprite = null;
        }
        entry.ShowPart("Icon", dragger.Board.Layout is { } layout && layout.FindById(sticker.StickerId) is null
            && !(sticker.StickerId == ItemId.DEFAULT_STICKER_BOARD && layout.BackgroundSticker is null));
    }
}
