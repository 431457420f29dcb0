/*
 * Turns cuboids and quads into one vertex list and one index list, from which the device creates a
 * mesh. Cuboids are split into faces, and these faces and the single quads all end in AddQuad,
 * which appends to both lists. Corners are passed as lower left, upper left, upper right, lower
 * right for the viewer, and winding and normal depend on that order.
 */
using Rokkaku.Platform.Graphics;

namespace Rokkaku.Platform.Drawing;

/// <summary>Builds a mesh from cuboids and quads.</summary>
internal sealed class MeshBuilder
{
    // Each face with the directions to its right and up, for a viewer in front of it.
    private static readonly (CuboidFaceFlags Face, Vector3 Right, Vector3 Up)[] FaceAxes =
    [
        (CuboidFaceFlags.Front, Vector3.UnitX, Vector3.UnitY), (CuboidFaceFlags.Back, -Vector3.UnitX, Vector3.UnitY),
        (CuboidFaceFlags.Left, -Vector3.UnitZ, Vector3.UnitY), (CuboidFaceFlags.Right, Vector3.UnitZ, Vector3.UnitY),
        (CuboidFaceFlags.Top, Vector3.UnitX, Vector3.UnitZ), (CuboidFaceFlags.Bottom, Vector3.UnitX, -Vector3.UnitZ),
    ];

    private readonly List<MeshVertex> vertices = [];
    private readonly List<uint> indices = [];

    public static Mesh Make(Device device, MeshCuboid[] cuboids, MeshQuad[] quads)
    {
        var builder = new MeshBuilder();
        foreach (var cuboid in cuboids) builder.AddCuboid(cuboid);
        // A quad that doesn't have exactly four corners is left out.
        foreach (var quad in quads)
            if (quad.Corners is [var a, var b, var c, var d]) builder.AddQuad(a, b, c, d, quad.Repeat, quad.PicturePart);
        return device.CreateMesh([.. builder.vertices], [.. builder.indices]);
    }

    private void AddCuboid(MeshCuboid cuboid)
    {
        foreach (var (face, right, up) in FaceAxes)
        {
            if (!cuboid.DrawnFaces.HasFlag(face)) continue;
            Vector3 across = right * cuboid.Size / 2, high = up * cuboid.Size / 2;
            // Right cross up points away from the viewer, so the face lies on the opposite side:
            // for Front, X cross Y is +Z, and the face is at -Z.
            var middle = cuboid.Centre - Vector3.Cross(right, up) * cuboid.Size / 2;
            // From the inside, left and right are swapped.
            if (cuboid.IsSeenFromInside) across = -across;
            AddQuad(
                middle - across - high, middle - across + high, middle + across + high, middle + across - high, cuboid.Repeat, cuboid.PicturePart);
        }
    }

    private void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 repeat, Vector4 part)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, d - a));
        // A repeat of 2.5 gives three tiles. The last goes from 0.8 to 1 and shows 0.2 * 2.5 = 0.5
        // of the picture part. Zero or less adds nothing.
        for (var y = 0; y < repeat.Y; y++)
            for (var x = 0; x < repeat.X; x++)
            {
                // The last repetition may be cut off.
                Vector2 from = new Vector2(x, y) / repeat, to = Vector2.Min(new Vector2(x + 1, y + 1) / repeat, Vector2.One);
                var shown = (to - from) * repeat;
                // Tiles share no vertices, because picture coordinates start again in each one.
                var first = (uint)vertices.Count;
                Corner(from.X, from.Y, 0, 0);
                Corner(from.X, to.Y, 0, shown.Y);
                Corner(to.X, to.Y, shown.X, shown.Y);
                Corner(to.X, from.Y, shown.X, 0);
                indices.AddRange([first, first + 1, first + 2, first + 2, first + 3, first]);
            }

        // Blends along the lower and upper edges, then between them, so tiles also fit a quad that
        // isn't a rectangle.
        void Corner(float right, float up, float u, float v) => vertices.Add(new MeshVertex(
            Vector3.Lerp(Vector3.Lerp(a, d, right), Vector3.Lerp(b, c, right), up), normal, new Vector2(part.X + u * part.Z, part.Y + v * part.W)));
    }
}
