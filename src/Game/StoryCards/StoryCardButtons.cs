using Rokkaku.Game.Home;

namespace Rokkaku.Game.StoryCards;

/// <summary>A card's small buttons: prizes, ranking, winning pairs, news and reset. Unsuitable ones are hidden, and the rest moves up.</summary>
public sealed class StoryCardButtons : EngineBehaviour
{
    private StoryCardCard page = null!;
    private StoryCardSnapshot snapshot = null!;

    private enum Button { Reward, Ranking, ClearUnit, Notice, Reset }

    private StoryCardInfo Card => page.Card;

    public void Setup(StoryCardCard shown, StoryCardSnapshot now)
    {
        (page, snapshot) = (shown, now);
        foreach (var button in Enum.GetValues<Button>())
        {
            Node.Show(button.ToString(), ShouldShow(button));
            // Prizes and news can be read even while the card is locked.
            Node.FindDeep(button.ToString())?.Get<ButtonBase>()?.Interactable =
                !page.HasPendingResult && (page.IsCardActive || button is Button.Reward or Button.Notice);
        }
        Bind<Button>(Node, Press);
    }

    private bool ShouldShow(Button button) => button switch
    {
        Button.Reward => Card.IsBingoCard || Card.IsChainCard || Card.IsTowerCard || Card.IsScoreAttack,
        Button.Ranking => Card.IsScoreAttack,
        Button.Notice => Card.UrlScheme.Length > 0,
        _ => Card.IsChainBattle || Card.IsTowerCard,
    };

    private void Press(Button button)
    {
        switch (button)
        {
            case Button.Reward: Windows.Ask<CardPrizeListWindow>(window => window.StateNow = new StoryCardSnapshot(Card)); break;
            case Button.Ranking: HomeScene.Instance?.Buttons.OnClicked(HomeScene.ButtonId.RankingButton); break;
            case Button.ClearUnit:
                Windows.Ask<ClearUnitListWindow>(window => window.Pairs = ClearUnitListWindow.PairsOf(Card, snapshot.TowerRound));
                break;
            case Button.Notice: WebPages.OpenWebViewNews(Card.UrlScheme); break;
            default: StartWork(page.CoReset()); break;
        }
    }
}
