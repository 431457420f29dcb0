using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// A paper figure that moves, in the UI or in the world. Its feet are at the node, and a unit of its drawing is a unit in the node's space. Seen
/// by a camera that looks along +z, it looks left at yaw 0, and right when turned by 180 degrees. The drawing moves and scales with the child
/// node "bone_root". The node "bone_root/Root/Face_Center" follows the figure's face, if it has one.
/// </summary>
public sealed class FigureView : Drawable
{
    private const string SkeletonNodeName = "bone_root", RootNodeName = "Root", FaceNodeName = "Face_Center";

    private FigureAsset? figure;
    private FigurePlayer? player;
    private FigureRig? rig;
    private FigurePainter? figurePainter;
    private Blinking blinking;
    private Node? skeletonNode, faceNode;
    private string shownMood = "";
    private int moodIndex, blinkMoodIndex, faceJointIndex;
    private float headHeightAboveFace, hairHeightAboveFace;

    public FigureAsset? Figure
    {
        get => figure;
        set
        {
            if (figure == value) return;
            figure = value;
            (figurePainter, rig, player) = (null, null, null);
            if (IsActive) PrepareToShow();
        }
    }

    /// <summary>The movement that starts when the node becomes active, unless another one was asked for while it was inactive.</summary>
    public string StartMovementName { get; set; } = "wait";

    /// <summary>The playback speed: 1 is normal, 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether the figure moves on unchanged while the game's time is slowed or paused.</summary>
    public bool IgnoresTimeScale { get; set; }

    /// <summary>The mood of the face. If empty, the movement sets it.</summary>
    public string Mood { get; set; } = "";

    /// <summary>The offset of the drawn figure from its node, for example when it serves as the shadow of another figure.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>A colour that is added to the figure's own colours, for flashes. Its alpha sets the strength.</summary>
    public Colour AddedColour
    {
        get => Material is { AddsOverlayColour: true } own ? own.OverlayColour : Colour.Clear;
        set
        {
            if (value.A > 0 || Material is { AddsOverlayColour: true }) GetOwnMaterial().SetColour("_AddColor", value);
        }
    }

    /// <summary>If set, only the figure's shape is shown, in this colour.</summary>
    public Colour? SilhouetteColour
    {
        get => Material is { AddsOverlayColour: false, OverlayColour.A: 1 } shape ? shape.GetColour("_ShadowColor") : null;
        set
        {
            if (value is { } colour) GetOwnMaterial().SetColour("_ShadowColor", colour);
            else if (SilhouetteColour is not null) Material = null;
        }
    }

    public string MovementName { get; private set; } = "";

    /// <summary>The played share of the movement; 1 or more once it has ended or repeats. Without a movement it is 1.</summary>
    public float NormalizedTime => player?.NormalizedTime ?? 1;

    /// <summary>The fraction of the movement at which it is at its peak, such as when a blow lands.</summary>
    public float NormalizedPeakTime => player?.NormalizedPeakTime ?? 0;

    /// <summary>The length of the movement in seconds.</summary>
    public float MovementLength => player?.Length ?? 0;

    /// <summary>The node that follows the middle of the face or eyes, if the figure has any. Null until a figure was shown.</summary>
    public Node? FaceNode => faceNode;

    /// <summary>The rectangle that the figure covers in its present pose, relative to "bone_root" and without the <see cref="Offset"/>.</summary>
    public Rect Extent => figurePainter?.Measure(rig!, moodIndex) ?? default;

    /// <summary>How high the figure reaches above its node while it stands still. 0 until a figure was shown.</summary>
    public float StandingHeight { get; private set; }

    /// <summary>
    /// The top of the head, including the parts that are fixed to it, in the space of <see cref="Component.Node"/>. Things carried on the head stand
    /// there. For a figure without a face joint, this and <see cref="HairTopPosition"/> are only the place of the <see cref="FaceNode"/>.
    /// </summary>
    public Vector3 HeadTopPosition => faceNode is null ? default : faceNode.LocalPosition + new Vector3(0, headHeightAboveFace, 0);

    /// <summary>The top of the head with its loose hair, in the space of <see cref="Component.Node"/>. Use it for things above the hair.</summary>
    public Vector3 HairTopPosition => faceNode is null ? default : faceNode.LocalPosition + new Vector3(0, hairHeightAboveFace, 0);

    public override bool CanBeSolid => true;

    internal override bool IsFigure => true;

    /// <summary>Starts a movement. Does nothing if it is the current one, even if that has ended.</summary>
    public void Play(string movement)
    {
        if (MovementName != movement) Play(movement, 0);
    }

    /// <summary>Starts a movement at a fraction of its length.</summary>
    public void Play(string movement, float time)
    {
        MovementName = movement;
        if (player is null || player.Play(movement, time)) return;
        if (World.IsDeveloperBuild) World.Log($"{Node}: no figure knows the movement \"{movement}\"");
    }

    protected override void OnEnabled()
    {
        blinking = new Blinking(World.Random);
        PrepareToShow();
    }

    protected internal override void OnTreeDisabled()
    {
        MovementName = "";
        player?.Stop();
    }

    protected override void UpdateAnimation()
    {
        var seconds = (IgnoresTimeScale ? World.RawDeltaTime : World.DeltaTime) * Speed;
        blinking.Advance(seconds);
        AdvancePose(seconds);
    }

    protected internal override void Draw(DrawContext context)
    {
        var tint = context.ApplyAlpha(Tint);
        if (figurePainter is null || skeletonNode is not { IsActive: true } || tint.A <= 0) return;
        var isOpaque = HasOpaqueTint(context.Alpha);
        if (context.IsDrawingSolids && !isOpaque) return;
        var place = skeletonNode.WorldMatrix;
        if (Offset != default) place.Translation += Vector3.TransformNormal(Offset, Node.WorldMatrix);
        // An opaque figure is drawn twice: first with hard edges, among the solid things, then with soft edges, over what was drawn before it.
        var isCut = context.IsDrawingSolids || !isOpaque;
        var depth = context.Batcher.DepthBufferUse;
        if (isCut) context.Batcher.DepthBufferUse = DepthUse.TestAndWrite;
        figurePainter.Draw(context, rig!, moodIndex == 0 && blinking.IsClosed ? blinkMoodIndex : moodIndex, place, tint, Material, isCut);
        context.Batcher.DepthBufferUse = depth;
    }

    private void PrepareToShow()
    {
        if (figurePainter is null && figure is not null) BuildFigure(figure);
        if (MovementName == "") Play(StartMovementName, 0);
        rig?.StopSwinging();
        AdvancePose(0);
    }

    private void BuildFigure(FigureAsset dressed)
    {
        if (World.Assets.Load<FigureMovements>(FigureMovements.AssetName) is not { } movements) return;
        var description = dressed.Description;
        (shownMood, moodIndex) = ("", 0);
        player = new FigurePlayer(movements, description);
        rig = new FigureRig(description, movements.StandingPose);
        figurePainter = new FigurePainter(dressed, rig);
        blinkMoodIndex = Math.Max(Array.IndexOf(description.Moods, FigureDescription.BlinkMood), 0);
        (headHeightAboveFace, hairHeightAboveFace) = (description.HeadHeightAboveFace, description.HairHeightAboveFace);
        faceJointIndex = Math.Max(rig.IndexOf(FigureDescription.FaceJointName), rig.IndexOf("eyes"));
        skeletonNode = FindOrAddChild(Node, SkeletonNodeName);
        faceNode = FindOrAddChild(FindOrAddChild(skeletonNode, RootNodeName), FaceNodeName);
        // No movement plays yet, so this is the standing pose.
        AdvancePose(0);
        StandingHeight = Extent.Top;
        if (MovementName != "") player.Play(MovementName, 0);
    }

    // The child exists already if this view, or the one that it was cloned from, has shown a figure.
    private static Node FindOrAddChild(Node parent, string name) => parent.FindByPath(name) ?? new Node(name, parent) { Layer = parent.Layer };

    private void AdvancePose(float seconds)
    {
        if (player is null || rig is null) return;
        player.Advance(seconds);
        rig.ApplyPose(player.Pose);
        rig.SwingLooseParts(seconds);
        var wanted = Mood == "" ? player.Pose.Mood : Mood;
        if (wanted != shownMood)
        {
            shownMood = wanted;
            moodIndex = Array.IndexOf(figure!.Description.Moods, figure.Description.ResolveMood(wanted));
        }
        if (faceJointIndex >= 0) faceNode!.LocalPosition = figurePainter!.ToNodeSpace(rig.JointTransforms[faceJointIndex].Translation);
    }
}
