/*
 * Glides the enemy between its home place, a fever corner and a rush place, and sets the mood of
 * its figures to match. Each frame, LateUpdate picks mood, offset and scale from the stage's
 * state. MoveTowards then eases towards them, and writes nothing once it has arrived.
 */
using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Villain;

/// <summary>
/// Moves the enemy and sets its mood: during a fever it cowers in a corner, and in the rush it stands dazed under the leader's mallet.
/// </summary>
public sealed class VillainMover : EngineBehaviour
{
    private const float EaseRate = 7;

    public PuzzleStage? Stage;
    public Vector2 FeverOffset = new(186, 0), RushOffset = new(36, -4);
    public float FeverScale = 0.65f, RushScale = 1.18f;

    private Vector3 home, offsetFromHome;
    private float currentScale = 1;

    protected override void OnStarted() => home = Node.LocalPosition;

    protected override void LateUpdate()
    {
        if (Stage is not { } stage) return;
        var isAfraid = stage.Fever.IsFollowUpTime || stage.FeverEnd.IsWaitFollowUpEnd;
        // For the mood, dazed outranks scared; for place and size below, fear outranks the rush.
        var mood = IsBeaten(stage.BossPortrait) || stage.Rush.IsRushTime ? "dazed" : isAfraid ? "scared" : "";
        stage.BossPortrait.Model1?.Body?.Mood = mood;
        stage.BossPortrait.Model2?.Body?.Mood = mood;
        MoveTowards(isAfraid ? FeverOffset : stage.Rush.IsRushTime ? RushOffset : Vector2.Zero,
            isAfraid ? FeverScale : stage.Rush.IsRushTime ? RushScale : 1);
    }

    /// <summary>
    /// Before its setup a boss has a MaxLife of 0, and so doesn't count as beaten.
    /// </summary>
    private static bool IsBeaten(PuzzleBoss boss) => boss is { Life: 0, MaxLife: > 0 };

    private void MoveTowards(Vector2 wantedOffset, float wantedScale)
    {
        var wanted = new Vector3(wantedOffset, 0);
        if (offsetFromHome == wanted && currentScale == wantedScale) return;
        // At 60 frames a second the share is 7/60, about 0.12; the cap prevents overshooting in
        // long frames. Nearness in scale alone ends the glide, so an offset whose scale is already
        // reached is taken at once.
        var share = Math.Min(1, World.DeltaTime * EaseRate);
        (offsetFromHome, currentScale) = Math.Abs(wantedScale - currentScale) < 0.002f
            ? (wanted, wantedScale)
            : (Vector3.Lerp(offsetFromHome, wanted, share), float.Lerp(currentScale, wantedScale, share));
        Node.LocalPosition = home + offsetFromHome;
        Node.LocalScale = new Vector3(currentScale);
    }
}
