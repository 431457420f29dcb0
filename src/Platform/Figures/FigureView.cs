using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// A paper figure that moves, in the UI or in the world. One unit of its drawing is one unit there, and its feet are at the node. At
/// yaw 0 it looks to the left of a camera that looks along +z; turned by 180 degrees it looks right. It hangs on the child node
/// "bone_root" and takes the scale of that, too; the node "bone_root/Root/Face_Center" follows the middle of its face.
/// </summary>
public sealed class FigureView : Drawable
{
    private const string Skeleton = "bone_root", Root = "Root", FaceCentre = "Face_Center";

    private Figure? figure;
    private FigurePlayer? player;
    private FigureRig? rig;
    private FigureSkin? skin;
    private Blinking blinking;
    private Node? bones, face;
    private string shownFace = "";
    private int mood, blink, faceJoint;
    private float headAboveFace, hairAboveFace;

    public Figure? Figure
    {
        get => figure;
        set
        {
            if (figure == value) return;
            figure = value;
            (skin, rig, player) = (null, null, null);
            if (IsActive) Begin();
        }
    }

    /// <summary>The movement that starts when the figure becomes active, unless another one was asked for.</summary>
    public string StartMovement { get; set; } = "wait";

    /// <summary>The playback speed: 1 is normal, 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether the figure keeps moving while the game's time is slowed or paused.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>The mood that the face keeps during all movements. If empty, each movement sets its own.</summary>
    public string Mood { get; set; } = "";

    /// <summary>Shifts the drawing, but not the node, as for a shadow.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>A colour that is added to the figure's own, as strongly as its alpha says: for flashes.</summary>
    public Colour AddedColour
    {
        get => Material is { IsAdditive: true } own ? own.Overlay : Colour.Clear;
        set
        {
            if (value.A > 0 || Material is { IsAdditive: true }) GetOwnMaterial().SetColour("_AddColor", value);
        }
    }

    /// <summary>If set, only the figure's shape is shown, in this colour.</summary>
    public Colour? Silhouette
    {
        get => Material is { IsAdditive: false, Overlay.A: 1 } shape ? shape.GetColour("_ShadowColor") : null;
        set
        {
            if (value is { } colour) GetOwnMaterial().SetColour("_ShadowColor", colour);
            else if (Silhouette is not null) Material = null;
        }
    }

    /// <summary>The name of the current movement.</summary>
    public string Movement { get; private set; } = "";

    /// <summary>The time spent in the movement, in lengths of it: above 1 it has ended or repeats. A missing movement gives 1.</summary>
    public float NormalizedTime => player?.NormalizedTime ?? 1;

    /// <summary>The fraction of the movement at which it is at its peak: when a blow lands, or a shout is loudest.</summary>
    public float NormalizedPeakTime => player?.NormalizedPeakTime ?? 0;

    /// <summary>The length of the movement in seconds.</summary>
    public float MovementLength => player?.Length ?? 0;

    /// <summary>The node that follows the middle of the face, for things that are worn or carried. Null until a figure was shown.</summary>
    public Node? FaceNode => face;

    /// <summary>The rectangle that the figure covers in its present pose, relative to its node.</summary>
    public Rect Extent => skin?.Measure(rig!, mood) ?? default;

    /// <summary>The top of the head with everything fixed to it. Things carried on the head stand there.</summary>
    public Vector3 HeadTop => face is null ? default : face.LocalPosition + new Vector3(0, headAboveFace, 0);

    /// <summary>The top of everything on the head, loose hair included. What lies above it hides nothing of the figure.</summary>
    public Vector3 HairTop => face is null ? default : face.LocalPosition + new Vector3(0, hairAboveFace, 0);

    public override bool CanBeSolid => true;

    internal override bool IsFigure => true;

    /// <summary>Starts a movement, unless it is playing already.</summary>
    public void Play(string movement)
    {
        if (Movement != movement) Play(movement, 0);
    }

    /// <summary>Starts a movement at a fraction of its length.</summary>
    public void Play(string movement, float time)
    {
        Movement = movement;
        if (player is null || player.Play(movement, time)) return;
        if (World.IsDeveloperBuild) World.Log($"{Node}: no figure knows the movement \"{movement}\"");
    }

    protected override void Enabled()
    {
        blinking = new Blinking(Node.SiblingIndex + Node.ToString().Length + (int)World.Frame);
        Begin();
    }

    protected internal override void ResetState()
    {
        Movement = "";
        player?.Clear();
    }

    protected override void Animate()
    {
        var seconds = (IsUnscaled ? World.RawDeltaTime : World.DeltaTime) * Speed;
        blinking.Advance(seconds);
        Pose(seconds);
    }

    protected internal override void Draw(Painter painter)
    {
        var tint = painter.ApplyAlpha(Tint);
        if (skin is null || bones is not { IsActive: true } || tint.A <= 0) return;
        var isOpaque = IsOpaque(painter.Alpha);
        if (painter.IsDrawingSolids && !isOpaque) return;
        var place = bones.WorldMatrix;
        if (Offset != default) place.Translation += Vector3.TransformNormal(Offset, Node.WorldMatrix);
        // An opaque figure is drawn twice: with hard edges among the solid things, and later, over what lies behind it, with soft ones.
        var isCut = painter.IsDrawingSolids || !isOpaque;
        var depth = painter.Batcher.Depth;
        if (isCut) painter.Batcher.Depth = DepthUse.TestAndWrite;
        skin.Draw(painter, rig!, mood == 0 && blinking.IsClosed ? blink : mood, place, tint, Material, isCut);
        painter.Batcher.Depth = depth;
    }

    private void Begin()
    {
        if (skin is null && figure is not null) BuildFigure(figure);
        if (Movement == "") Play(StartMovement, 0);
        rig?.StopSwinging();
        Pose(0);
    }

    private void BuildFigure(Figure dressed)
    {
        if (World.Assets.Load<FigureMovements>(FigureMovements.AssetName) is not { } movements) return;
        var sheet = dressed.Sheet;
        (shownFace, mood) = ("", 0);
        player = new FigurePlayer(movements, sheet);
        rig = new FigureRig(sheet, movements.StandingPose);
        skin = new FigureSkin(dressed, rig);
        blink = Math.Max(Array.IndexOf(sheet.Moods, FigureDescription.BlinkMood), 0);
        (headAboveFace, hairAboveFace) = (sheet.HeadAboveFace, sheet.HairAboveFace);
        faceJoint = Math.Max(rig.IndexOf(FigureDescription.FaceJoint), rig.IndexOf("eyes"));
        bones = FindOrAddChild(Node, Skeleton);
        face = FindOrAddChild(FindOrAddChild(bones, Root), FaceCentre);
        if (Movement != "") player.Play(Movement, 0);
    }

    // A clone of a figure that was shown before already has these nodes.
    private static Node FindOrAddChild(Node parent, string name) => parent.Find(name) ?? new Node(name, parent) { Layer = parent.Layer };

    private void Pose(float seconds)
    {
        if (player is null || rig is null) return;
        player.Advance(seconds);
        rig.Pose(player.Pose);
        rig.Swing(seconds);
        var wanted = Mood == "" ? player.Pose.Face : Mood;
        if (wanted != shownFace)
        {
            shownFace = wanted;
            mood = Array.IndexOf(figure!.Sheet.Moods, figure.Sheet.MoodFor(wanted));
        }
        if (faceJoint >= 0) face!.LocalPosition = skin!.ToNodeSpace(rig.Joints[faceJoint].Translation);
    }
}
