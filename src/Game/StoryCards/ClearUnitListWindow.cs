/*
 * Lists who won each battle or floor, with one row for each pair. GetVictoriousPairs turns the
 * player's stored clears into VictoriousPair records; Pairs must be filled before the window
 * opens, because OnOpening reads it once and later changes don't reach the rows.
 */
using System.Globalization;

namespace Rokkaku.Game.StoryCards;

/// <summary>The leader and partner who won a battle of a chain or a floor of a tower, with their levels at that time.</summary>
public sealed record VictoriousPair(int Number, ulong Leader, int LeaderLevel, int LeaderSkill, ulong Sub, int SubLevel, int SubSkill);

/// <summary>Lists the pairs that won the battles of a chain or the floors of a tower.</summary>
public sealed class ClearUnitListWindow : ModalWindow
{
    public VictoriousPair[] Pairs { get; set; } = [];

    /// <summary>
    /// Uses towerRound only for a tower; for a chain it has no effect. A floor's number is its
    /// mission's mass plus 1, so mass 0 becomes number 1. Floors are sorted by that number, while
    /// the battles of a chain stay in the order in which Find returns them.
    /// </summary>
    public static VictoriousPair[] GetVictoriousPairs(StoryCardInfo card, int towerRound) => card.IsTowerCard
        ? [.. AppClient.Player.TowerCardClearUnit.Find(card.Id, towerRound).Select(row =>
            new VictoriousPair(
                card.GetMissionMass(row.tower_card_mission_id) + 1, row.leader_unit_id, row.leader_unit_level, row.leader_skill_level,
                row.sub_unit_id, row.sub_unit_level, row.sub_skill_level)).OrderBy(static pair => pair.Number)]
        : [.. AppClient.Player.ChainCardClear.Find(card.Id).Select(static row =>
            new VictoriousPair(
                row.chain_count, row.leader_unit_id, row.leader_unit_level, row.leader_skill_level,
                row.sub_unit_id, row.sub_unit_level, row.sub_skill_level))];

    protected override void OnOpening()
    {
        new RowList<VictoriousPair>(Node.FindDeep("List"), "ClearPairRow", FillRow).Show(Pairs);
        Node.ShowPart("Empty", Pairs.Length == 0);
    }

    private static void FillRow(Platform.Objects.Node row, VictoriousPair pair)
    {
        row.SetText("Number", pair.Number.ToString(CultureInfo.InvariantCulture));
        Show("Leader", pair.Leader, pair.LeaderLevel, pair.LeaderSkill);
        Show("Sub", pair.Sub, pair.SubLevel, pair.SubSkill);

        // Fills one half of the row; both halves have parts with the same names. For an unknown
        // unit, picture and name are null, but the levels still appear because they come from the
        // record.
        void Show(string place, ulong who, int level, int skill)
        {
            var unit = ResourceManager.CharacterDatabase.GetUnitData(who);
            row.SetPicture(place + "/Icon", unit?.IconName);
            row.SetText(place + "/Name", unit?.CharacterName);
            row.SetText(place + "/Level", AppText.Common("ClearPairLevels", level, skill));
        }
    }
}
