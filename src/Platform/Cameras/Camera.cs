using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Cameras;

/// <summary>A camera. It looks along the +z axis of its node.</summary>
public sealed class Camera : Component
{
    public bool IsOrthographic;

    /// <summary>Half the height that an orthographic camera sees, in units of the world.</summary>
    public float OrthographicSize = 569;

    /// <summary>The vertical field of view in degrees.</summary>
    public float FieldOfView = 60;

    public float Near = 0.3f;

    public float Far = 1000;

    /// <summary>The part of the window or output picture that the camera fills: x, y, width and height in fractions from the lower left.</summary>
    public Vector4 Viewport = new(0, 0, 1, 1);

    /// <summary>The layers that the camera sees, one bit for each.</summary>
    public int CullingMask = -1;

    /// <summary>The camera's place in the drawing order: lower numbers draw first. Cameras with an output picture draw before all others.</summary>
    public int Order;

    /// <summary>The colour that fills the background. If null, the camera draws over what is there.</summary>
    public Colour? Background;

    /// <summary>The picture that the camera draws into, or null for the window.</summary>
    public CameraTarget? OutputPicture { get; set; }

    /// <summary>The projection to use in place of the one that follows from the fields above, or null.</summary>
    public Matrix4x4? ProjectionOverride { get; set; }

    public Vector4 PixelRect
    {
        get
        {
            var size = OutputPicture?.Size ?? World.Screen.Size;
            return new Vector4(Viewport.X * size.X, Viewport.Y * size.Y, Viewport.Z * size.X, Viewport.W * size.Y);
        }
    }

    public float Aspect => PixelRect is { W: > 0 } rect ? rect.Z / rect.W : 1;

    public Matrix4x4 View =>
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Node.WorldRotation) * Matrix4x4.CreateTranslation(Node.WorldPosition), out var view)
            ? view
            : Matrix4x4.Identity;

    public Matrix4x4 Projection => ProjectionOverride ?? (IsOrthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * OrthographicSize * Aspect, 2 * OrthographicSize, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, Aspect, Near, Far));

    public Matrix4x4 ViewProjection => View * Projection;

    /// <summary>The number of quads that the camera drew in its last frame, for developers.</summary>
    public int DrawnQuadCount { get; internal set; }

    /// <summary>Whether a point lies in the part of the window that the camera fills, extended to whole pixels. Its edges count, too.</summary>
    public bool CoversPixel(Vector2 screen)
    {
        var rect = PixelRect;
        return OutputPicture is null
            && screen.X >= MathF.Floor(rect.X) && screen.X <= MathF.Ceiling(rect.X + rect.Z)
            && screen.Y >= MathF.Floor(rect.Y) && screen.Y <= MathF.Ceiling(rect.Y + rect.W);
    }

    public bool SeesLayer(int layer) => (CullingMask & 1 << layer) != 0;

    /// <summary>Converts a world point to pixels from the lower left corner; z is the distance along the view.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var rect = PixelRect;
        return new Vector3(rect.X + (clip.X / clip.W + 1) / 2 * rect.Z, rect.Y + (clip.Y / clip.W + 1) / 2 * rect.W, seen.Z);
    }

    /// <summary>Converts a pixel (x and y) and a distance along the view (z) to a world point.</summary>
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var ray = ScreenRay(new Vector2(screen.X, screen.Y));
        var forward = Node.Forward;
        var start = Vector3.Dot(ray.Origin - Node.WorldPosition, forward);
        return ray.Origin + ray.Direction * ((screen.Z - start) / Vector3.Dot(ray.Direction, forward));
    }

    public Ray ScreenRay(Vector2 screen)
    {
        var rect = PixelRect;
        var x = (screen.X - rect.X) / rect.Z * 2 - 1;
        var y = (screen.Y - rect.Y) / rect.W * 2 - 1;
        Matrix4x4.Invert(ViewProjection, out var inverse);
        Vector3 near = Unproject(x, y, 0, inverse), far = Unproject(x, y, 1, inverse);
        return new Ray(near, Vector3.Normalize(far - near));
    }

    private static Vector3 Unproject(float x, float y, float z, Matrix4x4 inverse)
    {
        var point = Vector4.Transform(new Vector4(x, y, z, 1), inverse);
        return new Vector3(point.X, point.Y, point.Z) / point.W;
    }
}
