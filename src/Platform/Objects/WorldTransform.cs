namespace Rokkaku.Platform.Objects;

/// <summary>A node's position, rotation and scale in the world, to be restored under another parent.</summary>
internal readonly record struct WorldTransform(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static WorldTransform Of(Node node) => new(node.WorldPosition, node.WorldRotation, node.WorldScale);

    public void ApplyToNode(Node node)
    {
        node.WorldPosition = Position;
        node.WorldRotation = Rotation;
        var parent = node.Parent?.WorldScale ?? Vector3.One;
        node.LocalScale = new Vector3(DivideScale(Scale.X, parent.X), DivideScale(Scale.Y, parent.Y), DivideScale(Scale.Z, parent.Z));
    }

    private static float DivideScale(float own, float parent) => parent == 0 ? own : own / parent;
}
