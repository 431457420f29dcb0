using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Framework.Ui;

/// <summary>Lets a character's eyes follow the pointer. The pupils move on the figure's face or, without a figure, on their parent.</summary>
public sealed class PointerGaze : Component
{
    /// <summary>When the pointer is at least this far from the face, the pupils move as far as they can.</summary>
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
