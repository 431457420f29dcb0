using Rokkaku.Game.Battle.Skills;
using Rokkaku.Game.Tests.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillType;

namespace Rokkaku.Game.Tests.Battle.Skills;

/// <summary>Tests all kinds of skills. The cases of each family say what its kinds do.</summary>
public class SkillKindTests
{
    private const int MaxFrames = 1500;
    private const int Second = 60;

    /// <summary>
    /// The letters of a skill's row, grouped by what their numbers mean. Two numbers of one group could be mistaken for each other.
    /// </summary>
    private static readonly string[] Sorts = ["ABCDE", "abcdf", "pex", "t", "r"];

    private static readonly ILookup<ESkillType, SkillCase> Cases =
        ((SkillCase[])
        [
            .. EraseCases.All, .. TransferCases.All, .. MoveCases.All, .. SupportCases.All, .. TimeStopCases.All, .. PoolCases.All,
            .. TapCases.All, .. FeverCases.All, .. StickerCases.All, .. GameCases.All,
        ]).ToLookup(static c => c.Kind);

    /// <summary>One case of each kind, for tests in which it doesn't matter what exactly a kind does.</summary>
    private static ParallelQuery<SkillCase> OneOfEach => Cases.Select(static kind => kind.First()).AsParallel();

    public static TheoryData<ESkillType> Kinds => [.. Cases.Select(static kind => kind.Key)];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void AKindDoesThisToTheBoard(ESkillType kind)
    {
        foreach (var skillCase in Cases[kind])
        {
            var play = new SkillRun(skillCase).Finish();
            Assert.Equal($"{skillCase.Row}: {skillCase.After} {skillCase.Numbers}", $"{skillCase.Row}: {play.After} {play.Numbers}");
            Assert.True(play.Board.RunUntil(MaxFrames, () => !play.Skill.IsRunning));
            Assert.Empty(BoardConsistency.FindFaults(play.Stage));
        }
    }

    /// <summary>
    /// Each number of a row must make a difference in one of the cases of its kind. Otherwise no test would notice a skill that ignores the number
    /// or uses another one instead. A kind that fails here needs another board, another count or one more case.
    /// </summary>
    [Fact]
    public void EachNumberShows() =>
        Assert.Empty(Cases.SelectMany(static kind => kind.SelectMany(WordsOf).Select(word => (Kind: kind.Key, Letter: word[0])).Distinct())
            .AsParallel().Where(static number => !Cases[number.Kind].Any(c => Mistake(c, number.Letter).Any(IsNoticed))).ToArray());

    private static bool IsNoticed(SkillCase mistaken) => !new SkillRun(mistaken).Finish().IsAsExpected;

    /// <summary>Returns faulty variants of the case: without the number of this letter, or with another number of its group in its place.</summary>
    private static IEnumerable<SkillCase> Mistake(SkillCase skillCase, char letter)
    {
        var words = WordsOf(skillCase);
        if (Array.Find(words, w => w[0] == letter) is not { } word) yield break;
        var sort = Array.FindAll(words, w => Sorts.First(letters => letters.Contains(letter)).Contains(w[0]));
        var next = sort.Concat(sort).SkipWhile(w => w != word).FirstOrDefault(w => w[1..] != word[1..]);
        if (next is not null) yield return With(letter + next[1..]);
        yield return With("");

        SkillCase With(string other) => skillCase with { Row = string.Join(' ', words.Select(w => w == word ? other : w)) };
    }

    private static string[] WordsOf(SkillCase skillCase) => skillCase.Row.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    [Fact]
    public void EveryKindHasItsCase() =>
        Assert.Empty(Enum.GetValues<ESkillType>().Where(static k => k != None).Except(Cases.Select(static kind => kind.Key)));

    /// <summary>The seconds from the skill's first step to the last; each wait may take a frame more.</summary>
    [Theory]
    [InlineData(Erase, "r2 A1 B1 a75", 0.2)]
    [InlineData(Erase_Repeat_Singular_Overlap, "r7 A6 B1 a75", 0.8)]
    [InlineData(Erase_Restore, "r2 A1 a75", 0.8)]
    [InlineData(Erase_And_Change_Area, "r2 p1 B1 a70 b80", 0.85)]
    [InlineData(Erase_AroundPiece_ChangePice, "p1 A1 B1 C6 D11 E2 a90 b70", 1.25)]
    [InlineData(Transfer_Erase_BringBack, "r2 p1 A1 B1 C1 D3 a75 b75", 1.6)]
    [InlineData(TransferToPiece_ExplodePiece, "p107 A2 B1 a90", 0.85)]
    [InlineData(TransferArea_JammerAndSelf_OtherToSelf, "r2 p1 e107 a75", 0.5)]
    [InlineData(Transfer_PowerUp_CountBaseOther, "t9 r1 p1 e107 A4 B0.5 C1 D2", 0.5)]
    [InlineData(Change_Then_Lower, "t5 p1 A6", 0.55)]
    [InlineData(Sticker_Transfer, "r2 p1 A1 a75", 0)]
    public void AKindTakesItsTime(ESkillType kind, string row, double seconds)
    {
        var play = new SkillRun(new(kind, row, "", "", "efEbcd/abcdef/cdefab/efabcd")).Finish();
        Assert.InRange(play.Seconds, seconds - 0.01, seconds + 0.14);
    }

    [Fact]
    public void AFingerThatSlidesChoosesOnePiece()
    {
        var play = new SkillRun(new(Erase_Touch_Area, "r2 A4 B1 C1 a75 b90", "") { Moves = "tap5,5 20 1,5>4,5" }).Finish();
        Assert.Equal(4, play.Stage.BattleResult.TotalPopCount);
    }

    [Fact]
    public void NoneMayBecomeSomethingElseWhenTheLimitIsNone()
    {
        var copy = new SkillCase(Copy_Panels_AtoB_Change_Limit, "r2 p1 e105 A0 a80 b85", "abcdea/cdefac/efabce/abcdea/cdefac/efabce");
        Assert.True(new SkillRun(copy).Finish().IsAsExpected);
    }

    /// <summary>If the second piece type has no character of its own, the piece belongs to the character of the first type.</summary>
    [Fact]
    public void APieceThatTurnsTwiceBelongsToTheFirst()
    {
        var board = new SkillRun(new(Sticker_Transfer_Twice, "r2 p5 e107 A1 a75", "")).Finish().Board;
        Assert.All(Enumerable.Range(0, 6), x => Assert.Equal(board.Charas[0], board.At(x, 5).AssignedPiece!.CharaInfo));
    }

    /// <summary>The area around a changed piece must fit on the board, but the skill's own targets can lie anywhere.</summary>
    [Theory]
    [InlineData(TransferToPiece_ChangePieceArea, "t3 r6 p107 e2 A0 a90", "*", "*")]
    [InlineData(TransferToPiece_PriorityArea, "t11 r6 p1 A1 a90", "E", "a")]
    [InlineData(Transfer_Adjacent_PriorityType, "t11 r6 p1 e107 A12 B1 a90", "E", "*")]
    public void ACornerCanBeTheMiddleOfSomeAreas(ESkillType kind, string row, string before, string after)
    {
        var corner = new SkillCase(kind, row, after + SkillCase.Plain[1..], "", before + SkillCase.Plain[1..]);
        Assert.Equal(corner.After, new SkillRun(corner).Finish().After);
    }

    [Fact]
    public void ABombStaysWhenWhatHasPoppedComesBack()
    {
        var play = new SkillRun(new(Destroy_Return_Pieces, "A3", "") { Moves = "aaaaaa" }).Finish();
        Assert.Contains('B', BoardCase.Show(play.Board)[5]);
    }

    /// <summary>While the second group pops, no new pieces fall in its columns. So the pieces of the first return later.</summary>
    [Fact]
    public void PiecesComeBackEvenIfAnotherGroupPopsAboveThem()
    {
        var run = new SkillRun(new(Destroy_Return_Pieces, "A6", "") { Next = "cdefcdefdcfecdef" }).Start();
        Assert.True(run.Board.RunUntil(MaxFrames, () => run.Skill.AllowNormalInput));
        BoardCase.Do(run.Board, "cdefcd/efcdef/cdefcd/dcfedc/efcdfe/aaaaef 20 bbbb??/??????/??????/??????");
        Assert.True(run.Board.RunUntil(MaxFrames, () => run.Stage.BattleResult.TotalPopCount == 8));
        Assert.True(run.Board.RunUntil(Second, () => BoardCase.Show(run.Board).Sum(static row => row.Count(static sign => sign is 'a' or 'b')) == 8));
    }

    [Fact]
    public void ASkillBeginsAgainOnlyWhenItHasEnded()
    {
        var play = new SkillRun(new(Destroy_Return_Pieces, "A1", "") { LandingFrames = 0 }).Finish();
        Assert.True(play.Skill.IsRunning);
        Assert.False(play.Stage.Skills.ActivateSkill(ECharaRank.Main));
    }

    /// <summary>
    /// Uses skills as those of a helper, who has no gauge. They must end even if the player moves a piece meanwhile, and no piece may glow for ever.
    /// </summary>
    [Fact]
    public void EveryKindCanWorkByItself() =>
        Assert.Empty(OneOfEach.Where(static c => c.Kind != Boost_Totem && !WorksByItself(c)).Select(static c => c.Kind).ToArray());

    private static bool WorksByItself(SkillCase skillCase)
    {
        var play = new SkillRun(skillCase, 2).Start();
        var (board, skill) = (play.Board, play.Skill);
        board.RunUntil(MaxFrames, () => skill.State == PuzzleSkillBase.ESkillState.Active);
        board.Drag(board.At(0, 3), board.At(4, 1), 20);
        return board.RunUntil(MaxFrames, () => skill is { IsRunning: false, IsInactive: true })
            && board.RunUntil(MaxFrames, () => !board.Stage.Board.PieceList.Exists(static p => p.Pop.IsPulsing));
    }

    public enum EEnd { ByItself, ByVictory, ByTheClock, InThePause }

    /// <summary>However a skill ends, it must restore what it has changed in the battle, and the battle must go on to its end.</summary>
    [Theory]
    [InlineData(EEnd.ByItself)]
    [InlineData(EEnd.ByVictory)]
    [InlineData(EEnd.ByTheClock)]
    [InlineData(EEnd.InThePause)]
    public void NoKindLeavesAnythingBehind(EEnd end) =>
        Assert.Empty(OneOfEach.SelectMany(c => FindLeftovers(c, end).Select(left => $"{c.Kind}: {left}")).ToArray());

    private static IEnumerable<string> FindLeftovers(SkillCase skillCase, EEnd end)
    {
        var play = new SkillRun(skillCase);
        var (board, stage, skill) = (play.Board, play.Stage, play.Skill);
        // A villain has changed this value before, and the skill must not reset it.
        stage.Modifiers.FeverLengthFactor.BaseValue = 0.5f;
        var (feverTime, draw) = (stage.Fever.FollowUpActiveTime, stage.SpawnChooser.SpawnCharaList.Count);
        play.Start();
        board.RunUntil(MaxFrames, () => skill.State == PuzzleSkillBase.ESkillState.Active);
        if (end != EEnd.ByItself) board.Tick(5);
        if (end == EEnd.ByVictory) stage.BossPortrait.SetLife(0);
        if (end == EEnd.ByTheClock) stage.Clock.SetBattleTime(0.01f);
        if (end is EEnd.ByVictory or EEnd.ByTheClock)
        {
            // Once the villain is beaten or the time is up, only a fever or a stopped clock may delay the end.
            board.RunUntil(MaxFrames, () => skill.AllowNormalInput || !skill.IsRunning);
            if (!board.RunUntil(Second, () => stage.Clock.IsGameTimeOver || stage.Clock.PauseGameTime || stage.Fever.IsFollowUpTime))
                yield return "holds the end";
        }
        if (end == EEnd.InThePause) stage.Node.DestroyNow();
        else if (!board.RunUntil(MaxFrames, () => skill is { IsRunning: false, IsInactive: true })) yield return "runs on";
        if (end != EEnd.InThePause) board.RunUntil(MaxFrames, () => !stage.FeverEnd.IsWaitFollowUpEnd);
        board.Tick(20);
        var loans = stage.Modifiers;
        if (loans.ClockStopped.Value) yield return "the clock stands";
        if (loans.MatchingBlocked.Value || loans.SkillsBlocked.Value || loans.FeverGaugeBlocked.Value || loans.SpawnStopped.Value)
            yield return "something is blocked";
        if (end is EEnd.ByItself && loans.SkillChargeBlocked.Value) yield return "the gauges are blocked";
        if ((loans.SkillAddRate.Value, loans.FollowUpAddRate.Value, loans.StickerBuffMult.Value, loans.MusicVolume.Value) != (1, 1, 0, 1))
            yield return "a rate";
        if (stage.Fever.FollowUpActiveTime != feverTime && skillCase.Kind != Enter_Fever_Enemy) yield return "the length of a fever";
        var isForGood = skillCase.Kind is TransferToPiece_Erase_SingleUse
            or Transfer_BanReplace_Other_SingleUse or Transfer_BanReplace_Other_SingleUse_RuchCancel;
        if (!isForGood && (stage.SpawnChooser.SpawnCharaList.Count, stage.SpawnChooser.ExtraSpawnList.Count) != (draw, 0)) yield return "what falls";
        if (end == EEnd.InThePause) yield break;
        if (end == EEnd.ByItself
            && !board.RunUntil(MaxFrames, () => Array.TrueForAll(stage.Board.HexList, static s => s.AssignedPiece is { IsVoid: false })))
            yield return "empty spaces";
        if (end == EEnd.ByItself) stage.Clock.SetBattleTime(0.01f);
        if (!board.RunUntil(3 * MaxFrames, () => stage.End.ClearState != Game.Battle.Board.EClearState.Playing))
            yield return "the battle doesn't end";
    }
}
