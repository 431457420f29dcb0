using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Puppets;

/// <summary>A jointed figure: its skeleton, still without pictures, and its drawings from back to front.</summary>
public sealed record PaperFigure(FigureDescription Skeleton, FigureLayer[] Layers)
{
    /// <summary>Draws the figure in a pose, with the ground at y = 0. If it will be mirrored, words on it stay readable.</summary>
    public string Draw(FigurePose pose, bool isMirrored = false)
    {
        var rig = new FigureRig(Skeleton, CharacterData.Movements.StandingPose);
        var joints = rig.ApplyPose(pose).ToArray();
        return Each(Layers.Where(layer => layer.Drawing != ""), layer =>
        {
            var place = joints[rig.IndexOf(layer.Joint)];
            return Xml($"""<g transform="matrix({place.M11:0.####} {place.M12:0.####} {place.M21:0.####} {place.M22:0.####} {place.M31:0.####} {place.M32:0.####})">{(isMirrored && IsWritten(layer) ? Group(layer.Drawing, 0, 0, (-1, 1)) : layer.Drawing)}</g>""");
        });
    }

    private bool IsWritten(FigureLayer layer) => Array.Exists(Skeleton.Joints, joint => joint.Name == layer.Joint && joint.Kind == JointKind.Written);
}
