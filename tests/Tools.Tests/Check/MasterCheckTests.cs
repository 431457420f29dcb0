/*
 * Runs MasterCheck over small tables with planted mistakes, and then over the game's own tables,
 * which must have none. Write puts each table into a temporary folder, and the tables refer to
 * each other: missions, story cards and score attacks to rewards, rewards to items and treasure
 * boxes. Each mistake becomes a text of file, line, item and field. Changing a row or a line break
 * therefore moves the expected texts below.
 */
namespace Rokkaku.Tools.Tests.Check;

public sealed class MasterCheckTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("rokkaku").FullName;

    [Fact]
    public void EachMistakeNamesFileLineItemAndField()
    {
        Write("m_shape", """[{"ShapeId": 1, "List": [{"x": 0, "y": 0}], "OrderNo": []}]""");
        Write("m_mission", """
            [
              {"MissionId": 1, "MissionType": 1, "Param1": 1},
              {"MissionId": 1, "MissionType": 20, "Param1": 5, "Param3": 10070000, "RewardId2": 77},
              {"MissionId": 3, "Mission": 1},
              {"MissionId": 4, "MissionType": 99, "Param1": 1}
            ]
            """);
        Write("m_product", """
            [{"product_id": 4, "op_date": "2030-01-02 00:00:00",
              "ed_date": "2030-01-01 00:00:00"},
             {"product_id": 5, "op_date": "soon", "ed_date": "2030-01-01 00:00:00"}]
            """);
        // The only picture given to the check is enemy_bg_7, and that doesn't satisfy the
        // background 7 of this table.
        Write("m_explore", """[{"ExploreId": 1, "BackgroundNameId": 7, "EndTime": 1}]""");
        Write("m_enemy", """[{"EnemyId": 1, "SkillData": [{}, {}], "AttackPatterns": null}, null]""");
        Write("EnemyBattleTalk", """[{"EnemyId": 1, "Talk": [{"Text": "Ha!"}]}]""");
        Write("m_units", "[]");
        // Items 5 and 6 are given by rewards 1 and 2 below, but nothing gives item 7, so its own
        // id is reported.
        Write("m_item", """
            [{"ItemId": 5, "Price1": 10, "GroupId": 1},
             {"ItemId": 6},
             {"ItemId": 7}]
            """);
        Write("m_reward", """
            [{"RewardId": 1, "RewardType": 18, "MiscId": 5, "Num": 1}, {"RewardId": 2, "RewardType": 18, "MiscId": 6, "Num": 1},
             {"RewardId": 3, "RewardType": 6, "Num": 3}, {"RewardId": 4, "RewardType": 20, "MiscId": 8, "Num": 1}]
            """);
        // A treasure box counts by its contents. Reward 4 is box 8, which holds 2 of type 6, while
        // reward 3 gives 3 of the same type. The score attack with Param1 6 would thus give less
        // than the one with 5, and its RewardId1 is reported.
        Write("m_reward_management", """[{"RewardManagementId": 1, "RewardType": 6, "Num": 2}]""");
        Write("m_treasure_box", """[{"treasure_box_id": 8, "reward": [{"reward_management_id": 1}]}]""");
        Write("m_score_attack", """
            [{"ScoreAttackId": 1, "MissionId": 4, "Param1": 5, "RewardId1": 3},
             {"ScoreAttackId": 2, "MissionId": 4, "Param1": 6, "RewardId1": 4}]
            """);
        // Reward 1 gives item 5, which has a price, and is a mistake here. Reward 2 gives item 6,
        // which has none, and is accepted.
        Write("m_story_card", """[{"StoryCardId": 1, "RewardId1": 1, "RewardId2": 2}]""");
        // An id of a shop reward must be unique across shops, so the second shop is reported for
        // using 4 again.
        Write("m_event_shop", """
            [{"event_shop_id": 1, "reward": [{"event_shop_reward_id": 4}]},
             {"event_shop_id": 2, "reward": [{"event_shop_reward_id": 4}]}]
            """);
        // The first bonus lacks day 2. The second has its days in reverse order but without a gap,
        // which is accepted.
        Write("m_login_bonus",
            """[{"login_bonus_id": 1, "reward": [{"days_no": 1}, {"days_no": 3}]}, {"login_bonus_id": 2, "reward": [{"days_no": 2}, {"days_no": 1}]}]""");
        // Ten times 100 is 1000, so the multiple draw of the first row saves nothing and
        // consume_coin_multi is reported.
        Write("m_gasha", """
            [{"gasha_id": 1, "gasha_type": 3, "consume_coin": 100, "consume_coin_multi": 1000},
             {"gasha_id": 2, "gasha_type": 2},
             {"gasha_id": 3, "gasha_type": 2}]
            """);
        // Two units of a marked category share 2%, three others 3%. In the next parcel, the marked one is likelier.
        Write("m_gasha_category", """
            [{"gasha_category_id": 1, "gasha_id": 2, "weight": 200, "pickup_flag": true}, {"gasha_category_id": 2, "gasha_id": 2, "weight": 300},
             {"gasha_category_id": 3, "gasha_id": 3, "weight": 200, "pickup_flag": true}, {"gasha_category_id": 4, "gasha_id": 3, "weight": 300}]
            """);
        // The weight of a category is divided among its units. In gasha 2 that is 200 / 2 = 100
        // against 300 / 3 = 100, so the marked units have no advantage and the gasha is reported.
        // In gasha 3 it is 200 / 1 = 200 against 300 / 2 = 150, which is right.
        Write("m_gasha_lottery", """
            [{"gasha_id": 2, "gasha_category_id": 1, "unit_id": 1}, {"gasha_id": 2, "gasha_category_id": 1, "unit_id": 2},
             {"gasha_id": 2, "gasha_category_id": 2, "unit_id": 3}, {"gasha_id": 2, "gasha_category_id": 2, "unit_id": 4},
             {"gasha_id": 2, "gasha_category_id": 2, "unit_id": 5}, {"gasha_id": 3, "gasha_category_id": 3, "unit_id": 1},
             {"gasha_id": 3, "gasha_category_id": 4, "unit_id": 3}, {"gasha_id": 3, "gasha_category_id": 4, "unit_id": 4}]
            """);

        var found = MasterCheck.Run(folder, new HashSet<string> { "enemy_bg_7" })
            .Select(mistake => $"{mistake.File}:{mistake.Line} {mistake.Item} {mistake.Field}").ToArray();

        string[] expected =
        [
            "content/master/m_shape.json:1 ShapeId 1 OrderNo",
            "content/master/m_mission.json:3 MissionId 1 MissionId",
            "content/master/m_mission.json:3 MissionId 1 Param3",
            "content/master/m_mission.json:3 MissionId 1 Description",
            "content/master/m_mission.json:3 MissionId 1 RewardId2",
            "content/master/m_mission.json:4  [2].Mission",
            "content/master/m_mission.json:5 MissionId 4 MissionType",
            "content/master/m_product.json:2 product_id 4 ed_date",
            "content/master/m_product.json:3 product_id 5 op_date",
            "content/master/m_explore.json:1 ExploreId 1 BackgroundNameId",
            "content/master/m_enemy.json:1 EnemyId 1 SkillData",
            "content/master/m_enemy.json:1  [0].AttackPatterns",
            "content/master/m_enemy.json:1  [1]",
            "content/master/m_units.json:1  ",
            "content/master/m_item.json:1 ItemId 5 GroupId",
            "content/master/m_item.json:3 ItemId 7 ItemId",
            "content/master/m_story_card.json:1 StoryCardId 1 RewardId1",
            "content/master/m_score_attack.json:2 ScoreAttackId 2 RewardId1",
            "content/master/m_event_shop.json:2 event_shop_id 2 reward.event_shop_reward_id",
            "content/master/m_login_bonus.json:1 login_bonus_id 1 reward",
            "content/master/m_gasha.json:1 gasha_id 1 consume_coin_multi",
            "content/master/m_gasha.json:2 gasha_id 2 gasha_id",
            "content/master/m_unit.json:0  ",
        ];
        // Only missing mistakes fail here; further ones in the result are tolerated. That is why
        // rows that must stay unreported are named one by one below.
        Assert.Empty(expected.Except(found));
        // Of two rows with the same id, the first one is not to blame.
        Assert.DoesNotContain("content/master/m_mission.json:2 MissionId 1 MissionId", found);
        Assert.DoesNotContain("content/master/m_item.json:2 ItemId 6 ItemId", found);
        Assert.DoesNotContain("content/master/m_login_bonus.json:1 login_bonus_id 2 reward", found);
        Assert.DoesNotContain("content/master/m_gasha.json:1 gasha_id 1 consume_coin", found);
        Assert.DoesNotContain("content/master/m_gasha.json:3 gasha_id 3 gasha_id", found);
        Assert.DoesNotContain("content/master/m_story_card.json:1 StoryCardId 1 RewardId2", found);
    }

    [Fact]
    public void TheGamesOwnTablesHaveNone() => Assert.Empty(MasterCheck.Run(Path.Combine(GameServer.Folders.FindContentFolder(), "master")));

    public void Dispose() => Directory.Delete(folder, true);

    private void Write(string table, string text) => File.WriteAllText(Path.Combine(folder, table + ".json"), text);
}
