/*
 * Builds a small, consistent set of master tables and writes it as JSON files for a test server.
 * Make creates most tables as one reply object, which WriteTo splits into a file for each table;
 * challenges and login bonuses are written separately. The tables refer to each other by id, so
 * cards, missions, enemies and rewards have to be changed together. FillTowerDecks works on a
 * player's rows instead and gives her the decks that a tower needs.
 */
using System.Text.Json.Nodes;
using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Players;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>The content of a small game: six characters, a few cards of different kinds, and their rewards.</summary>
internal static class TestMaster
{
    public const ulong Leader = 10010000;
    public const ulong Sub = 10050000;
    public const ulong Enemy = 30350001;

    /// <summary>The enemy of the tutorial's last battle.</summary>
    public const ulong Lesson = 3;
    public const int Story = 1;
    public const int Sequel = 2;
    public const int Practice = 50;
    public const int ScoreAttack = 300;
    public const int Bingo = 600;
    public const int Chain = 801;
    public const int EventChain = 901;
    public const int Tower = 921;
    public const int EventPoint = 7;
    /// <summary>
    /// The order matters: the position gives each character its OrderNo, from 0, and its attribute,
    /// from 1 to 6.
    /// </summary>
    public static readonly ulong[] LineUp = [Leader, Sub, 20010000, 30010000, 40010000, 50010000];

    /// <summary>Gives new players a deck for each floor of a tower.</summary>
    public static void FillTowerDecks(PlayerRows rows, MasterDatabase master)
    {
        // Leader and Sub are left out. The four ids at the end are not in this small content, so
        // the check below drops them here, but they are added where the master tables know them.
        ulong[] friends = [.. LineUp.Skip(2), 20040000, 30050000, 40050000, 40020000];
        foreach (var unit in friends.Where(unit => master.CharacterDatabase.GetUnitData(unit) is not null))
            rows.Units.Add(UnitRows.Create(master.CharacterDatabase, unit, DateTime.UnixEpoch));
        // Pairs the characters in row order: six of them make the decks 1 to 3, the first with
        // rows 1 and 2. The number of characters must be even, since a last chunk of one has no
        // pair[1].
        foreach (var (n, pair) in rows.Units.All.Select(unit => unit.unit_id).Chunk(2).Index())
            rows.TowerDecks.Add(new U_UnitSet { deck_id = n + 1, leader_unit_id = pair[0], sub_unit_id = pair[1] });
    }

    public static void WriteTo(TestServer server)
    {
        // Serializing the reply and parsing it again gives the tables under their wire names,
        // which become the file names.
        foreach (var (name, table) in JsonNode.Parse(RecordSerializer.Write(Make()))!.AsObject())
        {
            // Skips fields that aren't tables, and tables that Make leaves unset.
            if (name.StartsWith("m_", StringComparison.Ordinal) && table is not null) server.Write($"master/{name}.json", table.ToJsonString());
        }

        // The first challenge asks for two plays of any kind, the second for one play of the card
        // Sequel. Both pay through reward management 1, which is 50 event points.
        Write(server, "m_challenge", new M_Challenge[]
        {
            new() { challenge_id = 1, challenge_period = 3, challenge_type = (int)ChallengeTypeId.PlayCount, param1 = 2, reward_management_id1 = 1 },
            new() { challenge_id = 2, challenge_period = 1, challenge_type = (int)ChallengeTypeId.PlayCountStoryCard, param1 = 1, param3 = Sequel },
        });
        Write(server, "m_login_bonus", new M_LoginBonus[]
        {
            new()
            {
                // Day 1 gives 50 event points and day 2 gives 10 diamonds, by way of the reward
                // management rows in Make.
                login_bonus_id = 1, login_bonus_type = 1, loop_flag = true,
                reward = [new() { days_no = 1, reward_management_id1 = 1 }, new() { days_no = 2, reward_management_id1 = 2 }],
            },
        });
    }

    private static void Write<T>(TestServer server, string name, T[] rows) =>
        server.Write($"master/{name}.json", RecordSerializer.WriteText(rows));

    /// <summary>
    /// Experience grows with the square of the level: level 2 needs 2 * 2 * 100 = 400 for the next
    /// one. Level 30 has 0, as no level follows it. Each fifth level, from 5 to 30, also gives 100
    /// coins.
    /// </summary>
    private static MasterReply Make() => new()
    {
        m_global_setting = new GlobalSettings
        {
            UnitLvMax = 50,
            BattleTime = 9000,
            StaminaRecoveryTime = 300,
            FollowCountMax = 10,
            FollowerCountMax = 10,
            BasePoints = 10,
            PointBonus = 150,
            CoinBoost = 150,
            LoseExpCoefficient = 50,
            LeaderCharaExpMultiplier = 150,
            SubCharaExpMultiplier = 120,
            OtherCharaExpMultiplier = 100,
            PartyAddExp = 200,
            PartyAddCoin = 200,
            Boost1Price = 100,
            Boost2Price = 100,
            Boost3Price = 100,
            Boost4Price = 100,
            TutorialEnemy1Id = 1,
            TutorialEnemy2Id = 2,
            TutorialEnemy3Id = Lesson,
        },
        m_unit = [.. LineUp.Select((id, n) =>
            new UnitInfo { UnitId = id, OrderNo = (ulong)n, Rarity = UnitRarityId._1, AttrId = [n + 1], CanJoinAsExtra = true })],
        m_unit_level = [.. Enumerable.Range(1, 30).Select(n =>
            new CharacterExp { UnitLevel = n, Next = n == 30 ? 0 : (ulong)(n * n * 100), Coin = n % 5 == 0 ? 100UL : 0 })],
        m_mansion_level = [new MansionExp { MansionLevel = 1, Next = 1000, Coin = 10, RoomNo = 101 }],
        m_enemy = [new EnemyData { EnemyId = Enemy, VisualId1 = Leader, BonusScore = 50 }, new EnemyData { EnemyId = Lesson }],
        m_score_config = new ScoreConfig { BaseDamageAdd = 100 },
        m_enemy_level = [new EnemyLevelToHP { Hp = 10_000 }],
        m_coin_chain = new ScoreConfig { ChainCoin = [0, 0, 0, 1, 2, 5] },
        m_story_card =
        [
            Card(Story, StoryCardType.Permanent, [11, 12], 5),
            Card(Sequel, StoryCardType.Permanent, [21], 5, Story),
            Card(Practice, StoryCardType.FreeBattle, [51], 0),
            Card(ScoreAttack, StoryCardType.ScoreAttack, [31], 1),
        ],
        m_bingcard =
        [
            new StoryCardInfo
            {
                // The 25 squares have the ids 6000 to 6024, the missions 6100 to 6124 and the
                // numbers 1 to 25. The mission rows below are made from the same range, with goals
                // in steps of 60: 6100 asks for 60 deleted blocks, 6101 for a combo of 120, and
                // 6124 for 1500 blocks. Change the two ranges together.
                BingCardId = Bingo, CardType = StoryCardType.Bingo, EndTime = uint.MaxValue,
                BingIds = [new BingIds { BingId = 1, EnemyId = Enemy, EnemyExp = 30, EnemyCoin = 20 }],
                BingMassIds = [.. Enumerable.Range(0, 25).Select(n =>
                    new BingMassIds { BingMassId = 6000 + n, MissionId = 6100 + n, BingNos = n + 1 })],
                RewardId1 = 1, RewardId2 = 2, RewardId3 = 1, RewardId12 = 3,
            },
        ],
        m_chain_card = [Links(Chain, StoryCardType.ChainBattle1), Links(EventChain, StoryCardType.EventChain)],
        m_tower_card =
        [
            new StoryCardInfo
            {
                // A try costs one event point besides stamina. Missions 71 and 72 pay reward 4,
                // which is three points of the same kind.
                TowerCardId = Tower, CardType = StoryCardType.TowerBattle1, EndTime = uint.MaxValue, LoopLimit = 2, UseStamina = 1,
                event_point_id = EventPoint, UsePointCount = 1, MissionIds = [Step(71), Step(72)],
            },
        ],
        m_mission =
        [
            Mission(11, MissionTypeId.Score, 5000, 1), Mission(12, MissionTypeId.PlayCount, 2, 2), Mission(21, MissionTypeId.GetRushCoin, 15, 1),
            Mission(31, MissionTypeId.None, 0, 0), Mission(71, MissionTypeId.PlayCount, 1, 4), Mission(72, MissionTypeId.FeverMode, 2, 4),
            .. Enumerable.Range(0, 25).Select(n => Mission(6100 + n, n % 2 == 0 ? MissionTypeId.DeleteBlock : MissionTypeId.Combo, (n + 1) * 60, 1)),
        ],
        m_score_attack =
        [
            new ScoreAttackInfo { ScoreAttackId = 1, MissionId = 31, Param1 = 5000, RewardId1 = 1 },
            new ScoreAttackInfo { ScoreAttackId = 2, MissionId = 31, Param1 = 9000, RewardId1 = 3 },
        ],
        m_reward =
        [
            new RewardInfo { RewardId = 1, RewardType = RewardTypeId.Coin, Num = 1000 },
            new RewardInfo { RewardId = 2, RewardType = RewardTypeId.Dia, Num = 5, SendTo = RewardTo.PresentBox },
            new RewardInfo { RewardId = 3, RewardType = RewardTypeId.Unit, Num = 1, MiscId = 20010000 },
            new RewardInfo { RewardId = 4, RewardType = RewardTypeId.EventPoint, Num = 3, MiscId = EventPoint },
        ],
        m_reward_management =
        [
            new RewardInfo { RewardManagementId = 1, RewardType = RewardTypeId.EventPoint, Num = 50, MiscId = EventPoint },
            new RewardInfo { RewardManagementId = 2, RewardType = RewardTypeId.Dia, Num = 10 },
        ],
        m_event_point = [new EventPointInfo { event_point_id = EventPoint }],
        m_treasure_box = [new TreasureBoxInfo { treasure_box_id = 1 }],
    };

    /// <summary>
    /// The id serves as the group too, so each card is a group of its own. A previous of 0 means
    /// that no card comes before it; Sequel names Story here. The largest end time keeps the card
    /// from running out during a test.
    /// </summary>
    private static StoryCardInfo Card(int id, StoryCardType type, int[] missions, int stamina, int previous = 0) => new()
    {
        StoryCardId = id,
        CardType = type,
        GroupId = id,
        PrevId = previous,
        EndTime = uint.MaxValue,
        UseStamina = stamina,
        RewardId1 = 1,
        MissionIds = [.. missions.Select(Step)],
    };

    /// <summary>
    /// Makes a chain of three battles against the same enemy. Only the event chain costs points,
    /// two of them. The first win pays 1000 coins and the second the character 20010000; the third
    /// has no reward of its own.
    /// </summary>
    private static StoryCardInfo Links(int id, StoryCardType type) => new()
    {
        ChainCardId = id,
        CardType = type,
        EndTime = uint.MaxValue,
        BattleCount = 3,
        EnemyId = Enemy,
        EnemyExp = 30,
        EnemyCoin = 10,
        event_point_id = EventPoint,
        UsePointCount = type == StoryCardType.EventChain ? 2 : 0,
        reward =
        [
            new ChainCardReward { ChainRewaredId = 1, WinCount = 1, RewardId = 1 },
            new ChainCardReward { ChainRewaredId = 2, WinCount = 2, RewardId = 3 },
        ],
    };

    /// <summary>
    /// All steps share one weak enemy with the same experience and coins, so that tests can
    /// calculate with fixed numbers whichever mission they play.
    /// </summary>
    private static MissionIndex Step(int mission) => new() { MissionId = mission, EnemyId = Enemy, EnemyLevel = 1, EnemyExp = 40, EnemyCoin = 100 };

    /// <summary>
    /// The reward is an id in m_reward, not an amount: mission 11 asks for a score of 5000 and pays
    /// reward 1, which is 1000 coins. Mission 31 has 0 because its rewards come from the score
    /// attack rows, at 5000 and 9000 points.
    /// </summary>
    private static MissionInfo Mission(int id, MissionTypeId type, long goal, int reward) =>
        new() { MissionId = id, MissionType = type, Param1 = goal, RewardId1 = reward };
}
