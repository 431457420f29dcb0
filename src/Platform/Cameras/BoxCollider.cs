namespace Rokkaku.Platform.Cameras;

/// <summary>A box that rays can hit.</summary>
public sealed class BoxCollider : Component
{
    public Vector3 Center;

    public Vector3 Size = Vector3.One;

    /// <summary>Finds the nearest box that a ray hits, among those on the layers of a bit mask.</summary>
    public static BoxCollider? FindNearestHit(World world, Ray ray, out float distance, int layers = -1)
    {
        BoxCollider? nearest = null;
        distance = float.MaxValue;
        foreach (var box in world.FindAll<BoxCollider>())
        {
            if (!box.IsActive || (layers & 1 << box.Node.Layer) == 0 || box.GetHitDistance(ray) is not { } hit || hit >= distance) continue;
            (nearest, distance) = (box, hit);
        }
        return nearest;
    }

    public float? GetHitDistance(Ray ray)
    {
        // Measured in the box's own space, where its edges are parallel to the axes.
        Vector3 origin = Node.ToLocal(ray.Origin), end = Node.ToLocal(ray.Origin + ray.Direction);
        var local = new Ray(origin, end - origin);
        return local.GetDistanceToBox(Center - Size / 2, Center + Size / 2);
    }
}
