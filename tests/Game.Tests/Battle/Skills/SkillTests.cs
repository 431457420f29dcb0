/*
 * Runs skills in simulated battles and checks that they take effect, end and leave the board
 * playable. Three theories draw their IDs from the game's tables and share one path: build a
 * board, start the skill, let AssertDoesSomething wait for a change, then let AssertEnds wait for
 * the end. That order matters, because the first compares with a snapshot that it takes when it is
 * called. The other tests set up single situations, such as a stopped clock or a fever that runs
 * out. They place pieces on a board without matches and advance it frame by frame until a
 * condition holds or a limit is reached.
 */
using Rokkaku.Content;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>Starts every skill of the game's data in a battle.</summary>
public class SkillTests
{
    /// <summary>
    /// Counted in frames, 60 to the second, so a wait gives up after 20 seconds of battle.
    /// </summary>
    private const int MaxFrames = 1200;

    /// <summary>
    /// A set ID of 0 means that the unit has no skill. Units that share a set still get a case
    /// each.
    /// </summary>
    public static TheoryData<ulong> Units => [.. Data.GetUnitData().Where(u => u.SkillSetId != 0).Select(u => u.UnitId)];

    /// <summary>
    /// Several enemies can share a set, so duplicates are dropped and the test picks the first
    /// enemy that has it.
    /// </summary>
    public static TheoryData<int> EnemySkills =>
        [.. Data.Enemies.DebugGetEnemyList().SelectMany(e => e.SkillData).Select(s => s.EnemySkillSetId).Distinct()];

    /// <summary>
    /// Theory data may be read before any test has built a board, so this goes to the tables
    /// themselves and doesn't rely on ResourceManager.
    /// </summary>
    private static CharacterDatabase Data => GameFiles.ReadTables().Master.CharacterDatabase;

    /// <summary>
    /// Characters and stickers draw on the same passive sets. The filter for 0, which means no
    /// skill, comes after both lists are joined and so covers both.
    /// </summary>
    public static TheoryData<int> PassiveSkills =>
        [.. Data.GetUnitData().Select(u => u.PassiveSkillSetId)
            .Concat(GameFiles.ReadTables().Master.ItemDatabase.GetStickerAll().Select(s => s.PassiveSkillSetId))
            .Where(id => id != 0).Distinct()];

    [Theory]
    [MemberData(nameof(Units))]
    public void ACharactersSkillDoesSomethingAndEnds(ulong unit)
    {
        // The unit takes the first place and so becomes the leader, whose skill is under test. It
        // is filtered out of the friends so that the team of six doesn't contain it twice.
        var board = Start([unit, .. BoardWorld.Friends.Where(u => u != unit).Take(5)]);
        var skill = board.Charas[0].Skill!;
        // The gauge gets exactly the cost of the skill, so a skill that demanded more than it
        // states would fail to start.
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, skill.SkillActivateCount);
        Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
        board.FrameDone = () => TapOnce(board, skill);
        AssertDoesSomething(board, skill);
        // The fever may start only after the first effect has been seen. Its timer is part of what
        // Describe compares, so an earlier start would pass for an effect of the skill.
        if (skill.BattleHooks.OnComboPopStart is not null) board.StartFever();
        AssertEnds(board, skill);
        // Neither the tap nor the fever may count as another use.
        Assert.Equal(1, board.Stage.BattleResult.MainSkillCount);
    }

    [Theory]
    [MemberData(nameof(EnemySkills))]
    public void AnEnemysSkillDoesSomethingAndEnds(int set)
    {
        // This skill doesn't go through the gauges or ActivateSkill. It gets a node of its own
        // under the stage and is started directly.
        var board = Start(BoardWorld.Friends);
        var enemy = ResourceManager.CharacterDatabase.Enemies.DebugGetEnemyList().First(e => e.SkillData.Any(s => s.EnemySkillSetId == set));
        var skill = new Node("Skill", board.Stage.Node).Add<PuzzleSkillBase>();
        skill.SetPuzzleStage(board.Stage, enemy, enemy.SkillData.First(s => s.EnemySkillSetId == set));
        // Half the life and some charge in the leader's gauge let a skill move either value up or
        // down. Both must be set before AssertDoesSomething takes its snapshot, or the setup
        // itself would count as an effect.
        board.Stage.BossPortrait.SetLife(board.Stage.BossPortrait.MaxLife / 2);
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 12);
        skill.StartCutIn();
        AssertDoesSomething(board, skill);
        AssertEnds(board, skill);
    }

    [Theory]
    [MemberData(nameof(PassiveSkills))]
    public void APassiveSkillDoesSomethingAndEnds(int set)
    {
        // The leader stands in as owner for each passive set, whether it comes from a character or
        // a sticker. StartCutIn starts the skill by hand instead of waiting for an event of the
        // battle.
        var board = Start(BoardWorld.Friends);
        var skill = new Node("Skill", board.Stage.Node).Add<PuzzleSkillBase>();
        skill.SetPuzzleStage(board.Stage, board.Charas[0], ResourceManager.CharacterDatabase.Skills.GetPassiveSkill(set));
        skill.StartCutIn();
        AssertDoesSomething(board, skill);
        AssertEnds(board, skill);
    }

    [Fact]
    public void ABadgeOfASkillThatGrowsBeginsBelowItsHighest()
    {
        // Each unit leads a new battle, so the level is read before anything can have raised it.
        // The loop stops at the first failure, and the skill's name in the message tells which
        // unit it was.
        foreach (var unit in Data.GetUnitData().Where(u => u.SkillSet?.SkillStyleId == ESkillStyleType.Boost))
        {
            var skill = Start([unit.UnitId, .. BoardWorld.Friends.Where(u => u != unit.UnitId).Take(5)]).Charas[0].Skill!;
            var (level, highest) = InBattleSkillGrowth.GetGrowthLevel(skill, new SkillParameters(skill.Info));
            Assert.True(level == 1 && highest > 1, unit.SkillName);
        }
    }

    // This character's passive skill adds attack power when the character has used the main skill.
    [Fact]
    public void APassiveSkillSetsInWhenItsConditionIsMet()
    {
        var board = Start([10020001, .. BoardWorld.Friends.Take(5)]);
        // Keeps the pops of the two uses from filling the fever gauge, so no fever starts in
        // between.
        board.Stage.Modifiers.FeverGaugeBlocked.BaseValue = true;
        foreach (var use in (ulong[])[1, 2])
        {
            board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 100);
            Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
            // Each use adds 60, so the bonus must reach 60 after the first and 120 after the
            // second.
            Assert.True(board.RunUntil(600, () => board.Stage.Damage.SkillBuffDamage == 60 * use));
            // Gives the skill time to end, because ActivateSkill refuses a skill that is still
            // running.
            board.Tick(60);
        }
        // Two uses have brought the bonus to 120. After the event of the rush, the worth of a
        // single use must be left.
        board.Stage.Events.ProcOnRushSkills();
        Assert.Equal(60UL, board.Stage.Damage.SkillBuffDamage);
    }

    /// <summary>An enemy's rules may replace the leader's skill. The new skill must wait for a tap, like the leader's own.</summary>
    [Fact]
    public void StickersAddThePowerOfTheirLevelAndALentSkillItsOwn()
    {
        const int Power = 10000;
        var board = Start(BoardWorld.Friends);
        // The list starts at level 1, so levels[1] belongs to level 2. The cast comes before the
        // division, which therefore drops the remainder: 550 gives 5.
        var levels = Data.Skills.GetPassiveSkill(Power)!.SkillData.Select(static level => (ulong)level.ParamB / 100).ToArray();
        foreach (var level in (int[])[2, 5]) board.Stage.Skills.CreateStickerSkill(new() { PassiveSkillSetId = Power, PassiveLvParam = level });
        Assert.True(board.RunUntil(120, () => board.Stage.Damage.AllBuffDamage == levels[1] + levels[4]));
        // The leader is lent the same set that the stickers use. With a full gauge and 120 frames
        // to wait, the sum must stay as it is, which shows that the lent skill doesn't start by
        // itself as a sticker's does.
        board.Charas[0].Skill!.SetOverrideSkill(Power);
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 100);
        board.Tick(120);
        Assert.Equal(levels[1] + levels[4], board.Stage.Damage.AllBuffDamage);
        Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
        // The lent skill has no sticker level and adds the value of level 1 to those of levels 2
        // and 5.
        Assert.True(board.RunUntil(120, () => board.Stage.Damage.AllBuffDamage == levels[0] + levels[1] + levels[4]));
    }

    /// <summary>Only the game's own stage shows cut-ins.</summary>
    [Fact]
    public void ASkillBeginsWhenItsCutInIsOver()
    {
        // The team is named in the plan here, not passed beside it as in Start. This sets up the
        // stage on which cut-ins are shown.
        var board = new BoardWorld(5, GameFiles.ReadTables(),
            new BattlePlan { Enemy = new EnemyData { RuleSetId = 1 }, UnitIds = BoardWorld.Friends }).Start();
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 100);
        Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
        Assert.True(board.Stage.View.SkillView.IsPlayerCutinActive);
        // The wait ends once the intro has begun, so the next check catches a cut-in that still
        // overlaps it.
        Assert.True(board.RunUntil(MaxFrames, () => board.Charas[0].Skill!.State == PuzzleSkillBase.ESkillState.Intro));
        Assert.False(board.Stage.View.SkillView.IsPlayerCutinActive);
    }

    /// <summary>A villain can refuse a skill that has just started. That counts as a use, but the skill hasn't found any places yet.</summary>
    [Fact]
    public void ASkillThatRemembersPlacesStillFindsThemAfterRefusals()
    {
        var board = Start([10060001, .. BoardWorld.Friends.Take(5)]);
        LayQuietly(board);
        var (owner, skill) = (board.Charas[0], board.Charas[0].Skill!);
        // Each of the six rows holds every character once, so the owner starts with six pieces.
        var before = board.Stage.Board.GetCharaPieceCount(owner);
        foreach (var isRefused in (bool[])[true, true, false])
        {
            board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 100);
            Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
            // Cancelling directly after the start leaves the skill no frame in which to find its
            // places. Only the third use gets that far and can add pieces of the owner.
            if (isRefused) skill.CancelSkill();
            // The next use must wait for this one to end, or ActivateSkill would return false.
            Assert.True(board.RunUntil(MaxFrames, () => skill is { IsRunning: false, IsInactive: true }));
        }
        Assert.True(board.Stage.Board.GetCharaPieceCount(owner) > before);
    }

    [Fact]
    public void MatchesPayAtOnceWhileTheClockStands()
    {
        var board = StopTime(20050000);
        var time = board.Stage.Clock.RemainingTime;
        var score = 0UL;
        // The second line must raise the score above what the first has paid, so each line has to
        // pay within its own 90 frames.
        foreach (var row in (int[])[5, 0])
        {
            Line(board, row);
            Assert.True(board.RunUntil(90, () => board.Stage.BattleResult.Score > score));
            score = board.Stage.BattleResult.Score;
        }
        // The exact comparison is intended: a clock that stands doesn't lose even a fraction of a
        // second.
        Assert.Equal(time, board.Stage.Clock.RemainingTime);
        Assert.True(board.RunUntil(600, () => board.Stage.Clock.RemainingTime < time));
    }

    // At its end the skill interrupts play for a moment.
    [Fact]
    public void APieceStaysInTheHandWhenTimeGoesOn()
    {
        var board = StopTime(20050000);
        board.Hold(board.At(2, 1));
        var held = board.Stage.BoardInput.TouchPiece!;
        Assert.True(board.RunUntil(900, () => board.Stage.Skills.IsAnySkillActive));
        // Two empty spaces below the held piece make its column fall by two, so the piece that was
        // taken from row 1 now belongs to row 3.
        foreach (var row in (int[])[4, 5]) board.Put(board.At(2, row), null, null);
        board.Stage.Spawner.StartSpawnMode();
        board.Tick(20);
        Assert.Equal((true, board.At(2, 3)), (board.Stage.Skills.IsAnySkillActive, held.AssignedSpace));
        // Only the space assigned to the piece has moved. Its picture must still be near the
        // finger, which hasn't left row 1.
        Assert.InRange(held.TouchDistance(board.At(2, 1).Node.WorldPosition), 0, 40);
    }

    [Fact]
    public void ThePartnerRestsAfterASkillThatEndsWithTheFever()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var (stage, skill) = (board.Stage, board.Charas[1].Skill!);
        var partner = new Node("Partner").Add<ModelControl>();
        // The models are indexed by rank, so the partner stands in place 1 and the leader has no
        // model.
        stage.View.Models = [null, partner];
        skill.SetPuzzleStage(stage, board.Charas[1], SkillText.Read(ESkillType.Destroy_Return_Pieces, "A1"));
        board.StartFever();
        Assert.True(stage.Skills.ActivateSkill(ECharaRank.Sub));
        Assert.True(board.RunUntil(300, () => skill.AllowNormalInput));
        // Cuts the fever to half a second, so that it runs out while the skill is still at work.
        stage.Fever.SetFollowUpTime(0.5f);
        Assert.Equal(ModelControl.EMotion.Charge, partner.CurrentAction);
        Assert.True(board.RunUntil(300, () => !skill.WasActive));
        // Both values are read in the same frame: the partner must rest while the end of the fever
        // is still being processed, not only after it.
        Assert.Equal((true, ModelControl.EMotion.Base), (stage.FeverEnd.IsProcessingFollowUpEnd, partner.CurrentAction));
    }

    /// <summary>The leader's skill rewards each large square that pops early. None does while the partner's skill collects the groups.</summary>
    [Fact]
    public void ACollectedSquareDoesntRaiseTheNextOnesDamage()
    {
        var run = new SkillRun(new(ESkillType.Enter_Fever_EraseSizeImmediate, "A2 B1 D1 E1", "")).Start();
        var (board, partner) = (run.Board, run.Board.Charas[1]);
        Assert.True(board.RunUntil(MaxFrames, () => run.Skill.AllowNormalInput));
        partner.Skill!.SetPuzzleStage(run.Stage, partner, SkillText.Read(ESkillType.Stop_Time_Pool, "A2"));
        Assert.True(run.Stage.Skills.ActivateSkill(ECharaRank.Sub));
        Assert.True(board.RunUntil(MaxFrames, () => partner.Skill.AllowNormalInput));
        // The four a in the top left corner form the large square. This first one is collected by
        // the partner's skill and must not count for the leader's.
        BoardCase.Do(board, "aadfef/aafabc");
        Assert.True(board.RunUntil(MaxFrames, () => !partner.Skill.IsRunning));
        board.Tick(60);
        BoardCase.Do(board, "aadfef/aafabc");
        // The same square, laid again after the collecting has ended, must get the multiplier of a
        // first one. Had the collected square counted, the value would be higher.
        Assert.Equal(2, Assert.Single(run.Stage.Combos.ComboPool, static c => c.Pop.IsFixedPulseTimer).DamageCalculator.SkillScoreMultiplier);
    }

    /// <summary>Collected pieces that a bomb changes stay in their group. The large pieces must still show what is there.</summary>
    [Fact]
    public void ABombMovesTheLargePieceOfCollectedMatches()
    {
        var run = new SkillRun(new(ESkillType.Stop_Time_Pool, "A2", "") { Change = static b => b.StartFever() }).Start();
        Assert.True(run.Board.RunUntil(MaxFrames, () => run.Skill.AllowNormalInput));
        BoardCase.Do(run.Board, "ffcade/ffBecd/cdebfc/bbcdef/cdefab/efabcd");
        // A dot marks a space covered by a large piece. Here one large f stands for the square of
        // four.
        Assert.Equal(["f.cade", "..Becd"], BoardCase.Show(run.Board)[..2]);
        run.Board.Tap(run.Board.At(2, 1));
        run.Board.Tick(60);
        // The bomb turns one f of the square into a, so the other three are shown singly again.
        // The large piece now stands for the new square of a in columns 2 and 3.
        Assert.Equal(["ffa.de", "fa..cd"], BoardCase.Show(run.Board)[..2]);
    }

    /// <summary>A bomb can change the piece that is shown for a whole square into the same character again.</summary>
    [Fact]
    public void ALargePieceStaysLargeIfABombDoesntChangeItsCharacter()
    {
        var run = new SkillRun(new(ESkillType.Stop_Time_Pool, "A2", "") { Change = static b => b.StartFever() }).Start();
        Assert.True(run.Board.RunUntil(MaxFrames, () => run.Skill.AllowNormalInput));
        // With this shape the bomb changes its whole row, which includes the upper half of the
        // square of a.
        ResourceManager.CharacterDatabase.Enemies.GetPiece(BoardTestData.Bomb)!.TapShapeId = BoardTestData.Row;
        BoardCase.Do(run.Board, "Bbaaef/cdaabc/efbdcd/abcdef/cdefab/efabcd");
        run.Board.Tap(run.Board.At(0, 0));
        run.Board.Tick(60);
        // The top row has become a throughout, but the square still shows one large piece, with
        // dots for the three spaces it covers.
        Assert.Equal(["aaa.aa", "cd..bc"], BoardCase.Show(run.Board)[..2]);
        Assert.Equal(2, run.Board.At(2, 0).AssignedPiece!.PictureLayout.CurrentSize);
    }

    [Fact]
    public void KeptMatchesPopTogetherWhenTimeGoesOn()
    {
        var board = StopTime(30060001);
        // The record of the kept group was used before, for a group that folded onto this space.
        Assert.Single(board.Stage.Combos.ComboPool, c => c.IsSpecialChange).PopScheduler.SetMergeToSpace(board.At(0, 0));
        // The two lines lie at opposite edges and belong to different characters, so they can't
        // join by touching.
        foreach (var row in (int[])[5, 0])
        {
            Line(board, row);
            board.Tick(60);
        }
        Assert.Equal((0, 0UL), (board.Stage.BattleResult.TotalPopCount, board.Stage.BattleResult.Score));
        Assert.True(board.RunUntil(600, () => board.Stage.BattleResult.Score > 0));
        // Both lines of four pop as one group: eight pieces, but a single combo.
        Assert.Equal((8, 1), (board.Stage.BattleResult.TotalPopCount, board.Stage.BattleResult.TotalCobmo));
        Assert.Single(board.Stage.Board.PieceList, p => p.IsBombType);
    }

    [Fact]
    public void WhatAVillainTakesIsWorthNothing()
    {
        var enemy = Data.Enemies.GetEnemyData(30370003)!;
        var board = new BoardWorld(5, GameFiles.ReadTables(), BoardWorld.Friends, new BattlePlan { Enemy = enemy }).Start();
        var stage = board.Stage;
        LayQuietly(board);
        var skill = stage.BossPortrait.Attacks.SkillAt(Array.FindIndex(enemy.SkillData, static s => s.SkillName == "まだ 帰らないで"))!;
        skill.StartCutIn();
        Assert.True(board.RunUntil(MaxFrames, () => skill.BattleHooks.OnComboPopStart is not null));
        Line(board, 5);
        // Also waits for the attacks to be processed. Otherwise the score could be zero merely
        // because it hadn't been paid yet.
        Assert.True(board.RunUntil(MaxFrames, () => stage.BattleResult.TotalPopCount > 0 && !stage.Combos.IsProcessingAttacks));
        // The counter of the fever must still be at its full starting count, as it falls when
        // matches pay.
        Assert.Equal(
            (0UL, stage.Rules.FollowUpActiveCount, 0f),
            (stage.BattleResult.Score, stage.Fever.FollowUpCounter, stage.Gauges.SkillCount.Sum()));
    }

    /// <summary>The last blow can fall while the villain begins a skill. The time that this skill takes would be missing in the rush.</summary>
    [Fact]
    public void ABeatenVillainTakesNoMoreTime()
    {
        var enemy = Data.Enemies.GetEnemyData(30360001)!;
        var board = new BoardWorld(5, GameFiles.ReadTables(), BoardWorld.Friends, new BattlePlan { Enemy = enemy }).Start();
        var skill = board.Stage.BossPortrait.Attacks.SkillAt(Array.FindIndex(enemy.SkillData, static s => s.SkillName == "あしたやる"))!;
        var time = board.Stage.Clock.RemainingTime;
        skill.StartCutIn();
        board.Stage.BossPortrait.SetLife(0);
        Assert.True(board.RunUntil(MaxFrames, () => board.Stage.End.ClearState != Game.Battle.Board.EClearState.Playing));
        // Half a second is left for the battle to notice the defeat; anything beyond that was
        // taken by the skill.
        Assert.InRange(board.Stage.Clock.RemainingTime, time - 0.5f, time);
    }

    /// <summary>
    /// A skill with a shape numbers the pieces in it, so that its effects reach them in waves. The numbers can stay when it ends, but must not delay
    /// the effects of a later skill on pieces that it finds without a shape.
    /// </summary>
    [Theory]
    [InlineData(30050001)]
    [InlineData(50010001)]
    [InlineData(50020000)]
    [InlineData(50030001)]
    public void AnEarlierSkillsWavesDelayNoEffects(ulong unit)
    {
        // Both runs build the same battle and differ only in the old wave number, so any
        // difference in the sums comes from that number.
        Assert.Equal(SumEffectDelays(0), SumEffectDelays(9));

        // Returns the frames for which the skill's effects are delayed, added up until the first pieces pop.
        int SumEffectDelays(int oldWave)
        {
            var plan = new BattlePlan { Enemy = new EnemyData { RuleSetId = 1 }, UnitIds = [unit, .. BoardWorld.Friends.Take(5)] };
            var board = new BoardWorld(5, GameFiles.ReadTables(), plan).Start();
            var skill = board.Charas[0].Skill!;
            var sum = 0;
            LayQuietly(board);
            NumberPieces();
            Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
            // The count is added in each frame, so an effect that waits for three frames adds
            // three.
            board.FrameDone = () => sum += skill.Effects.DelayedEffectCount;
            Assert.True(board.RunUntil(MaxFrames, () => skill.State == PuzzleSkillBase.ESkillState.Active));
            // A skill that hands play back to the player may pop nothing by itself, so a line
            // supplies the pops. The pieces are then numbered again to include those just placed.
            if (skill.AllowNormalInput)
            {
                Line(board, 5);
                NumberPieces();
            }
            Assert.True(board.RunUntil(MaxFrames, () => board.Stage.BattleResult.TotalPopCount > 0));
            return sum;

            void NumberPieces() => board.Stage.Board.PieceList.ForEach(p => p.SetShapeOrder(oldWave));
        }
    }

    /// <summary>Pieces of a villain that match one another would damage him without any move of the player.</summary>
    [Fact]
    public void NoVillainLaysOutPiecesThatMatchOneAnother()
    {
        var board = Start(BoardWorld.Friends);
        foreach (var (enemy, info) in Data.Enemies.DebugGetEnemyList().SelectMany(static e => e.SkillData, static (e, info) => (e, info)))
        {
            var owner = SkillWithOwner.OfEnemy(enemy, info);
            var row = new SkillParameters(owner);
            // Only skills with a static range that change the type of pieces are checked.
            if (owner.SkillSet is not { SkillRangeType: ESkillRangeType.Range_Static } || row.ChangePieceType is not { } type) continue;
            foreach (var shape in (Shape?[])[row.ShapeDataA, row.ShapeDataB, row.ShapeDataC, row.ShapeDataD, row.ShapeDataE])
            {
                // The board is laid anew for each shape, so that pieces changed for the previous
                // one can't cause a match.
                LayQuietly(board);
                var area = board.Stage.ShapeFinder.GetBestShapeList(board.At(0, 0), shape, false, false);
                // Only the type changes. The characters stay as laid, with no two neighbours
                // alike, so a match found below is due to the new type.
                foreach (var space in area) board.Put(space, space.AssignedPiece!.CharaInfo, type);
                Assert.False(
                    area.Exists(one => area.Exists(other => one.IsNextTo(other) && one.AssignedPiece!.CanMatchWith(other.AssignedPiece!))),
                    $"{enemy.StageText}: {info.SkillName}");
            }
        }
    }

    /// <summary>
    /// Expects a unit whose skill stops the clock, and returns as soon as the clock stands. The
    /// board has no matches by then, so callers decide which groups form.
    /// </summary>
    private static BoardWorld StopTime(ulong unit)
    {
        var board = Start([unit, .. BoardWorld.Friends.Take(5)]);
        LayQuietly(board);
        board.Stage.Gauges.SetSkillGauge(ECharaRank.Main, 100);
        Assert.True(board.Stage.Skills.ActivateSkill(ECharaRank.Main));
        Assert.True(board.RunUntil(200, () => board.Stage.Clock.PauseGameTime));
        return board;
    }

    /// <summary>
    /// Neighbours never share a character: the number grows by 1 to the right and by 2 downwards,
    /// so diagonals differ by 1 or 3. With letters for the six characters, the rows read abcdef,
    /// cdefab, efabcd and then repeat.
    /// </summary>
    private static void LayQuietly(BoardWorld board)
    {
        foreach (var space in board.Stage.Board.HexList) board.Put(space, board.Charas[(space.X + 2 * space.Y) % 6], null);
    }

    /// <summary>
    /// Puts four pieces of one character side by side, enough for a match. Row 5 gets the leader's
    /// and other rows the partner's, so two lines remain separate groups.
    /// </summary>
    private static void Line(BoardWorld board, int row)
    {
        for (var x = 0; x < 4; x++) board.Put(board.At(x, row), board.Charas[row == 5 ? 0 : 1], null);
    }

    /// <summary>
    /// The huge life keeps the villain from being beaten, which would end the battle before the
    /// skill has ended.
    /// </summary>
    private static BoardWorld Start(ulong[] units)
    {
        var enemy = new EnemyData { RuleSetId = 1, OverrideHp = 1_000_000_000 };
        return new BoardWorld(5, GameFiles.ReadTables(), units, new BattlePlan { Enemy = enemy }).Start();
    }

    /// <summary>
    /// Meant as a frame callback: it does nothing until the skill waits for input, then removes
    /// itself so that later frames don't tap again.
    /// </summary>
    private static void TapOnce(BoardWorld board, PuzzleSkillBase skill)
    {
        if (!skill.IsSkillInputing) return;
        board.FrameDone = null;
        board.Tap(board.At(2, 2));
    }

    /// <summary>
    /// The skill must be both stopped and inactive, as one can come before the other. The extra
    /// second lets pieces settle before the board is checked for faults.
    /// </summary>
    private static void AssertEnds(BoardWorld board, PuzzleSkillBase skill)
    {
        Assert.True(board.RunUntil(MaxFrames * 2, () => skill is { IsRunning: false, IsInactive: true }));
        board.Tick(60);
        Assert.False(board.Stage.Clock.PauseGameTime || board.Stage.Matcher.BlockMatching || board.Stage.Skills.BlockOtherSkills);
        Assert.Empty(BoardConsistency.FindFaults(board.Stage));
    }

    /// <summary>
    /// Call this right after the skill has started and before any frame has passed, since a change
    /// made before the snapshot would go unnoticed.
    /// </summary>
    private static void AssertDoesSomething(BoardWorld board, PuzzleSkillBase skill)
    {
        var before = Describe(board, skill);
        Assert.True(board.RunUntil(MaxFrames, () => Describe(board, skill) != before));
    }

    /// <summary>
    /// Lists what a skill can change: pieces, gauges, life, time, bonuses, fever, the pieces to
    /// fall, and hooks. An empty space yields just a colon. Time counts in steps of two seconds, so
    /// a single frame seldom shows: 50 and 49.9 both give 25.
    /// </summary>
    private static string Describe(BoardWorld board, PuzzleSkillBase skill)
    {
        var (stage, score, queue) = (board.Stage, board.Stage.Damage, board.Stage.SpawnChooser);
        var pieces = stage.Board.HexList.Select(static space =>
            $"{space.AssignedPiece?.CharaInfo?.Chara?.UnitId}:{space.AssignedPiece?.PieceTypeData?.PieceTypeId}");
        object[] rest =
        [
            stage.BossPortrait.Life, Math.Round(stage.Clock.RemainingTime / 2),
            score.AllBuffDamage + score.NormalBuffDamage + score.SkillBuffDamage + score.TotemBuffDamage,
            stage.Fever.FollowUpTimer > 0, queue.ExtraSpawnList.Count, queue.SpawnCharaList.Count,
            skill.BattleHooks.OnAnySkillStart is null, skill.BattleHooks.OnComboPopStart is null, skill.AllowNormalInput,
        ];
        return string.Join(' ', [.. pieces, .. stage.Gauges.SkillCount, .. rest]);
    }
}
