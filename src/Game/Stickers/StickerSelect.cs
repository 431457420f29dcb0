using System.Globalization;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Stickers;

/// <summary>The page for decorating the card of a deck with stickers.</summary>
public sealed class StickerSelect : PageBase
{
    /// <summary>The distance between the middle of the card and that of the panel about the chosen sticker.</summary>
    private const float CardToInfoPanelDistance = 214;

    public DeckCard? DecoratedDeckCard;
    public StickerAlbum? Album;
    public StickerDragger? Dragger;
    public StickerCostGauge? StickerCostGauge;

    /// <summary>The panel that tells what the chosen sticker does.</summary>
    public Node? InfoPanel;

    private Deck deck = new(1);
    private StickerInfo? described;
    private bool isPreview;

    private enum ButtonId { Preview, Remove, Question, PreviewBack }

    private StickerLayout Layout => deck.Stickers;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (Dragger is { IsBusy: true }) return;
        if (id == HomeScene.ButtonId.Back && isPreview) SetPreviewMode(false);
        else if (id == HomeScene.ButtonId.Back) StartBlockingRoutine(CoConfirmDiscardAndLeave());
        else if (id == HomeScene.ButtonId.StickerSet || id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoSaveAndLeave());
        else if (id == HomeScene.ButtonId.FilterButton) StartRoutine(CoChooseFilter());
    }

    public override void OpenSpotTutorial()
    {
        MarkFilterButton();
        AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.StickerSelect);
    }

    protected override void OnCreated()
    {
        DiscardCache = true;
        var visit = HomeScene.Instance?.DeckPageContext ?? new();
        deck = new Deck(Math.Max(visit.OpenDeckNumber, 1), visit.TowerCard);
        DecoratedDeckCard!.Show(deck);
        Dragger!.Setup(DecoratedDeckCard.StickerBoard!);
        Dragger.CanStick = IsPointOnCard;
        Dragger.Changed += ShowCost;
        Dragger.ChosenChanged += ShowInfo;
        Dragger.HeldChanged += ShowPairReaction;
        BindButtons<ButtonId>(Node, HandleButton);
        // The panel about the chosen sticker can cover other stickers, so a tap on the background closes it.
        Node.FindDeep("Cloth")?.GetOrAdd<EventTrigger>().Clicked += pointer =>
        {
            if (!pointer.IsDragging) Dragger.ClearChosen();
        };
        ShowInfo(null);
    }

    protected override void OnStarted()
    {
        Album!.Open(Dragger!, MatchesFilter);
        ShowCost();
        IsReady = true;
    }

    /// <summary>Keeps the panel about the chosen sticker in the half of the card where the sticker isn't, so as not to cover the sticker.</summary>
    protected override void Update()
    {
        var card = DecoratedDeckCard!.Node;
        var isLow = DecoratedDeckCard.StickerBoard!.Chosen is { } sticker && sticker.Node.WorldPosition.Y < card.WorldPosition.Y;
        InfoPanel?.GetOrAddRect().AnchoredPosition = card.GetOrAddRect().AnchoredPosition
            + new Vector2(0, isLow ? CardToInfoPanelDistance : -CardToInfoPanelDistance);
    }

    private bool MatchesFilter(StickerInfo sticker) => FilterWindow.Stored.Fits(ResourceManager.ItemDatabase, sticker, deck.Leader, deck.Sub);

    private void HandleButton(ButtonId button)
    {
        if (Dragger!.IsBusy) return;
        if (button == ButtonId.Question) AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.StickerSelect);
        else if (button == ButtonId.Remove && described is { } sticker) Dragger.Remove(sticker);
        else if (button is ButtonId.Preview or ButtonId.PreviewBack) SetPreviewMode(button == ButtonId.Preview);
    }

    /// <summary>
    /// Whether a place on the screen is on the card's sticker board. Places behind the panel about the chosen sticker count, too, because the panel
    /// moves away when the sticker is put there.
    /// </summary>
    private bool IsPointOnCard(Vector2 screen) =>
        DecoratedDeckCard!.StickerBoard!.Node.GetOrAddRect().Contains(GetInParents<Canvas>()!.ScreenToWorld(screen));

    private void ShowCost()
    {
        StickerCostGauge?.Show(Layout.Cost, deck.MaxStickerCost);
        DecoratedDeckCard?.RefreshAfterStickerChange();
    }

    private void ShowInfo(StickerInfo? sticker)
    {
        described = sticker;
        InfoPanel?.SetActive(sticker is not null);
        if (sticker is null) return;
        InfoPanel?.SetText("Kind", AppText.Common("StickerCategory" + StickerLayout.KindOf(sticker)));
        InfoPanel?.SetText("Name", sticker.Name);
        InfoPanel?.SetText("Words", sticker.Description);
        InfoPanel?.SetText("Cost", sticker.StickerCost.ToString("N0", CultureInfo.InvariantCulture));
        InfoPanel?.ShowPart("Remove", Layout.FindById(sticker.StickerId) is not null);
    }

    /// <summary>Lets the pair on the card look startled while the player carries a sticker. Afterwards the leader is happy.</summary>
    private void ShowPairReaction(StickerIcon? carried)
    {
        foreach (var figure in (Characters.CharaController?[])[DecoratedDeckCard!.Leader, DecoratedDeckCard.Sub])
            figure?.Mood = carried is null ? "" : "startled";
        if (carried is null) DecoratedDeckCard.Leader?.PlayMotion(ECharaMotion.Happy);
    }

    /// <summary>Shows the card without the album and the other tools, or goes back to decorating.</summary>
    private void SetPreviewMode(bool isOn)
    {
        isPreview = isOn;
        Dragger!.IsOn = !isOn;
        DecoratedDeckCard!.StickerBoard!.Chosen = null;
        ShowInfo(null);
        foreach (var part in (Node?[])[Album?.Node, StickerCostGauge?.Node]) part?.SetActive(!isOn);
        Node.ShowPart(nameof(ButtonId.PreviewBack), isOn);
        HomeScene.Instance?.HeaderFooter?.Show(isOn ? HeaderFooterContent.None : PageSetup.Of(PageId.StickerSelect).HeaderFooter!);
        if (!isOn) MarkFilterButton();
    }

    private IEnumerator<Wait?> CoChooseFilter()
    {
        var before = FilterWindow.Stored;
        yield return Windows.Open<FilterWindow>();
        if (FilterWindow.Stored == before) yield break;
        MarkFilterButton();
        Album?.BuildPages();
    }

    private static void MarkFilterButton() => HomeScene.Instance?.HeaderFooter?.Footer?.FindDeep(nameof(HomeScene.ButtonId.FilterButton))?
        .SetText("Label", AppText.Common(FilterWindow.Stored == StickerFilter.Default ? "StickerFilterOFF" : "StickerFilterON"));

    private IEnumerator<Wait?> CoConfirmDiscardAndLeave()
    {
        if (Layout.HasChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("StickerDiscard")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        Selected = PageId.DeckSelect;
    }

    private IEnumerator<Wait?> CoSaveAndLeave()
    {
        if (Layout.HasChanged)
        {
            if (Layout.Cost > deck.MaxStickerCost)
            {
                var sure = Windows.Ask(new DialogInfo(AppText.Common("StickerConfirmCostOver")));
                yield return sure;
                if (sure.Answer != 1) yield break;
            }
            var call = Post();
            yield return Wait.Until(() => call.IsDone);
            if (call.StatusCode != WebApiStatus.OK) yield break;
        }
        Selected = PageId.DeckSelect;
    }

    private ApiCall Post()
    {
        var stickers = Layout.StickersBackToFront.Select(static row => new StickerList(row));
        return deck.Tower is { } tower
            ? WebApiManager.Post(ApiStickerTowerSet.CreateRequest(deck.Id, tower.Id, deck.TowerRound, stickers))
            : WebApiManager.Post(ApiStickerSet.CreateRequest(deck.Id, stickers));
    }
}
