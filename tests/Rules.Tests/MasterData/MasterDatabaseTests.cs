/*
 * Checks how a MasterDatabase is filled and kept up to date. Tables come from a reply or, where it
 * lacks them, from JSON texts found by table name; a list fixes the order of filling, and Merge
 * lays a later reply over a held one. The last test covers values derived from the global
 * settings.
 */
namespace Rokkaku.Rules.Tests.MasterData;

public class MasterDatabaseTests
{
    [Fact]
    public void TablesThatTheReplyLacksComeFromTheirTexts()
    {
        var texts = new Dictionary<string, string>
        {
            ["BingoCardTable"] = """[{"BingCardId":600001,"BingMassIds":[{"MissionId":7,"BingNos":3}]}]""",
            ["StoryCardDatabase"] = """[{"StoryCardId":99,"MissionIds":[]}]""",
            ["ScoreCoefficients"] = """[{"BaseDamageAdd":10,"LeaderCharaMultiplier":120}]""",
            ["CoinChainTable"] = """[{"ChainCoin":[0,1,2]}]""",
            ["ComboBonusTable"] = """[{"ComboScoreBonus":110}]""",
            ["TextCommonJPN"] = """[{"key":"RewardCoin","value":"コイン"}]""",
        };
        var reply = new MasterReply { m_story_card = [new() { StoryCardId = 1, MissionIds = [new() { MissionId = 10 }] }] };
        // GetValueOrDefault gives null for names that are not in the dictionary, so FillTables
        // must cope with tables that have neither rows nor text.
        var master = Masters.Of(reply, texts.GetValueOrDefault);

        // Card 1 comes from the reply and bingo card 600001 from its text: the fallback is decided
        // table by table, and both kinds end in one list.
        Assert.Equal([1, 600001], master.StoryCardDatabase.GetCardAll().Select(card => card.Id));
        var score = master.BattleDatabase.GetScoreConfig();
        // Multipliers are stored as per cent, so 120 reads as 1.2.
        Assert.Equal((10UL, 1.2f, 2, 110),
            (score.BaseDamageAdd, score.fLeaderCharaMultiplier, score.ChainCoin[2], score.ComboBonusTable[0].ComboScoreBonus));
        Assert.Equal("コイン", master.RewardDatabase.GetRewardName(RewardTypeId.Coin, 0));
    }

    [Fact]
    public void TheScoreSettingsOfAReplyAreGatheredIntoOne()
    {
        var master = Masters.Of(new MasterReply
        {
            m_score_config = new() { FeverDamageMultiplier = 120, RushDamageMultiplier = 150 },
            m_coin_chain = new() { ChainCoin = [4] },
            m_over_kill_time = new() { OverKillTime = [5] },
        });
        var score = master.BattleDatabase.GetScoreConfig();
        Assert.Equal((1.2f, 1.5f, 4, 5), (score.fFeverDamageMultiplier, score.fRushDamageMultiplier, score.ChainCoin[0], score.OverKillTime[0]));
    }

    /// <summary>
    /// A table reads from its prerequisites while it is filled, so each must stand earlier in the
    /// list, and no table may be filled twice.
    /// </summary>
    [Fact]
    public void EveryTableComesAfterThoseThatItWaitsFor()
    {
        var tables = MasterTableList.ListSentTables(new MasterDatabase()).ToList();
        Assert.Distinct(tables.Select(table => table.Master));
        Assert.All(tables, table => Assert.All(table.Prerequisites, before =>
            Assert.True(tables.FindIndex(other => other.Master == before) < tables.IndexOf(table))));
    }

    [Fact]
    public void ChangedRowsTakeThePlaceOfTheHeldOnes()
    {
        var held = new MasterReply
        {
            m_unit = [new() { UnitId = 1 }, new() { UnitId = 2 }],
            m_item = [new() { ItemId = 1 }],
            m_global_setting = new() { UnitLvMax = 10 },
        };
        // Rows are matched by key: unit 1 is replaced where it stands, 2 is kept and 3 goes to the
        // end, although it comes first here. An empty table or a missing settings object changes
        // nothing.
        held.Merge(new MasterReply
        {
            asset_bundle_version = "20261009",
            url_support = "help",
            m_unit = [new() { UnitId = 3 }, new() { UnitId = 1, Name = "new" }],
            m_item = [],
        });
        Assert.Equal([(1UL, "new"), (2UL, ""), (3UL, "")], held.m_unit!.Select(unit => (unit.UnitId, unit.Name)));
        Assert.Single(held.m_item!);
        Assert.Equal((10u, "20261009", "help"), (held.m_global_setting!.UnitLvMax, held.asset_bundle_version, held.url_support));
    }

    /// <summary>
    /// Reflection walks the public array fields of MasterReply, so a new table without a key fails
    /// here. Single objects such as m_global_setting are not arrays and need none.
    /// </summary>
    [Fact]
    public void EveryTableHasAKey() => Assert.All(
        typeof(MasterReply).GetFields().Where(field => field.FieldType.IsArray),
        table => Assert.NotNull(KeyedByAttribute.FindKeyField(table)));

    [Fact]
    public void SettingsAreCompletedWithDefaults()
    {
        var database = new GlobalDatabase();
        database.SetupList("""
            [{"BattleTime":9000,"StickerCostBR":3,"StickerCostSR":5,"StickerCostGR":7,"StickerCostPR":9,"Price":[1,2],
              "GashaSkillMaxRewardId":31,"GashaSkillMaxRewardIdSilver":32,"GashaSkillMaxRewardIdGold":33,"GashaSkillMaxRewardIdPR":34}]
            """);
        var settings = database.GetGlobalSettings();
        // BattleTime counts hundredths of a second, 9000 / 100 = 90. The text has no stamina
        // values, so 1 and 5 are the defaults.
        Assert.Equal((90f, 1, 5), (settings.fBattleTime, settings.StaminaRecoveryPrice, settings.StaminaRecoveryAmount));
        // The separate costs are gathered into an array indexed by rarity. BR stands at index 3,
        // and the places below it are filled with 0.
        Assert.Equal([0, 0, 0, 3, 5, 7, 9], settings.StickerCost!);
        Assert.Equal([0, 0, 0, 31, 32, 33, 34], settings.GashaSkillMaxRewardIds!);
        Assert.Equal([1, 2], settings.Price!);
    }
}
