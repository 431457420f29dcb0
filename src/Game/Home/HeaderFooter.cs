using Rokkaku.Platform;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// Shows the parts of header and footer that belong to the current <see cref="HeaderFooterContent"/>. Header parts slide in from above, footer
/// parts from below.
/// </summary>
public sealed class HeaderFooter : EngineBehaviour
{
    private const float SlideSpeed = 5, SlideDistance = 420, OutOfSightFactor = 10, UnavailableAlpha = 0.55f;

    /// <summary>
    /// With more than MaxButtonsWithWideMain small buttons the main button gets narrower, with more than MaxButtonsWithWideGaps the gaps do, too.
    /// </summary>
    private const int MaxButtonsWithWideMain = 3, MaxButtonsWithWideGaps = 4;

    /// <summary>Colours of the main button's text: Cream with an outline in Rust on orange, Ink on a cream button.</summary>
    private static readonly Colour Cream = new(1, 0.99f, 0.96f), Rust = new(0.56f, 0.24f, 0.12f), Ink = new(0.31f, 0.2f, 0.17f);

    public Node? Header, Footer, FooterButtons, MainButton;

    private readonly List<SlidingPart> parts = [];
    private readonly EarlyClickGuard earlyClickGuard = new();
    private Action<HomeScene.ButtonId> onButtonPressed = _ => { };
    private readonly List<HeaderFooterContent> temporaryContents = [];
    private HeaderFooterContent requestedContent = HeaderFooterContent.None;

    public HeaderFooterContent ShownContent { get; private set; } = HeaderFooterContent.None;

    /// <summary>
    /// The content that the tutorial shows instead of what the pages ask for; null to show theirs. Until it is null again, the header's plus buttons
    /// are disabled, so that the player can't get from the tutorial into the shop.
    /// </summary>
    public HeaderFooterContent? TutorialContent
    {
        get;
        set
        {
            field = value;
            foreach (var header in Node.GetAllInChildren<UIHeader>(true))
                foreach (var plus in header.Node.GetAllInChildren<ButtonBase>(true)) plus.Interactable = value is null;
            ApplyContent();
        }
    }

    /// <summary>Whether no part is sliding.</summary>
    public bool IsIdle => parts.TrueForAll(static p => p.SlideProgress == (p.IsWanted ? 1 : 0));

    protected override bool AcceptsButtons => base.AcceptsButtons && earlyClickGuard.AcceptsPress;

    /// <summary>Finds a part of the visible header by its name, such as the counter that shows the coins.</summary>
    public Node? FindCounter(string name) =>
        Header?.Children.FirstOrDefault(static part => part.IsActiveSelf && part.Name.EndsWith("Header", StringComparison.Ordinal))
            ?.FindDeep(name);

    /// <summary>Sets the handler of the buttons of header and footer.</summary>
    public void SetButtonHandler(Action<HomeScene.ButtonId> answer)
    {
        onButtonPressed = answer;
        // Searches each part separately, because the two headers have buttons with the same names.
        foreach (var part in parts) BindButtons(part.Node, answer, isShared: true);
    }

    public void Show(HeaderFooterContent content)
    {
        requestedContent = content;
        ApplyContent();
    }

    /// <summary>
    /// Shows this content in place of any other, until <see cref="RemoveTemporaryContent"/> is called with it. If several contents were added, the
    /// last one is shown.
    /// </summary>
    public void AddTemporaryContent(HeaderFooterContent content)
    {
        temporaryContents.Add(content);
        ApplyContent();
    }

    public void RemoveTemporaryContent(HeaderFooterContent content)
    {
        temporaryContents.Remove(content);
        ApplyContent();
    }

    private void ApplyContent()
    {
        var content = temporaryContents.LastOrDefault() ?? TutorialContent ?? requestedContent;
        if (content == ShownContent) return;
        var slides = !content.Parts.SequenceEqual(ShownContent.Parts);
        // Ignores presses for a moment: those of all buttons if parts slide, only those of header and footer if the footer gets other small buttons
        // or another text on its main button.
        if (slides) InputManager.RestartEarlyClickGuard();
        else if (!content.HasSameFooter(ShownContent)) earlyClickGuard.Restart();
        // If only the texts of the small buttons change, the buttons are kept: new ones would ignore the second click of a double click.
        var areNew = slides || !content.HasSameButtons(ShownContent);
        ShownContent = content;
        foreach (var part in parts) part.IsWanted = content.Parts.Contains(part.Node.Name);
        // A footer that slides out keeps its buttons, as the player still sees them.
        if (content.Parts.Contains("PageFooter")) ShowFooter(content, areNew);
        if (slides) PlaySound(SoundId.SE_0090_SlideUI);
    }

    protected override void OnCreated()
    {
        foreach (var (side, way) in ((Node?, float)[])[(Header, SlideDistance), (Footer, -SlideDistance)])
            foreach (var node in side?.Children ?? []) parts.Add(new SlidingPart(node, way));
        foreach (var part in parts) part.AdvanceSlide(0);
    }

    protected override void LateUpdate()
    {
        foreach (var part in parts) part.AdvanceSlide(World.DeltaTime * SlideSpeed);
    }

    private void CreateFooterButtons(FooterButtonContent[] ways)
    {
        foreach (var old in FooterButtons?.Children.ToArray() ?? []) old.DestroyNow();
        FooterButtons?.Get<LayoutGroup>()?.Spacing = new Vector2(ways.Length > MaxButtonsWithWideGaps ? 12 : 27, 0);
        foreach (var way in ways)
        {
            var template = ResourceManager.LoadAsset<Template>(way.TeamUnitIds is null ? "ButtonSix" : "TeamButton");
            template?.Instantiate(FooterButtons).Name = way.Id.ToString();
        }
    }

    private void ShowFooter(HeaderFooterContent content, bool areNew)
    {
        if (areNew) CreateFooterButtons(content.Buttons);
        foreach (var (button, way) in (FooterButtons?.Children ?? []).Zip(content.Buttons))
        {
            if (way.TeamUnitIds is { } team) button.Get<UITeamButton>()?.Show(team[0], team[1]);
            else button.SetPicture("Icon", way.Icon);
            button.SetText("Label", way.Label);
            BindButton(button, () => onButtonPressed(way.Id));
            button.Get<Selectable>()?.Interactable = !way.IsDisabled;
            button.GetOrAdd<CanvasGroup>().Alpha = way.IsUnavailable ? UnavailableAlpha : 1;
        }
        MainButton?.SetActive(content.MainButtonText != "");
        MainButton?.GetOrAddRect().SizeDelta = new Vector2(
            content.Buttons.Length switch { > MaxButtonsWithWideGaps => 198, > MaxButtonsWithWideMain => 224, _ => 270 }, 80);
        MainButton?.SetText("Label", content.MainButtonText);
        MainButton?.Get<Selectable>()?.Interactable = !content.IsMainButtonDisabled;
        ShowMainButtonTag(content.MainButtonTag);
    }

    /// <summary>Shows a price or another number on a tag at the main button. Null hides the tag. Also sets the button's colour and icon.</summary>
    public void ShowMainButtonTag(MainButtonTagContent? price)
    {
        var isCalm = price is { CanPay: false } || ShownContent.IconOfCreamMainButton is not null;
        var look = isCalm ? "ui_button_calm" : "ui_button_main";
        MainButton?.SetPicture("Ready", look);
        MainButton?.SetPicture("Pressed", look + "_pressed");
        if (MainButton?.FindByPath("Face/Label")?.Get<Label>() is { } words)
            (words.Colour, words.OutlineColour) = isCalm ? (Ink, Colour.Clear) : (Cream, Rust);
        MainButton?.ShowPart("CalmIcon", ShownContent.IconOfCreamMainButton is { Length: > 0 });
        MainButton?.SetPicture("CalmIcon", ShownContent.IconOfCreamMainButton);
        var tag = MainButton?.FindByPath("Price");
        tag?.SetActive(price is not null);
        tag?.SetPicture("Icon", price?.Icon);
        tag?.SetText("Label", price?.AmountText);
    }

    private sealed class SlidingPart(Node node, float way)
    {
        private readonly Vector2 restPosition = node.GetOrAddRect().AnchoredPosition;

        public Node Node => node;

        public bool IsWanted { get; set; }

        public float SlideProgress { get; private set; }

        public void AdvanceSlide(float step)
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
                + new Vector2(0, isEmpty ? OutOfSightFactor * way : way * (1 - SlideProgress) * (1 - SlideProgress));
        }
    }
}
