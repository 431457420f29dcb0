using Rokkaku.Game.Battle.Board;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Marks the space to which the held piece returns if the player doesn't drop it on another space.</summary>
public sealed class HeldPieceOriginMark : EngineBehaviour
{
    public PuzzleStage? Stage;

    protected override void LateUpdate()
    {
        if (Get<SpriteView>() is not { } hole) return;
        var left = Stage is { BoardInput.IsDraggingSpace: true, BoardInput.TouchPiece.AssignedSpace: { } space } ? space : null;
        if (left is not null) Node.WorldPosition = left.Node.WorldPosition with { Z = Node.WorldPosition.Z };
        if (hole.Tint.A > 0 != left is not null) hole.Tint = hole.Tint with { A = left is null ? 0 : 1 };
    }
}
