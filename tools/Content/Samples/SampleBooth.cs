using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Content.Samples;

/// <summary>Shows the picture of a second camera, and again and again a copy of the whole window.</summary>
public sealed class SampleBooth : Component
{
    private CameraTarget? target;

    public Camera? Eye { get; set; }

    public Image? Screen { get; set; }

    public Image? Copy { get; set; }

    protected override void OnStarted()
    {
        target = new CameraTarget(World, 256, 256);
        Eye!.OutputPicture = target;
        Screen!.Sprite = target.Sprite;
        StartRoutine(TakeCopy());
    }

    protected override void OnDestroyed() => target?.Dispose();

    private IEnumerator<Wait?> TakeCopy()
    {
        while (true)
        {
            yield return Wait.Seconds(0.1f);
            yield return Wait.EndOfFrame;
            Copy!.Sprite?.Release();
            Copy.Sprite = WindowCapture.ReadSprite(World);
        }
    }
}
