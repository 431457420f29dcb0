namespace Rokkaku.Game.Framework;

/// <summary>
/// Scales a canvas to the window, and places it in front of the UI camera. Its depth and drawing order are those of its UiLayer plus the offsets.
/// </summary>
public sealed class CanvasResizer : EngineBehaviour
{
    public UiLayer UiLayer = UiLayer.Base;
    public int LayerOffset;
    public int OrderInLayerOffset;

    private CanvasScaler? scaler;

    public int SortingOrder => (int)UiLayer + OrderInLayerOffset;

    public void UpdateScaler()
    {
        if (scaler is null) return;
        scaler.Reference = ScreenManager.Instance.BaseGameSize;
        scaler.Expands = true;
        Get<Canvas>()?.Fit();
    }

    protected override void OnCreated()
    {
        if (Get<Canvas>() is null) return;
        scaler = Node.GetOrAdd<CanvasScaler>();
        if (Node.Layer == 0) Node.Layer = (int)SortingLayerSetter.ESortingLayer.UI;
    }

    protected override void OnEnabled() => UpdateScaler();

    protected override void OnStarted()
    {
        if (Get<Canvas>() is not { } canvas) return;
        canvas.Camera = Engine.UiCamera;
        canvas.PlaneDistance = -EngineConfig.UiCameraZ - (int)UiLayer - LayerOffset;
        canvas.SortingOrder = SortingOrder;
        UpdateScaler();
    }
}
