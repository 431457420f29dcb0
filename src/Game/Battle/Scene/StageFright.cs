/*
 * Eases the node between its starting place at full size and the corner at CornerSize, with the
 * single value fear going from 0 to 1 and back.
 */
using System.Numerics;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Before a grown totem the villain shrinks into the corner; when he has lost he is only dazed.</summary>
public sealed class StageFright : EngineBehaviour
{
    private const float Speed = 7;

    public PuzzleStage? Stage;
    public Vector2 Corner = new(186, 0);
    public float CornerSize = 0.65f;

    private Vector3 home;
    private float fear;

    protected override void Started() => home = Node.LocalPosition;

    protected override void LateUpdate()
    {
        if (Stage is not { } stage) return;
        var wanted = stage.IsFollowUpTime || stage.IsWaitFollowUpEnd ? 1 : 0;
        if (stage.BossPortrait.Model1?.Figure is { } figure) figure.Mood = wanted > 0 ? "scared" : stage.IsRushTime ? "dazed" : "";
        if (fear == wanted) return;
        // At 60 frames a second this covers 7/60, about 12%, of the remaining way; Math.Min
        // prevents overshooting in a long frame.
        fear += (wanted - fear) * Math.Min(1, World.DeltaTime * Speed);
        // Easing alone would only creep closer, so the last bit is snapped.
        if (Math.Abs(fear - wanted) < 0.002f) fear = wanted;
        Node.LocalPosition = home + new Vector3(Corner * fear, 0);
        Node.LocalScale = new Vector3(float.Lerp(1, CornerSize, fear));
    }
}
