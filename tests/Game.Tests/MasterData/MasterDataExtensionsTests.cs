/*
 * Fills a small master database and a player's snapshot by hand, then reads the records through
 * ResourceManager to see both combined. SetPlayerState must run before the databases are read.
 */
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.MasterData;

/// <summary>
/// ResourceManager holds its state statically. Test classes of the same collection don't run in
/// parallel, so they can't replace it for each other.
/// </summary>
[Collection("Master data")]
public class MasterDataExtensionsTests
{
    [Fact]
    public void RecordsShowWhatThePlayerHasMadeOfThem()
    {
        var master = new MasterDatabase();
        master.FillTables(new MasterReply
        {
            m_unit = [new() { UnitId = 10010000, Rarity = UnitRarityId.BR, AtkMin = 100, AtkInc = 10 }],
            m_unit_level = [new() { UnitLevel = 1, Next = 100 }, new() { UnitLevel = 2 }],
            m_story_card = [new() { StoryCardId = 1, MissionIds = [new() { MissionId = 5 }, new() { MissionId = 6 }] }],
        });
        var state = new PlayerState(master, TimeProvider.System);
        state.Load(new PlayerSnapshot
        {
            u_unit = [new() { unit_id = 10010000, unit_exp = 150 }],
            u_story_card = [new() { story_card_id = 1, mission_id = 5, clear_flag = true, progress = 3 }],
            u_story_card_set = new() { story_card_id = 1, mission_id = 6 },
        });
        ResourceManager.SetPlayerState(state);

        var unit = Assert.Single(ResourceManager.CharacterDatabase.GetBattleUnitList());
        // 150 points exceed the 100 needed for level 2, and one level adds 10 to the attack of
        // 100.
        Assert.Equal((2, 110UL), (unit.variant.Level, unit.AttackPower));
        var card = ResourceManager.StoryCardDatabase.GetCurrentCard()!;
        // Mission 5 is cleared and 6 is the current one, so two are unlocked, but the card isn't
        // cleared yet.
        Assert.Equal((6, 2, false), (card.CurrentMissionId, card.progress.mission_unlock_count, card.IsCleared));
        Assert.Equal(3, ResourceManager.StoryCardDatabase.GetMission(5)!.progress.param[0]);
    }
}
