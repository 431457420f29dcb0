/*
 * Exchanges a chosen number of a unit's orbs for level tickets at a fixed number of tickets per
 * orb. OnOpening takes the count and the rate from NextRank, and the picker changes the count and
 * calls ShowChoice to redraw it. CoSpend reads the same count for the question and for the
 * request, and the window answers 1 if the server accepts.
 */
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Exchanges a unit's orbs for level tickets, shown as books, once the unit has its highest rank.</summary>
public sealed class OrbTradeWindow : RaiseWindowBase
{
    public CountPicker? Picker;

    private CountChoice orbCountChoice = null!;
    private int ticketsPerOrb;

    protected override void OnOpening()
    {
        base.OnOpening();
        var trade = new NextRank(AppClient.AppSettings, Unit);
        (orbCountChoice, ticketsPerOrb) = (trade.CreateSurplusOrbCountChoice(), trade.LevelTicketsPerTradedOrb);
        var who = ResourceManager.CharacterDatabase.GetUnitName(Unit.UnitId);
        Node.SetPicture("Behind", "peeping_" + who);
        Node.SetPicture("Hands", "hands_" + who);
        Picker?.Node.SetPicture("Icon", who + "_marble");
        Node.SetText("Desc", AppText.Common("OrbTradeCountAnnounce", ticketsPerOrb));
        Picker?.Setup(orbCountChoice, orbCountChoice.Increase, ShowChoice);
        ShowChoice();
        if (trade.OrbsOwned == 0) HideSpendButton();
    }

    protected override IEnumerator<Wait?> CoSpend()
    {
        // A count of 0 ends in a notice and leaves the window open, so that the player can still
        // choose a number.
        if (orbCountChoice.Count == 0)
        {
            yield return Windows.ShowNotice(AppText.Common("OrbTradeEnterNumber"));
            yield break;
        }
        // The question names both sides of the trade: 3 orbs at 5 tickets each give 3 and 15.
        var sure = Windows.Ask(new DialogInfo(AppText.Common("OrbTradeBeforeDialog", orbCountChoice.Count, orbCountChoice.Count * ticketsPerOrb)));
        yield return sure;
        // Any other answer sends nothing and keeps the window open with the chosen count.
        if (sure.Answer != 1) yield break;
        var sent = WebApiManager.Post(new ApiUnitOrbExchange { unit_id = Unit.UnitId, exchange_num = orbCountChoice.Count });
        yield return Wait.Until(() => sent.IsDone);
        var isTraded = sent.StatusCode == WebApiStatus.OK;
        if (isTraded) yield return Windows.ShowNotice(AppText.Common("OrbTradeAfterDialog"));
        Close(isTraded ? 1 : 0);
    }

    private void ShowChoice()
    {
        Picker?.ShowCount(orbCountChoice.CanIncrease);
        // ShowCount handles just Less and More, so All is hidden here once the count can't rise.
        Picker?.Node.ShowPart("All", orbCountChoice.CanIncrease);
        Node.SetText("Books", $"×{orbCountChoice.Count * ticketsPerOrb}");
        Node.SetButtonBright("Spend", orbCountChoice.Count > 0);
    }
}
