/*
 * Raises a unit's skill with two kinds of tickets that count towards one level. OnOpening builds a
 * single ticketChoice, which holds a count for each kind, and gives each picker its own count. A
 * button of either picker leads to ShowChoice, which redraws the level and both pickers. After the
 * confirmation, the base class fills the bar through ShowLevel and then calls Send, which posts
 * both counts in one request.
 */
using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Raises the skill of a unit, with tickets that suit every unit and with those for this unit alone.</summary>
public sealed class SkillTicketWindow : TicketWindowBase
{
    private const float LevelBelowCapAlpha = 0.45f, LevelAboveCapAlpha = 0.15f;

    public CountPicker? CommonTicketPicker, UnitTicketPicker;

    /// <summary>The icons for the levels of the skill.</summary>
    public Node[] SkillLevelNodes = [];

    private SkillTicketChoice ticketChoice = null!;

    protected override string TextKeyPrefix => "SkillTicket";

    /// <summary>
    /// One ticket of either kind is enough.
    /// </summary>
    protected override bool HasChosen => ticketChoice.CommonTicketChoice.Count + ticketChoice.UnitTicketChoice.Count > 0;

    protected override ExpBarAnimation CreateExpBarAnimation() => ticketChoice.CreateExpBarAnimation();

    protected override ApiCall Send() => WebApiManager.Post(new ApiUnitSkillTicket
    {
        unit_id = Unit.UnitId,
        use_num = ticketChoice.CommonTicketChoice.Count,
        use_unit_skill_ticket_num = ticketChoice.UnitTicketChoice.Count,
    });

    protected override void OnOpening()
    {
        base.OnOpening();
        ticketChoice = new(AppClient.AppSettings, Unit);
        var who = ResourceManager.CharacterDatabase.GetUnitName(Unit.UnitId);
        Node.SetPicture("Behind", "peeping_" + who);
        Node.SetPicture("Hands", "hands_" + who);
        Node.FindDeep("SkillName")?.Get<RubyText>()?.SetText(Unit.SkillRubyName);
        Node.SetText("Cap", $"/ {Unit.variant.SkillMaxLevel}");
        // The nodes have to be in the order of the levels, as index 0 stands for level 1.
        foreach (var (i, level) in SkillLevelNodes.Index())
        {
            level.GetInChildren<CharacterSkillIcon>()?.Show(Unit, i + 1);
            level.SetText("Label", AppText.Common($"SkillLevelDescriptionLv{i + 1}"));
        }
        UnitTicketPicker?.Node.SetActive(Features.IsEnableUnitSkillTicket);
        UnitTicketPicker?.Node.SetRewardIcon("Icon", new RewardInfo { RewardType = RewardTypeId.UnitSkillTicket, MiscId = Unit.UnitId });
        UnitTicketPicker?.Node.SetText("Note", ticketChoice.UnitTicketChoice.Owned == 0
            ? AppText.Common("LimitedSkillTicketNoTicket")
            : AppText.Common("LimitedSkillTicketFor", Unit.Name));
        // Increase is told which count to raise, because both pickers share this ticketChoice.
        CommonTicketPicker?.Setup(ticketChoice.CommonTicketChoice, held => ticketChoice.Increase(ticketChoice.CommonTicketChoice, held), ShowChoice);
        UnitTicketPicker?.Setup(ticketChoice.UnitTicketChoice, held => ticketChoice.Increase(ticketChoice.UnitTicketChoice, held), ShowChoice);
        ShowChoice();
        // The reason NoTicket needs both kinds to be missing; with 0 common tickets and 3 for the
        // unit, spending stays possible.
        if (ticketChoice.IsAtCap) DisableSpending("AlreadyMax");
        else if (ticketChoice.CommonTicketChoice.Owned + ticketChoice.UnitTicketChoice.Owned == 0) DisableSpending("NoTicket");
    }

    /// <summary>
    /// Also called in each frame while the bar fills, so the icons and the skill's numbers follow
    /// the climbing level.
    /// </summary>
    protected override void ShowLevel(int level, float rate)
    {
        base.ShowLevel(level, rate);
        foreach (var (i, icon) in SkillLevelNodes.Index())
        {
            icon.ShowPart("Chosen", i + 1 == level);
            // Three steps of brightness: at level 3 with a cap of 5, icons 1 to 3 are full, 4 and
            // 5 have an alpha of 0.45, and those above have 0.15.
            icon.Get<CanvasGroup>()?.Alpha = i < level ? 1 : i < Unit.variant.SkillMaxLevel ? LevelBelowCapAlpha : LevelAboveCapAlpha;
        }
        Node.SetText("First", FormatParameter(Unit.SkillParamText1, Unit.GetSkillDisplayParam1(level)));
        // A skill without a second parameter gets an empty text here.
        Node.SetText("Second", Unit.SkillParamType2 == 0 ? "" : FormatParameter(Unit.SkillParamText2, Unit.GetSkillDisplayParam2(level)));
    }

    /// <summary>
    /// Shows at most two decimals and drops trailing zeros, so 12.50 becomes 12.5 and 12 stays 12.
    /// The decimal sign is a point in every culture.
    /// </summary>
    private static string FormatParameter(string words, float value) => $"{words}  {value.ToString("0.##", CultureInfo.InvariantCulture)}";

    private void ShowChoice()
    {
        ShowLevel(ticketChoice.LevelAfterTickets, ticketChoice.ProgressToNextLevel);
        // Reaching the cap with one kind hides More in both pickers. Less doesn't depend on the
        // cap, so the player can still take tickets back and shift to the other kind.
        CommonTicketPicker?.ShowCount(ticketChoice.CommonTicketChoice.CanIncrease && !ticketChoice.IsAtCap);
        UnitTicketPicker?.ShowCount(ticketChoice.UnitTicketChoice.CanIncrease && !ticketChoice.IsAtCap);
    }
}
