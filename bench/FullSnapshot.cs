namespace Rokkaku.Bench;

/// <summary>The rows of a player who has played for long, and owns all characters and furniture.</summary>
internal static class FullSnapshot
{
    public static PlayerSnapshot Of(MasterDatabase master)
    {
        var units = master.CharacterDatabase.GetUnitData();
        var cards = master.StoryCardDatabase.GetCardAll();
        return new PlayerSnapshot
        {
            u_player = new U_Player { player_name = "みなと", mansion_level = 30, coin = 1000 },
            u_unit = [.. units.Select(unit => new U_Unit { unit_id = unit.UnitId, unit_exp = 1000, skill_exp = 10 })],
            u_unit_orb = [.. units.Select(unit => new U_UnitOrb { unit_id = unit.UnitId, orb_count = 1 })],
            u_unit_set = [.. units.Take(10).Select((unit, n) => new U_UnitSet(n + 1, unit.UnitId, units[^1].UnitId))],
            u_story_card = [.. cards.Where(IsPlain).SelectMany(Steps)],
            u_bingcard = [.. cards.Where(card => card.IsBingoCard).SelectMany(Squares)],
            u_tower_card = [.. cards.Where(card => card.IsTowerCard).SelectMany(Floors)],
            u_item = [.. master.ItemDatabase.GetItemAll().Select(item => new U_Item { item_id = item.ItemId })],
            u_prm_item = [.. master.ItemDatabase.GetPrmItemAll().Select(item => new U_PrmItem { prm_item_id = item.PrmItemId })],
            u_chara_item = [.. units.Select(unit => new U_CharaItem { chara_id = (int)(unit.UnitId / 10000), item_id = 100100 })],
            u_room = [.. Enumerable.Range(101, 8).Select(room => new U_Room { room_no = room, unit_id = units[0].UnitId, is_release = true })],
        };
    }

    private static bool IsPlain(StoryCardInfo card) => card is { IsBingoCard: false, IsTowerCard: false };

    private static IEnumerable<U_StoryCard> Steps(StoryCardInfo card) => (card.MissionIds ?? [])
        .Select(step => new U_StoryCard { story_card_id = card.Id, mission_id = step.MissionId, clear_flag = true });

    private static IEnumerable<U_BingCard> Squares(StoryCardInfo card) => card.BingMassIds
        .Select(square => new U_BingCard { bingcard_id = card.Id, bing_mass_id = square.BingMassId, mission_clear_flag = true });

    private static IEnumerable<U_TowerCard> Floors(StoryCardInfo card) =>
        (card.MissionIds ?? []).Select(step => new U_TowerCard(card.Id, step.MissionId, 1));
}
