using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Board.Spawning;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>
/// A test case written as text. The board has six rows of six signs: a to f are the characters' pieces (a the leader's, b the partner's), a dot is
/// an empty space, B a bomb, # a piece that nothing falls past, = a fixed piece that others fall past, E an enemy's piece, X a box, _ a hole, * a
/// strong piece, S the special piece. Moves are "column,row>column,row", "tapcolumn,row", a number of frames to wait, or rows like "aaaacd", which
/// are put at the bottom and matched. A ? in the expected board allows any piece, and in the rows of a move it keeps the piece that is there.
/// </summary>
internal sealed record BoardCase(string Board, string Moves, string Expected, string Numbers = "")
{
    /// <summary>The next new pieces, in the order in which they come.</summary>
    public string Next { get; init; } = "";

    public Action<PuzzleStage>? Change { get; init; }

    /// <summary>Sets the abilities of the special piece. Without any it is like the leader's other pieces.</summary>
    public Action<PieceTypeData>? Special { get; init; }

    private static readonly Dictionary<string, Func<PuzzleStage, double>> Values = new()
    {
        ["score"] = s => s.BattleResult.Score,
        ["chain"] = s => s.ComboChain.ComboCount,
        ["combos"] = s => s.BattleResult.TotalCobmo,
        ["popped"] = s => s.BattleResult.TotalPopCount,
        ["leader"] = s => s.Gauges.SkillCount[0],
        ["sub"] = s => s.Gauges.SkillCount[1],
        ["missing"] = s => s.Fever.FollowUpCounter,
        ["bombs"] = s => s.Board.PieceList.Count(p => p.PieceTypeData?.PieceTypeId == BoardTestData.Bomb && p.AssignedSpace is not null),
        ["fever"] = s => Math.Ceiling(s.Fever.FollowUpTimer),
        ["live"] = s => s.Combos.ComboPool.Count(c => !c.IsDone),
    };

    public BoardWorld Play()
    {
        var board = new BoardWorld(1, BoardTestData.Make());
        Special?.Invoke(Type(BoardTestData.Special)!);
        Change?.Invoke(board.Stage);
        board.Start();
        Fill(board, Board, Next);
        Do(board, Moves);
        return board;
    }

    public void Check()
    {
        var board = Play();
        var shown = Show(board);
        var rows = Expected.Split(['\n', ' '], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var seen = rows.Select((row, y) => string.Concat(row.Select((sign, x) => sign == '?' ? '?' : shown[y][x])));
        Assert.Equal(string.Join('\n', rows), string.Join('\n', seen));
        Assert.Equal(Numbers, string.Join(' ', Numbers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select((word, i) =>
            i % 2 == 0 ? word : Values[Numbers.Split(' ')[i - 1]](board.Stage).ToString(CultureInfo.InvariantCulture))));
        Assert.Empty(BoardConsistency.FindFaults(board.Stage));
    }

    /// <summary>Fills the board with these rows. If there are fewer than six, they fill the lowest ones.</summary>
    public static void Fill(BoardWorld board, string rows)
    {
        var signs = string.Concat(rows.Where(c => c != '/' && !char.IsWhiteSpace(c)));
        for (var (i, first) = (0, 36 - signs.Length); i < signs.Length; i++)
        {
            if (signs[i] == '?') continue;
            var (chara, type) = Read(board, signs[i]);
            board.Put(board.At((first + i) % 6, (first + i) / 6), chara, type);
        }
    }

    /// <param name="next">The next new pieces, in the order in which they come.</param>
    public static void Fill(BoardWorld board, string rows, string next)
    {
        Fill(board, rows);
        board.Stage.SpawnChooser.SetSpawnList([.. next.Select(sign => new SpawnChara(Read(board, sign).Chara, Read(board, sign).Type))]);
    }

    public static void Do(BoardWorld board, string moves)
    {
        foreach (var move in moves.Split(' ', StringSplitOptions.RemoveEmptyEntries)) DoOne(board, move);
    }

    private static void DoOne(BoardWorld board, string move)
    {
        if (int.TryParse(move, out var frames))
        {
            board.Tick(frames);
            return;
        }
        if (!move.Contains(','))
        {
            Fill(board, move);
            board.Stage.Matcher.RegisterCombos(false);
            return;
        }
        var at = move.Replace("tap", "").Split([',', '>']).Select(int.Parse).ToArray();
        if (at.Length == 2) board.Tap(board.At(at[0], at[1]));
        else board.Drag(board.At(at[0], at[1]), board.At(at[2], at[3]));
    }

    private static (PuzzleChara? Chara, PieceTypeData? Type) Read(BoardWorld board, char sign) => sign switch
    {
        '.' => (null, null),
        'B' => (board.Charas[0], Type(BoardTestData.Bomb)),
        '#' => (null, Type(BoardTestData.Blocker)),
        '=' => (null, Type(BoardTestData.Hanger)),
        'E' => (null, Type(BoardTestData.Enemy)),
        'X' => (board.Charas[0], Type(BoardTestData.Box)),
        '_' => (null, Type(BoardTestData.Blank)),
        '*' => (board.Charas[0], Type(BoardTestData.Power)),
        'S' => (board.Charas[0], Type(BoardTestData.Special)),
        _ => (board.Charas[sign - 'a'], null),
    };

    private static PieceTypeData? Type(int id) => ResourceManager.CharacterDatabase.Enemies.GetPiece(id);

    public static string[] Show(BoardWorld board) =>
        [.. Enumerable.Range(0, 6).Select(y => string.Concat(Enumerable.Range(0, 6).Select(x => SignOf(board, x, y))))];

    private static char SignOf(BoardWorld board, int x, int y) => board.At(x, y).AssignedPiece switch
    {
        null or { IsVoid: true } or { IsVisible: false } => '.',
        var piece => SignOf(board, piece.CharaInfo, piece.PieceTypeData),
    };

    public static char SignOf(BoardWorld board, PuzzleChara? chara, PieceTypeData? type) => type?.PieceTypeId switch
    {
        BoardTestData.Bomb => 'B',
        BoardTestData.Blocker => '#',
        BoardTestData.Hanger => '=',
        BoardTestData.Enemy => 'E',
        BoardTestData.Box => 'X',
        BoardTestData.Blank => '_',
        BoardTestData.Power => '*',
        BoardTestData.Special => 'S',
        _ => (char)('a' + Array.IndexOf(board.Charas, chara)),
    };
}
