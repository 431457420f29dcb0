using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>The panel from which the player chooses boosts, shown as packets. When it is open, it also explains them.</summary>
public sealed class BoostPanel : EngineBehaviour
{
    /// <summary>The page's animator. Its state Open slides the panel out and makes room for it on the page. Its state Close undoes this.</summary>
    public Animator? SlideAnimator { get; set; }

    private ChosenBoosts chosenBoosts = null!;
    private Action onChanged = () => { };
    private bool isOpen, hasBeenOpened;

    /// <summary>
    /// The boost that the player has last added or removed; before that, the first one. The panel explains it only while it is chosen.
    /// </summary>
    private int explainedBoost;

    private enum ButtonId { Pull, Push, Currency }

    public void Setup(ChosenBoosts choice, Action hasChanged)
    {
        (chosenBoosts, onChanged) = (choice, hasChanged);
        BindButtons<ButtonId>(Node, HandleButton);
        foreach (var place in FindPlaces()) BindButton(place.Node, () => ToggleBoost(place.Boost));
    }

    public void ShowBoosts()
    {
        foreach (var (node, boost) in FindPlaces()) ShowBoost(node, boost);
        Node.SetText("Words",
            AppText.Common(chosenBoosts.IsChosen(explainedBoost) ? $"BoostItem{explainedBoost + 1:00}Desc" : "BoostItemDefaultDesc"));
        Node.SetText("Currency", AppText.Common(chosenBoosts.PaysInDiamonds ? "BoostItemSwitchCoin" : "BoostItemSwitchDia"));
    }

    protected override void OnEnabled() => isOpen = hasBeenOpened = false;

    private IEnumerable<(Node Node, int Boost)> FindPlaces() =>
        from row in (string[])["Small", "Out/Large"]
        from boost in Enumerable.Range(0, ChosenBoosts.BoostKindCount)
        let node = Node.FindByPath($"{row}/{boost}")
        where node is not null
        select (node, boost);

    private void ShowBoost(Node place, int boost)
    {
        var (isOn, isForbidden, hasTicket) = (chosenBoosts.IsChosen(boost), chosenBoosts.IsForbidden(boost), chosenBoosts.TakesTicket(boost));
        place.SetPicture("Packet", $"packet_{boost + 1}{(isForbidden ? "_locked" : isOn ? "_torn" : "")}");
        place.ShowPart("Price", !isForbidden);
        place.SetPicture("Price/Icon", hasTicket ? $"icon_boost{boost + 1}" : chosenBoosts.PaysInDiamonds ? "icon_diamond" : "icon_coin");
        place.SetText("Price/Number", chosenBoosts.TicketsLeftOrPrice(boost).ToString(CultureInfo.InvariantCulture));
        place.ShowPartIfPresent("Lit", isOn);
        place.ShowPartIfPresent("Done", isOn);
    }

    private void HandleButton(ButtonId way)
    {
        if (way == ButtonId.Currency)
        {
            SetCurrentPressSound(SoundId.SE_0070_Toggle);
            chosenBoosts.SetCurrency(!chosenBoosts.PaysInDiamonds);
            WebApiManager.Session.PaysBoostsInDiamonds = chosenBoosts.PaysInDiamonds;
            ShowBoosts();
            onChanged();
        }
        else
        {
            SetCurrentPressSound(SoundId.SE_0090_SlideUI);
            SetOpen(way == ButtonId.Pull && !isOpen);
        }
    }

    private void SetOpen(bool opens)
    {
        (isOpen, hasBeenOpened) = (opens, true);
        SlideAnimator?.Play(opens ? "Open" : "Close");
    }

    private void ToggleBoost(int boost)
    {
        if (chosenBoosts.IsForbidden(boost))
        {
            SetCurrentPressSound(SoundId.SE_0040_Buzzer);
            return;
        }
        // Open the panel if it hasn't been open since the player came to this page, so that the player can read what a boost does.
        if (!hasBeenOpened) SetOpen(true);
        if (chosenBoosts.Toggle(boost))
        {
            SetCurrentPressSound(SoundId.SE_0070_Toggle);
            explainedBoost = boost;
            ShowBoosts();
            onChanged();
        }
        else if (chosenBoosts.PaysInDiamonds) StartBlockingRoutine(RefillDialogs.CoOpenDiamondPurchase(chosenBoosts.PriceOf(boost)));
        else Windows.ShowNotice(AppText.Common("GachaLessCoins"));
    }
}
