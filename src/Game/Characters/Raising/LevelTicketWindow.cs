/*
 * Previews what level tickets would do to one unit, then spends them. OnOpening builds
 * ticketChoice from Unit, so Unit must be set before the window opens. Each use of a picker button
 * changes that choice and calls ShowChoice, which redraws level, bar, count, pile and note from
 * it. CoSpend of the base class asks for confirmation, plays the filling bar and then calls Send,
 * so the request goes out after the animation.
 */
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Raises a unit's level with tickets, shown as a pile of books on the character's head.</summary>
public sealed class LevelTicketWindow : TicketWindowBase
{
    public CountPicker? Picker;
    public BookPile? Pile;

    private LevelTicketChoice ticketChoice = null!;

    protected override string TextKeyPrefix => "LevelTicket";

    protected override bool HasChosen => ticketChoice.TicketCountChoice.Count > 0;

    protected override bool CanSkip => true;

    protected override ExpBarAnimation CreateExpBarAnimation() => ticketChoice.CreateExpBarAnimation();

    protected override ApiCall Send() =>
        WebApiManager.Post(new ApiUnitLevelTicket { unit_id = Unit.UnitId, use_num = ticketChoice.TicketCountChoice.Count });

    protected override void OnOpening()
    {
        base.OnOpening();
        // Has to exist before ShowChoice runs, because ShowLevel of the base class reads
        // HasChosen, which uses this field.
        ticketChoice = new(AppClient.AppSettings, Unit);
        // If the teacher herself is raised, she isn't shown a second time.
        foreach (var part in (string[])["Teacher", "Balloon"]) Node.ShowPart(part, CharacterId.Of(Unit.UnitId) != CharacterId.Rosswell);
        Node.SetText("Now", $"{ticketChoice.LevelAfterTickets}");
        Node.SetText("Cap", $"/ {Unit.variant.MaxLevel}");
        Picker?.Node.SetText("Note", AppText.Common("LevelTicketWorth", AppClient.AppSettings.Master.GlobalSettings.LevelTicketExp));
        Picker?.Setup(ticketChoice.TicketCountChoice, ticketChoice.Increase, ShowChoice);
        ShowChoice();
        // The cap is checked first, so a unit at its cap gets that reason even if the player has
        // no tickets either.
        if (ticketChoice.IsAtCap) DisableSpending("AlreadyMax");
        else if (ticketChoice.TicketCountChoice.Owned == 0) DisableSpending("NoTicket");
    }

    /// <summary>
    /// Runs after each change of the count and in each frame while the bar fills, so the power
    /// climbs along with the level. The rank stays the current one.
    /// </summary>
    protected override void ShowLevel(int level, float rate)
    {
        base.ShowLevel(level, rate);
        Node.SetText("Power", AppText.Common("PowerRises", $"{Unit.AttackPower:N0}", $"{Unit.GetAttackPower(level, Unit.CurrentSecondRank):N0}"));
    }

    private void ShowChoice()
    {
        ShowLevel(ticketChoice.LevelAfterTickets, ticketChoice.ProgressToNextLevel);
        Picker?.ShowCount(ticketChoice.CanIncrease);
        Pile?.Show(ticketChoice.TicketCountChoice.Count);
        Node.SetText("Note", !ticketChoice.IsAtCap ? "" : AppText.Common(ticketChoice.HasNextCap ? "ExpUseCoin" : "ExpLevelMac"));
    }
}
