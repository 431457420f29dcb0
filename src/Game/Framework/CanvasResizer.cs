namespace Rokkaku.Game.Framework;

/// <summary>Places a canvas in front of the UI camera, at the depth and order of its layer.</summary>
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
