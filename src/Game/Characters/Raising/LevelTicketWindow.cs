using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Raises a character's level with tickets. These are books, which the character carries on the head before a teacher.</summary>
public sealed class LevelTicketWindow : RaiseWithTicketsWindow
{
    public CountPicker? Picker;
    public BookPile? Pile;

    private LevelTicketChoice tickets = null!;

    protected override string TextKeyPrefix => "LevelTicket";

    protected override bool HasChosen => tickets.Tickets.Count > 0;

    protected override bool CanSkip => true;

    protected override ExpBarAnimation CreateAnimation() => tickets.CreateAnimation();

    protected override ApiCall Send() => WebApiManager.Post(new ApiUnitLevelTicket { unit_id = Unit.UnitId, use_num = tickets.Tickets.Count });

    protected override void OnOpening()
    {
        base.OnOpening();
        tickets = new(AppClient.AppSettings, Unit);
        // If the teacher herself is raised, she isn't shown a second time.
        foreach (var part in (string[])["Teacher", "Balloon"]) Node.Show(part, CharacterId.Of(Unit.UnitId) != CharacterId.Rosswell);
        Node.SetText("Now", $"{tickets.Level}");
        Node.SetText("Cap", $"/ {Unit.variant.MaxLevel}");
        Picker?.Node.SetText("Note", AppText.Common("LevelTicketWorth", AppClient.AppSettings.Master.GlobalSettings.LevelTicketExp));
        Picker?.Setup(tickets.Tickets, tickets.Increase, ShowChoice);
        ShowChoice();
        if (tickets.IsAtCap) ShowRefusal("AlreadyMax");
        else if (tickets.Tickets.Owned == 0) ShowRefusal("NoTicket");
    }

    protected override void ShowLevel(int level, float rate)
    {
        base.ShowLevel(level, rate);
        Node.SetText("Power", AppText.Common("PowerRises", $"{Unit.AttackPower:N0}", $"{Unit.GetAttackPower(level, Unit.CurrentSecondRank):N0}"));
    }

    private void ShowChoice()
    {
        ShowLevel(tickets.Level, tickets.Rate);
        Picker?.Show(tickets.CanIncrease);
        Pile?.Show(tickets.Tickets.Count);
        Node.SetText("Note", !tickets.IsAtCap ? "" : AppText.Common(tickets.HasNextCap ? "ExpUseCoin" : "ExpLevelMac"));
    }
}
