using Rokkaku.Platform.Ui;

namespace Rokkaku.Content.Samples;

/// <summary>Tells which link of a text was tapped.</summary>
public sealed class SampleLink : Component
{
    public Label? Told;

    protected override void Started() => Get<EventTrigger>()!.Clicked += pointer => Told!.Text = Get<Label>()!.FindLink(pointer.Position)?.Id ?? "";
}
