namespace Rokkaku.Game.Framework.Ui;

/// <summary>Keeps a text's size while its parent is scaled.</summary>
public sealed class ScaleText : EngineBehaviour
{
    protected override void Update()
    {
        if (Node.Parent is { } parent) Node.LocalScale = new Vector3(1 / parent.LocalScale.X, 1 / parent.LocalScale.Y, 1);
    }
}
