using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards;

/// <summary>What else one can do on a card that counts something. What doesn't suit it is hidden, and the others move up.</summary>
public sealed class StoryCardButtons : EngineBehaviour
{
    private StoryCardCard page = null!;
    private StoryMark mark = null!;

    private enum Button { Reward, Ranking, ClearUnit, Notice, Reset }

    private StoryCardInfo Card => page.Card;

    public void Setup(StoryCardCard shown, StoryMark now)
    {
        (page, mark) = (shown, now);
        foreach (var button in Enum.GetValues<Button>())
        {
            Node.Show(button.ToString(), Suits(button));
            // What a card pays and says can be read before it is open.
            Node.FindDeep(button.ToString())?.Get<ButtonBase>()?.Interactable = !page.IsTelling && (page.IsCardActive || button is Button.Reward or Button.Notice);
        }
        Bind<Button>(Node, Press);
    }

    private bool Suits(Button button) => button switch
    {
        Button.Reward => Card.IsBingoCard || Card.IsChainCard || Card.IsTowerCard || Card.IsScoreAttack,
        Button.Ranking => Card.IsScoreAttack,
        Button.Notice => Card.UrlScheme.Length > 0,
        _ => Card.IsChainCard || Card.IsTowerCard,
    };

    private void Press(Button button)
    {
        switch (button)
        {
            case Button.Reward: Windows.Ask<CardRewardWindow>(window => window.Now = new StoryMark(Card)); break;
            case Button.Ranking: HomeScene.Instance?.Buttons.OnClicked(HomeScene.ButtonId.RankingButton); break;
            case Button.ClearUnit: Windows.Ask<ClearUnitListWindow>(window => window.Pairs = ClearUnitListWindow.Of(Card, mark.Loop)); break;
            case Button.Notice: WebPages.OpenWebViewNews(Card.UrlScheme); break;
            default: Work(CoReset()); break;
        }
    }

    private IEnumerator<Wait?> CoReset()
    {
        var sure = Windows.Ask(new DialogInfo(AppText.Common(Card.IsTowerCard ? "TowerBattleResetAnnounce" : "ChainBattleResetAnnounce")));
        yield return sure;
        if (sure.Answer != 1) yield break;
        if (Card.IsTowerCard)
        {
            var reset = WebApiManager.Post(new ApiTowerReset { tower_card_id = Card.Id, loop_count = mark.Loop });
            yield return Wait.Until(() => reset.IsDone);
        }
        else
        {
            var reset = WebApiManager.Post(new ApiChainReset { chain_card_id = Card.Id });
            yield return Wait.Until(() => reset.IsDone);
        }
        page.Changed?.Invoke();
    }
}
