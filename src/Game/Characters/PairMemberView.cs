using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Characters;

/// <summary>A mirror that shows a member of a pair and what they can do. Its lamps are lit if the next chosen character takes this place.</summary>
public sealed class PairMemberView : EngineBehaviour
{
    private const float FlightTime = 0.2f;

    public CharaController? Figure;

    private static readonly string[] FactPartNames = ["Detail", "Panel", "Style", "Type", "SkillLevel", "Reach"];

    public UnitInfo? Unit { get; private set; }

    public void Show(UnitInfo? unit, bool isCurrent)
    {
        Unit = unit;
        var panel = unit?.UnitPanelColorType ?? EPanelColor.White;
        Node.SetPicture("Picture", $"mirror_{panel.ToString().ToLowerInvariant()}{(isCurrent ? "_lit" : "")}");
        Node.SetPicture("Panel", "window_sign_" + panel.ToString().ToLowerInvariant());
        Node.SetText("Name", unit?.CharacterName);
        Node.SetText("Level", unit is null
            ? ""
            : AppText.Common("MirrorWords", unit.variant.Level, unit.AttackPower.ToString("N0", CultureInfo.InvariantCulture)));
        foreach (var part in FactPartNames) Node.ShowPart(part, unit is not null);
        Node.ShowPart("Voice", unit is { HasVoice: true });
        Node.ShowPart("Unlock", unit is not null && unit.CanRaiseLevelCap);
        ShowSkill(unit);
        Figure?.Node.SetActive(unit is not null);
        Figure?.Show(unit?.UnitId ?? 0);
        if (isCurrent) Figure?.PlayMotion(ECharaMotion.Happy);
    }

    /// <summary>Lets the figures of leader and partner fly to their new mirrors. Both mirrors must show the new pair already.</summary>
    public IEnumerator<Wait?> CoAnimateSwap(PairMemberView other)
    {
        var (mine, its, way) = (Figure!.Node, other.Figure!.Node, other.Node.LocalPosition - Node.LocalPosition);
        var (home, itsHome) = (mine.LocalPosition, its.LocalPosition);
        for (float time = 0; time < FlightTime; time += World.DeltaTime)
        {
            var rest = way * (1 - (time / FlightTime));
            (mine.LocalPosition, its.LocalPosition) = (home + rest, itsHome - rest);
            yield return null;
        }
        (mine.LocalPosition, its.LocalPosition) = (home, itsHome);
    }

    private void ShowSkill(UnitInfo? unit)
    {
        Node.SetText("Skill", unit?.SkillDesc);
        if (unit is null) return;
        Node.SetText("Style", AppText.Common(unit.SkillSet?.SkillStyleId == ESkillStyleType.Boost ? "Boostskill" : "Normalskill"));
        Node.SetText("SkillLevel", AppText.Common("charalist_iconskilllevel", unit.CurrentSkillLevel));
        Node.GetInChildren<CharacterSkillIcon>()?.Show(unit);
        ShowSkillType(Node, unit);
    }

    /// <summary>Shows the kind of a unit's skill, on paper of the unit's colour.</summary>
    internal static void ShowSkillType(Node node, UnitInfo unit)
    {
        var type = unit.SkillSet?.SkillTypeIconId ?? ESkillTypeIcon.None;
        node.ShowPart("Type", type != ESkillTypeIcon.None);
        node.SetText("Type", AppText.Common("SkillType" + type));
        node.FindDeep("Type/Paper")?.Get<Image>()?.Tint = PanelColours.GetPaperColour(unit.UnitPanelColorType);
    }
}
