namespace Rokkaku.Game.Battle.Lessons;

/// <summary>
/// A pointer that shows a move: a long stick with a hand at its end, held by the teacher.
/// It taps a piece twice, glides to the target, rests, and starts again.
/// </summary>
public sealed class LessonPointer : EngineBehaviour
{
    private const float TapTime = 0.6f, GlideTime = 0.8f, RestTime = 0.4f, TapDepth = 9;

    /// <summary>The distance between the pointer's fingertip and the axis of its stick.</summary>
    private const float FingertipToStickDistance = 19.7f;

    /// <summary>How near the marks on the path may come to its ends and to one another. A short path has a single mark, in its middle.</summary>
    private const float PathEndMargin = 62, Gap = 22;

    /// <summary>The place where the teacher holds the stick, and her hand around it.</summary>
    public Node? GripNode, FistNode;

    /// <summary>The marks that show the path from the piece to its target.</summary>
    public Node?[] PathMarks = [];

    private Vector3 from, to;
    private float time;

    public void ShowMove(Vector3 start, Vector3 goal)
    {
        if (Node.IsActiveSelf && (start, goal) == (from, to)) return;
        (from, to, time) = (start, goal, 0);
        Node.SetActive(true);
        ShowPathMarks(goal - start);
        PlacePointer();
    }

    public void Hide()
    {
        Node.SetActive(false);
        foreach (var step in PathMarks) step?.SetActive(false);
    }

    protected override void LateUpdate()
    {
        time = (time + World.RawDeltaTime) % (TapTime + GlideTime + RestTime);
        PlacePointer();
    }

    private void PlacePointer()
    {
        var way = Math.Clamp((time - TapTime) / GlideTime, 0, 1);
        var tap = time < TapTime ? MathF.Abs(MathF.Sin(time / TapTime * 2 * MathF.PI)) * TapDepth : 0;
        var at = Vector3.Lerp(from, to, way * way * (3 - (2 * way)));
        Node.WorldPosition = at with { Y = at.Y - tap, Z = Node.WorldPosition.Z };
        if (GripNode is null) return;
        var stick = GripNode.WorldPosition - Node.WorldPosition;
        var turn = MathF.Atan2(stick.X, -stick.Y) - MathF.Asin(Math.Min(1, FingertipToStickDistance / stick.Length()));
        Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn);
        FistNode?.WorldPosition = GripNode.WorldPosition with { Z = FistNode.WorldPosition.Z };
    }

    private void ShowPathMarks(Vector3 way)
    {
        var length = way.Length();
        var count = length > 1 ? Math.Clamp(1 + (int)((length - (2 * PathEndMargin)) / Gap), 1, PathMarks.Length) : 0;
        for (var i = 0; i < PathMarks.Length; i++)
        {
            PathMarks[i]?.SetActive(i < count);
            if (i >= count || PathMarks[i] is not { } step) continue;
            var share = count > 1 ? float.Lerp(PathEndMargin / length, 1 - (PathEndMargin / length), i / (count - 1f)) : 0.5f;
            step.WorldPosition = Vector3.Lerp(from, to, share) with { Z = step.WorldPosition.Z };
            step.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-way.X, way.Y));
        }
    }
}
