/*
 * Small master tables, challenges and starting possessions are provided here for tests that follow
 * rewards from their promise to the player. Most rewards are gift items whose item id equals the
 * id of the reward, so the gifts that a player holds tell which rewards were paid and how many
 * times. WriteTo puts the tables into the server's files, Challenges offers the challenges as
 * objects, and Equip gives a new player the means to pay for things. The three belong together,
 * since they refer to each other's ids.
 */
using Rokkaku.GameServer.Players;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>
/// Adds content to the small game in which most promised rewards are items with ids of their own. This shows which rewards come, how often, and
/// which come without being promised.
/// </summary>
internal static class PromisedRewards
{
    /// <summary>
    /// Both numbers are ids that tests can refer to. The ticket's id also stands as a plain 5 in
    /// the text of m_gasha, under gasha_ticket_id_specific, so the two have to be changed together.
    /// </summary>
    public const int BestOfOneBattle = 2, SpecialTicket = 5;

    /// <summary>
    /// Only the fields, without braces, so that the text fits into a step of a story card as well
    /// as straight into a chain card, which has no list of steps. One enemy of level 1 serves all
    /// these cards.
    /// </summary>
    private const string Villain = "\"EnemyId\": 30350001, \"EnemyLevel\": 1";

    /// <summary>
    /// Each entry is the name of a table and its JSON text. The numbers link the tables: rewards 1
    /// to 99 come from m_reward and 101 to 199 from m_reward_management, and as the ranges don't
    /// overlap, an item id points to one promise. A new promise should take a number that isn't
    /// used yet, or two sources can't be told apart. Neighbouring limits such as 5000 and 5001 are
    /// there so that a score of exactly 5000 separates a goal that is reached from one that is just
    /// missed. Rewards 201 and 202 are exceptions, with types and ids of their own.
    /// </summary>
    private static readonly (string Table, string Rows)[] tables =
    [
        ("m_reward", $"[{Keepsakes("RewardId", [.. Enumerable.Range(1, 99), 100100001, 100100002, 100100003])}]"),
        ("m_reward_management", $$"""
            [{{Keepsakes("RewardManagementId", Enumerable.Range(101, 99))}},
             {"RewardManagementId": 201, "RewardType": 27, "MiscId": 10050000, "Num": 2},
             {"RewardManagementId": 202, "RewardType": 17, "MiscId": 40010000, "Num": 1}]
            """),
        ("m_global_setting", """
            {"UnitLvMax": 50, "BattleTime": 9000, "LeaderCharaExpMultiplier": 100, "SubCharaExpMultiplier": 100, "CoinBoost": 150,
             "PartyAddCoin": 200, "PartyAddExp": 300, "PartyAddTime": 60, "PartyStockTime": 1, "FollowCountMax": 9, "FollowerCountMax": 9,
             "ApproachCount": 1, "LevelTicketExp": 50, "SkillTicketExp": 3, "LimitedSkillTicketExp": 7,
             "ExploreCountNum": 1, "GashaSkillMaxRewardId": 46, "SurplusJewelRewardBR": 47}
            """),
        ("m_score_config", """{"BaseDamageAdd": 100, "OtherCharaMultiplier": 100}"""),
        ("m_unit", $$"""
            [{"UnitId": 10010000, "Rarity": 3, "AttrId": [1], "ApproachId": 1}, {"UnitId": 10050000, "Rarity": 3, "SkillLevelId": 1},
             {{Rows(TestMaster.LineUp.Skip(2), static unit => $$"""{"UnitId": {{unit}}, "AtkInc": 5000, "CanJoinAsExtra": true}""")}}]
            """),
        ("m_skill_level", """[{"SkillLevelId": 1, "MaxLevel": 3, "SkillExp": 5, "ExpForNextLevel": [10, 50]}]"""),

        // The story.
        ("m_mission", """
            [{"MissionId": 1, "MissionType": 1, "Param1": 1, "RewardId1": 1, "RewardId2": 2, "RewardId3": 3},
             {"MissionId": 2, "MissionType": 1, "Param1": 99, "RewardId1": 99}, {"MissionId": 3},
             {"MissionId": 4, "MissionType": 1, "Param1": 1, "RewardId1": 20}, {"MissionId": 5, "MissionType": 1, "Param1": 2},
             {"MissionId": 7, "MissionType": 1, "Param1": 1, "RewardId1": 28}]
            """),
        ("m_story_card", $$"""
            [{"StoryCardId": 1, "EndTime": 9999999999, "MissionIds": [{"MissionId": 1, {{Villain}}}, {"MissionId": 2, {{Villain}}}],
              "RewardId1": 4, "RewardId2": 5, "RewardId3": 6},
             {"StoryCardId": 2, "CardType": 100, "GroupId": 4, "EndTime": 9999999999,
              "MissionIds": [{"MissionId": 2, {{Villain}}, "EnemyCoin": 20, "EnemyExp": 100}]},
             {"StoryCardId": 3, "CardType": 300, "EveryDays": 7, "EndTime": 604799, "MissionIds": [{"MissionId": 3, {{Villain}}}]}]
            """),
        ("m_bingcard", $"[{BingoCard(4, 21)}, {BingoCard(8, 36)}]"),
        ("m_chain_card", $$"""
            [{"ChainCardId": 5, "CardType": 801, "EndTime": 9999999999, {{Villain}}, "BattleCount": 2, "reward": [{"WinCount": 1, "RewardId": 24}]},
             {"ChainCardId": 6, "CardType": 901, "EndTime": 9999999999, {{Villain}}, "BattleCount": 2,
              "reward": [{"WinCount": 1, "RewardId": 25}, {"WinCount": 2, "RewardId": 26}]}]
            """),
        ("m_tower_card", $$"""
            [{"TowerCardId": 7, "CardType": 921, "EndTime": 9999999999, "LoopLimit": 2, "MissionIds": [{"MissionId": 7, {{Villain}}}],
              "RewardId1": 29, "RewardId2": 30, "RewardId3": 31}]
            """),
        ("m_score_attack", """
            [{"ScoreAttackId": 1, "MissionId": 3, "Param1": 1000, "RewardId1": 10, "RewardId2": 11},
             {"ScoreAttackId": 2, "MissionId": 3, "Param1": 5000, "RewardId1": 12},
             {"ScoreAttackId": 3, "MissionId": 3, "Param1": 5001, "RewardId1": 13}]
            """),
        ("m_every_score_reward", """
            [{"MissionId": 3, "Score": 5000, "RewardManagementId": 101}, {"MissionId": 3, "Score": 5001, "RewardManagementId": 102}]
            """),
        ("m_score_attack_ranking", """
            [{"MissionId": 3, "Param1": 1, "RewardId1": 14, "RewardId2": 15, "RewardId3": 16}, {"MissionId": 3, "Param1": 2, "RewardId1": 17}]
            """),
        ("m_score_attack_follow_ranking", """
            [{"MissionId": 3, "Param1": 5000, "RewardId1": 32, "RewardId2": 33, "RewardId3": 34}, {"MissionId": 3, "Param1": 5001, "RewardId1": 35}]
            """),
        ("m_item_drop", """
            [{"DropId": 7, "DropType": "Card", "DropTypeParam": 2, "DropNum": 1},
             {"DropId": 8, "DropType": "Group", "DropTypeParam": 4, "DropNum": 2, "TargetScore": 5000},
             {"DropId": 9, "DropType": "Card", "DropTypeParam": 2, "DropNum": 1, "UnitId3": 10050000, "DropLotBonus": 200},
             {"DropId": 13, "DropType": "Card", "DropTypeParam": 2, "DropNum": 1, "TargetScore": 5001},
             {"DropId": 13, "DropType": "Enemy", "DropTypeParam": 3, "DropNum": 1}]
            """),
        ("m_drop_reward", $"[{Rows([7, 8, 9, 13], static n => $$"""{"DropId": {{n}}, "DropLot": 1, "RewardId": {{n}}}""")}]"),

        // The house.
        ("m_mansion_level", """
            [{"MansionLevel": 1, "Next": 10, "TalkCoin": 7, "TalkExp": 10, "RoomNo": 101},
             {"MansionLevel": 2, "Next": 1000, "RoomNo": 102, "PRMRoomNo": 1, "EventCount": 1, "EventCountMax": 1,
              "Reward1": 40, "Reward2": 41, "Reward3": 42, "PRMTalkCoin": 8, "PRMTalkExp": 3}]
            """),
        ("m_login_bonus", """
            [{"login_bonus_id": 1, "login_bonus_type": 1, "loop_flag": true, "reward": [
               {"days_no": 1, "reward_management_id1": 104, "reward_management_id2": 105, "reward_management_id3": 106},
               {"days_no": 2, "reward_management_id1": 107}]},
             {"login_bonus_id": 2, "login_bonus_type": 3, "reward": [{"days_no": 1, "reward_management_id1": 108}]},
             {"login_bonus_id": 3, "login_bonus_type": 4,
              "reward": [{"days_no": 1, "reward_management_id1": 109}, {"days_no": 2, "reward_management_id1": 110}]}]
            """),
        ("m_challenge_event", """
            [{"challenge_event_id": 1, "challenge_type": 1, "param1": 1,
              "reward_management_id1": 103, "reward_management_id2": 201, "reward_management_id3": 202}]
            """),
        ("m_treasure_box", """[{"treasure_box_id": 1, "reward": [{"reward_management_id": 115}]}]"""),
        ("m_explore", $"[{WayTo(1, 100)}, {WayTo(2, 0)}]"),
        ("m_explore_reward", """
            [{"ExploreRewardId": 1, "ExploreRewardGroupId": 1, "RewardId": 44}, {"ExploreRewardId": 2, "ExploreRewardGroupId": 2, "RewardId": 45}]
            """),
        ("m_approach_type", """
            [{"ApproachId": 1, "ApproachExp1": 10, "ApproachExp2": 20, "ApproachExp3": 60,
              "ApproachReward1": 1, "ApproachReward2": 2, "ApproachReward3": 3}]
            """),
        ("m_approach_item", """[{"ApproachItemId": 900, "BasePoint": 20}]"""),
        ("m_party_deco_item", """[{"PartyDecoItemId": 1, "MansionExp": 4, "EndTime": 9999999999}]"""),

        // Shops and parcels.
        ("m_item", """[{"ItemId": 500, "Price1": 1, "MansionExp": 2}]"""),
        ("m_event_shop", """
            [{"event_shop_id": 1, "event_point_id1": 7, "reward": [{"event_shop_reward_id": 1, "reward_management_id": 116, "price1": 1}]}]
            """),
        ("m_product", """
            [{"product_id": 1, "purchase_limit_num": 1, "num": 50, "free_num": 5,
              "reward_management_id1": 117, "reward_management_id2": 118, "reward_management_id3": 119},
             {"product_id": 2, "login_bonus_id": 3, "purchase_limit_day": 30, "add_explore_count_num": 1, "add_approach_count": 1}]
            """),
        ("m_gasha", """
            [{"gasha_id": 1, "gasha_type": 1, "consume_coin_multi": 10, "reward_management_id_multi": 121,
              "gasha_ticket_id_specific": 5, "consume_ticket_specific": 1, "consume_ticket_multi_specific": 10},
             {"gasha_id": 2, "gasha_type": 3, "consume_coin": 1, "reward_management_id_box": 122, "orb_count": 3},
             {"gasha_id": 3, "gasha_type": 5}, {"gasha_id": 4, "gasha_type": 6, "consume_dia_multi": 10, "loop_count": 1}]
            """),
        ("m_gasha_category", """[{"gasha_category_id": 1, "gasha_id": 1, "weight": 1}, {"gasha_category_id": 2, "gasha_id": 4, "weight": 1}]"""),
        ("m_gasha_lottery", """[{"gasha_category_id": 1, "unit_id": 10010000}, {"gasha_category_id": 2, "unit_id": 10010000}]"""),
        ("m_gasha_box", """[{"gasha_box_id": 1, "gasha_id": 2, "unit_id": 10050000, "unit_count": 2}]"""),
        ("m_gasha_step", """[{"gasha_step_id": 1, "gasha_id": 3, "step": 1, "consume_dia_multi": 10, "reward_management_id_multi": 123}]"""),
        ("m_gasha_step_category", """[{"gasha_step_category_id": 1, "gasha_step_id": 1, "weight": 1}]"""),
        ("m_gasha_step_lottery", """[{"gasha_step_category_id": 1, "unit_id": 10010000}]"""),
        ("m_gasha_stamp", """
            [{"gasha_stamp_id": 1, "gasha_id": 4, "step": 1, "reward_management_id_multi": 124},
             {"gasha_stamp_id": 2, "gasha_id": 4, "step": 2, "reward_management_id_multi": 125}]
            """),
        ("m_secondrank_opentable", """[{"UnitId": 10050000, "SecondRankMaxParam": 1}]"""),
    ];

    /// <summary>
    /// A new array with new objects is built at each access, so a test that changes a challenge
    /// doesn't affect the next one.
    /// </summary>
    public static M_Challenge[] Challenges =>
    [
        new()
        {
            // One login is enough for this challenge, and its rewards 111 to 113 lie in the range
            // that m_reward_management fills with gift items. The second challenge promises
            // nothing. Its goal of 9999 is far above the 236 blocks that a single result of
            // Fighter.MakeResult can have at most, so it shows progress without being finished by
            // one battle.
            challenge_id = 1,
            challenge_period = (int)ChallengePeriod.Permanent,
            challenge_type = (int)ChallengeTypeId.LoginCount,
            param1 = 1,
            reward_management_id1 = 111,
            reward_management_id2 = 112,
            reward_management_id3 = 113,
        },
        new()
        {
            challenge_id = BestOfOneBattle,
            challenge_range = (int)ChallengeRangeId.OneShot,
            challenge_type = (int)ChallengeTypeId.TotalDelete,
            param1 = 9999,
        },
    ];

    /// <summary>
    /// Writes the settings and the tables, but not the challenges, which a test has to take from
    /// Challenges.
    /// </summary>
    public static void WriteTo(TestServer server)
    {
        // Reward 114 is promised by this setting and by none of the tables, so an item with this
        // number comes from a visit.
        server.Write("settings/server.json", """{"visit_rewards": [114]}""");
        // The name of a table becomes the name of its file, so a wrong name in the list above
        // would create another file and leave the intended table as it was.
        foreach (var (table, rows) in tables) server.Write($"master/{table}.json", rows);
    }

    /// <summary>Gives new players everything that has to be paid, and two characters of high levels.</summary>
    public static void Equip(PlayerRows rows, MasterDatabase master)
    {
        (rows.Player.coin, rows.Player.dia, rows.Player.shopping_point, rows.Player.birthday) = (1000, 1000, 1000, "19900401");
        (rows.Player.level_ticket, rows.Player.skill_ticket) = (2, 1);
        // This ticket is bound to one character, unlike the general skill_ticket above, of which
        // the player also gets one.
        rows.UnitSkillTickets.Add(new() { unit_skill_ticket_id = TestMaster.Sub, unit_skill_ticket_num = 1 });
        // Item 900 is the one that m_approach_item describes, with 20 points. Its number lies
        // outside the ranges of the rewards, so these three gifts can't be mistaken for a reward
        // that was paid.
        rows.GiftItems.Add(new() { approach_item_id = 900, approach_item_num = 3 });
        // Box 1 promises reward 115 in m_treasure_box. With two boxes a test can open more than
        // one and see the reward come again.
        rows.TreasureBoxes.Add(new() { treasure_box_id = 1, treasure_box_num = 2 });
        // Nine tickets pay for nine single draws at one ticket each, but are one short of the ten
        // that a multiple draw costs in m_gasha.
        rows.GachaTickets.Add(new() { gasha_ticket_id = SpecialTicket, gasha_ticket_num = 9 });
        // Three points are enough for three purchases at the price of 1 that m_event_shop asks.
        rows.EventPoints.Add(new() { event_point_id = TestMaster.EventPoint, get_event_point_num = 3 });
        // The third and fourth places of the line-up are used, so the leader and the second
        // character keep the state in which a new player has them.
        rows.Units.Add(new() { unit_id = TestMaster.LineUp[2], unit_level = 20 });
        // Level 50 is the UnitLvMax of m_global_setting, so this character has no level left to
        // gain, while the one before it, at 20, still has room.
        rows.Units.Add(new() { unit_id = TestMaster.LineUp[3], unit_level = 50, unit_exp = 80_000 });
    }

    /// <summary>
    /// The number is used twice, as the id of the reward and as the id of the item. For the key
    /// RewardId and the number 7 the row has RewardId 7, MiscId 7 and Num 1. The brackets are left
    /// to the caller, which lets m_reward_management add two rows of another kind to the same
    /// array.
    /// </summary>
    private static string Keepsakes(string key, IEnumerable<int> numbers) =>
        Rows(numbers, n => $$"""{"{{key}}": {{n}}, "RewardType": {{(int)RewardTypeId.ApproachItem}}, "MiscId": {{n}}, "Num": 1}""");

    /// <summary>
    /// The two explorations differ only in their id and in LotBonus, 100 for the first and 0 for
    /// the second. Both draw from the same two groups, which m_explore_reward ties to rewards 44
    /// and 45, so differences between their outcomes come from the bonus. Each takes one hour and
    /// has a single starting number.
    /// </summary>
    private static string WayTo(int id, int chance) => $$"""
        {"ExploreId": {{id}}, "EndTime": 9999999999, "StartNum": 1, "GoalHour": 1, "AttrId": 1, "LotBonus": {{chance}},
         "lot": [{"ExploreRewardGroupId": 1, "LotMaxIds": 2}, {"ExploreRewardGroupId": 2, "LotMaxIds": 1}]}
        """;

    /// <summary>
    /// The card takes three rewards in a row, beginning with the given number: card 4 with 21
    /// promises 21, 22 and 23, and card 8 with 36 promises 36, 37 and 38. Callers must keep such a
    /// run of three free. The 25 squares get their missions from SquareOf: 1 to 5 have mission 4, 6
    /// to 10 have mission 5, and the others have mission 2 with its goal of 99. Mission 4 also has
    /// a reward of its own, 20.
    /// </summary>
    private static string BingoCard(int id, int reward) => $$"""
        {"BingCardId": {{id}}, "CardType": 600, "EndTime": 9999999999, "BingIds": [{ {{Villain}}}],
         "RewardId1": {{reward}}, "RewardId2": {{reward + 1}}, "RewardId3": {{reward + 2}},
         "BingMassIds": [{{Rows(Enumerable.Range(1, 25), static n => $$"""{"BingMassId": {{n}}, "MissionId": {{SquareOf(n)}}}""")}}]}
        """;

    /// <summary>Returns the mission of a bingo square. The first line is cleared by one battle, the second by two.</summary>
    private static int SquareOf(int number) => number <= 5 ? 4 : number <= 10 ? 5 : 2;

    /// <summary>
    /// Joins the rows with commas and adds no brackets, so the result can stand beside other rows
    /// in an array. There is no comma at the end, and an empty sequence gives an empty text, which
    /// is a valid array only if nothing else follows or precedes it with a comma.
    /// </summary>
    private static string Rows<T>(IEnumerable<T> all, Func<T, string> row) => string.Join(',', all.Select(row));
}
