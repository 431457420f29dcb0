/*
 * Links a card's page to the windows and actions behind its buttons. StoryCardCard.Show passes
 * itself and its snapshot to Setup, which decides what is visible and what reacts. A press then
 * reaches HandleButton, which reads the same two fields, so Setup has to come first.
 */
using Rokkaku.Game.Home;

namespace Rokkaku.Game.StoryCards;

/// <summary>A card's small buttons: prizes, ranking, winning pairs, news and reset. Unsuitable ones are hidden, and the rest moves up.</summary>
public sealed class StoryCardButtons : EngineBehaviour
{
    private StoryCardCard parentPage = null!;
    /// <summary>
    /// Stays as Setup received it, even when the page itself moves on to the state after a battle.
    /// </summary>
    private StoryCardSnapshot shownProgress = null!;

    private enum ButtonId { Reward, Ranking, ClearUnit, Notice, Reset }

    private StoryCardInfo Card => parentPage.Card;

    public void Setup(StoryCardCard shown, StoryCardSnapshot now)
    {
        (parentPage, shownProgress) = (shown, now);
        foreach (var button in Enum.GetValues<ButtonId>())
        {
            Node.ShowPart(button.ToString(), ShouldShow(button));
            // Prizes and news can be read even while the card is locked.
            Node.FindDeep(button.ToString())?.Get<ButtonBase>()?.Interactable =
                !parentPage.HasPendingResult && (parentPage.IsCardActive || button is ButtonId.Reward or ButtonId.Notice);
        }
        BindButtons<ButtonId>(Node, HandleButton);
    }

    /// <summary>
    /// ClearUnit and Reset share the last case: a tower shows both, while a contest that is neither
    /// tower nor chain shows neither.
    /// </summary>
    private bool ShouldShow(ButtonId button) => button switch
    {
        ButtonId.Reward => Card.IsBingoCard || Card.IsChainCard || Card.IsTowerCard || Card.IsScoreAttack,
        ButtonId.Ranking => Card.IsScoreAttack,
        ButtonId.Notice => Card.UrlScheme.Length > 0,
        _ => Card.IsChainBattle || Card.IsTowerCard,
    };

    private void HandleButton(ButtonId button)
    {
        switch (button)
        {
            // A new snapshot makes the list reflect progress at the press, not at Setup.
            case ButtonId.Reward: Windows.Open<CardPrizeListWindow>(window => window.CurrentSnapshot = new StoryCardSnapshot(Card)); break;
            case ButtonId.Ranking: HomeScene.Instance?.Buttons.OnClicked(HomeScene.ButtonId.RankingButton); break;
            case ButtonId.ClearUnit:
                Windows.Open<ClearUnitListWindow>(window => window.Pairs = ClearUnitListWindow.GetVictoriousPairs(Card, shownProgress.TowerRound));
                break;
            case ButtonId.Notice: WebPages.OpenWebViewNews(Card.UrlScheme); break;
            // Handles Reset. CoReset asks first, and sends no request unless the player agrees.
            default: StartBlockingRoutine(parentPage.CoReset()); break;
        }
    }
}
