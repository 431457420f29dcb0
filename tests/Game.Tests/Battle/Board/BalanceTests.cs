using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>How often a simulated player who follows the hints and uses skills wins battles of the story.</summary>
public class BalanceTests
{
    private const int Battles = 10;

    [Theory]
    [InlineData(101, 1, 240, 9, 10)] // The first battle is easy, even for a slow player.
    [InlineData(304, 1, 300, 0, 6)] // The last battle of the first book is hard at level 1,
    [InlineData(304, 20, 180, 8, 10)] // and easy at level 20.
    [InlineData(2406, 5, 126, 0, 2)] // The last battle of the story can hardly be won at level 5,
    [InlineData(2406, 20, 126, 3, 7)] // at level 20 a slow player wins it in a few tries,
    [InlineData(2406, 60, 50, 7, 10)] // and at level 60 a quick player mostly wins it.
    public void TheStoryIsAsHardAsIntended(int mission, int level, int pause, int least, int most)
    {
        var state = GameFiles.ReadTables();
        state.Load(new PlayerSnapshot { u_unit = [.. BoardWorld.Friends.Select(id => new U_Unit { unit_id = id, unit_exp = ExpOf(state, level) })] });
        Assert.InRange(Enumerable.Range(0, Battles).Count(seed => IsWon(state, mission, pause, seed)), least, most);
    }

    private static ulong ExpOf(PlayerState state, int level) =>
        level == 1 ? 0 : state.Master.CharacterDatabase.Levels.GetCharacterExpDataByLevel(level - 1)!.Next;

    private static bool IsWon(PlayerState state, int mission, int pause, int seed)
    {
        var (characters, cards) = (state.Master.CharacterDatabase, state.Master.StoryCardDatabase);
        var step = cards.GetCardAll().SelectMany(card => card.MissionIds ?? []).First(s => s.MissionId == mission);
        var enemy = characters.Enemies.GetEnemyData(step.EnemyId)!;
        enemy.OverrideHp = characters.Enemies.GetEnemyHPData(step.EnemyLevel);
        var board = new BoardWorld(seed, state, BoardWorld.Friends, new BattlePlan { Enemy = enemy }).Start();
        Assert.True(new HintPlayer(board, seed) { Pause = pause, UsesSkills = true }.Play(40_000));
        return board.Stage.End.ClearState == EClearState.ClearWait;
    }
}
