namespace Rokkaku.Platform.Objects;

/// <summary>
/// The place of a node. World space is left-handed with y up; angles are in degrees, applied in the order z, x, y (y is the yaw,
/// clockwise seen from above).
/// </summary>
public sealed partial class Node
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 worldMatrix = Matrix4x4.Identity;
    private bool isMoved = true;

    /// <summary>The node's rectangle, or null if it has none.</summary>
    public UiRect? Rect { get; private set; }

    public Vector3 LocalPosition
    {
        get => Rect is null ? localPosition : new Vector3(Rect.LocalPosition, localPosition.Z);
        set
        {
            localPosition = value;
            Rect?.LocalPosition = new Vector2(value.X, value.Y);
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalAngles
    {
        get => EulerAngleConverter.FromRotation(localRotation);
        set => LocalRotation = EulerAngleConverter.ToRotation(value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 WorldPosition
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion WorldRotation
    {
        get => Parent is null ? localRotation : Parent.WorldRotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.WorldRotation) * value;
    }

    /// <summary>The node's scale times those of all its parents, without the shear that rotated parents can add.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : Parent.WorldScale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);

    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (isMoved) RefreshMatrix();
            return ref worldMatrix;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>Returns the node's rectangle, and adds it first if there is none, so that anchors and sizes apply.</summary>
    public UiRect GetOrAddRect()
    {
        if (Rect is not null) return Rect;
        var at = new Vector2(localPosition.X, localPosition.Y);
        Rect = new UiRect(this);
        Rect.LocalPosition = at;
        return Rect;
    }

    internal void MarkMoved()
    {
        // If this node is marked as moved already, so is everything below it.
        if (isMoved) return;
        isMoved = true;
        foreach (var child in children) child.MarkMoved();
    }

    private void RefreshMatrix()
    {
        var local = Matrix4x4.CreateFromQuaternion(localRotation);
        local.M11 *= localScale.X; local.M12 *= localScale.X; local.M13 *= localScale.X;
        local.M21 *= localScale.Y; local.M22 *= localScale.Y; local.M23 *= localScale.Y;
        local.M31 *= localScale.Z; local.M32 *= localScale.Z; local.M33 *= localScale.Z;
        local.Translation = LocalPosition;
        worldMatrix = Parent is null ? local : local * Parent.WorldMatrix;
        isMoved = false;
    }
}
