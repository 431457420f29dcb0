using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Content.Samples;

/// <summary>Shows the name and the distance of the box under the mouse.</summary>
public sealed class SamplePointer : Component
{
    public Camera? Eye { get; set; }

    public Label? Told { get; set; }

    protected override void Update()
    {
        var at = World.Input.MousePosition == default ? World.Screen.Size / 2 : World.Input.MousePosition;
        Told!.Text = BoxCollider.FindNearestHit(World, Eye!.ScreenRay(at), out var distance) is { } box ? $"{box.Node.Name} {distance:0.0}" : "-";
    }
}
