/*
 * Chooses the board pieces that a skill acts on. GetSkillTargetList tests the pieces that aren't
 * void with IsSkillTarget, which deals with blank and resistant pieces and leaves the rest to one
 * test by kind and one by character. It then adds the pieces that match an optional second type.
 * AdjustTargetListToShape can afterwards shorten such a list in place. No results are kept between
 * calls; the board and the characters' roles are read from the stage.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.Battle.ESkillTargetType;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Finds the pieces that a skill may affect.</summary>
public sealed class SkillTargetFinder(PuzzleStage stage)
{
    /// <param name="owner">The character that has the skill. Null for enemies and most stickers.</param>
    /// <param name="alsoType">Pieces of this type, or of the character that it stands for, are added to the result.</param>
    public List<PieceBase> GetSkillTargetList(ESkillTargetType targetType, PieceTypeData? alsoType, PuzzleChara? owner)
    {
        var targets = new List<PieceBase>();
        foreach (var piece in stage.Board.PieceList)
            if (!piece.IsVoid && IsSkillTarget(piece, targetType, owner)) targets.Add(piece);
        if (alsoType is null or { PieceCategory: EPieceCategory.None }) return targets;
        // Called once, before the loop, because GetCharaPieceType may draw the character by
        // chance. Inside the loop, each piece could be compared with a different character.
        var chara = stage.SpawnChooser.GetCharaPieceType(owner, alsoType);
        // This pass doesn't ask IsSkillTarget, so its refusals don't count here. The Contains test
        // keeps a piece from being listed twice.
        foreach (var piece in stage.Board.PieceList)
            if (!piece.IsVoid && !targets.Contains(piece) && piece.PieceType.IsSameAs(chara, alsoType)) targets.Add(piece);
        return targets;
    }

    /// <summary>
    /// Removes the targets from which the shape would reach beyond an edge of the board. An edge is ignored if the shape is so large that only
    /// targets at the opposite edge, or none, would remain.
    /// </summary>
    public void AdjustTargetListToShape(List<PieceBase> targets, Shape? shape)
    {
        if (shape is null) return;
        // Starting from 0 includes the target's own space: x offsets of 1 and 2 give left 0 and
        // right 2.
        int left = 0, right = 0, up = 0, down = 0;
        foreach (var offset in shape.List)
        {
            (left, right) = (Math.Min(left, offset.x), Math.Max(right, offset.x));
            (up, down) = (Math.Min(up, offset.y), Math.Max(down, offset.y));
        }
        targets.RemoveAll(p => p.AssignedSpace is not { } space
            || ShapeCrossesEdge(space.X, left, right, stage.Board.gridWidth) || ShapeCrossesEdge(space.Y, up, down, stage.Board.gridHeight));
    }

    /// <summary>
    /// Each edge is judged by itself. With size 7 and least -2, positions 0 and 1 cross the edge.
    /// With least -6, only position 6 would fit, and as -6 is not greater than 1 - 7, the edge is
    /// ignored.
    /// </summary>
    private static bool ShapeCrossesEdge(int at, int least, int greatest, int size) =>
        (at + least < 0 && least > 1 - size) || (at + greatest >= size && greatest < size - 1);

    /// <summary>
    /// The order of the arms matters. The first three must stand before the one that refuses blank
    /// pieces, or they could never match one. The two Normal arms after it can still accept
    /// resistant pieces, which the last arm refuses. That arm can join its two tests with "or"
    /// because each returns false for types that it doesn't list.
    /// </summary>
    private bool IsSkillTarget(PieceBase piece, ESkillTargetType type, PuzzleChara? owner) => type switch
    {
        Everything_And_Blank => true,
        Enemy_And_Blank => piece.IsEnemyType || piece.IsBlankType,
        Piece_Blank => piece is { IsBlankType: true, IsSkillResistantType: false },
        _ when piece.IsBlankType => false,
        Normal_Enemy_DeBuff =>
            !piece.IsInFollowUpCombo && (piece.IsStandardType || piece.IsEnemyType || piece.IsDeBuffType || piece.IsSkillResistantType),
        Normal_Bomb_Elem_DeBuff => piece is { IsInFollowUpCombo: false, IsBuffType: false, IsPowerType: false },
        _ => !piece.IsSkillResistantType && (IsTargetByKind(piece, type) || IsTargetByOwner(piece, type, owner)),
    };

    /// <summary>
    /// The Totem types test IsInFollowUpCombo. Where an arm offers it as an alternative, a piece in
    /// such a combo passes whatever its kind, even a bomb.
    /// </summary>
    private static bool IsTargetByKind(PieceBase piece, ESkillTargetType type) => type switch
    {
        Everything => true,
        Object_All => !piece.IsInFollowUpCombo,
        Piece_All => piece is { IsStandardType: true, IsInFollowUpCombo: false },
        Piece_Jammer => piece.IsElementalType,
        Piece_Enemy => piece.IsEnemyType,
        Bomb_All => piece.IsBombType,
        Bomb_Normal => IsStandardBomb(piece),
        Bomb_Special => piece.IsBombType && !IsStandardBomb(piece),
        Totem_All => piece.IsInFollowUpCombo,
        Standard_Pieces_Totem => piece.IsInFollowUpCombo || piece is { IsBombType: false, IsElementalType: false, IsDeBuffType: false },
        Normal_Bomb => !piece.IsInFollowUpCombo && (piece.IsStandardType || piece.IsBombType),
        Normal_Buff_DeBuff => piece.IsInFollowUpCombo || piece is { IsEnemyType: false, IsBombType: false, IsElementalType: false },
        Standard_Erase => piece is { IsBombType: false, IsInFollowUpCombo: false },
        Enemy_Use_Pieces => piece.IsEnemyType || piece.IsDeBuffType || piece.IsElementalType,
        Except_Bomb => !piece.IsBombType,
        Piece_Box => piece.IsBoxType,
        Piece_Enhanced => piece.IsBuffType,
        Piece_Enhance_Buff_Box => piece.IsBuffType || piece.IsPowerType || piece.IsBoxType,
        Piece_Enemy_Enhanced => piece.IsEnemyType || piece.IsElementalType || piece.IsDeBuffType || piece.IsPowerType,
        _ => false,
    };

    private bool IsTargetByOwner(PieceBase piece, ESkillTargetType type, PuzzleChara? me)
    {
        // For the leader this is the sub, for any other owner the leader. Totem_Me and Totem_Him
        // use neither this nor the owner, but test for leader and sub directly.
        var him = stage.IsMainChara(me) ? stage.SubCharaInfo : stage.MainCharaInfo;
        var whose = piece.CharaInfo;
        return type switch
        {
            Piece_Me => whose == me,
            Piece_Him => whose == him,
            Piece_Party => stage.IsMainOrSubChara(whose),
            Piece_Excluding_Me => whose != me,
            Piece_Excluding_Him => whose != him,
            Piece_Them => stage.IsOtherChara(whose),
            Totem_Me => stage.IsMainChara(whose) && piece.IsInFollowUpCombo,
            Totem_Him => stage.IsSubChara(whose) && piece.IsInFollowUpCombo,
            Piece_Leader => stage.IsMainChara(whose),
            Piece_Sub => stage.IsSubChara(whose),
            Piece_Me_ExcludeBomb => whose == me && !piece.IsBombType,
            Piece_Excluding_Him_Bomb => whose != him && !piece.IsBombType,
            Piece_Him_Excluding_Bomb => whose == him && !piece.IsBombType,
            Piece_Him_Exclude_Enemy => whose != him && !piece.IsEnemyType,
            Piece_Excluding_Me_Bomb => whose != me && !piece.IsBombType,
            Piece_Me_Exclude_Enemy => whose != (stage.IsSubChara(me) ? me : stage.MainCharaInfo) && !piece.IsEnemyType,
            Piece_Party_NoBomb => stage.IsMainOrSubChara(whose) && !piece.IsBombType,
            _ => false,
        };
    }

    /// <summary>
    /// A bomb without type data gives null here, which equals no id, so Bomb_Special includes it.
    /// </summary>
    private static bool IsStandardBomb(PieceBase piece) => piece.PieceTypeData?.PieceTypeId == PieceType.StandardBombId;
}
