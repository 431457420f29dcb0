namespace Rokkaku.Platform.Cameras;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// <summary>Returns the distance to an axis-aligned box, as a multiple of the direction's length, or null if the ray misses the box.</summary>
    public float? GetDistanceToBox(Vector3 min, Vector3 max)
    {
        float near = 0, far = float.MaxValue;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(Direction[axis]) < 1e-9f)
            {
                if (Origin[axis] < min[axis] || Origin[axis] > max[axis]) return null;
                continue;
            }
            var a = (min[axis] - Origin[axis]) / Direction[axis];
            var b = (max[axis] - Origin[axis]) / Direction[axis];
            near = Math.Max(near, Math.Min(a, b));
            far = Math.Min(far, Math.Max(a, b));
        }
        return near <= far ? near : null;
    }
}
