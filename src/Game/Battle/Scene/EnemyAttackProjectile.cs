using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Flies to a space of the board: the enemy's pieces, and the hand that fetches the last bonus.</summary>
public sealed class EnemyAttackProjectile : EngineBehaviour
{
    public float TravelTime = 0.5f;
    public float PostArriveTime = 0.2f;
    public PuzzleStage? stage;

    /// <summary>What it lights where it arrives.</summary>
    public Node? Firework;

    private Vector3 start;
    private HexSpace? target;
    private float time;
    private bool isAttack, hasArrived;
    private PuzzleChara? changeChara;
    private PieceTypeData? changeType;

    /// <summary>Free for the next flight.</summary>
    public bool IsDone => target is null;

    /// <summary>Turns the piece that it hits into another one.</summary>
    public void StartAttack(Vector3 start, HexSpace target, PuzzleChara? chara, PieceTypeData? type)
    {
        (isAttack, changeChara, changeType) = (true, chara, type);
        Start(start, target);
    }

    public void StartFlyTo(Vector3 start, HexSpace target)
    {
        isAttack = false;
        Start(start, target);
    }

    private void Start(Vector3 start, HexSpace target)
    {
        (this.start, this.target, time, hasArrived) = (start, target, 0, false);
        Firework?.SetActive(false);
        Node.SetActive(true);
        Node.Position = start;
        if (TravelTime <= 0) Arrive(target);
    }

    protected override void Update()
    {
        if (target is null) return;
        time += Engine.GameDeltaTime;
        Node.Position = Curves.Slerp(start, target.Node.Position, TravelTime > 0 ? time / TravelTime : 1);
        if (time >= TravelTime && !hasArrived) Arrive(target);
        if (time < TravelTime + PostArriveTime) return;
        target = null;
        Node.SetActive(false);
    }

    // What the player holds or has matched is safe.
    private void Arrive(HexSpace space)
    {
        hasArrived = true;
        if (!isAttack) PlaySound(SoundId.SE_1010_TotemCharge);
        Firework?.SetActive(true);
        if (!isAttack || stage is null) return;
        stage.View.PlayShake();
        if (space.AssignedPiece is not { IsStandardType: true } piece || piece == stage.Hand.TouchPiece
            || stage.Combos.GetAssignedCombo(space) is not null)
            return;
        stage.Board.ReAssignPieceChara(piece, changeChara, changeType, true);
        stage.View.Models.ElementAtOrDefault(0)?.PlayShake();
        PlaySound(SoundId.SE_0900_Jamming1);
    }
}
