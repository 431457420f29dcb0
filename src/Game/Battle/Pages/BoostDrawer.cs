using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>The drawer from which the player chooses boosts, shown as packets. When it is open, it also explains them.</summary>
public sealed class BoostDrawer : EngineBehaviour
{
    /// <summary>The animator with the states Closed, Open and Close. It also makes room on the rest of the page.</summary>
    public Animator? SlideAnimator { get; set; }

    private ChosenBoosts boosts = null!;
    private Action changed = () => { };
    private bool isOpen, wasOpen;

    /// <summary>The boost that was touched last. While it is chosen, the drawer shows what it does.</summary>
    private int explainedBoost;

    private enum Button { Pull, Push, Currency }

    public void Setup(ChosenBoosts choice, Action hasChanged)
    {
        (boosts, changed) = (choice, hasChanged);
        Bind<Button>(Node, Press);
        foreach (var place in FindPlaces()) Bind(place.Node, () => Toggle(place.Boost));
    }

    public void ShowBoosts()
    {
        foreach (var (node, boost) in FindPlaces()) ShowBoost(node, boost);
        Node.SetText("Words", AppText.Common(boosts.IsChosen(explainedBoost) ? $"BoostItem{explainedBoost + 1:00}Desc" : "BoostItemDefaultDesc"));
        Node.SetText("Currency", AppText.Common(boosts.InDiamonds ? "BoostItemSwitchCoin" : "BoostItemSwitchDia"));
    }

    protected override void Enabled() => isOpen = wasOpen = false;

    private IEnumerable<(Node Node, int Boost)> FindPlaces() =>
        from row in (string[])["Small", "Out/Large"]
        from boost in Enumerable.Range(0, ChosenBoosts.Count)
        let node = Node.Find($"{row}/{boost}")
        where node is not null
        select (node, boost);

    private void ShowBoost(Node place, int boost)
    {
        var (isOn, isLocked, hasTicket) = (boosts.IsChosen(boost), boosts.IsLocked(boost), boosts.TakesTicket(boost));
        place.SetPicture("Packet", $"packet_{boost + 1}{(isLocked ? "_locked" : isOn ? "_torn" : "")}");
        place.Show("Price", !isLocked);
        place.SetPicture("Price/Icon", hasTicket ? $"icon_boost{boost + 1}" : boosts.InDiamonds ? "icon_diamond" : "icon_coin");
        place.SetText("Price/Number", boosts.TicketsLeftOrPrice(boost).ToString(CultureInfo.InvariantCulture));
        place.TryShow("Lit", isOn);
        place.TryShow("Done", isOn);
    }

    private void Press(Button way)
    {
        if (way == Button.Currency)
        {
            SetPressSound(SoundId.SE_0070_Toggle);
            boosts.SetCurrency(!boosts.InDiamonds);
            WebApiManager.Session.PaysBoostsInDiamonds = boosts.InDiamonds;
            ShowBoosts();
            changed();
        }
        else
        {
            SetPressSound(SoundId.SE_0090_SlideUI);
            SetOpen(way == Button.Pull && !isOpen);
        }
    }

    private void SetOpen(bool opens)
    {
        (isOpen, wasOpen) = (opens, true);
        SlideAnimator?.Play(opens ? "Open" : "Close");
    }

    private void Toggle(int boost)
    {
        if (boosts.IsLocked(boost))
        {
            SetPressSound(SoundId.SE_0040_Buzzer);
            return;
        }
        // Open the drawer at the first touch, so that the player can read what a boost does.
        if (!wasOpen) SetOpen(true);
        if (boosts.Toggle(boost))
        {
            SetPressSound(SoundId.SE_0070_Toggle);
            explainedBoost = boost;
            ShowBoosts();
            changed();
        }
        else if (boosts.InDiamonds) StartWork(PurchaseOffers.CoOpenPurchase(boosts.PriceOf(boost)));
        else Windows.ShowNotice(AppText.Common("GachaLessCoins"));
    }
}
