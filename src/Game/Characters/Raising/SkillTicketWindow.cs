using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Raises a character's skill, with tickets that suit everybody and with those for this character alone.</summary>
public sealed class SkillTicketWindow : RaiseWithTicketsWindow
{
    private const float ReachableAlpha = 0.45f, UnreachableAlpha = 0.15f;

    public CountPicker? CommonPicker, OwnPicker;

    /// <summary>The icons for the levels of the skill.</summary>
    public Node[] Levels = [];

    private SkillTicketChoice tickets = null!;

    protected override string TextKeyPrefix => "SkillTicket";

    protected override bool HasChosen => tickets.CommonTickets.Count + tickets.TicketsForThisUnit.Count > 0;

    protected override ExpBarAnimation CreateAnimation() => tickets.CreateAnimation();

    protected override ApiCall Send() => WebApiManager.Post(new ApiUnitSkillTicket
    {
        unit_id = Unit.UnitId,
        use_num = tickets.CommonTickets.Count,
        use_unit_skill_ticket_num = tickets.TicketsForThisUnit.Count,
    });

    protected override void OnOpening()
    {
        base.OnOpening();
        tickets = new(AppClient.AppSettings, Unit);
        var who = ResourceManager.CharacterDatabase.GetUnitName(Unit.UnitId);
        Node.SetPicture("Behind", "peeping_" + who);
        Node.SetPicture("Hands", "hands_" + who);
        Node.FindDeep("SkillName")?.Get<RubyText>()?.SetText(Unit.SkillRubyName);
        Node.SetText("Cap", $"/ {Unit.variant.SkillMaxLevel}");
        foreach (var (i, level) in Levels.Index())
        {
            level.GetInChildren<CharacterSkillIcon>()?.Show(Unit, i + 1);
            level.SetText("Label", AppText.Common($"SkillLevelDescriptionLv{i + 1}"));
        }
        OwnPicker?.Node.SetActive(Features.IsEnableUnitSkillTicket);
        OwnPicker?.Node.SetReward("Icon", new RewardInfo { RewardType = RewardTypeId.UnitSkillTicket, MiscId = Unit.UnitId });
        OwnPicker?.Node.SetText("Note", tickets.TicketsForThisUnit.Owned == 0
            ? AppText.Common("LimitedSkillTicketNoTicket")
            : AppText.Common("LimitedSkillTicketFor", Unit.Name));
        CommonPicker?.Setup(tickets.CommonTickets, held => tickets.Increase(tickets.CommonTickets, held), ShowChoice);
        OwnPicker?.Setup(tickets.TicketsForThisUnit, held => tickets.Increase(tickets.TicketsForThisUnit, held), ShowChoice);
        ShowChoice();
        if (tickets.IsAtCap) ShowRefusal("AlreadyMax");
        else if (tickets.CommonTickets.Owned + tickets.TicketsForThisUnit.Owned == 0) ShowRefusal("NoTicket");
    }

    protected override void ShowLevel(int level, float rate)
    {
        base.ShowLevel(level, rate);
        foreach (var (i, icon) in Levels.Index())
        {
            icon.Show("Chosen", i + 1 == level);
            icon.Get<CanvasGroup>()?.Alpha = i < level ? 1 : i < Unit.variant.SkillMaxLevel ? ReachableAlpha : UnreachableAlpha;
        }
        Node.SetText("First", FormatParameter(Unit.SkillParamText1, Unit.GetSkillDisplayParam1(level)));
        Node.SetText("Second", Unit.SkillParamType2 == 0 ? "" : FormatParameter(Unit.SkillParamText2, Unit.GetSkillDisplayParam2(level)));
    }

    private static string FormatParameter(string words, float value) => $"{words}  {value.ToString("0.##", CultureInfo.InvariantCulture)}";

    private void ShowChoice()
    {
        ShowLevel(tickets.Level, tickets.Rate);
        CommonPicker?.Show(tickets.CommonTickets.CanIncrease && !tickets.IsAtCap);
        OwnPicker?.Show(tickets.TicketsForThisUnit.CanIncrease && !tickets.IsAtCap);
    }
}
