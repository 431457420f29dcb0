using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Characters;

/// <summary>Points at whoever stands beside it, from its place above them, or from higher where their hair would cover it.</summary>
public sealed class OverHead : EngineBehaviour
{
    private const float Gap = 22;

    private FigureView? who;
    private float usualHeight;

    protected override void Created() => (who, usualHeight) = (Node.Parent?.GetInChildren<FigureView>(true), Node.LocalPosition.Y);

    protected override void LateUpdate()
    {
        // Whoever isn't dressed yet has no head.
        if (who is { Face: not null })
            Node.LocalPosition = Node.LocalPosition with { Y = Math.Max(usualHeight, Node.Parent!.ToLocal(who.Node.ToWorld(who.HairTop)).Y + Gap) };
    }
}
