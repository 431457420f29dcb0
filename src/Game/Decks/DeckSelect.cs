/*
 * Lets the player turn through decks that lie side by side and choose one, either the usual deck
 * or the one for a tower card. The number of the open deck is kept in the shared deck context and
 * counts from 1, while the flick controller's pages and the array of cards count from 0. Creation
 * settles the context and binds the buttons, the start places the cards, and each update then
 * follows the flick. Cards must be placed before the panels are filled, because the panels read
 * the deck from the open card.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Characters.Raising;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Decks;

/// <summary>The page where the player chooses a deck. Shows the decks side by side, as cards.</summary>
public sealed class DeckSelect : PageBase
{
    /// <summary>
    /// The distance between two neighbouring cards. The flick controller gets the same number, so
    /// its offset and the places of the cards agree.
    /// </summary>
    private const float PAGE_WIDTH = 740;

    public Node? CardsRoot;

    /// <summary>The panels that describe the leader and the partner.</summary>
    public Node[] MemberPanels = [];
    public StickerCostGauge? StickerCostGauge;
    public ButtonEx? PreviousButton, NextButton;

    /// <summary>
    /// The index is the deck's number minus 1. An entry stays null until PlaceDeckCards first needs
    /// that card.
    /// </summary>
    private readonly DeckCard?[] cards = new DeckCard?[Deck.DecksPerPlayer];
    private RowList<StickerInfo>? stickerEffectRows;
    /// <summary>
    /// OnCreated replaces this with the home scene's context where there is one. That object is
    /// shared, so the open deck and the turned side outlive this page.
    /// </summary>
    private DeckContext deckContext = new();
    private FlickCtl flickController = null!;

    private enum ButtonId { Switch, Question }

    private static HomeScene? CurrentHomeScene => HomeScene.Instance;

    /// <summary>
    /// Holds only while the open number lies from 1 to DecksPerPlayer and its card exists.
    /// PlaceDeckCards sees to the card, so it has to run after a change of the number and before
    /// this is read.
    /// </summary>
    private Deck ShownDeck => cards[deckContext.OpenDeckNumber - 1]!.Deck!;

    /// <summary>
    /// The order of the cases matters: going back, the catalogue and OK work whatever state the
    /// deck is in. A deck that has won in the tower then blocks changes to both members and
    /// stickers, and stickers also need a complete deck.
    /// </summary>
    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = deckContext.Origin;
        else if (id == HomeScene.ButtonId.CharaCatalog) Selected = PageId.CharacterCatalog;
        else if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoSelectShownDeck());
        else if (id is not (HomeScene.ButtonId.Character or HomeScene.ButtonId.StickerSet)) return;
        else if (ShownDeck.HasWonInTower) ShakeAlreadyWonSign();
        else if (id == HomeScene.ButtonId.Character) Selected = PageId.CharacterSelect;
        else if (ShownDeck.IsComplete) Selected = PageId.StickerSelect;
        else Windows.ShowNotice(AppText.Common("DeckTeamError"));
    }

    public void CancelFlick() => flickController.Cancel();

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.DeckSelect);

    protected override void OnCreated()
    {
        DiscardCache = true;
        // Coming back from the members, the stickers or the catalogue keeps the old context, and
        // with it the origin and the open deck. From another page a new context is made, whose
        // open number is 0.
        if (CurrentHomeScene is { } home
            && home.Pages.CurrentId is not (PageId.CharacterSelect or PageId.StickerSelect or PageId.CharacterCatalog))
            home.DeckPageContext = DeckContext.CreateForOriginPage(home.Pages.CurrentId);
        deckContext = CurrentHomeScene?.DeckPageContext ?? deckContext;
        // 0 means that no deck was opened yet, so the player's selected deck for the tower or for
        // usual play is opened. The clamp turns a stored 0 into 1.
        if (deckContext.OpenDeckNumber == 0)
            deckContext.OpenDeckNumber = Math.Clamp(deckContext.TowerCard is null ? AppClient.Player.DeckID : AppClient.Player.TowerDeckID,
                1, Deck.DecksPerPlayer);
        BindButtons<ButtonId>(Node, HandleButton);
        for (var deck = 1; deck <= Deck.DecksPerPlayer; deck++)
        {
            // The handlers run after the loop and would share its variable. Without this copy each
            // tab would ask for DecksPerPlayer + 1, which TurnToDeck ignores.
            var wanted = deck;
            BindButton(Node.FindDeep($"Tab{deck}")!, () => TurnToDeck(wanted));
        }
        // The open number is read when the handler runs, not now. A step past either end is
        // dropped by TurnToDeck.
        PreviousButton?.onLongPress = () => TurnToDeck(deckContext.OpenDeckNumber - 1);
        NextButton?.onLongPress = () => TurnToDeck(deckContext.OpenDeckNumber + 1);
        // Place 0 is the leader and place 1 the partner, the same order in which ShowDeck fills
        // the panels.
        foreach (var (place, member) in MemberPanels.Index()) BindButton(member.FindByPath("Unlock")!, () => StartRoutine(CoRaiseLevelCap(place)));
        stickerEffectRows = new RowList<StickerInfo>(Node.FindDeep("Powers"), "DeckPower", FillStickerEffectRow);
    }

    protected override void OnStarted()
    {
        flickController = new FlickCtl(Engine.UiCamera!, Deck.DecksPerPlayer, PAGE_WIDTH, [CardsRoot!, Node.FindByPath("Paper")!]);
        flickController.ChangeCurrentPage(deckContext.OpenDeckNumber - 1, true);
        PlaceDeckCards();
        ShowDeck();
        IsReady = true;
    }

    protected override void Update()
    {
        // The player can't turn to another deck while the page ignores its buttons, as during a request about the open one.
        flickController.DisableFlick = !AcceptsButtons;
        if (!flickController.Update()) return;
        // Compared before the next line overwrites the open number. A flick that moves the cards
        // but stays on the same page only places them anew, without the sound or a refill of the
        // panels.
        var isTurned = flickController.CurrentPage != deckContext.OpenDeckNumber - 1;
        deckContext.OpenDeckNumber = flickController.CurrentPage + 1;
        PlaceDeckCards();
        if (!isTurned) return;
        PlaySound(SoundId.SE_0090_SlideUI);
        ShowDeck();
    }

    private void HandleButton(ButtonId button)
    {
        if (button == ButtonId.Question) AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.DeckSelect);
        else
        {
            SetCurrentPressSound(SoundId.SE_0070_Toggle);
            // Kept in the context too, so that cards created later by CreateDeckCard show the same
            // side as those turned here.
            deckContext.IsCardTurnedOver = !deckContext.IsCardTurnedOver;
            foreach (var card in cards) card?.TurnOver(deckContext.IsCardTurnedOver);
        }
    }

    private void TurnToDeck(int deck)
    {
        if (AcceptsButtons && deck is >= 1 and <= Deck.DecksPerPlayer) flickController.ChangeCurrentPage(deck - 1, false);
    }

    /// <summary>Puts the cards side by side. Creates a card only when it is first needed.</summary>
    private void PlaceDeckCards()
    {
        for (var i = 0; i < cards.Length; i++)
        {
            // With an offset of -1480, card 2 lies at 0 and its neighbours at -740 and 740, which
            // the strict comparison leaves unseen. At -1500, card 2 lies at -20 and card 3 at 720,
            // so both are seen.
            var x = (i * PAGE_WIDTH) + flickController.Offset.X;
            var isSeen = MathF.Abs(x) < PAGE_WIDTH;
            // The open deck's card is created even when it is out of view, since ShownDeck relies
            // on it.
            if (isSeen || i == deckContext.OpenDeckNumber - 1) cards[i] ??= CreateDeckCard(i + 1);
            cards[i]?.Node.SetActive(isSeen);
            cards[i]?.Node.LocalPosition = new Vector3(x, 0, 0);
        }
    }

    private DeckCard CreateDeckCard(int deck)
    {
        var card = ResourceManager.LoadAsset<Template>(nameof(DeckCard))!.Instantiate(CardsRoot).Get<DeckCard>()!;
        card.Show(new Deck(deck, deckContext.TowerCard));
        card.TurnOverAtOnce(deckContext.IsCardTurnedOver);
        return card;
    }

    private void ShowDeck()
    {
        for (var deck = 1; deck <= Deck.DecksPerPlayer; deck++) Node.FindDeep($"Tab{deck}")?.ShowPart("Open", deck == deckContext.OpenDeckNumber);
        PreviousButton?.Node.SetActive(deckContext.OpenDeckNumber > 1);
        NextButton?.Node.SetActive(deckContext.OpenDeckNumber < Deck.DecksPerPlayer);
        // Zip stops at the shorter list, so a page with fewer than two panels fills just those it
        // has.
        foreach (var (member, unit) in MemberPanels.Zip((UnitInfo?[])[ShownDeck.Leader, ShownDeck.Sub])) ShowMember(member, unit);
        StickerCostGauge?.Show(ShownDeck.Stickers.Cost, ShownDeck.MaxStickerCost);
        // Lists the stickers by id, not by their layer on the card. Ids without an entry in the
        // database and stickers of other categories drop out, so the count below can be lower than
        // the number stuck on.
        var working = ShownDeck.Stickers.StickersBackToFront.OrderBy(static row => row.sticker_id)
            .Select(static row => ResourceManager.ItemDatabase.GetSticker(row.sticker_id)).OfType<StickerInfo>()
            .Where(static sticker => StickerLayout.KindOf(sticker) is StickerCategory.Normal or StickerCategory.Shiny or StickerCategory.Ex)
            .ToArray();
        Node.SetText("Number", AppText.Common("StickerEquipCount", working.Length));
        Node.ShowPart("NoPowers", working.Length == 0);
        Node.SetText("NoPowers", AppText.Common("StickerNoneStuck"));
        ModelController.PreloadNeighbourDeckPictures(ShownDeck);
        stickerEffectRows!.Show(working);
        stickerEffectRows.ScrollToTop();
    }

    /// <summary>
    /// An empty place gets white paper, no panel picture and a dash for its level. The unlock
    /// button appears only for a unit whose level cap can be raised, which is why CoRaiseLevelCap
    /// may take its unit as present.
    /// </summary>
    private static void ShowMember(Node member, UnitInfo? unit)
    {
        var panel = (unit?.UnitPanelColorType ?? EPanelColor.White).ToString().ToLowerInvariant();
        member.SetPicture("Paper", "member_" + panel);
        member.SetPicture("Panel", unit is null ? null : "window_sign_" + panel);
        member.SetText("Name", unit?.CharacterName);
        member.SetText("Level", unit is null ? "–" : $"{unit.variant.Level}");
        member.ShowPart("Reach", unit is not null);
        if (unit is not null) member.GetInChildren<CharacterSkillIcon>()?.Show(unit);
        member.ShowPart("Unlock", unit is not null && unit.CanRaiseLevelCap);
    }

    private static void FillStickerEffectRow(Node row, StickerInfo sticker)
    {
        row.SetPicture("Icon", sticker.IconName);
        row.SetText("Words", sticker.Description);
    }

    private IEnumerator<Wait?> CoRaiseLevelCap(int place)
    {
        var unit = place == 0 ? ShownDeck.Leader : ShownDeck.Sub;
        yield return Windows.Open<UnlockWindow>(window => window.Unit = unit!);
        // Fills the panels again, because the level cap and the unlock button may have changed in
        // the window.
        ShowDeck();
    }

    private IEnumerator<Wait?> CoSelectShownDeck()
    {
        if (!ShownDeck.IsComplete)
        {
            yield return Windows.ShowNotice(AppText.Common("DeckTeamError"));
            yield break;
        }
        if (ShownDeck.HasWonInTower)
        {
            ShakeAlreadyWonSign();
            yield break;
        }
        // No request is sent when the player's data already names this deck. The null call then
        // counts as success below, while a status other than OK leaves the player on this page.
        var call = IsShownDeckSelected ? null : Post();
        if (call is not null) yield return Wait.Until(() => call.IsDone);
        // A deck for a tower leads on to the preparation of the battle, any other deck back to the
        // origin.
        if (call is null or { StatusCode: WebApiStatus.OK }) Selected = deckContext.TowerCard is null ? deckContext.Origin : PageId.BattlePrepare;
    }

    /// <summary>Shakes the sign on the card which says that this deck has already won in the present climb of the tower.</summary>
    private void ShakeAlreadyWonSign()
    {
        SetCurrentPressSound(SoundId.SE_0040_Buzzer);
        cards[deckContext.OpenDeckNumber - 1]!.Node.FindByPath("Fought")?.Get<ClipPlayer>()?.Play("FieldShakes");
    }

    /// <summary>
    /// The tower has a selected deck of its own, so the comparison must use the same kind of deck
    /// that Post sets.
    /// </summary>
    private bool IsShownDeckSelected => ShownDeck.Id == (deckContext.TowerCard is null ? AppClient.Player.DeckID : AppClient.Player.TowerDeckID);

    private ApiCall Post() => deckContext.TowerCard is { } tower
        ? WebApiManager.Post(new ApiDeckTowerSet { deck_id = ShownDeck.Id, tower_card_id = tower.Id, loop_count = ShownDeck.TowerRound })
        : WebApiManager.Post(new ApiDeckSet { deck_id = ShownDeck.Id });
}
