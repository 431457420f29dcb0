using Rokkaku.Game.Battle;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Progress;
using static Rokkaku.Rules.State.SpotTutorial.Id;

namespace Rokkaku.Game.StoryCards;

/// <summary>The picture book, open at one story. Each page shows a card.</summary>
public sealed class StoryCardWindow : PageBase
{
    private const float NORMAL_PAGE_WIDTH = 750, TOWER_PAGE_WIDTH = 850;

    public Node? SheetParent, PreviousPageButton, NextPageButton;

    private StoryCardInfo[] groupCards = [];
    private StoryCardCard[] pages = [];
    private FlickCtl? flickController;
    private int shownPageIndex = -1;
    private float pageWidth;

    private StoryCardCard? ShownCardPage => pages.ElementAtOrDefault(shownPageIndex);

    private static StoryCardDatabase CardDatabase => ResourceManager.StoryCardDatabase;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoChallenge());
        else if (id == HomeScene.ButtonId.Back) Selected = PageId.Mansion;
        else if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(GetSpotTutorialId(ShownCardPage?.Card));
        else if (id == HomeScene.ButtonId.StoryCard) StoryCardList.Open(this, OpenChosenCard);
    }

    /// <summary>The page's header and footer. A tower that can be climbed only once, and has been, offers no more battles.</summary>
    public override HeaderFooterContent? OwnHeaderFooter =>
        ShownCardPage is { IsClosed: true } ? NormalHeaderFooter with { MainButtonText = "" } : NormalHeaderFooter with { MainButtonTag = Price };

    private static HeaderFooterContent NormalHeaderFooter => PageSetup.Of(PageId.StoryCard).HeaderFooter!;

    /// <summary>
    /// The stamina that a battle costs; null if it costs none. While the shown card is locked, <c>CanPay</c> is false, which makes the battle
    /// button cream instead of orange.
    /// </summary>
    private MainButtonTagContent? Price => ShownCardPage is { } page
        ? MainButtonTagContent.CreateStaminaPrice(page.Card.UseStamina) is { } price ? price with { CanPay = page.IsCardActive } : null
        : null;

    /// <summary>
    /// Lets the player choose a story if none is current. Otherwise opens the help about the shown kind of story, if the player hasn't seen it yet.
    /// If the page is still showing what a battle has changed, all this happens afterwards. Does nothing during the tutorial.
    /// </summary>
    public override void OpenSpotTutorial()
    {
        if (!HasBlockingRoutine) OpenCardListOrHelp();
    }

    private void OpenCardListOrHelp()
    {
        // During the tutorial its teacher leads the player on.
        if (HomeScene.Instance?.Tutorial.Teacher is not null) return;
        // Between two stories the player chooses the next one, or returns to the house.
        if (FindCurrentCard() is null) StoryCardList.Open(this, OpenChosenCard, () => Selected = PageId.Mansion);
        else AppClient.AppSettings.SpotTutorial.OpenOnce(GetSpotTutorialId(ShownCardPage?.Card));
    }

    protected override void OnEnabled()
    {
        DiscardCache = true;
        PreviousPageButton!.GetOrAdd<ButtonEx>().onLongPress = () => TurnPages(-1);
        NextPageButton!.GetOrAdd<ButtonEx>().onLongPress = () => TurnPages(1);
        if (World.CurrentSceneArgument is BattlePlan { CardBefore: { AreChangesShown: false } before }
            && ResourceManager.PlayerData.LastBattleResult is not null)
        {
            before.AreChangesShown = true;
            StartBlockingRoutine(CoShowResult(before));
        }
        else Open(GetStartCard());
        IsReady = true;
    }

    protected override void Update()
    {
        if (flickController is null) return;
        if (flickController.Update() && flickController.IsMoved) ShownCardPage?.CancelPress();
        SheetParent!.GetOrAddRect().AnchoredPosition = new Vector2(flickController.Offset.X, 0);
        if (flickController.CurrentPage != shownPageIndex) HandlePageChange(flickController.CurrentPage);
    }

    /// <summary>Shows what the last battle has changed, then opens the book at the card that the player has come to.</summary>
    private IEnumerator<Wait?> CoShowResult(StoryCardSnapshot before)
    {
        using (ResourceManager.PlayerData.LastBattleResult?.UnshownPrizeMoney) yield return StartRoutine(CoShowProgressSince(before));
        yield return StoryCardRewardWindow.ShowRaisedHouseLevel();
        Open(GetStartCard());
        OpenCardListOrHelp();
    }

    private IEnumerator<Wait?> CoShowProgressSince(StoryCardSnapshot before)
    {
        Open(before.Card, before);
        flickController!.DisableFlick = true;
        PreviousPageButton!.SetActive(false);
        NextPageButton!.SetActive(false);
        yield return Wait.While(() => UIManager.FadeController is { CurrentState: not FadeController.EState.None });
        yield return Wait.Seconds(0.3f);
        yield return StartRoutine(ShownCardPage!.CoShowBattleChanges(groupCards));
        var next = GetStartCard();
        if (next != ShownCardPage.Card && Array.IndexOf(groupCards, next) is >= 0 and var page)
        {
            yield return Wait.Seconds(0.5f);
            flickController.ChangeCurrentPage(page, false);
            yield return Wait.While(() => flickController.IsInterpolating);
        }
    }

    private void Open(StoryCardInfo card, StoryCardSnapshot? before = null)
    {
        var offered = CardDatabase.GetCardForSelect(false).FindAll(other => other.GroupId == card.GroupId);
        // A card that has closed during the battle is no longer offered, but what has changed on it is still shown.
        groupCards = StoryCardReadingOrder.SortCards(offered.Contains(card) ? [.. offered] : CardDatabase.GetCardAllByGroupId(card.GroupId));
        foreach (var page in pages) page.Node.DestroyNow();
        pageWidth = card.IsTowerBattle ? TOWER_PAGE_WIDTH : NORMAL_PAGE_WIDTH;
        pages = [.. groupCards.Select((other, page) => MakeCard(other, page, other == card ? before : null))];
        flickController = new FlickCtl(Engine.UiCamera!, pages.Length, pageWidth, pages.Select(static page => page.Node))
        {
            DisableFlick = pages.Length < 2,
        };
        foreach (var page in pages) page.StepPressStarted = flickController.OnPointerDown;
        var present = Math.Max(0, Array.IndexOf(groupCards, card));
        flickController.ChangeCurrentPage(present, true);
        HandlePageChange(present, isSilent: true);
    }

    private StoryCardCard MakeCard(StoryCardInfo card, int page, StoryCardSnapshot? before)
    {
        var made = InstantiateTemplate(ResourceManager.LoadAsset<Template>(StoryCardCard.GetTemplateName(card)), SheetParent)!.Get<StoryCardCard>()!;
        made.Node.GetOrAddRect().AnchoredPosition = new Vector2(pageWidth * page, 0);
        made.AfterReset = () => Open(card);
        made.Show(card, groupCards, before);
        return made;
    }

    private void TurnPages(int step)
    {
        var index = shownPageIndex + step;
        if (AcceptsButtons && index >= 0 && index < pages.Length) flickController?.ChangeCurrentPage(index, false);
    }

    private void HandlePageChange(int page, bool isSilent = false)
    {
        if (!isSilent) PlaySound(SoundId.SE_0090_SlideUI);
        shownPageIndex = page;
        ShowPageButton(PreviousPageButton!, page - 1);
        ShowPageButton(NextPageButton!, page + 1);
        if (IsReady) HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
    }

    private void ShowPageButton(Node button, int page)
    {
        button.SetActive(page >= 0 && page < pages.Length);
        button.SetText("Label", AppText.Common("StoryCardPage", page + 1));
    }

    private IEnumerator<Wait?> CoChallenge()
    {
        if (ShownCardPage is not { IsCardActive: true } page)
        {
            SetCurrentPressSound(SoundId.SE_0040_Buzzer);
            yield break;
        }
        if (page.IsChainWon)
        {
            yield return StartRoutine(page.CoReset());
            yield break;
        }
        var card = page.Card;
        if (card is { IsTowerCard: true, LoopLimit: > 0 }
            && ResourceManager.UnitAndStoryProgress.StateAccess.GetPlayerTowerCardLoopCount(card.Id) > card.LoopLimit)
        {
            yield return Windows.ShowNotice(AppText.Common("TowerBattleLoopLimit"));
            yield break;
        }
        AppClient.AppSettings.SetCurrentStoryCard(card);
        // For a chain that isn't an event chain, the player first chooses two characters; for a tower, a deck.
        if (card.IsChainBattle) Selected = PageId.CharacterSelect;
        else if (card.IsTowerCard) Selected = PageId.DeckSelect;
        else if (HomePages.HasTemplate(PageId.BattlePrepare)) Selected = PageId.BattlePrepare;
        else HomeScene.Instance?.StartBattle(BattlePlan.ForCard(card));
    }

    /// <summary>Opens the chosen card. Then opens the help about its kind, if the player hasn't seen it yet.</summary>
    private void OpenChosenCard(StoryCardInfo card)
    {
        if (Array.IndexOf(groupCards, card) is >= 0 and var page) flickController?.ChangeCurrentPage(page, false);
        else Open(card);
        OpenSpotTutorial();
    }

    /// <summary>Returns the card that <see cref="FindCardToOpen"/> finds, or else the last permanent card.</summary>
    internal static StoryCardInfo GetStartCard() =>
        FindCardToOpen() ?? CardDatabase.GetCardForSelect(false).FindLast(static card => card.IsPermanent)!;

    /// <summary>Returns the current card, or else the first permanent card whose story the player hasn't cleared; null if there is neither.</summary>
    internal static StoryCardInfo? FindCardToOpen() =>
        FindCurrentCard() ?? CardDatabase.GetCardForSelect(false).Find(static card => card is { IsPermanent: true, IsCleared: false });

    /// <summary>Returns the current card; null between two stories, or if the card is no longer offered.</summary>
    private static StoryCardInfo? FindCurrentCard() =>
        CardDatabase.GetCurrentCard() is { } current && CardDatabase.GetCardForSelect(false).Contains(current) ? current : null;

    private static Rules.State.SpotTutorial.Id GetSpotTutorialId(StoryCardInfo? card) => card?.CardType switch
    {
        StoryCardType.FreeBattle => FreeBattle,
        StoryCardType.EventEnemy => StrongEnemy,
        StoryCardType.ScoreAttack => ScoreAttack,
        StoryCardType.CampaignEnemy => StrongEnemyCampaign,
        StoryCardType.Bingo or StoryCardType.EventBingo => BingoCard,
        StoryCardType.ChainBattle1 or StoryCardType.ChainBattle2 => ChainBattle,
        StoryCardType.EventChain => EventChain,
        StoryCardType.TowerBattle1 or StoryCardType.TowerBattle2 => TowerBattle,
        _ => MissionSelect,
    };
}
