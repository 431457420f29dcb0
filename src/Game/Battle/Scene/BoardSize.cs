namespace Rokkaku.Game.Battle.Scene;

/// <summary>On a short screen the board shrinks with the signs around it.</summary>
public sealed class BoardSize : EngineBehaviour
{
    protected override void Created() => Fit();

    protected override void Update() => Fit();

    private void Fit()
    {
        if (!Engine.IsInstanced) return;
        var size = Math.Min(1, Engine.ScreenManager.VirtualGameHeight / ScreenManager.BaseGameHeight);
        if (Node.LocalScale.X != size) Node.LocalScale = new Vector3(size);
    }
}
