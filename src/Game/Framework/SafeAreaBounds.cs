namespace Rokkaku.Game.Framework;

/// <summary>When it is created on a tall screen, limits its rectangle's anchors to the area without notches and rounded corners.</summary>
public sealed class SafeAreaBounds : Component
{
    protected override void OnCreated()
    {
        if (!ScreenManager.IsOver_16_9()) return;
        var safe = World.Screen.SafeArea;
        var min = new Vector2(safe.X, safe.Y) / World.Screen.Size;
        var max = min + new Vector2(safe.Z, safe.W) / World.Screen.Size;
        var rect = Node.GetOrAddRect();
        rect.AnchorMin = Vector2.Clamp(rect.AnchorMin, min, max);
        rect.AnchorMax = Vector2.Clamp(rect.AnchorMax, min, max);
    }
}
