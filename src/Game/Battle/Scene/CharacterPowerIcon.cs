using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>One of the four who stand behind the pair, and how strong. Who hasn't moved in yet is a grey shadow.</summary>
public sealed class CharacterPowerIcon : EngineBehaviour
{
    public Image? Paper, Face;
    public Label? Power;
    public Node? Bonus, Guest;
    public Colour Strange = Colour.White;

    public void Setup(ulong unitId, BattlePlan plan)
    {
        Node.SetActive(unitId != 0);
        if (ResourceManager.CharacterDatabase.GetUnitData(unitId) is not { } unit) return;
        var card = plan.Card?.Id ?? 0;
        var isOwned = AppClient.Player.Units.Find(unitId) != 0;
        Paper.Show("battle_helper_" + Pictures.NameOf(unit.UnitPanelColorType));
        Face.Show(unit.CharaIconName);
        Face?.Tint = isOwned ? Colour.White : Strange;
        Power?.Text = BattlePower.Alone(ResourceManager.Progress, unit, card).ToString(CultureInfo.InvariantCulture);
        Bonus?.SetActive(isOwned && ResourceManager.StoryCardDatabase.GetBonusUnit(card)?.GetUnitBonus(unitId) > 0);
        Guest?.SetActive(plan.IsParty && ResourceManager.Progress.Records.PartyGuests.Contains(unitId));
    }
}
