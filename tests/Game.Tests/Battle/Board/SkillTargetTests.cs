using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillTargetType;

namespace Rokkaku.Game.Tests.Battle.Board;

public class SkillTargetTests
{
    /// <summary>
    /// One piece of each sort: those of the leader, the partner and another character (a, b, c), the same three grown in a fever (A, B, C), a usual
    /// bomb of the leader and a special one of the partner (1, 2), a jammer (j), an enemy's piece (e), a raised one of the leader (u), a lowered one
    /// of the partner (d), a box of the leader (x), a strong one of the partner (p), one that resists skills (r) and a hole (_).
    /// </summary>
    private const string All = "abcABC12jeudxpr_", Owners = "abcabcab--abab--";

    // The owner of the skill, the type of its targets, and the pieces of the list above that it can touch.
    private static readonly (char Owner, ESkillTargetType Type, string Targets)[] Lines =
    [
        ('a', Everything, "abcABC12jeudxp"),
        ('a', Object_All, "abc12jeudxp"),
        ('a', Piece_All, "abc"),
        ('a', Piece_Me, "aA1ux"),
        ('b', Piece_Me, "bB2dp"),
        ('-', Piece_Me, "je"),
        ('a', Piece_Him, "bB2dp"),
        ('b', Piece_Him, "aA1ux"),
        ('c', Piece_Him, "aA1ux"),
        ('-', Piece_Him, "aA1ux"),
        ('c', Piece_Party, "abAB12udxp"),
        ('a', Piece_Excluding_Me, "bcBC2jedp"),
        ('-', Piece_Excluding_Me, "abcABC12udxp"),
        ('a', Piece_Excluding_Him, "acAC1jeux"),
        ('a', Piece_Them, "cC"),
        ('a', Piece_Jammer, "j"),
        ('a', Piece_Enemy, "e"),
        ('a', Bomb_All, "12"),
        ('a', Bomb_Normal, "1"),
        ('a', Bomb_Special, "2"),
        ('a', Totem_All, "ABC"),
        ('b', Totem_Me, "A"),
        ('b', Totem_Him, "B"),
        ('b', Piece_Leader, "aA1ux"),
        ('b', Piece_Sub, "bB2dp"),
        ('a', Standard_Pieces_Totem, "abcABCeuxp"),
        ('a', Normal_Bomb, "abc12"),
        ('a', Normal_Enemy_DeBuff, "abcedr"),
        ('a', Normal_Bomb_Elem_DeBuff, "abc12jedxr"),
        ('a', Normal_Buff_DeBuff, "abcABCudxp"),
        ('a', Standard_Erase, "abcjeudxp"),
        ('a', Piece_Me_ExcludeBomb, "aAux"),
        ('a', Enemy_Use_Pieces, "jed"),
        ('a', Except_Bomb, "abcABCjeudxp"),
        ('a', Everything_And_Blank, All),
        ('a', Enemy_And_Blank, "e_"),
        ('a', Piece_Excluding_Him_Bomb, "acACjeux"),
        ('a', Piece_Him_Excluding_Bomb, "bBdp"),
        ('a', Piece_Him_Exclude_Enemy, "acAC1jux"),
        ('a', Piece_Blank, "_"),
        ('a', Piece_Excluding_Me_Bomb, "bcBCjedp"),
        ('a', Piece_Box, "x"),
        ('a', Piece_Enhanced, "u"),
        ('b', Piece_Me_Exclude_Enemy, "acAC1jux"),
        ('c', Piece_Me_Exclude_Enemy, "bcBC2jdp"),
        ('a', Piece_Enhance_Buff_Box, "uxp"),
        ('a', Piece_Party_NoBomb, "abABudxp"),
        ('a', Piece_Enemy_Enhanced, "jedp"),
        ('a', None, ""),
    ];

    [Fact]
    public void ASkillTouchesOnlyWhatItIsFor()
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        foreach (var (i, space) in board.Stage.Board.HexList.Index()) Put(board, space, i);
        var found = Lines.Select(line => line with
        {
            Targets = string.Concat(board.Stage.SkillTargetFinder
                .GetSkillTargetList(line.Type, null, FindOwner(board, line.Owner))
                .Select(piece => All[Array.IndexOf(board.Stage.Board.HexList, piece.AssignedSpace)]).Order()),
        });
        Assert.Equal(Lines.Select(line => line with { Targets = string.Concat(line.Targets.Order()) }), found);
    }

    // The area reaches this far from its target. If it is as wide as the board, every piece is a target.
    [Theory]
    [InlineData(2, -1, 20)]
    [InlineData(-2, 1, 20)]
    [InlineData(5, 0, 36)]
    public void WhatWouldLeaveTheBoardIsNotAimedAt(int x, int y, int targets)
    {
        var board = new BoardWorld(1, BoardTestData.Make()).Start();
        var pieces = board.Stage.Board.HexList.Select(static space => space.AssignedPiece!).ToList();
        board.Stage.SkillTargetFinder.AdjustTargetListToShape(pieces, new() { List = [new(), new() { x = x }, new() { y = y }] });
        Assert.Equal(targets, pieces.Count);
        Assert.All(pieces, piece => Assert.True(targets == 36 || board.Stage.Board.GetSpaceAt(piece.AssignedSpace!.Position + new Vector2(x, y)) is not null));
    }

    private static void Put(BoardWorld board, HexSpace space, int place)
    {
        var type = All.ElementAtOrDefault(place) switch
        {
            '1' => Stored(BoardTestData.Bomb),
            '2' => new PieceTypeData { PieceCategory = EPieceCategory.Bomb, HasColor = true },
            'j' => Stored(BoardTestData.Blocker),
            'e' => Stored(BoardTestData.Enemy),
            'u' => new PieceTypeData { PieceCategory = EPieceCategory.Buff, HasColor = true },
            'd' => new PieceTypeData { PieceCategory = EPieceCategory.DeBuff, HasColor = true },
            'x' => Stored(BoardTestData.Box),
            'p' => Stored(BoardTestData.Power),
            'r' => new PieceTypeData { PieceCategory = EPieceCategory.SkillResistant },
            '_' => Stored(BoardTestData.Blank),
            _ => null,
        };
        board.Put(space, FindOwner(board, Owners.ElementAtOrDefault(place)), type);
        if (char.IsUpper(All.ElementAtOrDefault(place))) space.AssignedPiece!.SetToFollowUpCombo(true);
    }

    private static PuzzleChara? FindOwner(BoardWorld board, char sign) => sign is >= 'a' and <= 'c' ? board.Charas[sign - 'a'] : null;

    private static PieceTypeData Stored(int id) => ResourceManager.CharacterDatabase.Enemies.GetPiece(id)!;
}
