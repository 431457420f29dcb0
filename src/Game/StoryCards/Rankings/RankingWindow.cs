using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards.Rankings;

/// <summary>The page of the rankings: the latest contest, and beside it the one before.</summary>
public sealed class RankingWindow : PageBase
{
    private const float PAGE_WIDTH = 740;
    private const int MaxContests = 2;

    public Node? SheetParent;

    private readonly IntervalTimer refreshTimer = new(60);
    private readonly List<RankingCard> rankingCards = [];
    private FlickCtl? flickController;
    private int shownPage;

    private enum ButtonId { Before, After }

    /// <summary>The page that the back button leads to: the book of stories if the player came from there, or else the house.</summary>
    private PageId BackPage => Previous == PageId.StoryCard ? PageId.StoryCard : PageId.Mansion;

    private RankingCard? RankingCardInView => rankingCards.ElementAtOrDefault(shownPage);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = BackPage;
        else if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.ScoreAttack);
        else if (RankingCardInView is not { } card) return;
        else if (id == HomeScene.ButtonId.BattleOk)
            Windows.Open<RankingRewardWindow>(window => (window.Ranking, window.IsForFriends) = (card.ShownRanking, card.IsFriendsTab));
        else if (id == HomeScene.ButtonId.SwitchItem) Windows.Open<RankingTop100Window>(window => window.Players = card.ShownRanking.ranking_list);
    }

    protected override void OnEnabled()
    {
        DiscardCache = true;
        BindButtons<ButtonId>(Node, button => TurnPages(button == ButtonId.After ? 1 : -1));
        StartRoutine(CoLoad());
    }

    /// <summary>Moves the contests sideways as the player swipes. Also loads them again from time to time, as one may close or begin.</summary>
    protected override void Update()
    {
        var mayHaveChanged = refreshTimer.TryStartInterval();
        if (flickController is null || rankingCards.Count == 0) return;
        if (mayHaveChanged && CoveringPage is null) StartRoutine(CoLoad());
        flickController.Update();
        SheetParent!.GetOrAddRect().AnchoredPosition = new Vector2(flickController.Offset.X, 0);
        if (flickController.CurrentPage == shownPage) return;
        PlaySound(SoundId.SE_0090_SlideUI);
        SetShownPage(flickController.CurrentPage);
    }

    /// <summary>
    /// Loads the contests and shows them: when the page opens, and again when they may have changed, for example because the player has followed
    /// somebody whose profile was opened here. Leaves the page if there is none to show.
    /// </summary>
    private IEnumerator<Wait?> CoLoad()
    {
        yield return Wait.While(() => CoveringPage is not null);
        var asked = WebApiManager.Post(new ApiScoreAttackRanking());
        yield return Wait.Until(() => asked.IsDone);
        if (asked.StatusCode == WebApiStatus.OK) Show(GetRankingsToShow(asked.Response));
        IsReady = true;
        if (rankingCards.Count > 0 || HasSelectedNextPage) yield break;
        if (asked.StatusCode == WebApiStatus.OK) yield return Windows.ShowNotice(AppText.Common("RankingNone"));
        Selected = BackPage;
    }

    private static RankingInfo[] GetRankingsToShow(ApiScoreAttackRanking.Response? reply) =>
        [.. ((RankingInfo?[])[reply?.ranking_info, reply?.prev_ranking_info]).OfType<RankingInfo>().Where(static ranking => ranking.IsActive)];

    /// <summary>Shows each contest on its card. Adds or removes cards if the number of contests has changed.</summary>
    private void Show(RankingInfo[] rankings)
    {
        flickController ??= new FlickCtl(Engine.UiCamera!, MaxContests, PAGE_WIDTH);
        while (rankingCards.Count < rankings.Length) AddContestCard(flickController);
        while (rankingCards.Count > rankings.Length)
        {
            rankingCards[^1].Node.Destroy();
            rankingCards.RemoveAt(rankingCards.Count - 1);
            flickController.Reset(0);
        }
        foreach (var (card, ranking) in rankingCards.Zip(rankings)) card.Show(ranking);
        flickController.DisableFlick = rankingCards.Count < MaxContests;
        SetShownPage(flickController.CurrentPage);
    }

    private void AddContestCard(FlickCtl flick)
    {
        var card = ResourceManager.LoadAsset<Template>(nameof(RankingCard))!.Instantiate(SheetParent).Get<RankingCard>()!;
        card.Node.GetOrAddRect().AnchoredPosition = new Vector2(PAGE_WIDTH * rankingCards.Count, 0);
        card.ProfileClosed = () => StartRoutine(CoLoad());
        flick.SetPointerDownTrigger(card.Node);
        rankingCards.Add(card);
    }

    private void SetShownPage(int page)
    {
        shownPage = page;
        Node.ShowPart(nameof(ButtonId.Before), page > 0);
        Node.ShowPart(nameof(ButtonId.After), page < rankingCards.Count - 1);
    }

    private void TurnPages(int step)
    {
        if (shownPage + step >= 0 && shownPage + step < rankingCards.Count) flickController?.ChangeCurrentPage(shownPage + step, false);
    }
}
