namespace Rokkaku.Game.Framework;

/// <summary>
/// Fits a canvas to the view of the UI camera. UiLayer and the offsets determine its distance from the camera and its place in the drawing order.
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
