using System.Globalization;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Battle;
using Xunit;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>
/// A case as text. The board is six rows of six signs: a to f are the characters, a the leader and b the partner; a dot is empty, B the bomb,
/// # a piece that nothing falls past, = one that stays but lets others by, E the enemy's, X a box, _ a hole, * a strong piece.
/// Moves are "column,row>column,row" or "tap column,row" or a number of frames to wait. In the expected board ? is anything.
/// </summary>
internal sealed record BoardCase(string Board, string Moves, string Expected, string Numbers = "")
{
    /// <summary>The new pieces, the first one first.</summary>
    public string Next { get; init; } = "";

    public Action<PuzzleStage>? Change { get; init; }

    private static readonly Dictionary<string, Func<PuzzleStage, double>> Values = new()
    {
        ["score"] = s => s.BattleResult.Score,
        ["chain"] = s => s.Chain.ComboCount,
        ["combos"] = s => s.BattleResult.TotalCobmo,
        ["popped"] = s => s.BattleResult.TotalPopCount,
        ["missing"] = s => s.Fever.FollowUpCounter,
        ["bombs"] = s => s.Board.PieceList.Count(p => p.PieceTypeData?.PieceTypeId == BoardMaster.Bomb && p.AssignedSpace is not null),
        ["fever"] = s => Math.Ceiling(s.Fever.FollowUpTimer),
        ["live"] = s => s.Combos.ComboList.Count(c => !c.IsDone),
    };

    public BoardWorld Play()
    {
        var board = new BoardWorld(1, BoardMaster.Make());
        Change?.Invoke(board.Stage);
        board.Start();
        Fill(board);
        foreach (var move in Moves.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Do(board, move);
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
        Assert.Empty(BoardOrder.FindFaults(board.Stage));
    }

    public static void Fill(BoardWorld board, string rows)
    {
        var signs = string.Concat(rows.Where(c => !char.IsWhiteSpace(c)));
        for (var i = 0; i < 36; i++)
        {
            var (chara, type) = Read(board, signs[i]);
            board.Put(board.At(i % 6, i / 6), chara, type);
        }
    }

    private void Fill(BoardWorld board)
    {
        Fill(board, Board);
        board.Stage.Queue.SetSpawnList([.. Next.Select(sign => new SpawnChara(Read(board, sign).Chara, Read(board, sign).Type))]);
    }

    private static void Do(BoardWorld board, string move)
    {
        if (int.TryParse(move, out var frames))
        {
            board.Tick(frames);
            return;
        }
        var at = move.Replace("tap", "").Split([',', '>']).Select(int.Parse).ToArray();
        if (at.Length == 2) board.Tap(board.At(at[0], at[1]));
        else board.Drag(board.At(at[0], at[1]), board.At(at[2], at[3]));
    }

    private static (PuzzleChara? Chara, PieceTypeData? Type) Read(BoardWorld board, char sign) => sign switch
    {
        '.' => (null, null),
        'B' => (board.Charas[0], Type(BoardMaster.Bomb)),
        '#' => (null, Type(BoardMaster.Blocker)),
        '=' => (null, Type(BoardMaster.Hanger)),
        'E' => (null, Type(BoardMaster.Enemy)),
        'X' => (board.Charas[0], Type(BoardMaster.Box)),
        '_' => (null, Type(BoardMaster.Blank)),
        '*' => (board.Charas[0], Type(BoardMaster.Power)),
        _ => (board.Charas[sign - 'a'], null),
    };

    private static PieceTypeData? Type(int id) => ResourceManager.CharacterDatabase.Enemies.GetPiece(id);

    public static string[] Show(BoardWorld board) =>
        [.. Enumerable.Range(0, 6).Select(y => string.Concat(Enumerable.Range(0, 6).Select(x => SignOf(board, x, y))))];

    private static char SignOf(BoardWorld board, int x, int y) => board.At(x, y).AssignedPiece switch
    {
        null or { IsVoid: true } or { IsVisible: false } => '.',
        { PieceTypeData.PieceTypeId: BoardMaster.Bomb } => 'B',
        { PieceTypeData.PieceTypeId: BoardMaster.Blocker } => '#',
        { PieceTypeData.PieceTypeId: BoardMaster.Hanger } => '=',
        { PieceTypeData.PieceTypeId: BoardMaster.Enemy } => 'E',
        { PieceTypeData.PieceTypeId: BoardMaster.Box } => 'X',
        { PieceTypeData.PieceTypeId: BoardMaster.Blank } => '_',
        { PieceTypeData.PieceTypeId: BoardMaster.Power } => '*',
        var piece => (char)('a' + Array.IndexOf(board.Charas, piece.CharaInfo)),
    };
}
