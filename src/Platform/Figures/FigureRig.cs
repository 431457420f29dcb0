namespace Rokkaku.Platform.Figures;

/// <summary>Places the joints of one figure as a pose says, and lets loose parts swing. It allocates no memory while the figure moves.</summary>
public sealed class FigureRig
{
    /// <summary>The least height of the hips, for a figure that sits on the ground.</summary>
    private const float MinHipHeight = 13;

    private const float SkirtDepthBelowGround = 4;
    private const float MinSkirtScale = .25f;

    /// <summary>If a figure is squashed below this fraction of its height, parts of the kind Round, such as eyes, keep their shape.</summary>
    private const float KeepRoundSquashThreshold = .8f;

    private readonly FigureDescription description;
    private readonly FigurePose standingPose;
    private readonly Matrix3x2[] jointTransforms;
    private readonly float[] jointDegrees;
    private readonly int[] parentIndexes;
    private readonly int[] poseValueIndexByJoint;
    private readonly (int Thigh, int Shin)[] legJoints;
    private readonly SwingingPart[] swingingParts;

    public FigureRig(FigureDescription description, FigurePose standingPose)
    {
        (this.description, this.standingPose) = (description, standingPose);
        jointTransforms = new Matrix3x2[description.Joints.Length];
        jointDegrees = new float[description.Joints.Length];
        parentIndexes = [.. description.Joints.Select(joint => joint.Parent is null ? -1 : IndexOf(joint.Parent))];
        var names = FigurePose.ValueNames.ToList();
        poseValueIndexByJoint = [.. description.Joints.Select(joint => names.IndexOf(joint.Follows ?? joint.Name))];
        legJoints = description.Legs is null ? [] : [(IndexOf("legU_n"), IndexOf("legL_n")), (IndexOf("legU_f"), IndexOf("legL_f"))];
        swingingParts = [.. from part in description.Parts
                     let joint = IndexOf(part.Joint)
                     where description.Joints[joint].Kind == JointKind.Loose
                     select new SwingingPart(joint, part.GetMiddleLinePoint(0.5f, description.Scale), part.GetMiddleLinePoint(1, description.Scale))];
    }

    /// <summary>The transforms of all joints after the last <see cref="ApplyPose"/> and <see cref="SwingLooseParts"/>.</summary>
    public ReadOnlySpan<Matrix3x2> JointTransforms => jointTransforms;

    /// <summary>Returns the index of a joint, or -1 if the figure has none of that name.</summary>
    public int IndexOf(string joint)
    {
        for (var i = 0; i < description.Joints.Length; i++)
            if (description.Joints[i].Name == joint) return i;
        return -1;
    }

    /// <summary>
    /// Poses the figure. Returns for each joint the transform from the space of its parts to that of the figure, where the ground is y = 0 and y
    /// points down.
    /// </summary>
    public ReadOnlySpan<Matrix3x2> ApplyPose(FigurePose pose)
    {
        for (var i = 0; i < jointDegrees.Length; i++) jointDegrees[i] = GetJointDegrees(description.Joints[i], poseValueIndexByJoint[i], pose);
        var hipHeight = LimitThighSwing();
        var (x, y, squash) = (pose.Values[FigurePose.XValueIndex], pose.Values[FigurePose.YValueIndex], pose.Values[FigurePose.SquashValueIndex]);
        var figure = Matrix3x2.CreateTranslation(0, -hipHeight) * Matrix3x2.CreateScale(2 - squash, squash)
            * Matrix3x2.CreateTranslation(description.Mirrored ? -x : x, y);
        for (var i = 0; i < jointTransforms.Length; i++)
            jointTransforms[i] = GetJointScale(description.Joints[i].Kind, squash, hipHeight)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(jointDegrees[i]))
                * Matrix3x2.CreateTranslation(description.Joints[i].X, description.Joints[i].Y)
                * (parentIndexes[i] < 0 ? figure : jointTransforms[parentIndexes[i]]);
        return jointTransforms;
    }

    /// <summary>Lets loose parts, such as hair, lag behind the pose and swing.</summary>
    public void SwingLooseParts(float seconds)
    {
        foreach (ref var end in swingingParts.AsSpan()) jointTransforms[end.JointIndex] = end.Swing(jointTransforms[end.JointIndex], seconds);
    }

    /// <summary>Lets loose parts hang still, as if the figure had never moved.</summary>
    public void StopSwinging()
    {
        foreach (ref var end in swingingParts.AsSpan()) end.StopSwinging();
    }

    private float GetJointDegrees(FigureJoint joint, int valueIndex, FigurePose pose) =>
        valueIndex < 0 ? joint.Rest : joint.Rest + (pose.Values[valueIndex] - standingPose.Values[valueIndex]) * joint.Sway;

    /// <summary>
    /// Lets the thighs swing only as far as the clothes allow. Returns how high the hips of a standing or sitting figure are; 0 for a figure without
    /// thighs and shins.
    /// </summary>
    private float LimitThighSwing()
    {
        if (description.Legs is not { } lengths) return 0;
        var hipHeight = MinHipHeight;
        foreach (var (thigh, shin) in legJoints)
        {
            jointDegrees[shin] += jointDegrees[thigh] * (1 - lengths.Swing);
            jointDegrees[thigh] *= lengths.Swing;
            hipHeight = Math.Max(hipHeight,
                lengths.Thigh * CosOfDegrees(jointDegrees[thigh]) + lengths.Shin * CosOfDegrees(jointDegrees[thigh] + jointDegrees[shin]));
        }
        return hipHeight;
    }

    private static float CosOfDegrees(float angle) => MathF.Cos(float.DegreesToRadians(angle));

    private Matrix3x2 GetJointScale(JointKind kind, float squash, float hipHeight) => kind switch
    {
        JointKind.Skirt when (hipHeight + SkirtDepthBelowGround) / description.Legs!.Skirt is < 1 and var low
            => Matrix3x2.CreateScale(1 + (1 - low) * .25f, Math.Max(MinSkirtScale, low)),
        JointKind.Round when squash < KeepRoundSquashThreshold => Matrix3x2.CreateScale(1 / (2 - squash), 1 / squash),
        _ => Matrix3x2.Identity,
    };
}
