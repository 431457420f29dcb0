namespace Rokkaku.Platform;

public static class VectorMath
{
    /// <summary>
    /// Interpolates between two points on an arc around the world's origin. The distance from the origin changes evenly. If the points and the
    /// origin lie on one line, interpolates along this line instead.
    /// </summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        float near = from.Length(), far = to.Length();
        if (near < 1e-5f || far < 1e-5f) return Vector3.Lerp(from, to, share);
        Vector3 start = from / near, end = to / far;
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(start, end), -1, 1));
        var side = end - start * Vector3.Dot(start, end);
        // If both points lie in the same direction, there is no arc; if they lie in opposite ones, there are too many.
        if (side.LengthSquared() < 1e-10f) return Vector3.Lerp(from, to, share);
        var (sin, cos) = MathF.SinCos(angle * share);
        return (start * cos + Vector3.Normalize(side) * sin) * float.Lerp(near, far, share);
    }
}
