using System.Globalization;
using Rokkaku.Platform;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>One of the team's four helpers, with its power. The face is darkened if the player doesn't own the character in these clothes.</summary>
public sealed class CharacterPowerIcon : EngineBehaviour
{
    public Image? Paper, Face;
    public Label? Power;
    public Node? Bonus, Guest;
    public Colour NotOwnedTint = Colour.White;

    public void Setup(BattleMember? member, BattlePlan plan)
    {
        Node.SetActive(member is not null);
        if (member is not { Unit: { } unit, IsOwned: var isOwned }) return;
        Paper.ShowPictureIfFound("battle_helper_" + ImageExtensions.GetColourName(unit.UnitPanelColorType));
        Face.ShowPictureIfFound(unit.CharaIconName);
        Face?.Tint = isOwned ? Colour.White : NotOwnedTint;
        Power?.Text = member.Power.ToString("N0", CultureInfo.InvariantCulture);
        Bonus?.SetActive(isOwned && ResourceManager.StoryCardDatabase.GetBonusUnit(plan.Card?.Id ?? 0)?.GetUnitBonus(unit.UnitId) > 0);
        Guest?.SetActive(plan.IsDuringParty && member.IsGuest);
    }
}
