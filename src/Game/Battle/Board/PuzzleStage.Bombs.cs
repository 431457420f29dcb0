/*
 * Decides which pieces become bombs, sets special pieces off and keeps the pop counts in
 * BattleResult. StartComboPulse calls ReserveBomb to mark a piece of the combo. ProcTapEffect is
 * the gate for setting a piece off, and ProcAllBombs sends the box pieces through it too. The
 * counting methods raise updateMission after they change the result.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Large combos leave a bomb. Special pieces go off at a tap or at the end. Both, and all that pops, is counted.</summary>
public sealed partial class PuzzleStage
{
    public void RemoveNullifiers()
    {
        foreach (var piece in pieceList)
            if (piece.BombNullifier && !IsInComboList(piece)) piece.SetToBombNullifier(false);
    }

    public void ProcAllBombs()
    {
        // FindAll makes a list of its own, so the loop survives changes that an effect makes to
        // pieceList.
        foreach (var piece in pieceList.FindAll(static p => p.IsBoxType))
        {
            ProcTapEffect(piece);
            PlaySound(SoundId.SE_1070_LastBonus);
        }
    }

    /// <summary>A tapped piece does what its type does then.</summary>
    public bool ProcTapEffect(PieceBase piece)
    {
        // The fever's time is up but its combos are still there; a tap now is refused.
        var isFeverEnding = FollowUpTimer <= 0 && DoesFollowUpComboExist;
        // An ordinary combo that isn't done blocks the tap, while a fever or special use combo
        // doesn't.
        var isPopping = GetAssignedCombo(piece.AssignedSpace) is { IsFollowUpCombo: false, IsSpecialUse: false };
        if (isFeverEnding || isPopping || IsAnySkillDisableTapPiece || !piece.PieceType.HasTapEffect() || piece.IsPlayingPieceEffect) return false;
        // Letting go of the piece also keeps ReserveBomb from choosing it as the touched one.
        TouchPiece = null;
        piece.ProcTapEff();
        return true;
    }

    /// <summary>
    /// Pieces without a character count in the total and by type only. Five pieces of the leader
    /// add 5 to the total, to his own count, to MainPopCount and to CharaPopCount.
    /// </summary>
    public void AddPopCount(int count, PuzzleChara? chara, PieceTypeData? data)
    {
        BattleResult.TotalPopCount += count;
        if (chara is not null)
        {
            chara.PopCount += count;
            if (IsMainChara(chara)) BattleResult.MainPopCount += count;
            if (IsSubChara(chara)) BattleResult.SubPopCount += count;
            BattleResult.CharaPopCount += count;
        }
        if (data is not null)
        {
            Count(BattleResult.PiecePopList, data.PieceTypeId, count);
            Count(BattleResult.PieceCategoryPopList, (int)data.PieceCategory, count);
            Count(BattleResult.PieceCategoryPopList, (int)data.PieceCategory2, count);
        }
        updateMission = true;
    }

    public void AddSizePopCount(int size)
    {
        // Sizes are counted twice, for the battle and for the current followUpCount. The first pop
        // of a size adds an entry with count 1, later ones raise it.
        if (!CountSize(BattleResult.SizePopCount, size)) BattleResult.SizePopCount.Add(new CreateBlockList { size = size, count = 1 });
        var fever = BattleResult.SizePopPerFeverCount.Find(f => f.fever_count == followUpCount);
        if (fever is null) BattleResult.SizePopPerFeverCount.Add(fever = new FeverCreateBlockList { fever_count = followUpCount });
        if (!CountSize(fever.block_list ?? [], size)) fever.block_list = [.. fever.block_list ?? [], new CreateBlockList { size = size, count = 1 }];
        updateMission = true;
    }

    public void AddBombPopCount()
    {
        BattleResult.BombPopCount++;
        updateMission = true;
        CheckBoxProcCondition();
    }

    /// <summary>
    /// The bomb goes to the piece on the merge space, else to the touched piece if it belongs to
    /// this combo, else to the first in the list.
    /// </summary>
    private void ReserveBomb(ComboData combo)
    {
        if (Tutorial is { NoBombs: true } || IsRushTime || combo.IsFollowUpCombo || IsGameTimeOver || !combo.CanCreateBomb()) return;
        var touched = combo.ContainsBlock(TouchPiece?.AssignedSpace) ? TouchPiece : null;
        (combo.MergeToSpace?.AssignedPiece ?? touched ?? combo.PieceList.FirstOrDefault())?.SetBombReserve(true);
    }

    private static bool CountSize(IReadOnlyList<CreateBlockList> sizes, int size)
    {
        for (var i = 0; i < sizes.Count; i++)
            if (sizes[i].size == size)
            {
                sizes[i].count++;
                return true;
            }
        return false;
    }

    /// <summary>
    /// The indexer goes by key, not by position, although the keys are integers.
    /// </summary>
    private static void Count(OrderedDictionary<int, int> counts, int key, int count) =>
        counts[key] = counts.TryGetValue(key, out var before) ? before + count : count;
}
