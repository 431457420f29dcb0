using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Finds what matches without the player's hand, after pieces fell or changed.</summary>
public sealed partial class PuzzleStage
{
    private float autoAttackDelay;

    /// <summary>Some combo isn't done, or a piece still works.</summary>
    public bool IsProcessingAttacks => comboList.Exists(static c => !c.IsDone) || IsProcessingPieceEffects;

    public bool IsProcessingPieceEffects => pieceList.Exists(static p => p.IsPlayingPieceEffect);

    public void WaitAutoAttack(float seconds) => autoAttackDelay = seconds;

    public void ProcessAutoAttack()
    {
        autoAttackDelay -= Engine.GameDeltaTime;
        if (IsGameTimeOver || autoAttackDelay > 0 || CheckPulseStart()) return;
        if (IsFollowUpTime) RegisterFollowUpPieces(false);
        else RegisterComboPieces(false);
    }
}
