/*
 * Runs battles on the game's own stage and checks what the player sees: clocks, gauges, popups,
 * effects, pieces and result windows. A test takes the contest that the board field starts with,
 * or replaces it through Open when it needs another kind of card, villain or team. It then acts on
 * the stage directly, lets frames pass with Tick or RunUntil, and reads the state of the nodes.
 * Several checks depend on the exact frame in which they look, so the waits between the steps are
 * part of the test.
 */
using Rokkaku.Content;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Battle.MiniGames;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Platform.Audio;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Scene;

/// <summary>What the game's own stage shows during a battle.</summary>
public class StageViewTests
{
    /// <summary>
    /// Each test begins with a contest. It isn't readonly, because many tests put another battle in
    /// its place.
    /// </summary>
    private BoardWorld board = Open(StoryCardType.ScoreAttack);

    /// <summary>
    /// Reads the board anew at each use, so it follows when a test replaces the board. A stage kept
    /// in a variable from before would belong to the old battle.
    /// </summary>
    private PuzzleStage Stage => board.Stage;

    [Fact]
    public void WhoPausesAContestTooOftenFindsTheClockRunningBeforeTheBoardIsFree()
    {
        for (var time = 1; time <= 3; time++)
        {
            Stage.PauseGame(false);
            board.World.Find<PauseWindow>()!.Close();
            Assert.True(board.RunUntil(120, () => !Stage.IsPaused));
            // After the first two pauses the controls are free as soon as the pause ends. After
            // the third they stay blocked.
            Assert.Equal(time == 3, Stage.BlocksControls);
        }
        var left = Stage.Clock.RemainingTime;
        board.Tick(30);
        // Both must hold at once: the time goes down while the player still can't move a piece.
        Assert.True(Stage.BlocksControls && Stage.Clock.RemainingTime < left);
        Assert.True(board.RunUntil(120, () => !Stage.BlocksControls));
    }

    [Fact]
    public void ABattleWaitsWhileTheWindowIsInTheBackground()
    {
        board = Open(StoryCardType.Permanent, isAway: true);
        board.Tick(60);
        Assert.True(Stage.IsPaused);
        // A second's worth of frames has passed, yet the clock still shows the full time.
        Assert.Equal(Stage.Clock.MaxBattleTime, Stage.Clock.RemainingTime, 0.1f);
    }

    [Fact]
    public void GivingUpInTheRushKeepsTheVictory()
    {
        board = Open(StoryCardType.Permanent);
        Stage.BossPortrait.SetLife(0);
        // The villain is beaten and the rush has begun, but the battle still counts as being
        // played. This is the moment in which giving up could be taken for a defeat.
        Assert.True(board.RunUntil(1200, () => Stage is { Rush.IsRushTime: true, End.ClearState: EClearState.Playing }));
        Stage.PauseGame(false);
        Screens.WaitForClicks(board.World);
        Screens.Press(board.World.Find<PauseWindow>()!, "GiveUp");
        Assert.True(board.RunUntil(1200, () => Stage.End.ClearState == EClearState.ClearWait));
        Assert.True(Stage is { Pause.RequestQuit: false, BattleResult.IsVictory: true });
    }

    [Fact]
    public void ABossKeepsTheLightsAndWhoIsBeatenSleepsOn()
    {
        var (boss, model) = (Stage.BossPortrait, Stage.BossPortrait.Model1!);
        model.IsBoss = true;
        model.SetCurrentAction(ModelControl.EMotion.Action, ModelControl.EMotion.None, true);
        // Returning from an action to the base motion must not switch off the aura of a boss.
        model.SetCurrentAction(ModelControl.EMotion.Base, ModelControl.EMotion.None, true);
        Assert.True(model.Aura!.IsActive);
        boss.HideAuras();
        Assert.False(model.Aura.IsActive);
        model.SetCurrentAction(ModelControl.EMotion.Action, ModelControl.EMotion.Base, false);
        boss.PlayDead();
        // A hit after the defeat would normally call for a motion. The model may return to its
        // base action, but the animator has to stay in "Die".
        boss.AddDamage(1, false);
        Assert.True(board.RunUntil(300, () => model.CurrentAction == ModelControl.EMotion.Base));
        Assert.True(boss.Animator!.IsInState("Die"));
    }

    // The tapped piece jumps to the finger, here into the right half of the board.
    [Fact]
    public void ARocketInTheLeftHalfFliesRightWhereverItIsTapped()
    {
        var space = board.At(2, 2);
        board.Put(space, board.Charas[0], ResourceManager.CharacterDatabase.Enemies.GetPiece(11));
        // The drag moves the finger 40 to the right of the space. A direction taken from the place
        // of the finger would turn the rocket the other way, with a scale other than 1.
        board.Drag(space, new(40, 0), default, 1);
        Assert.Equal(1, board.World.Find<MirrorOnRight>()!.Node.LocalScale.X);
    }

    // The second number is eight digits and two commas wide, so it has to move to fit on the screen.
    [Theory]
    [InlineData(7, -120, -120)]
    [InlineData(12_345_678, 300, 144)]
    public void DamageIsReadWhereItWasDealtAndOnTheScreen(ulong damage, float dealt, float read)
    {
        // At 34 points for a digit or comma, the ten signs of 12,345,678 are 340 wide. With its
        // middle at 144 the number ends at 144 + 170 = 314, while at 300 it would reach 470. The
        // short number stays where the damage was dealt.
        Stage.View.ScoreAndLifeDisplay.ShowScorePopup(damage, new(dealt, 50, 0), 1);
        Assert.Equal((read, 50), (MathF.Round(board.World.Find<DamagePopup>()!.Node.WorldPosition.X), MathF.Round(board.World.Find<DamagePopup>()!.Node.WorldPosition.Y)));
    }

    // A digit or comma takes 34 points at the usual size.
    [Fact]
    public void TheLargestDamageIsShownSmallerToFitOnTheScreen()
    {
        Stage.View.ScoreAndLifeDisplay.ShowScorePopup(1_218_312_625, default, 1.7f);
        // Thirteen signs of 34 points take 442, and at the wanted size of 1.7 that would be about
        // 751. To stay between 600 and 640, the scale has to come down to about 1.36 to 1.45.
        Assert.InRange(board.World.Find<DamagePopup>()!.Node.LocalScale.X * 34 * "1,218,312,625".Length, 600, 640);
    }

    /// <summary>The effect of the villain's throw has the block's name, and must not be shown again when the block breaks.</summary>
    [Fact]
    public void ABlockTurnsOverWhenItBreaks()
    {
        const int scrap = 20;
        var piece = board.At(2, 2).AssignedPiece!;
        Stage.Board.ReAssignPieceChara(piece, null, ResourceManager.CharacterDatabase.Enemies.GetPiece(scrap), false);
        Assert.Equal("PieceScrap", WaitForEffect());
        // The first effect must be over before the block breaks, or WaitForEffect would find it
        // again and return the old name.
        Assert.True(board.RunUntil(60, () => !piece.View.IsChangeEffectPlaying));
        piece.PieceType.ConstantAbility.BreakBlock();
        Assert.Equal("TurnsOver", WaitForEffect());
        Assert.True(board.RunUntil(60, () => piece.IsBombType));

        // Waits for an effect to start and gives the name of its only active child. Two ways shown
        // at once make it fail as well.
        string WaitForEffect()
        {
            Assert.True(board.RunUntil(60, () => piece.View.IsChangeEffectPlaying));
            board.Tick();
            return Assert.Single(piece.Node.GetInChildren<PieceChangeEffect>()!.Node.Children, static way => way.IsActive).Name;
        }
    }

    [Fact]
    public void AFadingChainLengthComesBackWhereItWas()
    {
        var popup = board.World.FindAll<ComboPopup>().Single();
        Stage.ComboChain.AddComboCount(3, default);
        // Stops in the first frame of the fading, while the popup is still in its place.
        Assert.True(board.RunUntil(600, () => popup.IsPlayingHide));
        var place = popup.Node.LocalPosition;
        // The clock stays stopped until the end of the test, when the modifier is disposed of. One
        // frame of this must be enough to end the fading and leave the popup where it was.
        using var stop = Stage.Modifiers.ClockStopped.Modify(true);
        board.Tick();
        Assert.Equal((false, place), (popup.IsPlayingHide, popup.Node.LocalPosition));
    }

    [Fact]
    public void ARibbonShowsHowLongThePartnerStopsTimeWhileTheLeadersSkillGoesOn()
    {
        board = Open(StoryCardType.Permanent, leader: 20010001, partner: 20050000);
        foreach (var slot in (ECharaRank[])[ECharaRank.Main, ECharaRank.Sub])
        {
            Stage.Gauges.SetSkillGauge(slot, 100);
            // Tries again in each frame until the skill can start. Asking first whether it is
            // active keeps it from being activated a second time.
            Assert.True(board.RunUntil(900, () => Stage.Skills.IsSkillActive((int)slot) || Stage.Skills.ActivateSkill(slot)));
        }
        Assert.True(board.RunUntil(900, () => Stage.Clock.PauseGameTime));
        board.Tick(60);
        var (partner, ribbon) = (Stage.Skills.GetPlayerSkill(1)!, board.World.Find<TimeStopSign>()!.Ribbon!);
        Assert.True(Stage.Skills.IsSkillActive(0) && ribbon.Node.IsActive);
        // The ribbon must follow the partner's remaining share of time, although the leader's
        // skill is active too.
        Assert.Equal(partner.DisplayTime / partner.DisplayTimeMax, ribbon.FillAmount, 0.01f);
    }

    [Theory]
    [InlineData(30350000, true)]
    [InlineData(30370001, false)]
    public void InAFeverTheClockSleepsUnlessItRunsOn(ulong enemy, bool sleeps)
    {
        board = Open(StoryCardType.Permanent, enemy: enemy);
        // The time is read before the fever starts, so a sleeping clock may not lose a single
        // frame during the opening either.
        var (hud, time) = (Stage.View.Hud!, Stage.Clock.RemainingTime);
        hud.Setup(Stage);
        board.StartFever();
        Assert.True(board.RunUntil(300, () => !Stage.View.FeverVisualEffects.IsFeverStartShowing));
        board.Tick(30);
        Assert.Equal((sleeps, sleeps, !sleeps), (Stage.Clock.RemainingTime == time, hud.SleepingClock!.IsActive, hud.Clock!.IsActive));
    }

    [Fact]
    public void AFeversBlowIsTakenOffTheShownLifeOnce()
    {
        board = Open(StoryCardType.Permanent);
        var (hud, boss) = (Stage.View.Hud!, Stage.BossPortrait);
        hud.Setup(Stage);
        board.StartFever();
        // The damage is only collected here, and the villain's life stays full until the fever
        // ends. The gauge already shows what will be left.
        Stage.Fever.CollectDamage(boss.MaxLife / 4);
        board.Tick(2);
        Assert.Equal(0.75f, hud.PredictedLifeGauge!.CurrentRate, 0.01f);
        // With no time left the fever goes into its end, where the collected damage is dealt.
        Stage.Fever.SetFollowUpTime(0);
        Assert.True(board.RunUntil(1200, () => boss.Life < boss.MaxLife));
        board.Tick(2);
        // The life has now really dropped by a quarter. If the collected damage were still taken
        // off as well, the gauge would show 0.5.
        Assert.Equal((EFollowUpEnd.EndWait, 0.75f), (Stage.FeverEnd.CurrentStep, MathF.Round(hud.PredictedLifeGauge.CurrentRate, 2)));
    }

    [Fact]
    public void TheLeadersTotemGrowsInAFeverAndIsSmallAgainAfterIt()
    {
        board = Open(StoryCardType.Permanent);
        board.StartFever();
        Stage.View.PlayTotemAttackProjectile(Stage.MainCharaInfo, default, 3, false);
        var leader = Stage.View.Models[0]!;
        // The totem has to grow visibly first, or the check for 1 at the end would prove nothing.
        Assert.True(board.RunUntil(60, () => leader.TotemScale > 1.1f));
        Stage.Fever.SetFollowUpTime(0);
        Assert.True(board.RunUntil(1200, () => !Stage.FeverEnd.IsWaitFollowUpEnd));
        Assert.Equal(1, leader.TotemScale);
    }

    /// <summary>This villain only feels blows of 1,350 and more.</summary>
    [Fact]
    public void ABlowThatIsTooWeakForTheVillainIsNotTakenOffTheShownLife()
    {
        board = Open(StoryCardType.Permanent, enemy: 30320001);
        var hud = Stage.View.Hud!;
        hud.Setup(Stage);
        board.StartFever();
        // The collected damage adds up to one blow. 1349 is one too little, and 1 more makes 1350,
        // which the villain feels.
        foreach (var (collected, feels) in new[] { (1349UL, false), (1UL, true) })
        {
            Stage.Fever.CollectDamage(collected);
            board.Tick(2);
            Assert.Equal(feels, hud.PredictedLifeGauge!.CurrentRate < 1);
        }
    }

    [Fact]
    public void PracticeShowsTheBestRoundFirst()
    {
        var (scores, chains) = (new Label(), new Label());
        var rounds = board.World.Find<PuzzleStage>()!.Node.Add<FreeBattleUI>();
        (rounds.Scores, rounds.Combos) = ([scores], [chains]);
        // The best round is neither the first nor the last, and it has the shortest chain. This
        // shows that the score decides and that the chain shown belongs to the same round.
        foreach (var (score, chain) in new[] { (900UL, 7), (5000UL, 3), (1000UL, 9) }) rounds.AddRecord(score, 0, chain);
        Assert.Equal(("5,000", "3"), (scores.Text, chains.Text));
    }

    // In a rush the villain is beaten already, and further hits must not take his pride again.
    [Fact]
    public void AVillainLosesHisPrideOnlyOnce()
    {
        board = Open(StoryCardType.Permanent);
        var prides = Stage.BossPortrait.Get<FinalBlowEffect>()!.LostThings!;
        // With a life of 0 the villain is beaten already, so the hit may show nothing. With a life
        // of 1 the hit of 5 beats him, and a pride must appear. The empty case comes first, while
        // none has been shown yet.
        foreach (var life in (ulong[])[0, 1])
        {
            Stage.BossPortrait.SetLife(life);
            Stage.BossPortrait.AddDamage(5, false);
            board.Tick(30);
            Assert.Equal(life > 0, prides.Children.Any(static pride => pride.IsActiveSelf));
        }
    }

    [Fact]
    public void BothOfABeatenPairLoseTheirPride()
    {
        board = Open(StoryCardType.Permanent, enemy: 30370004);
        // The damage is exactly the life that is left, which is enough to beat both.
        Stage.BossPortrait.AddDamage(Stage.BossPortrait.Life, false);
        board.Tick(30);
        Assert.All(Stage.BossPortrait.Get<FinalBlowEffect>()!.PairPlaces, static place => Assert.True(Assert.Single(place!.Children).IsActive));
    }

    /// <summary>These two attack in turn, every 16 seconds.</summary>
    [Fact]
    public void EachVillainOfAPairGrumblesWithTheirOwnVoice()
    {
        board = Open(StoryCardType.Permanent, enemy: 30370004);
        var audio = AudioManager.Instance;
        // Sounds that aren't on the empty sheet are logged.
        audio.LoadedSheets = audio.Node.Add(new LoadedCueSheets());
        // With a sheet that holds no sounds, each sound that is played leaves a line in the log,
        // and the test can read which ones were asked for.
        audio.LoadedSheets.Add(new CueSheet("Empty", []));
        var log = new List<string>();
        board.World.Log = log.Add;
        // Attacks come after about 16 and 32 seconds, so 35 seconds at 60 frames each leave room
        // for one from each villain.
        board.Tick(35 * 60);
        // Goes through the sounds in the order of their numbers and keeps those that were logged,
        // so repeated lines don't matter. A voice of the wrong villain would add a third entry or
        // replace one.
        Assert.Equal(
            [SoundId.SE_2184_BattleCommon_0084, SoundId.SE_2189_BattleCommon_0089],
            Enum.GetValues<SoundId>().Where(sound => sound is >= SoundId.SE_2183_BattleCommon_0083 and <= SoundId.SE_2190_BattleCommon_0090
                && log.Exists(line => line.Contains(sound.ToString(), StringComparison.Ordinal))));
    }

    [Fact]
    public void AThrowWithoutAWayHitsAtOnce()
    {
        var (space, ink) = (Stage.Board.HexList[0], Game.MasterData.ResourceManager.CharacterDatabase.Enemies.GetPiece(22)!);
        var thrown = Stage.View.GetEnemyAttackProjectile();
        thrown.TravelTime = 0;
        thrown.StartAttack(Stage.BossPortrait.Node.WorldPosition, space, null, ink);
        // No frame has passed since the throw, yet the piece has changed already. The throw itself
        // isn't done, because it still has something to finish.
        Assert.Equal((ink, false), (space.AssignedPiece!.PieceTypeData, thrown.IsDone));
        Assert.True(board.RunUntil(60, () => thrown.IsDone));
    }

    [Theory]
    [InlineData(7000, false)]
    [InlineData(7001, true)]
    public void ARecordIsBeatenWithTheBonusThatItWasMadeWith(ulong score, bool isRecord)
    {
        var result = Stage.GetInChildren<BattleHud>(true)!.EndWindow!;
        // The high score is 7000, so an equal score is no record and 7001 is one.
        Stage.SetBossInfo(new StageInfo(Stage.StageInfo.BattlePlan with { HighScore = 7000 }));
        (Stage.BattleResult.Score, Stage.BattleResult.IsVictory) = (score, true);
        // The number handed over is only 1000 or 1001, without the bonus. The decision has to use
        // the score in the battle result.
        result.Show(Stage, score - 6000);
        Assert.Equal((isRecord, !isRecord), (result.HighScoreRibbon!.IsActiveSelf, result.FinishRoot!.IsActiveSelf));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheRibbonSaysWhoHasWon(bool isWon)
    {
        board = Open(StoryCardType.Permanent);
        var result = Stage.GetInChildren<BattleHud>(true)!.EndWindow!;
        Stage.BattleResult.IsVictory = isWon;
        result.Show(Stage, 100);
        // Outside a contest only the ribbon for victory or defeat may appear, even though a score
        // is shown.
        Assert.Equal(
            (isWon, !isWon, false, false),
            (result.WinRoot!.IsActiveSelf, result.LoseRoot!.IsActiveSelf, result.FinishRoot!.IsActiveSelf, result.HighScoreRibbon!.IsActiveSelf));
    }

    /// <summary>A simulated player who made three moves a second has scored this much in a contest, with a team at its highest level.</summary>
    [Fact]
    public void AHugeScoreIsShownInFullAndStaysOnItsCard()
    {
        var result = Stage.GetInChildren<BattleHud>(true)!.EndWindow!;
        result.Node.SetActive(true);
        var score = result.ScoreText!;
        score.ShowNumber(1_397_491_497);
        // Skips the counting, so that all the digits are in place at once.
        score.Finish();
        var leaves = Array.FindAll(score.Leaves, static leaf => leaf!.IsActiveSelf);
        // The lowest digit comes first, so 1397491497 reads backwards.
        Assert.Equal("7941947931", string.Concat(leaves.Select(static leaf => leaf!.GetInChildren<Label>()!.Text)));
        // The last leaf is the leftmost digit. Its place is scaled along with the number, so it is
        // multiplied by the scale before the number's own position is added.
        Assert.InRange(score.Node.LocalPosition.X + (leaves[^1]!.LocalPosition.X * score.Node.LocalScale.X), -205, 0);
    }

    [Fact]
    public void AHintAppearsAfterAPause()
    {
        BoardCase.Fill(board, "abcdef cdefab efabcd abcdef cdefab aaabcd");
        Stage.Hint.HideHint(true);
        // After 288 frames nothing is lit, and after 24 more, at 5.2 seconds in all, the four
        // pieces of a group are. The hint must therefore come about 5 seconds after it was last
        // hidden.
        foreach (var (seconds, lit) in new[] { (4.8f, 0), (0.4f, 4) })
        {
            board.Tick((int)(60 * seconds));
            Assert.Equal(lit, Stage.Board.PieceList.Count(static piece => piece.View.PieceVisual!.ShowingHint));
        }
        // Touching a piece takes the hint away at once.
        board.Hold(board.At(5, 0));
        Assert.DoesNotContain(Stage.Board.PieceList, static piece => piece.View.PieceVisual!.ShowingHint);
    }

    [Fact]
    public void APieceThatBecomesAnotherLooksLikeIt()
    {
        var piece = board.At(2, 2).AssignedPiece!;
        // The same piece changes four times, so anything left over from an earlier look would show
        // up in the count. Type 0 has no visual of its own, and each of the others must have
        // exactly one.
        foreach (var (owner, type) in new[] { (1, 22), (3, 0), (4, 23), (2, 24) })
        {
            piece.SetPanel(Stage.CharaList[owner], Game.MasterData.ResourceManager.CharacterDatabase.Enemies.GetPiece(type), true);
            Assert.Equal(Stage.CharaList[owner], piece.View.PieceVisual!.CharaInfo);
            Assert.Equal(type == 0 ? 0 : 1, piece.Node.GetAllInChildren<PieceVisualData>(true).Count);
        }
    }

    [Theory]
    [InlineData(2000, 1)]
    [InlineData(900, 0.8f)]
    public void TheBoardFitsIntoShortWindowsAndStaysAsItIsInTallOnes(int height, float size)
    {
        board.World.Screen.Height = height;
        // The scaler needs a frame to notice the new height.
        board.Tick(2);
        Assert.Equal(size, board.World.Find<BoardScaler>()!.Node.LocalScale.X, 0.02f);
    }

    [Fact]
    public void ASkillThatRestsForAWhileComesBackWithItsCount()
    {
        Stage.Rules = Stage.Rules with { RuleSkillUseLimitSub = 2 };
        Stage.Gauges.CheckSkillUseRuleBan(Stage.SubCharaInfo.Skill!);
        var uses = Stage.View.SkillView.SkillCounterList[1]!.Node;
        foreach (var rests in new[] { true, false })
        {
            // The count is hidden while the skill is banned and must come back when the ban is
            // lifted.
            Stage.Gauges.BanSkill(Stage.SubCharaInfo, rests, true);
            Assert.Equal(!rests, uses.IsActiveSelf);
        }
    }

    // Both skills hold pieces back: the first collects groups, the second changes single pieces.
    [Theory]
    [InlineData(ESkillType.Stop_Time_Pool, "A2.2", "4")]
    [InlineData(ESkillType.AutoChangeOverTime_AddSpawn, "t7 p1 A4 B4 a61", "")]
    public void StarsCountGroupsButNotSinglePiecesThatASkillChanges(ESkillType kind, string row, string expected)
    {
        BoardCase.Fill(board, "bcdefb defbcd fbcdef bcdefb defbcd fbcdef");
        var skill = Stage.CharaList[0].Skill!;
        skill.SetPuzzleStage(Stage, Stage.CharaList[0], SkillText.Read(kind, row));
        skill.StartCutIn();
        // The two skills become ready in different ways: one lets the player move pieces, the
        // other listens for changed pieces.
        Assert.True(board.RunUntil(300, () => skill.AllowNormalInput || skill.BattleHooks.OnPieceChanged is not null));
        var (holds, counts) = (false, new HashSet<string>());
        // Signs come and go within the 60 frames, so each frame is looked at and every text that
        // was seen is kept.
        board.FrameDone = () =>
        {
            holds |= Stage.Combos.ComboPool.Exists(static combo => combo is { IsSpecialChange: true, BlockList.Count: > 0 });
            counts.UnionWith(board.World.Find<GroupSigns>()!.Node.GetAllInChildren<Label>().Select(static label => label.Text));
        };
        BoardCase.Do(board, "cccc??");
        board.Tick(60);
        // Both skills must have held pieces back, or a missing sign would mean nothing. The first
        // may show "4" and no other number, the second no number at all.
        Assert.Equal((true, expected), (holds, string.Join(' ', counts)));
    }

    /// <summary>The smoke covers the moment in which all hands become the same. Before that, the player should see three different hands.</summary>
    [Fact]
    public void SmokeHidesTheHandsOnlyWhenTheyChangeInEveryGame()
    {
        board = Open(StoryCardType.Permanent, leader: 40020000);
        var game = Stage.Skills.GetPlayerSkill(0)!.MiniGamePanel.Get<RockPaperScissorSkill>()!;
        // The second use must run like the first, so the smoke has to wait again rather than start
        // at once.
        for (var use = 1; use <= 2; use++)
        {
            game.Show(RockPaperScissorSkill.ERockPaperScissor.Paper);
            // After 10 frames the hands are still different and no smoke may hide them. After 20
            // frames each emitter must be running.
            board.Tick(10);
            Assert.DoesNotContain(game.SmokeEmitters, static smoke => smoke!.IsAlive);
            board.Tick(10);
            Assert.All(game.SmokeEmitters, static smoke => Assert.True(smoke!.IsAlive));
            game.Hide();
            // Gives the smoke time to clear, since any left over would fail the next round's first
            // check.
            board.Tick(60);
        }
    }

    [Fact]
    public void NoOtherHandAcceptsAPressOnceOneIsChosen()
    {
        board = Open(StoryCardType.Permanent, leader: 40020000);
        var game = Stage.Skills.GetPlayerSkill(0)!.MiniGamePanel.Get<RockPaperScissorSkill>()!;
        game.Show(RockPaperScissorSkill.ERockPaperScissor.None);
        board.Tick(60);
        var paper = game.Node.FindDeep("Paper")!.Get<ButtonBase>()!;
        // The button has to work beforehand, or its refusal after the choice would prove nothing.
        Assert.True(paper.CanClick!());
        Screens.Press(game, "Rock");
        Assert.Equal((RockPaperScissorSkill.ERockPaperScissor.Rock, false), (game.Selected, paper.CanClick()));
    }

    /// <summary>Pieces that a bomb erases while a skill collects matches come back, and pop with the others.</summary>
    [Fact]
    public void CollectedPiecesOfABombPopWithAnEffect()
    {
        const int rocket = 11;
        board = Open(StoryCardType.Permanent, leader: 30060001);
        board.Fill("abcdef", "cdefab", "efabcd", "abcdef", "cdefab", "efabcd");
        Assert.True(Stage.Skills.ActivateSkill(ECharaRank.Main));
        Assert.True(board.RunUntil(600, () => Stage.Clock.PauseGameTime));
        // The pieces are kept here, so the test can follow them after the bomb has taken them off
        // their spaces.
        var row = Enumerable.Range(0, 6).Select(x => board.At(x, 2).AssignedPiece!).ToArray();
        row[2].SetPanel(board.Charas[0], ResourceManager.CharacterDatabase.Enemies.GetPiece(rocket), true);
        board.Tap(board.At(2, 2));
        // All six, the rocket included, must show an effect in the same frame. Either kind of
        // effect will do.
        Assert.True(board.RunUntil(900, () => Array.TrueForAll(
            row, static p => p.View.PieceVisual!.Effects is { IsEraseEffectPlaying: true } or { IsRemoveEffectPlaying: true })));
    }

    /// <summary>
    /// Starts a battle with fresh tables, so nothing that a test changes reaches the next. Leader
    /// and partner take the first two places of the team, which the skills later know as 0 and 1.
    /// </summary>
    private static BoardWorld Open(StoryCardType kind, bool isAway = false, ulong enemy = 30350000, ulong leader = 10010000, ulong partner = 10020000)
    {
        var state = GameFiles.ReadTables();
        var plan = new BattlePlan
        {
            Card = new StoryCardInfo { CardType = kind },
            Enemy = state.Master.CharacterDatabase.Enemies.GetEnemyData(enemy)!,
            EnemyLevel = 1,
            UnitIds = [leader, partner, 20010000, 30010000, 40010000, 50010000],
        };
        var board = new BoardWorld(3, state, plan);
        // This is set before the start, so the battle already begins with the window in the
        // background.
        board.World.Screen.IsWindowPaused = isAway;
        return board.Start();
    }
}
