/*
 * Lets the player put together a leader and a partner, and sends the pair when the page is left
 * with the OK button. OnCreated makes the PairDraft and sets up the mirrors and the list;
 * OnEnabled then fills them a frame later. Taps and drops both end in TryChoose, which changes the
 * pair in the draft and draws the mirrors and the list again. Until CoSaveAndLeave sends it, a
 * changed pair exists only in the draft, and CoConfirmDiscardAndLeave asks before throwing it
 * away. Long presses are timed in Update by means of pressedUnit.
 */
using Rokkaku.Game.Characters.Raising;
using Rokkaku.Game.Decks;
using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>The page for choosing a leader and a partner: two mirrors, and a list of characters to tap or to drag to a mirror.</summary>
public sealed class CharacterSelect : PageBase
{
    private const float BarredAlpha = 0.4f, LongPressSeconds = 0.5f, CardScale = 0.9f;
    private static readonly Colour WarningColour = new(0.78f, 0.22f, 0.2f), Ink = new(0.31f, 0.2f, 0.18f);

    public Node? CharacterListArea;
    public ButtonEx? PreviousButton, NextButton;
    public CharacterDragger? Dragger;

    /// <summary>The views of the leader and of the partner, in this order.</summary>
    public PairMemberView?[] ChosenPairViews = [];
    public Label? LeaderSkillLabel, StickerCostLabel;

    private readonly CharacterListOrder order = new(0);
    private PagedGrid<UnitInfo[]>? list;
    private PairDraft draft = null!;
    /// <summary>
    /// The tile being held and the time when the press began; null if no long press is being timed.
    /// Scrolling, dragging, choosing and cancelling all clear it, so that they don't open the
    /// details as well.
    /// </summary>
    private (ButtonBase Button, UnitInfo Unit, double Since)? pressedUnit;
    private DeckContext deckContext = new();

    private enum ButtonId { SortButton }

    private static HomeScene? CurrentHomeScene => HomeScene.Instance;

    /// <summary>
    /// The pair belongs to the draft, so this can be used only after OnCreated has made the draft.
    /// </summary>
    private PairChoice Pair => draft.Pair;

    public override void OpenSpotTutorial() => MarkFilterButton();

    public override void OnClicked(HomeScene.ButtonId id)
    {
        // While a card is being dragged, the page can't be left or filtered.
        if (Dragger is { IsBusy: true }) return;
        if (id == HomeScene.ButtonId.Back) StartBlockingRoutine(CoConfirmDiscardAndLeave());
        else if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoSaveAndLeave());
        else if (id == HomeScene.ButtonId.CharaFilterButton) StartBlockingRoutine(CoChooseFilter());
        // This page isn't discarded, so the chosen pair is still there when the player returns from the catalogue.
        else if (id == HomeScene.ButtonId.CharaCatalog) Selected = PageId.CharacterCatalog;
    }

    protected override void OnCreated()
    {
        var from = CurrentHomeScene?.Pages.CurrentId ?? PageId.Mansion;
        // Coming from the deck page, the context that is already there is kept, as it says which
        // deck is open. From elsewhere, a new one is made that remembers the page to go back to.
        if (CurrentHomeScene is { } home && from != PageId.DeckSelect) home.DeckPageContext = DeckContext.CreateForOriginPage(from);
        deckContext = CurrentHomeScene?.DeckPageContext ?? deckContext;
        draft = new PairDraft(deckContext);
        foreach (var (place, mirror) in ChosenPairViews.Index()) SetupMemberView(mirror!, place);
        BindButtons<ButtonId>(Node, _ => StartRoutine(order.CoChooseOrder(ShowCharacters)));
        list = new PagedGrid<UnitInfo[]>(CharacterListArea!, "CharacterTile", 5, 2, new(122, 186), SetupTile)
        { ItemScale = 0.87f, Arrows = (PreviousButton, NextButton), IsLocked = () => Dragger is { IsBusy: true } };
    }

    /// <summary>
    /// The handlers hold the place and not the unit, and look up the unit when they run, because
    /// the pair changes while the mirrors stay. A place without a unit gives no card, so no drag
    /// begins there.
    /// </summary>
    private void SetupMemberView(PairMemberView mirror, int place)
    {
        BindButton(mirror.Node, () => SelectPlace(place));
        BindButton(mirror.Node.FindDeep("Detail")!, () => OpenDetail(GetUnitAtPlace(place)));
        BindButton(mirror.Node.FindDeep("Unlock")!, () => StartBlockingRoutine(CoRaiseLevelCap(GetUnitAtPlace(place)!)));
        Dragger?.MakeDraggable(
            mirror.Node, hand => GetUnitAtPlace(place) is { } unit ? MakeDraggedCard(hand, unit) : null,
            point => Drop(GetUnitAtPlace(place), point), false);
    }

    protected override void OnEnabled()
    {
        // This runs each time the page is enabled, so a return from the catalogue shows the
        // current data with the draft's pair.
        StartRoutine(CoFill());
    }

    protected override void Update()
    {
        list?.Update();
        // A finger that scrolls the list isn't making a long press.
        if (list is { IsDragged: true }) pressedUnit = null;
        // A press that began at 10.0 seconds opens the details in the first frame at or after
        // 10.5.
        if (pressedUnit is not { } press || World.Time - press.Since < LongPressSeconds) return;
        // This is cleared before the check below, so a long press that ends while buttons are
        // blocked is dropped and not tried again later.
        pressedUnit = null;
        press.Button.ClearClickReserve();
        if (AcceptsButtons && Dragger is not { IsBusy: true }) OpenDetail(press.Unit);
    }

    /// <summary>Waits for a frame, then shows the characters and the chosen pair.</summary>
    private IEnumerator<Wait?> CoFill()
    {
        yield return null;
        ShowCharacters();
        ShowPair();
        // The page counts as ready only once the list and the mirrors are filled.
        IsReady = true;
    }

    /// <summary>
    /// Place 0 is the leader's, and any other place counts as the partner's. ChosenPairViews has
    /// the same order.
    /// </summary>
    private UnitInfo? GetUnitAtPlace(int place) => ResourceManager.CharacterDatabase.GetUnitData(place == 0 ? Pair.Leader : Pair.Sub);

    private void ShowCharacters()
    {
        var filter = CharacterFilterWindow.StoredFilter;
        // The grid takes arrays of units that share a tile, so each unit is wrapped in an array of
        // its own.
        UnitInfo[][] all = [.. order.Sorter.Sort(AppClient.Player.Units.GetAll(), order.SortId)
            .Where(unit => filter.Fits(unit)).Select(static unit => new[] { unit })];
        list!.Show(all);
        Node.ShowPart("Nobody", all.Length == 0);
        Node.SetText("SortButton", order.DisplayName);
    }

    private IEnumerator<Wait?> CoChooseFilter()
    {
        // The window stores its choice only if it is confirmed, so comparing the stored filter
        // before and after covers both cancelling and confirming the same choice.
        var before = CharacterFilterWindow.StoredFilter;
        yield return Windows.Open<CharacterFilterWindow>();
        if (CharacterFilterWindow.StoredFilter == before) yield break;
        ShowCharacters();
        MarkFilterButton();
    }

    /// <summary>Shows at the filter's button whether a filter is on.</summary>
    private static void MarkFilterButton() => HomeScene.Instance?.HeaderFooter?.Footer?.FindDeep(nameof(HomeScene.ButtonId.CharaFilterButton))?
        .SetText("Label", AppText.Common(CharacterFilterWindow.StoredFilter == SkillFilter.None ? "StickerFilterOFF" : "StickerFilterON"));

    /// <param name="row">The tile to fill.</param>
    /// <param name="slot">The units that share the tile. So far, each tile has only one.</param>
    private void SetupTile(Node row, UnitInfo[] slot)
    {
        row.LocalScale = new Vector3(CardScale, CardScale, 1);
        FillCharacterTile(row, slot);
        var unit = slot[0];
        var isFolder = slot.Length > 1;
        row.ShowPart("Folder", isFolder);
        BindButton(row, () =>
        {
            if (isFolder) StartRoutine(CoChooseCostume(slot));
            else Choose(unit);
        });
        var button = row.Get<ButtonBase>()!;
        // A folder's tile starts no long press here; the window that it opens times presses on its
        // own tiles.
        button.onPressed = () => pressedUnit = isFolder ? null : (button, unit, World.Time);
        button.onCanceled = () => pressedUnit = null;
        // In the list, only a drag steeper than about 10 degrees upwards picks up a card. A move
        // of 100 across and 10 up (about 6 degrees) is left to the list, while 100 across and 30
        // up (about 17 degrees) picks up the character.
        Dragger?.MakeDraggable(
            row, hand => isFolder || !draft.CanBeDragged(unit) ? null : MakeDraggedCard(hand, unit), point => Drop(unit, point), true);
    }

    /// <summary>
    /// Also fills the tiles of CharacterFolder, which passes one costume at a time. The tile shows
    /// the first unit, but is marked as leader or partner if any unit in the slot has that place.
    /// </summary>
    private void FillCharacterTile(Node row, UnitInfo[] slot)
    {
        var (unit, isLeader, isSub) = (
            slot[0], Array.Exists(slot, unit => unit.UnitId == Pair.Leader), Array.Exists(slot, unit => unit.UnitId == Pair.Sub));
        row.Get<CharacterTile>()!.Show(unit, order.PlateTextFor(unit), isGlad: isLeader || isSub);
        row.Get<CharacterTile>()!.ShowGrowthSigns(unit, order.Sorter.CanRankUp(unit));
        row.ShowPart("Leader", isLeader);
        row.ShowPart("Sub", isSub);
        var (canJoin, hasWonInChain) = (draft.CanJoin(unit), draft.HasWonInChain(unit.UnitId));
        row.ShowPart("Cleared", hasWonInChain);
        // A unit that has already won in the chain gets the Cleared mark instead of this one, so
        // the two never show together.
        row.ShowPart("Away", !canJoin && !hasWonInChain);
        row.ShowPart("Bonus", order.Sorter.HasBonus(unit));
        row.FindDeep("Sign")!.Get<CanvasGroup>()!.Alpha = canJoin ? 1 : BarredAlpha;
    }

    private IEnumerator<Wait?> CoChooseCostume(UnitInfo[] slot)
    {
        var folder = Windows.Open<CharacterFolder>(
            window => (window.Units, window.FillCharacterTile, window.CostumeChosen) = (slot, FillCharacterTile, Choose));
        yield return folder;
        // The unit is null unless a long press closed the folder, and OpenDetail then does
        // nothing.
        OpenDetail(folder.Window?.UnitForDetailPage);
    }

    private Node? MakeDraggedCard(Node hand, UnitInfo unit)
    {
        // Without this, holding the card for half a second would open the details in the middle of
        // the drag.
        pressedUnit = null;
        PlaySound(SoundId.SE_0080_Swap);
        var card = ResourceManager.LoadAsset<Template>("CharacterTile")!.Instantiate(hand);
        card.Get<CharacterTile>()!.Show(unit, order.PlateTextFor(unit));
        card.LocalAngles = new Vector3(0, 0, -6);
        // The marks stay during the drag, and Drop removes them.
        MarkBarredPlaces(unit);
        return card;
    }

    /// <summary>Marks the mirrors (leader's and partner's place) that can't take the dragged character; null removes the marks.</summary>
    private void MarkBarredPlaces(UnitInfo? dragged)
    {
        foreach (var (place, mirror) in ChosenPairViews.Index())
            mirror!.Node.ShowPart("Away", dragged is not null && !draft.CanTakePlace(place, dragged));
    }

    /// <summary>
    /// Puts a dropped character into the pair, if allowed: as the leader if dropped on the leader's mirror, as the partner if dropped on the
    /// partner's. The one who had this place leaves the pair, or moves to the other place if the dropped character comes from there.
    /// </summary>
    private void Drop(UnitInfo? unit, Vector3 point)
    {
        // The marks go first, because the drop may end early below.
        MarkBarredPlaces(null);
        var place = Array.FindIndex(ChosenPairViews, mirror => mirror!.Node.GetOrAddRect().Contains(point));
        // Nothing happens, not even a sound, if the card is dropped outside both mirrors or on the
        // place that the character already has.
        if (place < 0 || unit is null || unit.UnitId == (place == 0 ? Pair.Leader : Pair.Sub)) return;
        var isAllowed = draft.CanTakePlace(place, unit);
        PlaySound(isAllowed ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        if (!isAllowed) return;
        // TryChoose is given no place, so the mirror that was hit has to be selected before it.
        Pair.SelectPlace(place);
        TryChoose(unit);
    }

    /// <summary>
    /// Null is allowed, as for the Detail button of an empty place.
    /// </summary>
    private void OpenDetail(UnitInfo? unit)
    {
        if (unit is not null) CharacterDetail.Open(this, unit, RefreshOnDetailClosed);
    }

    /// <summary>Updates the page after the player has looked at a character, but keeps the order of the list.</summary>
    private void RefreshOnDetailClosed(UnitSortId raised)
    {
        MarkFilterButton();
        RefreshPairAndList();
    }

    private IEnumerator<Wait?> CoRaiseLevelCap(UnitInfo unit)
    {
        yield return Windows.Open<UnlockWindow>(window => window.Unit = unit);
        // The page is refreshed however the window was closed.
        RefreshPairAndList();
    }

    /// <summary>
    /// A tap on a mirror selects the place that the next chosen character fills.
    /// </summary>
    private void SelectPlace(int place)
    {
        Pair.SelectPlace(place);
        RefreshPairAndList();
    }

    /// <summary>
    /// TryChoose runs first, since its result decides the sound of the tap.
    /// </summary>
    private void Choose(UnitInfo unit) => SetCurrentPressSound(TryChoose(unit) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);

    private bool TryChoose(UnitInfo unit)
    {
        pressedUnit = null;
        // The old pair is kept to recognise a swap below, since TryPlaceUnit changes the pair in
        // place.
        var before = (Pair.Leader, Pair.Sub);
        var isChosen = draft.CanJoin(unit) && Pair.TryPlaceUnit(unit.UnitId);
        RefreshPairAndList();
        // The two have changed places if the old leader is now the partner and the old partner the
        // leader: 3 and 7 become 7 and 3. The mirrors already show the new pair when the animation
        // starts.
        if (isChosen && before == (Pair.Sub, Pair.Leader)) StartBlockingRoutine(ChosenPairViews[0]!.CoAnimateSwap(ChosenPairViews[1]!));
        return isChosen;
    }

    private void RefreshPairAndList()
    {
        ShowPair();
        // Whether a character can join depends on who is in the pair.
        list!.Refresh();
    }

    private void ShowPair()
    {
        foreach (var (place, mirror) in ChosenPairViews.Index()) mirror?.Show(GetUnitAtPlace(place), place == Pair.PlaceToFill);
        LeaderSkillLabel?.Text = GetUnitAtPlace(0)?.LeaderSkillDesc ?? "";
        // The whole box around the sticker cost is hidden for a chain card.
        StickerCostLabel?.Node.Parent?.SetActive(!draft.IsForChainCard);
        StickerCostLabel?.Text = $"{draft.PlacedStickersCost:N0} / {Pair.MaxStickerCost:N0}";
        StickerCostLabel?.Colour = draft.ExceedsMaxStickerCost ? WarningColour : Ink;
    }

    /// <summary>
    /// Checks the pair, then the cost, then sends. Each step that fails or is declined ends the
    /// routine before GoBack, so the page stays open with the draft as it was.
    /// </summary>
    private IEnumerator<Wait?> CoSaveAndLeave()
    {
        if (!Pair.IsComplete)
        {
            yield return Windows.ShowNotice(AppText.Common(draft.IsForChainCard ? "ChainBattleInfoTeamError" : "DeckTeamError"));
            yield break;
        }
        // Too high a cost doesn't bar the pair; the player only has to confirm it.
        if (draft.ExceedsMaxStickerCost)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("StickerConfirmCostOver")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        // An unchanged pair is not sent, and the page closes at once.
        if (Pair.HasChanged)
        {
            var set = draft.Send();
            yield return Wait.Until(() => set.IsDone);
            if (set.StatusCode != WebApiStatus.OK) yield break;
        }
        GoBack(draft.IsForChainCard ? PageId.BattlePrepare : null);
    }

    private IEnumerator<Wait?> CoConfirmDiscardAndLeave()
    {
        // Without changes there is nothing to lose, so no question is asked.
        if (Pair.HasChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseCharacterList")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        GoBack();
    }

    /// <summary>Goes to the given page, or else back to the page from which this one was opened.</summary>
    private void GoBack(PageId? next = null)
    {
        // Unlike the way to the catalogue, this gives up the page together with its draft.
        DiscardCache = true;
        // With deck 2 open, this leads to the deck page; with 0, to the page stored as the origin.
        Selected = next ?? (deckContext.OpenDeckNumber > 0 ? PageId.DeckSelect : deckContext.Origin);
    }
}
