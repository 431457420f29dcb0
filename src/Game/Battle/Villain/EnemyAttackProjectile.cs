using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Villain;

/// <summary>
/// A projectile that flies to a space of the board. The enemy throws it to change the piece there. At the end of a battle, characters with a full
/// skill gauge throw it to pop the piece.
/// </summary>
public sealed class EnemyAttackProjectile : EngineBehaviour
{
    public float TravelTime = 0.5f;
    public float PostArriveTime = 0.2f;
    public PuzzleStage? stage;

    /// <summary>The firework that lights up when the projectile arrives.</summary>
    public Node? ImpactFirework;

    private Vector3 start;
    private HexSpace? target;
    private float elapsedTime;
    private bool isAttack, hasArrived;
    private PuzzleChara? newPieceCharacter;
    private PieceTypeData? newPieceType;

    /// <summary>Whether the projectile is free for its next flight.</summary>
    public bool IsDone => target is null;

    /// <summary>Flies to a space, to turn the piece there into another one.</summary>
    public void StartAttack(Vector3 start, HexSpace target, PuzzleChara? chara, PieceTypeData? type)
    {
        (isAttack, newPieceCharacter, newPieceType) = (true, chara, type);
        Start(start, target);
    }

    public void StartFlyTo(Vector3 start, HexSpace target)
    {
        isAttack = false;
        Start(start, target);
    }

    private void Start(Vector3 start, HexSpace target)
    {
        (this.start, this.target, elapsedTime, hasArrived) = (start, target, 0, false);
        ImpactFirework?.SetActive(false);
        Node.SetActive(true);
        Node.WorldPosition = start;
        if (TravelTime <= 0) ReachSpace(target);
    }

    protected override void Update()
    {
        if (target is null) return;
        elapsedTime += Engine.GameDeltaTime;
        Node.WorldPosition = VectorMath.Slerp(start, target.Node.WorldPosition, TravelTime > 0 ? elapsedTime / TravelTime : 1);
        if (elapsedTime >= TravelTime && !hasArrived) ReachSpace(target);
        if (elapsedTime < TravelTime + PostArriveTime) return;
        target = null;
        Node.SetActive(false);
    }

    // Shows that the projectile has arrived. If the enemy has thrown it, also changes the piece there, unless that is no longer possible.
    private void ReachSpace(HexSpace space)
    {
        hasArrived = true;
        if (!isAttack) PlaySound(SoundId.SE_1010_TotemCharge);
        ImpactFirework?.SetActive(true);
        if (!isAttack || stage is null) return;
        stage.View.PlayShake();
        if (space.AssignedPiece is not { IsStandardType: true } piece || piece == stage.BoardInput.TouchPiece
            || stage.Combos.GetAssignedCombo(space) is not null)
            return;
        stage.Board.ReAssignPieceChara(piece, newPieceCharacter, newPieceType, true);
        stage.View.Models.ElementAtOrDefault(0)?.PlayShake();
        PlaySound(SoundId.SE_0900_Jamming1);
    }
}
