/*
 * Fits its node's scale to the screen height when created and again on each update.
 */
namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shrinks the board on short screens.</summary>
public sealed class BoardScaler : EngineBehaviour
{
    protected override void OnCreated() => Fit();

    protected override void Update() => Fit();

    private void Fit()
    {
        if (!Engine.IsInstanced) return;
        // At 80% of the base height this gives 0.8.
        var size = Math.Min(1, Engine.ScreenManager.VirtualGameHeight / ScreenManager.BaseGameHeight);
        if (Node.LocalScale.X != size) Node.LocalScale = new Vector3(size);
    }
}
