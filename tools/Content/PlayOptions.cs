using System.Globalization;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Battle.Skills;
using Rokkaku.GameServer.Players;
using Rokkaku.Rules.State;

namespace Rokkaku.Content;

/// <summary>
/// The battle that a developer wants to look at: "enemy=30350000 life=0.1 full" meets the King nearly beaten, with all gauges full;
/// "skill=花火大会", or several joined by +, uses a skill at once, and "skill=85 row=r6,A2,a302" any kind of skill with any row;
/// "board=abcdef/…" lays the pieces of the board row by row, a for the leader's.
/// </summary>
internal sealed class PlayOptions(string[] words)
{
    private readonly TriedSkill? skill = Find(words, "skill") is { } name ? new TriedSkill(name, Find(words, "row") ?? "") : null;

    /// <summary>Whether the battle has been set up as it was asked for.</summary>
    public bool IsSet { get; private set; }

    /// <summary>Whether a person plays, and not the tool.</summary>
    public bool IsPlayed { get; set; }

    public bool TriesSkill => skill is not null;

    /// <summary>Whether the battle isn't set up until the caller calls <see cref="Set"/>.</summary>
    public bool IsSkillHeld { get; set; }

    public string SkillName => Text("skill") ?? "";

    /// <summary>Returns a situation for each of the skills in "skill=A+B", or one if there is no skill.</summary>
    public static PlayOptions[] All(string[] words) =>
        [.. (Find(words, "skill")?.Split('+') ?? [""]).Select(name => new PlayOptions(
            [.. words.Select(word => word.StartsWith("skill=", StringComparison.Ordinal) ? "skill=" + name : word)]))];

    /// <summary>The id of the enemy. "lesson=1" means the enemy of the first lesson.</summary>
    public ulong Enemy => Number("lesson", 0) is > 0 and var lesson ? 30350009 + (ulong)lesson : (ulong)Number("enemy", 0);

    public int Card => (int)Number("card", 0);

    public int Step => (int)Number("step", 0);

    /// <summary>The number of battles to play one after the other, from the home page.</summary>
    public int Battles => (int)Number("battles", 0);

    /// <summary>Whether to show the house and not a battle. "home tap=MenuWindow:2,Close:4" also presses these buttons at these seconds.</summary>
    public bool IsAtHome => words.Contains("home");

    /// <summary>
    /// Prepares the new player: "rich" owns almost everything, "tutorial=300" has reached that step of the tutorial,
    /// and "guide" still has the beginner's guide. Without "tutorial" or "lesson" the tutorial is finished.
    /// </summary>
    public void PreparePlayer(PlayerRows rows, MasterDatabase master)
    {
        if (words.Contains("rich")) RichPlayer.Give(rows, master, Card);
        // Lesson battles only exist for players who have not finished the tutorial.
        rows.Player.tutorial_progress = (int)Number("tutorial", Text("lesson") is null ? 9999 : 400);
        if (words.Contains("guide")) rows.Player.tutorial_spot |= 1ul << (int)SpotTutorial.Id.BeginnersGuide;
    }

    /// <summary>Whether the tool plays the tutorial by itself. It doesn't if "tap" names buttons.</summary>
    public bool IsTaught => Text("tutorial") is not null && Text("tap") is null;

    /// <summary>The pages to check, as in "pages=ShopMenu,Ranking". All are checked if it is empty.</summary>
    public string[] Pages => Text("pages")?.Split(',') ?? [];

    public IEnumerable<(string Button, float Seconds)> Taps => (Text("tap")?.Split(',') ?? []).Select(tap => tap.Split(':'))
        .Select(tap => (tap[0], float.Parse(tap[1], CultureInfo.InvariantCulture)));

    /// <summary>The size of the window, as in "size=540x1170".</summary>
    public (int Width, int Height) Size => Text("size")?.Split('x') is [var width, var height]
        ? (int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture))
        : (640, 1138);

    public static bool IsWord(string word) => word.Contains('=') || word is "full" or "pause" or "home" or "rich" or "guide" or SoundTrack.Word;

    /// <summary>
    /// Whether the moment has come from which the pictures' seconds count: "from=board" waits until the player may touch the board, "from=bomb"
    /// for a special piece at work, "from=fall" for the last blow, "from=talk" for the play after the battle, "from=result" for the window with
    /// the result.
    /// </summary>
    public bool HasMomentCome(World world) => (Text("from") ?? (TriesSkill ? "board" : "")) switch
    {
        "board" => IsSet,
        "fall" => world.Find<PuzzleStage>() is { BossPortrait: { Life: 0, MaxLife: > 0 } },
        "bomb" => world.Find<PuzzleStage>() is { } stage
            && Array.Exists(stage.Board.HexList, static space => space.AssignedPiece is { IsPlayingPieceEffect: true }),
        "talk" => IsSet && world.Find<CinemaController>() is not null,
        "result" => world.Find<BattleEndWindow>() is not null,
        _ => true,
    };

    /// <summary>Sets up the battle once the player may touch the board. Called every frame.</summary>
    public void Apply(World world)
    {
        if (world.Find<PuzzleStage>() is not { End.ClearState: EClearState.Playing } stage) return;
        if (!IsSet && !IsSkillHeld) Set(stage);
        else if (IsPlayed) skill?.Refill(stage);
    }

    /// <summary>Puts the characters of "team=40060000,50030000" into the battle, and the owner of the skill that is tried.</summary>
    public BattlePlan ChangeTeam(BattlePlan plan)
    {
        plan = (Text("team")?.Split(',') ?? []).Reverse().Select(ulong.Parse).Aggregate(plan, TriedSkill.WithLeader);
        return skill?.AddOwner(plan) ?? plan;
    }

    public void Set(PuzzleStage stage)
    {
        IsSet = true;
        TakeLife(stage);
        if (Number("time", 0) is > 0 and var seconds) stage.Clock.SetBattleTime((float)seconds);
        if (words.Contains("pause")) stage.PauseGame(false);
        if (Text("board") is { } board) Lay(stage, board.Replace("/", ""));
        if (words.Contains("full")) Fill(stage);
        skill?.Begin(stage);
    }

    /// <summary>Lowers the villain's life. What is taken counts as damage, because the server accepts no victory without it.</summary>
    private void TakeLife(PuzzleStage stage)
    {
        var boss = stage.BossPortrait;
        boss.SetLife((ulong)(boss.MaxLife * Number("life", 1)));
        stage.BattleResult.NormalSumDamage += boss.MaxLife - boss.Life;
    }

    private static void Fill(PuzzleStage stage)
    {
        for (var i = ECharaRank.Main; i < ECharaRank.Num; i++) stage.Gauges.SetSkillGauge(i, float.MaxValue);
        stage.Fever.CountFollowUpGauge(int.MaxValue, null, default, 1, false, false);
    }

    private static void Lay(PuzzleStage stage, string signs)
    {
        foreach (var space in stage.Board.HexList)
            if (signs.ElementAtOrDefault(6 * space.Y + space.X) is >= 'a' and <= 'f' and var sign)
                space.AssignedPiece?.SetPanel(stage.CharaList[sign - 'a'], null, true);
    }

    private double Number(string name, double usual) => Text(name) is { } value ? double.Parse(value, CultureInfo.InvariantCulture) : usual;

    private string? Text(string name) => Find(words, name);

    private static string? Find(string[] words, string name) =>
        words.FirstOrDefault(w => w.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];
}
