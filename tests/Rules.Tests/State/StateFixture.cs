/*
 * Supplies the tests of the player's state with a PlayerState whose master data and clock are
 * known. Master fills a database through the same FillTables call that takes a MasterReply, and
 * NewPlayer joins it with a clock that stands still at Now. The ids, level limits and dates are
 * what the tests calculate with, so changing one means checking the expected values there.
 */
namespace Rokkaku.Rules.Tests.State;

/// <summary>A player with a small set of master data, at a fixed time.</summary>
internal static class StateFixture
{
    public const int Bingo = 50;
    public const int Tower = 60;

    /// <summary>
    /// This is noon in UTC and 21:00 in Japan. The treasure boxes below end at and open one second
    /// after this moment.
    /// </summary>
    public static readonly DateTime Now = new(2030, 1, 2, 12, 0, 0);

    public static PlayerState NewPlayer() => new(Master(), new FixedClock());

    /// <summary>
    /// Builds a new database on each call, so a test can change or replace its own without touching
    /// that of another.
    /// </summary>
    public static MasterDatabase Master()
    {
        var master = new MasterDatabase();
        master.FillTables(new MasterReply
        {
            m_global_setting = new GlobalSettings { StaminaRecoveryTime = 300 },
            m_unit = [Unit(10010000, 5), Unit(10050000, 1), Unit(20010000, 3), Unit(30350000, 2, UnitRarityId.Enemy)],
            m_unit_level = [new() { UnitLevel = 1, Next = 100 }, new() { UnitLevel = 6, Next = 0 }],
            m_approach_type = [new() { ApproachExp1 = 10, ApproachExp2 = 30 }],
            m_mansion_level =
            [
                new() { MansionLevel = 1, Next = 100, RoomNo = 102 },
                new() { MansionLevel = 2, Next = 200, RoomNo = 103 },
                new() { MansionLevel = 5, Next = 300, RoomNo = 104 },
            ],
            m_mission = [new() { MissionId = 1 }, new() { MissionId = 2 }],
            m_story_card =
            [
                new() { StoryCardId = 1, GroupId = 1, MissionIds = [new() { MissionId = 1 }, new() { MissionId = 2 }] },
            ],
            m_bingcard =
            [
                new()
                {
                    // The ids of the squares differ from those of their missions, so that a test
                    // notices when one is used for the other.
                    BingCardId = Bingo,
                    BingMassIds = [new() { BingMassId = 501, MissionId = 1 }, new() { BingMassId = 502, MissionId = 2 }],
                },
            ],
            m_tower_card = [new() { TowerCardId = Tower, LoopLimit = 3, MissionIds = [new() { MissionId = 61 }, new() { MissionId = 62 }] }],
            m_treasure_box =
            [
                new() { treasure_box_id = 1, op_date = "2030-01-01 00:00:00", ed_date = "2030-01-02 12:00:00" },
                new() { treasure_box_id = 2, op_date = "2030-01-02 12:00:01", ed_date = "2031-01-01 00:00:00" },
            ],
            m_item = [new() { ItemId = 100100, CategoryType = ItemCategory.Wallpaper }],
            m_prm_item = [new() { PrmItemId = 200099, CategoryType = (ItemCategory)3 }],
        });
        return master;
    }

    private static UnitInfo Unit(ulong id, ulong order, UnitRarityId rarity = UnitRarityId._1) =>
        new() { UnitId = id, OrderNo = order, Rarity = rarity };

    private sealed class FixedClock : TimeProvider
    {
        /// <summary>
        /// Fixed to UTC, so that results do not depend on the time zone of the machine.
        /// </summary>
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        /// <summary>
        /// The offset of zero is accepted because Now has no kind; a local DateTime would throw
        /// wherever the machine's offset is another.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);
    }
}
