using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Characters;

/// <summary>Keeps an arrow above the figure that has the same parent: at the arrow's usual height, or higher if the hair reaches up to it.</summary>
public sealed class ArrowAboveHead : EngineBehaviour
{
    private const float Gap = 22;

    private FigureView? who;
    private float minArrowY;

    protected override void OnCreated() => (who, minArrowY) = (Node.Parent?.GetInChildren<FigureView>(true), Node.LocalPosition.Y);

    protected override void LateUpdate()
    {
        // A figure that isn't loaded yet has no head to point at.
        if (who is not { FaceNode: not null }) return;
        var hairTop = Node.Parent!.ToLocal(who.Node.ToWorld(who.HairTopPosition)).Y;
        Node.LocalPosition = Node.LocalPosition with { Y = Math.Max(minArrowY, hairTop + Gap) };
    }
}
