using Rokkaku.Platform;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>
/// Header and footer of the house. Their parts slide in as a view needs them:
/// those of the header from above, the others from below.
/// </summary>
public sealed class HeaderFooter : EngineBehaviour
{
    private const float Quickness = 5, Way = 420, OutOfSight = 10, Pale = 0.55f;

    /// <summary>More than these make the orange button narrower, and more still have to move together.</summary>
    private const int RoomyWays = 3, CrowdedWays = 4;

    /// <summary>The letters of the main button, on orange and on cream.</summary>
    private static readonly Colour Cream = new(1, 0.99f, 0.96f), Rust = new(0.56f, 0.24f, 0.12f), Ink = new(0.31f, 0.2f, 0.17f);

    public Node? Header, Footer, Ways, Main;

    private readonly List<Part> parts = [];
    private readonly ClickGuard clickGuard = new();
    private Action<HomeScene.ButtonId> pressed = _ => { };
    private readonly List<HomeView> covers = [];
    private HomeView wanted = HomeView.None;

    public HomeView View { get; private set; } = HomeView.None;

    /// <summary>Is seen in place of whatever the pages ask for, as long as there is one.</summary>
    public HomeView? Held
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    /// <summary>Still: nothing slides.</summary>
    public bool IsIdle => parts.TrueForAll(static p => p.Share == (p.IsWanted ? 1 : 0));

    protected override bool HearsButtons => base.HearsButtons && clickGuard.IsOver;

    /// <summary>A part of the header that is seen now.</summary>
    public Node? FindPurse(string name) =>
        Header?.Children.FirstOrDefault(static part => part.IsActiveSelf && part.Name.EndsWith("Header", StringComparison.Ordinal))
            ?.FindDeep(name);

    /// <summary>All buttons answer to this.</summary>
    public void Setup(Action<HomeScene.ButtonId> answer)
    {
        pressed = answer;
        // Both headers have purses, with buttons of the same names.
        foreach (var part in parts) Bind(part.Node, answer, isShared: true);
    }

    public void Show(HomeView view)
    {
        wanted = view;
        Apply();
    }

    /// <summary>Is seen for a moment in place of all else. Of several the last one is.</summary>
    public void Cover(HomeView view)
    {
        covers.Add(view);
        Apply();
    }

    public void Uncover(HomeView view)
    {
        covers.Remove(view);
        Apply();
    }

    private void Apply()
    {
        var view = covers.LastOrDefault() ?? Held ?? wanted;
        if (view == View) return;
        var slides = !view.Parts.SequenceEqual(View.Parts);
        // Where nothing slides, whoever is busy on the page goes on.
        if (slides) InputManager.RestartClickGuard();
        else if (!view.HasButtonsOf(View)) clickGuard.Begin();
        // What stays goes on hearing whoever presses it once more.
        var areNew = slides || !view.HasWaysOf(View);
        View = view;
        foreach (var part in parts) part.IsWanted = view.Parts.Contains(part.Node.Name);
        // What leaves keeps its buttons until it is out of sight.
        if (view.Parts.Contains("PageFooter")) ShowFooter(view, areNew);
        if (slides) PlaySound(SoundId.SE_0090_SlideUI);
    }

    protected override void Created()
    {
        foreach (var (side, way) in ((Node?, float)[])[(Header, Way), (Footer, -Way)])
            foreach (var node in side?.Children ?? []) parts.Add(new Part(node, way));
        foreach (var part in parts) part.Move(0);
    }

    protected override void LateUpdate()
    {
        foreach (var part in parts) part.Move(World.DeltaTime * Quickness);
    }

    private void HangWays(HomeWay[] ways)
    {
        foreach (var old in Ways?.Children.ToArray() ?? []) old.DestroyNow();
        Ways?.Get<LayoutGroup>()?.Spacing = new Vector2(ways.Length > CrowdedWays ? 12 : 27, 0);
        foreach (var way in ways)
            ResourceManager.LoadAsset<Template>(way.Team is null ? "ButtonSix" : "TeamButton")?.Instantiate(Ways).Name = way.Id.ToString();
    }

    private void ShowFooter(HomeView view, bool areNew)
    {
        if (areNew) HangWays(view.Ways);
        foreach (var (button, way) in (Ways?.Children ?? []).Zip(view.Ways))
        {
            if (way.Team is { } team) button.Get<UITeamButton>()?.Show(team[0], team[1]);
            else button.SetPicture("Icon", way.Icon);
            button.SetText("Label", way.Label);
            Bind(button, () => pressed(way.Id));
            button.Get<Selectable>()?.Interactable = !way.IsOff;
            button.GetOrAdd<CanvasGroup>().Alpha = way.IsPale ? Pale : 1;
        }
        Main?.SetActive(view.Main != "");
        Main?.UseRect().SizeDelta = new Vector2(view.Ways.Length switch { > CrowdedWays => 198, > RoomyWays => 224, _ => 270 }, 80);
        Main?.SetText("Label", view.Main);
        Main?.Get<Selectable>()?.Interactable = !view.IsMainOff;
        ShowPrice(view.Price);
    }

    /// <summary>What the main button takes now; none hides it.</summary>
    public void ShowPrice(HomePrice? price)
    {
        var isCalm = price is { CanPay: false } || View.CalmIcon is not null;
        var look = isCalm ? "ui_button_calm" : "ui_button_main";
        Main?.SetPicture("Ready", look);
        Main?.SetPicture("Pressed", look + "_pressed");
        if (Main?.Find("Face/Label")?.Get<Label>() is { } words) (words.Colour, words.OutlineColour) = isCalm ? (Ink, Colour.Clear) : (Cream, Rust);
        Main?.Show("CalmIcon", View.CalmIcon is { Length: > 0 });
        Main?.SetPicture("CalmIcon", View.CalmIcon);
        var tag = Main?.Find("Price");
        tag?.SetActive(price is not null);
        tag?.SetPicture("Icon", price?.Icon);
        tag?.SetText("Label", price?.Words);
    }

    private sealed class Part(Node node, float way)
    {
        private readonly Vector2 place = node.UseRect().AnchoredPosition;

        public Node Node => node;

        public bool IsWanted { get; set; }

        public float Share { get; private set; }

        public void Move(float step)
        {
            var wanted = IsWanted ? 1 : 0;
            if (step > 0 && Share == wanted) return;
            // What has just been switched on gets its pictures with its first update.
            var isEmpty = IsWanted && !node.IsActiveSelf;
            Share = Share < wanted ? Math.Min(wanted, Share + (isEmpty ? float.Epsilon : step)) : Math.Max(wanted, Share - step);
            node.SetActive(Share > 0);
            node.UseRect().AnchoredPosition = place + new Vector2(0, isEmpty ? OutOfSight * way : way * (1 - Share) * (1 - Share));
        }
    }
}
