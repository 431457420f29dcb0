using Rokkaku.GameServer.Players;

namespace Rokkaku.Content;

/// <summary>Creates the test player "rich", who owns all characters and almost all things, and has a house full of friends.</summary>
internal static class RichPlayer
{
    private const int Floors = 3, RoomsPerFloor = 8, Pieces = 25, UnsoldSeries = 10, UnsoldHall = 4, FirstCap = 10;

    /// <param name="rows">The rows of the player.</param>
    /// <param name="master">The master tables.</param>
    /// <param name="card">The id of the story card that is open; 0 for the first one of the third story.</param>
    public static void Give(PlayerRows rows, MasterDatabase master, int card = 0)
    {
        var player = rows.Player;
        player.birthday = "19900401";
        (player.coin, player.free_dia, player.dia, player.shopping_point, player.stamina) = (1_284_500, 1_240, 300, 4_200, 5);
        (player.gold_ticket, player.silver_ticket, player.skill_ticket, player.level_ticket, player.bonds_ticket) = (12, 34, 56, 78, 9);
        (player.boost_ticket_1, player.boost_ticket_2, player.boost_ticket_3, player.boost_ticket_4) = (5, 4, 3, 2);
        (player.mansion_level, player.mansion_exp) = (27, (master.MansionDatabase.GetMansionExpDataByLevel(27)?.Next ?? 40) - 40);
        (rows.PartyPoint.party_point, rows.PartyPoint.invite_card) = (90, 5);
        rows.EventPoints.Add(new(1) { get_event_point_num = 640 });
        var units = Array.FindAll(master.CharacterDatabase.GetUnitData(), unit => unit.Rarity > 0);
        foreach (var (i, unit) in units.Index()) Raise(rows, master.CharacterDatabase, unit, i);
        GiveThings(rows, master.ItemDatabase);
        foreach (var contest in master.StoryCardDatabase.GetCardAll().Where(static card => card.IsScoreAttack))
            rows.Scores.Add(new() { story_card_id = contest.Id, mission_id = contest.MissionIds![0].MissionId, highest_score = 128450 });
        TellStories(rows, master.StoryCardDatabase);
        PlanParty(rows, units.DistinctBy(unit => CharacterId.Of(unit.UnitId)).Select(unit => unit.UnitId));
        WrapPresents(rows, units);
        RichProgress.Go(rows, master.StoryCardDatabase);
        RichProgress.SendParties(rows);
        if (master.StoryCardDatabase.GetCardById(card) is { } open)
            (rows.StoryCardSelection.story_card_id, rows.StoryCardSelection.mission_id) =
                (card, open.MissionIds![RichProgress.StepOf(open)].MissionId);
        // Each character has a room of its own. Some rooms stay free, and some have nothing but another wallpaper.
        var papers = Array.FindAll(master.ItemDatabase.GetItemAll(), static item => item is { IsWallpaper: true, GroupId: > 0 });
        var owners = new Queue<ulong>(units.DistinctBy(unit => CharacterId.Of(unit.UnitId)).Select(unit => unit.UnitId));
        for (var floor = 1; floor <= Floors; floor++)
            for (var place = 1; place <= RoomsPerFloor; place++)
            {
                var room = rows.Rooms.FindToChange(row => row.room_no == (floor * 100) + place, () => new() { room_no = (floor * 100) + place });
                (room.is_release, room.unit_id) =
                    (floor < Floors || (place != 4 && owners.Count > 0), place == 4 || !owners.TryDequeue(out var owner) ? 0 : owner);
                if (room.unit_id != 0 && place is 2 or 5) Furnish(rows, master.ItemDatabase, room.unit_id, 1 + ((floor + place) % 3));
                if (room.unit_id != 0 && place == 8)
                    rows.CharaItems.Add(new() { chara_id = (int)CharacterId.Of(room.unit_id), item_id = papers[floor].ItemId });
                if (place == 3)
                    (room.visit_unit_id, room.bonds_event_id) =
                        (Array.Find(units[(floor * 4)..], unit => CharacterId.Of(unit.UnitId) != CharacterId.Of(room.unit_id))!.UnitId, 1);
            }
        OpenHalls(rows, master, [.. units.Select(static unit => unit.UnitId)]);
    }

    /// <summary>Opens halls and cottages in different states: a hall with a talk, one with other furniture, and one that is still closed.</summary>
    private static void OpenHalls(PlayerRows rows, MasterDatabase master, ulong[] units)
    {
        // The cottages are for characters in other clothes than in the house.
        var homeless = new Queue<ulong>(units.Except(rows.Rooms.All.Select(static room => room.unit_id)).DistinctBy(CharacterId.Of));
        foreach (var level in master.MansionDatabase.GetMansionExpTable()
            .Where(level => level.PRMRoomNo > 0 && level.MansionLevel <= rows.Player.mansion_level))
        {
            var room = rows.PremiumRooms.FindToChange(room => room.prm_room_no == level.PRMRoomNo, () => new() { prm_room_no = level.PRMRoomNo });
            room.is_release = level.PRMRoomNo is not (3 or 1003);
            if (level.PRMRoomNo == 1)
                (room.unit_id1, room.unit_id2, room.unit_id3, room.unit_id4, room.unit_id5, room.unit_id6, room.prm_bonds_event_id) =
                    (units[3], units[9], units[14], units[7], units[11], units[5], 1);
            if (level.PRMRoomNo is 1001 or 1002) (room.unit_id1, room.unit_id2, room.unit_id4) = (Next(), Next(), Next());
        }
        foreach (var item in master.ItemDatabase.GetPrmItemAll().Where(static item => item.GroupId == 2))
            rows.PremiumRoomItems.Add(new() { prm_room_no = 2, prm_item_id = item.ItemId });

        ulong Next() => homeless.TryDequeue(out var unit) ? unit : 0;
    }

    /// <summary>Puts things from a series of furniture into the room of a character, one of each kind.</summary>
    private static void Furnish(PlayerRows rows, ItemDatabase things, ulong owner, int series)
    {
        foreach (var item in things.GetItemAll().Where(item => item.GroupId == series).DistinctBy(static item => item.CategoryType))
            rows.CharaItems.Add(new() { chara_id = (int)CharacterId.Of(owner), item_id = item.ItemId });
    }

    /// <summary>Invites some guests to the party, and puts the first stickers on its board.</summary>
    private static void PlanParty(PlayerRows rows, IEnumerable<ulong> friends)
    {
        ulong[] guests = [.. friends.Take(9)];
        var invited = rows.PartyInviteUnit;
        (invited.unit_id1, invited.unit_id2, invited.unit_id3, invited.unit_id4, invited.unit_id5) =
            (guests[0], guests[1], guests[2], guests[3], guests[4]);
        (invited.unit_id6, invited.unit_id7, invited.unit_id8, invited.unit_id9) = (guests[5], guests[6], guests[7], guests[8]);
        (long Id, int X, int Y, int Scale, int Turn)[] stuck =
        [
            (1000001, 0, 101, 229, 0), (1000002, -323, 112, 165, 10), (1000003, 275, 131, 125, 8),
            (1000004, -197, -133, 139, 10), (1000005, -5, -139, 147, 354),
        ];
        foreach (var (place, sticker) in stuck.Index())
            rows.PartyStickers.Add(new()
            {
                sticker_id = sticker.Id,
                priority = place,
                x = sticker.X * 100,
                y = sticker.Y * 100,
                scale = sticker.Scale,
                rotate = sticker.Turn * 100,
            });
    }

    /// <summary>Puts a character and a thing into the present box. Both have only a few days left.</summary>
    private static void WrapPresents(PlayerRows rows, UnitInfo[] units)
    {
        var soon = DateText.FormatDate(DateTime.UtcNow.AddDays(2.5));
        rows.Presents.Add(new()
        {
            box_no = 901,
            expiry_date = soon,
            updated_at = soon,
            reward_type = (int)RewardTypeId.Unit,
            misc_id = units[^1].UnitId,
            num = 1,
            description = "中で だれかが ねています",
        });
        rows.Presents.Add(new()
        {
            box_no = 902,
            expiry_date = soon,
            updated_at = soon,
            reward_type = (int)RewardTypeId.Item,
            misc_id = 101650,
            num = 1,
            description = "きれいな ところだけ そうじします。",
        });
    }

    private static void Raise(PlayerRows rows, CharacterDatabase characters, UnitInfo who, int i)
    {
        var unit = who.UnitId;
        var row = rows.Units.FindToChange(row => row.unit_id == unit,
            () => new() { unit_id = unit, max_release_level = 20, skill_level = 1, created_at = "2026-01-01 00:00:00" });
        // Of the first two characters one is just below a level cap, and the other one has reached it.
        row.unit_exp = row.max_release_level != FirstCap ? (ulong)(i * 40) : i == 0 ? 4450ul : 4500;
        row.unit_level = characters.Levels.GetCharacterLevelByExp(row.unit_exp);
        row.skill_level = 2 + (i % 4);
        row.skill_exp = characters.Skills.GetSkillExpForLevel(who.SkillLevelId, row.skill_level - 1);
        row.approach_exp = i * 10;
        rows.Orbs.FindToChange(orb => orb.unit_id == unit, () => new() { unit_id = unit }).orb_count = i % 12;
    }

    /// <summary>Clears the first two stories and the start of the third, and leaves some of their missions open.</summary>
    private static void TellStories(PlayerRows rows, StoryCardDatabase stories)
    {
        const int present = 21;
        foreach (var card in stories.GetCardAll().Where(static card => card.IsPermanent && card.Id <= present))
            foreach (var (step, mission) in (card.MissionIds ?? []).Index())
            {
                if (card.Id == present && step > 1) break;
                rows.StoryCards.FindToChange(row => row.story_card_id == card.Id && row.mission_id == mission.MissionId,
                    () => new() { story_card_id = card.Id, mission_id = mission.MissionId, clear_flag = true, mission_clear_flag = step != 1 });
            }
        (rows.StoryCardSelection.story_card_id, rows.StoryCardSelection.mission_id) =
            (present, stories.GetCardById(present)!.MissionIds![2].MissionId);
    }

    private static void GiveThings(PlayerRows rows, ItemDatabase things)
    {
        // The last series of furniture stay in the shop.
        foreach (var item in things.GetItemAll().Where(static item => item.GroupId < UnsoldSeries))
            rows.FurnitureItems.FindToChange(row => row.item_id == item.ItemId, () => new() { item_id = item.ItemId });
        foreach (var item in things.GetPrmItemAll().Where(static item => item.GroupId < UnsoldHall))
            rows.PremiumFurnitureItems.FindToChange(row => row.prm_item_id == item.ItemId, () => new() { prm_item_id = item.ItemId });
        foreach (var sticker in things.GetStickerAll())
            rows.Stickers.FindToChange(row => row.sticker_id == sticker.StickerId, () => new() { sticker_id = sticker.StickerId });
        foreach (var badge in things.GetBadgeAll())
            rows.Badges.FindToChange(row => row.badge_id == badge.BadgeId, () => new() { badge_id = badge.BadgeId });
        foreach (var gift in things.GetApproachItemAll())
            rows.GiftItems.FindToChange(row => row.approach_item_id == gift.Id, () => new() { approach_item_id = gift.Id })
                .approach_item_num = Pieces;
        foreach (var ticket in things.GetTicketAll())
            rows.GachaTickets.FindToChange(row => row.gasha_ticket_id == ticket.Id, () => new() { gasha_ticket_id = ticket.Id })
                .gasha_ticket_num = Pieces;
    }
}
