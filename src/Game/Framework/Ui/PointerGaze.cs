using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Lets the eyes of a character follow the pointer. The pupils are pictures that move on the face of a figure, or on their parent.</summary>
public sealed class PointerGaze : Component
{
    /// <summary>From this distance of the pointer on, the eyes look aside as far as they can.</summary>
    private const float FullDistance = 300;

    private const float Speed = 9;

    public FigureView? Figure;
    public Node? Pupils;
    public Vector2 MaxOffset = new(9, 5);

    private Node? faceNode;
    private Vector2 gazeDirection;

    protected override void LateUpdate()
    {
        faceNode ??= Figure is null ? Pupils?.Parent : Figure.FaceNode;
        if (faceNode is null || Pupils is null) return;
        var way = InputManager.GetGamePosition(World.Input.MousePosition) - new Vector2(faceNode.WorldPosition.X, faceNode.WorldPosition.Y);
        gazeDirection += (way / Math.Max(way.Length(), FullDistance) - gazeDirection) * Math.Min(1, World.DeltaTime * Speed);
        Pupils.WorldPosition = faceNode.WorldPosition;
        Pupils.LocalPosition += new Vector3(gazeDirection * MaxOffset, 0);
    }
}
