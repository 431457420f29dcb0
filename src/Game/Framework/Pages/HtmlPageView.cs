using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Text;
using Rokkaku.Platform.Web;

namespace Rokkaku.Game.Framework.Pages;

/// <summary>Shows web pages, and can go back to those that were read before.</summary>
public sealed class HtmlPageView : Component
{
    private const float Timeout = 60;

    /// <summary>How many seconds a page waits at most for its pictures before it is shown. Pictures that come later can move the text.</summary>
    private const float MaxPictureWait = 1;
    private const float Indent = 22, EntryPictureWidth = 150, EntryHeight = 70;

    public ScrollView? Scroll;

    /// <summary>The parent of the page's blocks, which lie one below the other.</summary>
    public Node? Content;

    /// <summary>Shown while a page is being loaded.</summary>
    public Node? Spinner;

    private readonly Dictionary<string, string> requestHeaders = [];
    private readonly Stack<(string Address, Vector2? Place)> history = [];
    private readonly List<Sprite> pictures = [];
    private readonly List<Routine> pictureLoadRoutines = [];
    private readonly EarlyClickGuard earlyClickGuard = new();
    private string address = "";
    private Routine? loadRoutine;

    /// <summary>Raised when a page is shown. The value tells whether the page could be loaded.</summary>
    public event Action<bool>? PageShown;

    /// <summary>Raised when the player presses a link whose address isn't on the game server, such as "help://1.html".</summary>
    public event Action<string>? UnhandledLinkPressed;

    public bool CanGoBack => history.Count > 0;

    /// <summary>Sets a header field for requests to addresses on the game server. Requests to other addresses don't get it.</summary>
    public void SetHeaderField(string key, string value) => requestHeaders[key] = value;

    public void Load(string url)
    {
        if (address != "") history.Push((address, Content?.GetOrAddRect().AnchoredPosition));
        StartLoading(url);
    }

    public void GoBack()
    {
        if (history.TryPop(out var last)) StartLoading(last.Address, last.Place);
    }

    /// <summary>Follows a link of the page. Presses don't count while another page is being loaded, nor just after one has appeared.</summary>
    public void FollowLink(string link)
    {
        if (loadRoutine is { IsRunning: true } || !earlyClickGuard.AcceptsPress) return;
        if (!Uri.TryCreate(new Uri(address), link, out var target)) return;
        if (IsOnGameServer(target.ToString())) Load(target.ToString());
        else
        {
            // Keeps a double click from opening the link twice.
            earlyClickGuard.Restart();
            UnhandledLinkPressed?.Invoke(link);
        }
    }

    protected override void OnDestroyed() => ReleasePictures();

    private static bool IsOnGameServer(string url) => WebApiManager.BaseURL != "" && url.StartsWith(WebApiManager.BaseURL, StringComparison.Ordinal);

    /// <param name="url">The address of the page.</param>
    /// <param name="place">The scroll position to restore if the player returns to a page, or null.</param>
    private void StartLoading(string url, Vector2? place = null)
    {
        address = url;
        loadRoutine?.Stop();
        loadRoutine = StartRoutine(CoLoad(url, place));
    }

    private IEnumerator<Wait?> CoLoad(string url, Vector2? place)
    {
        Spinner?.SetActive(true);
        using var request = StartRequest(url);
        yield return request;
        var text = request.HasFailed ? "" : request.ReplyText;
        var reading = Task.Run(() => HtmlPageParser.Parse(text));
        yield return Wait.Until(() => reading.IsCompleted);
        var blocks = reading.GetAwaiter().GetResult();
        ShowBlocks(blocks.Count > 0 ? blocks : [new HtmlBlock(HtmlBlockKind.Title, "この ページは ひらけませんでした。")], new Uri(url));
        var sight = Content?.GetOrAdd<CanvasGroup>();
        sight?.Alpha = 0;
        for (var time = 0f; time < MaxPictureWait && pictureLoadRoutines.Exists(static picture => picture.IsRunning); time += World.RawDeltaTime)
            yield return null;
        // Waits one frame, as the blocks may not have been laid out yet.
        yield return null;
        if (place is { } left) Content?.GetOrAddRect().AnchoredPosition = left;
        sight?.Alpha = 1;
        Spinner?.SetActive(false);
        earlyClickGuard.Restart();
        PageShown?.Invoke(!request.HasFailed);
    }

    private WebRequest StartRequest(string url)
    {
        var request = new WebRequest(url) { Timeout = Timeout };
        if (IsOnGameServer(url))
            foreach (var (key, value) in requestHeaders) request.SetHeader(key, value);
        return request.Send();
    }

    private void ShowBlocks(List<HtmlBlock> blocks, Uri page)
    {
        if (Content is null) return;
        foreach (var old in Content.Children.ToArray()) old.DestroyNow();
        ReleasePictures();
        foreach (var block in blocks)
        {
            if (block.Kind == HtmlBlockKind.Picture) pictureLoadRoutines.Add(StartRoutine(CoLoadPicture(AddBlockNode(0), page, block.Text)));
            else if (block.Picture != "") AddItemWithPicture(block, page);
            else if (block.Kind == HtmlBlockKind.Line) AddBlockNode(2).Add<Image>().Tint = new Colour(0.77f, 0.6f, 0.42f, 0.6f);
            else AddText(block);
        }
        Scroll?.NormalizedPosition = Vector2.One;
    }

    /// <summary>Releases the pictures of the page, since no asset store does it.</summary>
    private void ReleasePictures()
    {
        foreach (var picture in pictures) picture.Release();
        pictures.Clear();
        pictureLoadRoutines.Clear();
    }

    private Node AddBlockNode(float height)
    {
        var node = new Node("Piece", Content) { Layer = Content!.Layer };
        node.GetOrAddRect().SizeDelta = new Vector2(Content.GetOrAddRect().Size.X, height);
        return node;
    }

    private void AddText(HtmlBlock block)
    {
        var piece = AddBlockNode(0);
        if (block.Kind != HtmlBlockKind.Item)
        {
            AddLabel(piece, block);
            return;
        }
        var words = AddBlockPart(piece, Indent, piece.Rect!.SizeDelta.X - Indent);
        AddLabel(words, block);
        AddLabel(piece, block with { Text = "・" });
        piece.Rect.SizeDelta = piece.Rect.SizeDelta with { Y = words.Rect!.SizeDelta.Y };
    }

    /// <summary>Adds a list item with a small picture on the left of its text. Pressing the picture follows the item's first link.</summary>
    private void AddItemWithPicture(HtmlBlock block, Uri page)
    {
        var piece = AddBlockNode(EntryHeight);
        var sight = AddBlockPart(piece, 0, EntryPictureWidth);
        sight.Add<LinkClickHandler>().Setup(this, block.Link);
        pictureLoadRoutines.Add(StartRoutine(CoLoadPicture(sight, page, block.Picture, EntryHeight)));
        var words = AddBlockPart(piece, EntryPictureWidth + Indent, piece.Rect!.SizeDelta.X - EntryPictureWidth - Indent);
        AddLabel(words, block);
        words.Rect!.AnchoredPosition -= new Vector2(0, Math.Max(0, (EntryHeight - words.Rect.SizeDelta.Y) / 2));
    }

    /// <summary>Adds a part to a block, at its upper edge and at a distance x from its left edge.</summary>
    private static Node AddBlockPart(Node piece, float x, float width)
    {
        var part = new Node("Part", piece) { Layer = piece.Layer };
        var rect = part.GetOrAddRect();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        (rect.AnchoredPosition, rect.SizeDelta) = (new Vector2(x, 0), new Vector2(width, 0));
        return part;
    }

    /// <summary>Writes a text into an object, and makes the object high enough for it.</summary>
    private void AddLabel(Node node, HtmlBlock block)
    {
        var label = node.Add<Label>();
        (label.FontSize, label.Weight) = block.Kind switch { HtmlBlockKind.Title => (28, 900), HtmlBlockKind.Heading => (23, 900), _ => (20, 800) };
        label.Colour = Colour.TryParse(block.Kind == HtmlBlockKind.Heading ? "#9F3733" : "#4E342B", out var ink) ? ink : Colour.Black;
        label.Align = block.Kind == HtmlBlockKind.Title ? TextAlign.Centre : TextAlign.Left;
        // A heading belongs to the text below it, so its extra space lies above.
        label.VerticalAlign = block.Kind == HtmlBlockKind.Heading ? TextVerticalAlign.Bottom : TextVerticalAlign.Top;
        label.LineSpacing = 1.15f;
        label.Text = block.Text;
        node.Rect!.SizeDelta = node.Rect.SizeDelta with { Y = label.LayOut().MeasuredSize.Y + (block.Kind == HtmlBlockKind.Heading ? 20 : 8) };
        if (label.Links.Count == 0) return;
        label.IsTouchable = true;
        node.Add<LinkClickHandler>().Setup(this);
    }

    private IEnumerator<Wait?> CoLoadPicture(Node node, Uri page, string link, float highest = float.MaxValue)
    {
        // An invalid address costs only the picture, not the rest of the page.
        if (!Uri.TryCreate(page, link, out var address)) yield break;
        using var request = StartRequest(address.ToString());
        yield return request;
        if (request.HasFailed || !node.Exists() || ServerPictures.DecodePicture(address.ToString(), request.ReplyBody) is not { } picture)
            yield break;
        var width = Math.Min(node.GetOrAddRect().Size.X, picture.SizeInUnits.X);
        node.GetOrAddRect().SizeDelta = new Vector2(node.GetOrAddRect().Size.X,
            Math.Min(width * picture.SizeInUnits.Y / picture.SizeInUnits.X, highest));
        pictures.Add(picture);
        picture.Preload();
        yield return Wait.While(() => picture.IsLoading);
        var image = node.Add<Image>();
        (image.Sprite, image.KeepsAspect) = (picture, true);
    }
}

/// <summary>Makes the links in a text, or a picture with a link, react to presses.</summary>
public sealed class LinkClickHandler : Component, IPointerClickHandler
{
    private HtmlPageView? view;
    private string pictureLinkTarget = "";

    public void Setup(HtmlPageView page, string link = "") => (view, pictureLinkTarget) = (page, link);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pictureLinkTarget != "") view?.FollowLink(pictureLinkTarget);
        else if (Get<Label>()?.FindLink(pointer.Position) is { } link) view?.FollowLink(link.Id);
    }
}
