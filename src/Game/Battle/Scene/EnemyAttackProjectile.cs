using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Flies to a space of the board: the enemy's pieces, and the hand that fetches the last bonus.</summary>
public sealed class EnemyAttackProjectile : EngineBehaviour
{
    public float TravelTime = 0.5f;
    public float PostArriveTime = 0.2f;
    public PuzzleStage? stage;

    private Vector3 start;
    private HexSpace? target;
    private float time;

    /// <summary>Free for the next flight.</summary>
    public bool IsDone => target is null;

    public void StartFlyTo(Vector3 start, HexSpace target)
    {
        (this.start, this.target, time) = (start, target, 0);
        Node.SetActive(true);
        Node.Position = start;
    }

    protected override void Update()
    {
        if (target is null) return;
        time += Engine.GameDeltaTime;
        Node.Position = Vector3.Lerp(start, target.Node.Position, Math.Min(time / TravelTime, 1));
        if (time < TravelTime + PostArriveTime) return;
        target = null;
        Node.SetActive(false);
    }
}
