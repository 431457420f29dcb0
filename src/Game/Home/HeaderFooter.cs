using Rokkaku.Platform;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// Shows header and footer of the house. The parts that a view needs slide in:
/// those of the header from above, the others from below.
/// </summary>
public sealed class HeaderFooter : EngineBehaviour
{
    private const float SlideSpeed = 5, SlideDistance = 420, OutOfSight = 10, UnavailableAlpha = 0.55f;

    /// <summary>
    /// With more than MaxRoomyButtons other buttons the orange button gets narrower, with more than MaxWideGapButtons the gaps do, too.
    /// </summary>
    private const int MaxRoomyButtons = 3, MaxWideGapButtons = 4;

    /// <summary>Colours of the main button's text: Cream with an outline in Rust on orange, Ink on a cream button.</summary>
    private static readonly Colour Cream = new(1, 0.99f, 0.96f), Rust = new(0.56f, 0.24f, 0.12f), Ink = new(0.31f, 0.2f, 0.17f);

    public Node? Header, Footer, FooterButtons, MainButton;

    private readonly List<Part> parts = [];
    private readonly ClickGuard clickGuard = new();
    private Action<HomeScene.ButtonId> onButtonPressed = _ => { };
    private readonly List<HeaderFooterView> temporaryViews = [];
    private HeaderFooterView requestedView = HeaderFooterView.None;

    public HeaderFooterView View { get; private set; } = HeaderFooterView.None;

    /// <summary>A view that is shown instead of what the pages ask for; null for none.</summary>
    public HeaderFooterView? OverridingView
    {
        get;
        set
        {
            field = value;
            ApplyView();
        }
    }

    /// <summary>Whether no part is sliding.</summary>
    public bool IsIdle => parts.TrueForAll(static p => p.SlideProgress == (p.IsWanted ? 1 : 0));

    protected override bool AcceptsButtons => base.AcceptsButtons && clickGuard.AcceptsPress;

    /// <summary>Finds a part of the visible header by its name, such as the counter that shows the coins.</summary>
    public Node? FindCounter(string name) =>
        Header?.Children.FirstOrDefault(static part => part.IsActiveSelf && part.Name.EndsWith("Header", StringComparison.Ordinal))
            ?.FindDeep(name);

    /// <summary>Sets the handler of all buttons.</summary>
    public void SetButtonHandler(Action<HomeScene.ButtonId> answer)
    {
        onButtonPressed = answer;
        // The two headers have buttons with the same names.
        foreach (var part in parts) BindButtons(part.Node, answer, isShared: true);
    }

    public void Show(HeaderFooterView view)
    {
        requestedView = view;
        ApplyView();
    }

    /// <summary>Shows a view instead of all others, until <see cref="RemoveTemporaryView"/>. If there are several, the last one is shown.</summary>
    public void AddTemporaryView(HeaderFooterView view)
    {
        temporaryViews.Add(view);
        ApplyView();
    }

    public void RemoveTemporaryView(HeaderFooterView view)
    {
        temporaryViews.Remove(view);
        ApplyView();
    }

    private void ApplyView()
    {
        var view = temporaryViews.LastOrDefault() ?? OverridingView ?? requestedView;
        if (view == View) return;
        var slides = !view.Parts.SequenceEqual(View.Parts);
        // If nothing slides, only the footer ignores presses for a moment, so that the player can go on using the page.
        if (slides) InputManager.RestartClickGuard();
        else if (!view.HasSameFooter(View)) clickGuard.Restart();
        // Buttons that stay the same aren't created again, so that they react to a second press.
        var areNew = slides || !view.HasSameButtons(View);
        View = view;
        foreach (var part in parts) part.IsWanted = view.Parts.Contains(part.Node.Name);
        // A footer that slides out keeps its buttons until it is out of sight.
        if (view.Parts.Contains("PageFooter")) ShowFooter(view, areNew);
        if (slides) PlaySound(SoundId.SE_0090_SlideUI);
    }

    protected override void OnCreated()
    {
        foreach (var (side, way) in ((Node?, float)[])[(Header, SlideDistance), (Footer, -SlideDistance)])
            foreach (var node in side?.Children ?? []) parts.Add(new Part(node, way));
        foreach (var part in parts) part.Move(0);
    }

    protected override void LateUpdate()
    {
        foreach (var part in parts) part.Move(World.DeltaTime * SlideSpeed);
    }

    private void CreateFooterButtons(FooterButton[] ways)
    {
        foreach (var old in FooterButtons?.Children.ToArray() ?? []) old.DestroyNow();
        FooterButtons?.Get<LayoutGroup>()?.Spacing = new Vector2(ways.Length > MaxWideGapButtons ? 12 : 27, 0);
        foreach (var way in ways)
        {
            var template = ResourceManager.LoadAsset<Template>(way.TeamUnitIds is null ? "ButtonSix" : "TeamButton");
            template?.Instantiate(FooterButtons).Name = way.Id.ToString();
        }
    }

    private void ShowFooter(HeaderFooterView view, bool areNew)
    {
        if (areNew) CreateFooterButtons(view.Buttons);
        foreach (var (button, way) in (FooterButtons?.Children ?? []).Zip(view.Buttons))
        {
            if (way.TeamUnitIds is { } team) button.Get<UITeamButton>()?.Show(team[0], team[1]);
            else button.SetPicture("Icon", way.Icon);
            button.SetText("Label", way.Label);
            BindButton(button, () => onButtonPressed(way.Id));
            button.Get<Selectable>()?.Interactable = !way.IsDisabled;
            button.GetOrAdd<CanvasGroup>().Alpha = way.IsUnavailable ? UnavailableAlpha : 1;
        }
        MainButton?.SetActive(view.Main != "");
        MainButton?.GetOrAddRect().SizeDelta = new Vector2(
            view.Buttons.Length switch { > MaxWideGapButtons => 198, > MaxRoomyButtons => 224, _ => 270 }, 80);
        MainButton?.SetText("Label", view.Main);
        MainButton?.Get<Selectable>()?.Interactable = !view.IsMainDisabled;
        ShowPrice(view.Price);
    }

    /// <summary>Shows what the main button costs now. Null hides the price.</summary>
    public void ShowPrice(MainButtonPrice? price)
    {
        var isCalm = price is { CanPay: false } || View.CreamMainButtonIcon is not null;
        var look = isCalm ? "ui_button_calm" : "ui_button_main";
        MainButton?.SetPicture("Ready", look);
        MainButton?.SetPicture("Pressed", look + "_pressed");
        if (MainButton?.Find("Face/Label")?.Get<Label>() is { } words)
            (words.Colour, words.OutlineColour) = isCalm ? (Ink, Colour.Clear) : (Cream, Rust);
        MainButton?.Show("CalmIcon", View.CreamMainButtonIcon is { Length: > 0 });
        MainButton?.SetPicture("CalmIcon", View.CreamMainButtonIcon);
        var tag = MainButton?.Find("Price");
        tag?.SetActive(price is not null);
        tag?.SetPicture("Icon", price?.Icon);
        tag?.SetText("Label", price?.AmountText);
    }

    private sealed class Part(Node node, float way)
    {
        private readonly Vector2 restPosition = node.GetOrAddRect().AnchoredPosition;

        public Node Node => node;

        public bool IsWanted { get; set; }

        public float SlideProgress { get; private set; }

        public void Move(float step)
        {
            var wanted = IsWanted ? 1 : 0;
            if (step > 0 && SlideProgress == wanted) return;
            // A part that was just switched on gets its pictures with its first update. Until then it stays out of sight.
            var isEmpty = IsWanted && !node.IsActiveSelf;
            SlideProgress = SlideProgress < wanted
                ? Math.Min(wanted, SlideProgress + (isEmpty ? float.Epsilon : step))
                : Math.Max(wanted, SlideProgress - step);
            node.SetActive(SlideProgress > 0);
            node.GetOrAddRect().AnchoredPosition = restPosition
                + new Vector2(0, isEmpty ? OutOfSight * way : way * (1 - SlideProgress) * (1 - SlideProgress));
        }
    }
}
