using Rokkaku.GameServer.Players;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Content;

/// <summary>Adds the progress of the test player "rich" in towers, chain battles, bingo cards and expeditions.</summary>
internal static class RichProgress
{
    private const int Floor = 3, Wins = 2;
    private static readonly int[] Lines = [2, 6, 11], Others = [2, 3, 5, 9, 14];

    public static int StepOf(StoryCardInfo card) => card.IsTowerCard ? Floor : 0;

    public static void Go(PlayerRows rows, StoryCardDatabase stories)
    {
        var climbers = rows.TowerDecks.FindToChange(static deck => deck.deck_id == 2, static () => new() { deck_id = 2 });
        rows.TowerDeckSelection.deck_id = 2;
        (climbers.leader_unit_id, climbers.sub_unit_id) = (10010000, 10050000);
        foreach (var card in stories.GetCardAll())
        {
            if (card.IsBingoCard) Bake(rows, card);
            for (var floor = 0; card.IsTowerCard && floor < Floor; floor++) Climb(rows, card, card.MissionIds![floor].MissionId);
            if (!card.IsChainCard) continue;
            rows.ChainCards.FindToChange(row => row.chain_card_id == card.Id, () => new() { chain_card_id = card.Id }).max_chain_clear_count = Wins;
            rows.ChainDecks.Add(new() { chain_card_id = card.Id, leader_unit_id = 10010000, sub_unit_id = 10050000 });
            for (var win = 1; win <= Wins && !card.IsEventChain; win++)
                rows.ChainClears.Add(new()
                {
                    chain_card_id = card.Id,
                    chain_count = win,
                    leader_unit_id = 20030000 + ((ulong)win * 10000),
                    leader_unit_level = 20,
                    leader_skill_level = 3,
                    sub_unit_id = 30040000 + ((ulong)win * 10000),
                    sub_unit_level = 18,
                    sub_skill_level = 2,
                });
        }
    }

    private static void Bake(PlayerRows rows, StoryCardInfo card)
    {
        var baked = Lines.SelectMany(BingoCardLayout.GetLineSquares).Concat(Others).ToHashSet();
        foreach (var (square, mass) in card.BingMassIds.Index())
        {
            var row = rows.BingoCards.FindToChange(row => row.bingcard_id == card.Id && row.bing_mass_id == mass.BingMassId,
                () => new() { bingcard_id = card.Id, bing_mass_id = mass.BingMassId });
            (row.mission_clear_flag, row.progress) = (baked.Contains(square), 3);
        }
    }

    private static void Climb(PlayerRows rows, StoryCardInfo card, int mission)
    {
        var row = rows.TowerCards.FindToChange(row => row.tower_card_id == card.Id && row.tower_card_mission_id == mission,
            () => new() { tower_card_id = card.Id, tower_card_mission_id = mission, loop_count = 1 });
        (row.clear_flag, row.mission_clear_flag) = (true, true);
        rows.TowerClearUnits.FindToChange(unit => unit.tower_card_id == card.Id && unit.tower_card_mission_id == mission,
            () => new()
            {
                tower_card_id = card.Id,
                tower_card_mission_id = mission,
                loop_count = 1,
                deck_id = 1,
                leader_unit_id = 10010000,
                leader_unit_level = 20,
                leader_skill_level = 3,
                sub_unit_id = 20010000,
                sub_unit_level = 18,
                sub_skill_level = 2,
            });
    }

    /// <summary>Adds one expedition that has returned, one that is still under way, and treasure boxes from earlier ones.</summary>
    public static void SendParties(PlayerRows rows)
    {
        foreach (var (box, count) in ((int[])[12, 1, 3, 2]).Index())
            rows.TreasureBoxes.Add(new() { treasure_box_id = box + 1, treasure_box_num = count });
        rows.Explores.Add(new() { explore_id = 2, explore_num = 1, end_time = "2026-01-01 00:00:00", unit_id1 = 10020000, unit_id2 = 20010000 });
        rows.Explores.Add(new()
        {
            explore_id = 5,
            explore_num = 2,
            end_time = DateText.FormatDate(DateTime.UtcNow.AddHours(14.2)),
            unit_id1 = 40050000,
            unit_id2 = 30060000,
            unit_id3 = 10060000,
            unit_id4 = 10050000,
        });
    }
}
