using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Figures;

/// <summary>Draws the parts of one figure where its rig has put the joints.</summary>
internal sealed class FigurePainter
{
    private const uint AlphaCutoffBits = 128 << 8;

    private readonly Sprite partsPicture;
    private readonly float mirrorSign;
    private readonly Part[][] partsByMood;

    public FigurePainter(FigureAsset figure, FigureRig rig)
    {
        var description = figure.Description;
        partsPicture = figure.Picture;
        // At yaw 0, a figure looks to the left. Pictures that look to the right are flipped here; those marked as Mirrored look to the left.
        mirrorSign = description.Mirrored ? 1 : -1;
        partsByMood = [.. description.Moods.Select(
            mood => description.Parts.Where(part => part.Mood is null || part.Mood == mood)
                .Select(part => MakePart(part, rig.IndexOf(part.Joint), description)).ToArray())];
    }

    /// <summary>Converts a point of the figure's drawing, where y points down, to the space of the node "bone_root".</summary>
    public Vector3 ToNodeSpace(Vector2 point) => new(point.X * mirrorSign, -point.Y, 0);

    /// <summary>Returns the rectangle that the figure covers in a mood, relative to the node "bone_root".</summary>
    public Rect Measure(FigureRig rig, int mood)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var part in partsByMood[mood])
            foreach (var corner in (Vector2[])[part.Area.Min, part.Area.Max, new(part.Area.X, part.Area.Top), new(part.Area.Right, part.Area.Y)])
            {
                var place = Vector2.Transform(corner, rig.JointTransforms[part.JointIndex]) * new Vector2(mirrorSign, -1);
                (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
            }
        return Rect.Between(min, max);
    }

    public void Draw(DrawContext context, FigureRig rig, int mood, in Matrix4x4 world, Colour tint, Material? material, bool isCut)
    {
        var parts = partsByMood[mood];
        var picture = partsPicture.IsUploaded
            ? partsPicture.GetPicture(context.Device)
            : context.GetPictureFor(partsPicture, world, Measure(rig, mood));
        if (picture is null) return;
        var corners = context.Batcher.ReserveQuads(picture, parts.Length, tint, material);
        Vector3 right = new Vector3(world.M11, world.M12, world.M13) * mirrorSign, down = new(-world.M21, -world.M22, -world.M23);
        var nearer = context.GetStepTowardsViewer(down.Length());
        var start = world.Translation;
        var joints = rig.JointTransforms;
        var isTurned = Vector3.Dot(right, Vector3.Cross(Vector3.UnitY, context.CameraDirection)) < 0;
        // A translucent figure is drawn from front to back and with a depth test, so that no part shines through another.
        var isFromFront = isCut && !context.IsDrawingSolids;
        for (var i = 0; i < parts.Length; i++)
        {
            var quad = corners.Slice((isFromFront ? parts.Length - 1 - i : i) * 4, 4);
            start += nearer;
            ref readonly var part = ref parts[i];
            ref readonly var joint = ref joints[part.JointIndex];
            var origin = start + right * joint.M31 + down * joint.M32;
            Vector3 across = right * joint.M11 + down * joint.M12, below = right * joint.M21 + down * joint.M22;
            var corner = origin + across * part.Area.X + below * part.Area.Y;
            across *= part.Area.Width;
            below *= part.Area.Height;
            Vector2 from = picture.FractionToUv(part.Share.X, part.Share.Y), to = picture.FractionToUv(part.Share.Right, part.Share.Top);
            if (part.IsWritten && isTurned) (from.X, to.X) = (to.X, from.X);
            (quad[0].Position, quad[0].Uv) = (corner, from);
            (quad[1].Position, quad[1].Uv) = (corner + below, new Vector2(from.X, to.Y));
            (quad[2].Position, quad[2].Uv) = (corner + below + across, to);
            (quad[3].Position, quad[3].Uv) = (corner + across, new Vector2(to.X, from.Y));
        }
        if (!isCut) return;
        foreach (ref var corner in corners) corner.LayerAndEffects |= AlphaCutoffBits;
    }

    private Part MakePart(FigurePart part, int jointIndex, FigureDescription description)
    {
        var (size, scale) = (partsPicture.PixelSize, description.Scale);
        var area = new Rect(-part.PivotX / scale, -part.PivotY / scale, part.Width / scale, part.Height / scale);
        // Fractions of a picture count from its lower edge, but parts are measured downwards: hence the negative height.
        var share = new Rect(part.X / size.X, 1 - part.Y / size.Y, part.Width / size.X, -part.Height / size.Y);
        return new(jointIndex, area, share, description.Joints[jointIndex].Kind == JointKind.Written);
    }

    private readonly record struct Part(int JointIndex, Rect Area, Rect Share, bool IsWritten);
}
