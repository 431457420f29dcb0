using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>The drawer from which the player chooses boosts, shown as packets. When it is open, it also explains them.</summary>
public sealed class BoostDrawer : EngineBehaviour
{
    /// <summary>The animator with the states Closed, Open and Close. It also makes room on the rest of the page.</summary>
    public Animator? Slide { get; set; }

    private BoostChoice boosts = null!;
    private Action changed = () => { };
    private bool isOpen, wasOpen;

    /// <summary>The boost that was touched last. While it is chosen, the drawer shows what it does.</summary>
    private int told;

    private enum Button { Pull, Push, Currency }

    public void Setup(BoostChoice choice, Action hasChanged)
    {
        (boosts, changed) = (choice, hasChanged);
        Bind<Button>(Node, Press);
        foreach (var place in Places()) Bind(place.Node, () => Toggle(place.Boost));
    }

    public void Show()
    {
        foreach (var (node, boost) in Places()) Show(node, boost);
        Node.SetText("Words", AppText.Common(boosts.IsOn(told) ? $"BoostItem{told + 1:00}Desc" : "BoostItemDefaultDesc"));
        Node.SetText("Currency", AppText.Common(boosts.InDiamonds ? "BoostItemSwitchCoin" : "BoostItemSwitchDia"));
    }

    protected override void Enabled() => isOpen = wasOpen = false;

    private IEnumerable<(Node Node, int Boost)> Places() =>
        from row in (string[])["Small", "Out/Large"]
        from boost in Enumerable.Range(0, BoostChoice.Count)
        let node = Node.Find($"{row}/{boost}")
        where node is not null
        select (node, boost);

    private void Show(Node place, int boost)
    {
        var (isOn, isLocked, hasTicket) = (boosts.IsOn(boost), boosts.IsLocked(boost), boosts.TakesTicket(boost));
        place.SetPicture("Packet", $"packet_{boost + 1}{(isLocked ? "_locked" : isOn ? "_torn" : "")}");
        place.Show("Price", !isLocked);
        place.SetPicture("Price/Icon", hasTicket ? $"icon_boost{boost + 1}" : boosts.InDiamonds ? "icon_diamond" : "icon_coin");
        place.SetText("Price/Number", boosts.NumberOf(boost).ToString(CultureInfo.InvariantCulture));
        place.TryShow("Lit", isOn);
        place.TryShow("Done", isOn);
    }

    private void Press(Button way)
    {
        if (way == Button.Currency)
        {
            AnswerWith(SoundId.SE_0070_Toggle);
            boosts.PayIn(!boosts.InDiamonds);
            WebApiManager.Session.PaysInDiamonds = boosts.InDiamonds;
            Show();
            changed();
        }
        else
        {
            AnswerWith(SoundId.SE_0090_SlideUI);
            Pull(way == Button.Pull && !isOpen);
        }
    }

    private void Pull(bool opens)
    {
        (isOpen, wasOpen) = (opens, true);
        Slide?.Play(opens ? "Open" : "Close");
    }

    private void Toggle(int boost)
    {
        if (boosts.IsLocked(boost))
        {
            AnswerWith(SoundId.SE_0040_Buzzer);
            return;
        }
        // Open the drawer at the first touch, so that the player can read what a boost does.
        if (!wasOpen) Pull(true);
        if (boosts.Toggle(boost))
        {
            AnswerWith(SoundId.SE_0070_Toggle);
            told = boost;
            Show();
            changed();
        }
        else if (boosts.InDiamonds) Work(Refill.CoOpenPurchase(boosts.PriceOf(boost)));
        else Windows.ShowNotice(AppText.Common("GachaLessCoins"));
    }
}
