using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Stickers;

/// <summary>The player's stickers on their sheets: a tab for each kind that its template offers, ten on a page. A hand takes them off.</summary>
public sealed class StickerAlbum : EngineBehaviour
{
    private const int Columns = 5, PerPage = 10;
    private static readonly Vector2 Pitch = new(124, 138);

    /// <summary>Where the pages are seen, and what covers them while nothing more of their kind can be stuck on.</summary>
    public Node? View, Full;
    public ButtonEx? Previous, Next;
    public PageDots? Dots;

    private readonly Dictionary<int, Node> shown = [];
    private StickerHand hand = null!;
    private Func<StickerInfo, bool> fits = static _ => true;
    private StickerInfo[] stickers = [];
    private FlickCtl? flick;
    private Node? pages, row;
    private StickerCategory kind;
    private int page;

    private int Pages => (stickers.Length + PerPage - 1) / PerPage;

    private float Width => View!.UseRect().Size.X;

    private bool IsStill => hand.IsBusy || hand.Board.Layout?.IsFull(kind) == true;

    /// <param name="filter">Whom it shows.</param>
    public void Open(StickerHand owner, Func<StickerInfo, bool>? filter = null)
    {
        (hand, fits) = (owner, filter ?? fits);
        owner.Changed += Refresh;
        foreach (var tab in Enum.GetValues<StickerCategory>()) Node.FindDeep(tab.ToString())?.SetText("Label", AppText.Common("StickerCategory" + tab));
        Bind<StickerCategory>(Node, Turn);
        Previous?.onLongPress = () => Leaf(-1);
        Next?.onLongPress = () => Leaf(1);
        Node.FindDeep(kind.ToString())?.Get<ButtonBase>()?.SetSelected(true, false, false);
        Build();
    }

    /// <summary>After the filter has changed, too.</summary>
    public void Build()
    {
        stickers = [.. AppClient.Player.Sticker.GetAll().Select(static owned => ResourceManager.ItemDatabase.GetSticker(owned.sticker_id)).OfType<StickerInfo>()
            .Where(sticker => StickerLayout.KindOf(sticker) == kind && fits(sticker)).OrderBy(static sticker => sticker.ListNumber).ThenBy(static sticker => sticker.StickerId)];
        pages?.Destroy();
        shown.Clear();
        pages = new Node("Pages", View);
        pages.UseRect().Size = View!.UseRect().Size;
        pages.Add<TouchArea>();
        row = new Node("Row", pages);
        row.UseRect();
        flick = new FlickCtl(Engine.UiCamera!, Pages, Width, [pages]);
        page = 0;
        ShowPages();
        Refresh();
    }

    protected override void Update()
    {
        if (flick is null) return;
        if (IsStill) flick.Cancel();
        else if (flick.Update()) Follow();
    }

    private void Turn(StickerCategory wanted)
    {
        if (wanted == kind) return;
        kind = wanted;
        Build();
    }

    private void Leaf(int step)
    {
        if (IsStill || page + step < 0 || page + step >= Pages) return;
        flick!.ChangeCurrentPage(page + step, false);
        Follow();
    }

    private void Follow()
    {
        if (flick!.CurrentPage != page) PlaySound(SoundId.SE_0090_SlideUI);
        page = flick.CurrentPage;
        row!.LocalPosition = flick.Offset;
        ShowPages();
    }

    /// <summary>Only what is seen is there: the page, and the next one while it moves in.</summary>
    private void ShowPages()
    {
        int[] wanted = [page, page - MathF.Sign(flick!.CurrentXOdd)];
        foreach (var (number, old) in shown.Where(pair => !wanted.Contains(pair.Key)).ToArray())
        {
            shown.Remove(number);
            old.Destroy();
        }
        foreach (var number in wanted)
            if (number >= 0 && number < Pages && !shown.ContainsKey(number)) shown[number] = Make(number);
        Dots?.Show(page, Pages > 1 ? Pages : 0);
        Previous?.Node.SetActive(page > 0);
        Next?.Node.SetActive(page < Pages - 1);
    }

    private Node Make(int number)
    {
        var sheet = new Node($"{number}", row) { LocalPosition = new Vector3(number * Width, 0, 0) };
        sheet.UseRect();
        foreach (var (place, sticker) in stickers.Skip(number * PerPage).Take(PerPage).Index())
        {
            var entry = ResourceManager.LoadAsset<Template>("SheetSticker")!.Instantiate(sheet);
            entry.LocalPosition = new Vector3(place % Columns - (Columns - 1) / 2f, 0.5f - place / Columns, 0) * new Vector3(Pitch, 0);
            foreach (var icon in entry.GetAllInChildren<StickerIcon>(includeInactive: true)) icon.Show(sticker);
            entry.Find("Icon")!.Get<StickerIcon>()!.Hand = hand;
            ShowAway(entry);
        }
        return sheet;
    }

    private void Refresh()
    {
        Full?.SetActive(hand.Board.Layout?.IsFull(kind) == true);
        foreach (var entry in shown.Values.SelectMany(static sheet => sheet.Children)) ShowAway(entry);
    }

    /// <summary>Of a sticker that is on the board only its outline is left.</summary>
    private void ShowAway(Node entry)
    {
        var sticker = entry.Find("Icon")!.Get<StickerIcon>()!.Sticker!;
        entry.Find("Icon")!.SetActive(hand.Board.Layout is { } layout && layout.Find(sticker.StickerId) is null && !(sticker.StickerId == ItemId.DEFAULT_STICKER_BOARD && layout.Board is null));
    }
}
