using System.Numerics;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// A paper figure that moves, in the UI or in the world, 1 unit for 1 of its drawing, its feet at the object. At yaw 0 it looks to
/// the left of a camera that looks along +z; turned by 180 it looks right. It hangs on a child "bone_root", whose scale counts, and
/// "bone_root/Root/Face_Center" follows the middle of its face.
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

    /// <summary>The movement that it starts with at every activation.</summary>
    public string Start { get; set; } = "wait";

    /// <summary>0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game's time stands.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>A face to keep whatever the movement says; empty leaves it to the movement.</summary>
    public string Mood { get; set; } = "";

    /// <summary>Shifts the drawing and leaves the object where it is, as for a shadow.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>Added to its own colours, as far as the alpha says: for flashes.</summary>
    public Colour Added
    {
        get => Material is { IsAdded: true } own ? own.Mix : Colour.Clear;
        set
        {
            if (value.A > 0 || Material is { IsAdded: true }) OwnMaterial().SetColour("_AddColor", value);
        }
    }

    /// <summary>Shows only the shape, in this colour.</summary>
    public Colour? Silhouette
    {
        get => Material is { IsAdded: false, Mix.A: 1 } shape ? shape.GetColour("_ShadowColor") : null;
        set
        {
            if (value is { } colour) OwnMaterial().SetColour("_ShadowColor", colour);
            else if (Silhouette is not null) Material = null;
        }
    }

    /// <summary>The movement that plays.</summary>
    public string Movement { get; private set; } = "";

    /// <summary>Passes of the movement, counting on past 1; a missing movement is done at once.</summary>
    public float NormalizedTime => player?.NormalizedTime ?? 1;

    /// <summary>The share of the movement at which it is at its best: a blow lands, a shout is out.</summary>
    public float PeakTime => player?.PeakTime ?? 0;

    /// <summary>Seconds of the movement.</summary>
    public float Length => player?.Length ?? 0;

    /// <summary>Goes with the head; what is worn or carried hangs on it. Only there while somebody is shown.</summary>
    public Node? Face => face;

    /// <summary>What it takes up in its present pose, around its object.</summary>
    public Rect Extent => skin?.Measure(rig!, mood) ?? default;

    /// <summary>Where the head ends, with all that is fixed to it: what somebody carries stands there.</summary>
    public Vector3 HeadTop => face is null ? default : face.LocalPosition + new Vector3(0, headAboveFace, 0);

    /// <summary>Where all ends that they wear on their head: what is above that hides nobody.</summary>
    public Vector3 HairTop => face is null ? default : face.LocalPosition + new Vector3(0, hairAboveFace, 0);

    public override bool CanBeSolid => true;

    internal override bool IsFigure => true;

    /// <summary>Starts a movement, or lets it go on if it plays already.</summary>
    public void Play(string movement)
    {
        if (Movement != movement) Play(movement, 0);
    }

    /// <summary>Starts a movement at a share of its length.</summary>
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

    protected internal override void Forget()
    {
        Movement = "";
        player?.Forget();
    }

    protected override void Animate()
    {
        var seconds = (IsUnscaled ? World.RawDeltaTime : World.DeltaTime) * Speed;
        blinking.Advance(seconds);
        Pose(seconds);
    }

    protected internal override void Draw(Painter painter)
    {
        var tint = painter.Fade(Tint);
        if (skin is null || bones is not { IsActive: true } || tint.A <= 0) return;
        var isOpaque = IsOpaque(painter.Alpha);
        if (painter.IsDrawingSolids && !isOpaque) return;
        var place = bones.WorldMatrix;
        if (Offset != default) place.Translation += Vector3.TransformNormal(Offset, Node.WorldMatrix);
        // What is solid is drawn once more with soft edges.
        var isCut = painter.IsDrawingSolids || !isOpaque;
        var depth = painter.Batcher.Depth;
        if (isCut) painter.Batcher.Depth = DepthUse.TestAndWrite;
        skin.Draw(painter, rig!, mood == 0 && blinking.IsClosed ? blink : mood, place, tint, Material, isCut);
        painter.Batcher.Depth = depth;
    }

    private void Begin()
    {
        if (skin is null && figure is not null) Dress(figure);
        if (Movement == "") Play(Start, 0);
        rig?.Rest();
        Pose(0);
    }

    private void Dress(Figure dressed)
    {
        if (World.Assets.Load<FigureMovements>(FigureMovements.AssetName) is not { } movements) return;
        var sheet = dressed.Sheet;
        (shownFace, mood) = ("", 0);
        player = new FigurePlayer(movements, sheet);
        rig = new FigureRig(sheet, movements.Stand);
        skin = new FigureSkin(dressed, rig);
        blink = Math.Max(Array.IndexOf(sheet.Moods, FigureSheet.Blink), 0);
        (headAboveFace, hairAboveFace) = (sheet.HeadAboveFace, sheet.HairAboveFace);
        faceJoint = Math.Max(rig.IndexOf(FigureSheet.FaceJoint), rig.IndexOf("eyes"));
        bones = Child(Node, Skeleton);
        face = Child(Child(bones, Root), FaceCentre);
        if (Movement != "") player.Play(Movement, 0);
    }

    // Copies of a live figure bring theirs along.
    private static Node Child(Node parent, string name) => parent.Find(name) ?? new Node(name, parent) { Layer = parent.Layer };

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
        if (faceJoint >= 0) face!.LocalPosition = skin!.Place(rig.Joints[faceJoint].Translation);
    }
}
