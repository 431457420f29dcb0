using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>The skills of the characters must do what the pages and filters say of them.</summary>
public class FriendsSkillTests
{
    private const int Frames = 900, Game = 1015;

    public static TheoryData<ulong> Friends => [.. All.Select(static unit => unit.UnitId)];

    private static IEnumerable<UnitInfo> All =>
        GameFiles.ReadTables().Master.CharacterDatabase.GetUnitData().Where(static unit => unit.Rarity > 0);

    /// <summary>The numbers shown for a skill must change with each level, and its cost must never rise.</summary>
    [Fact]
    public void EachLevelShowsWhatItGives() => Assert.Empty(
        from unit in All
        from level in Enumerable.Range(2, unit.SkillLvData.Length - 1)
        where Shown(unit, level) == Shown(unit, level - 1)
            || unit.GetSkillLevelData(level).ActivateCount > unit.GetSkillLevelData(level - 1).ActivateCount
        select $"{unit.SkillName} {level}");

    [Theory]
    [MemberData(nameof(Friends))]
    public void ASkillIsFoundByAllThatItDoes(ulong id)
    {
        var board = new BoardWorld(
            5, GameFiles.ReadTables(), [id, .. BoardWorld.Friends.Where(friend => friend / CharacterId.CARRY != id / CharacterId.CARRY).Take(5)],
            new BattlePlan { Enemy = new EnemyData { RuleSetId = 1, OverrideHp = 1_000_000_000 } }).Start();
        // No two neighbours are alike, so nothing matches before the skill is used.
        foreach (var space in board.Stage.Board.HexList) board.Put(space, board.Charas[(space.X + 2 * space.Y) % 6], null);
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 100);
        Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
        var (unit, seen, before) = (board.Charas[0].Chara!, SkillFilter.None, Faces(board));
        board.FrameDone = () =>
        {
            seen |= Look(board, before);
            // Some skills only add to the player's own groups.
            if (board.Stage.Combos.ComboPool.Count == 0 && board.Charas[0].Skill!.BattleHooks.OnComboPopStart is not null)
                for (var column = 0; column < 4; column++) board.Put(board.At(column, 0), board.Charas[2], null);
            before = Faces(board);
        };
        board.Tick(Frames);
        // A copying skill may create pieces of any character.
        if (SkillFilter.Copy.Fits(unit)) seen &= ~(SkillFilter.SelfChange | SkillFilter.PartnerChange | SkillFilter.SupportChange);
        // The small games fill the partner's gauge as a consolation for a defeat.
        if (unit.AttrId.Contains(Game)) seen &= ~SkillFilter.SupportChange;
        // The end of a fever delays the enemy's attack a little.
        if (seen.HasFlag(SkillFilter.Fever)) seen &= ~SkillFilter.CounterOjama;
        // There is no filter for the skills that are games.
        Assert.True(seen.Fits(unit) && (seen != SkillFilter.None || unit.AttrId[^1] == Game), $"{unit.SkillName}: {seen}");
    }

    private static (float, float) Shown(UnitInfo unit, int level) => (unit.GetSkillLevelParam1(level), unit.GetSkillLevelParam2(level));

    private static Dictionary<PieceBase, PuzzleChara?> Faces(BoardWorld board) =>
        board.Stage.Board.HexList.Select(static space => space.AssignedPiece).OfType<PieceBase>()
            .Where(static piece => !piece.IsVoid).ToDictionary(static piece => piece, static piece => piece.CharaInfo);

    private static SkillFilter Look(BoardWorld board, Dictionary<PieceBase, PuzzleChara?> before)
    {
        var (stage, seen) = (board.Stage, SkillFilter.None);
        if (stage.Clock.PauseGameTime) seen |= SkillFilter.TimeStop;
        // The player's own groups fill the fever gauge, too, so only a fever before the first pop counts.
        if (stage.Fever.FollowUpTimer > 0 && stage.BattleResult.TotalPopCount == 0) seen |= SkillFilter.Fever;
        if (stage.BossPortrait.Attacks.attackTimer < 0) seen |= SkillFilter.CounterOjama;
        if (stage.Board.PieceList.Exists(static piece => piece.IsBoxType)) seen |= SkillFilter.BoxChange;
        if (stage.Board.PieceList.Exists(static piece => piece.IsPowerType)) seen |= SkillFilter.IntensifiedChange;
        if (stage.Combos.ComboPool.Exists(combo => !combo.IsDone && combo.SkillChara == board.Charas[0])) seen |= SkillFilter.Delete;
        if (stage.BattleResult is { TotalPopCount: 0, Score: 0 } && stage.Gauges.SkillCount[1] > 0) seen |= SkillFilter.SupportChange;
        foreach (var (piece, face) in Faces(board).Where(now => before.TryGetValue(now.Key, out var face) && face != now.Value))
            seen |= Array.IndexOf(board.Charas, face) switch
            {
                0 => SkillFilter.SelfChange,
                1 => SkillFilter.PartnerChange,
                _ => SkillFilter.SupportChange,
            };
        return seen;
    }
}
