/*
 * Gives the piece abilities a short way to the state of the PieceType they were made for.
 * Everything is read through that type on each access, so nothing is stored here, and
 * IsPlayingEffect is likewise held by the type.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Pieces;

/// <summary>Base of the abilities that make a piece special. They end when the piece changes its type.</summary>
internal abstract class PieceAbility(PieceType type)
{
    protected const float PauseAfterEffect = 0.1f;

    protected PieceType PieceType => type;

    protected PieceBase ParentPiece => type.ParentPiece;

    protected PieceView View => type.ParentPiece.View;

    protected PuzzleStage Stage => type.Stage;

    protected PieceTypeData? PieceData => type.PieceData;

    protected PuzzleChara? LastValidChara => type.LastValidChara;

    protected bool IsPlayingEffect
    {
        get => type.IsPlayingEffect;
        set => type.SetPlayingEffect(value);
    }

    protected static PieceTypeData? FindPieceType(int id) => ResourceManager.CharacterDatabase.Enemies.GetPiece(id);

    /// <summary>
    /// The new type goes to the last valid character. Null leaves a plain piece, as when a score
    /// boost has been used up.
    /// </summary>
    protected void ChangePiece(PieceTypeData? type) => ParentPiece.SetPanel(LastValidChara, type, false);

    protected void PlayActivationEffect(bool lockPos)
    {
        if (View.HasPieceProcEffect) View.PlayPieceProcEffect(lockPos);
        else ParentPiece.View.PlayChangeEffect(1);
    }

    protected void BeginTapEffect()
    {
        Stage.ComboChain.ResetComboTimer(true);
        PieceType.PlaySound(SoundId.SE_0860_Bomb);
        IsPlayingEffect = true;
    }
}
