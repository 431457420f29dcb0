using Rokkaku.Platform.Ui;

namespace Rokkaku.Content.Samples;

/// <summary>Shows the id of the link that was tapped in a text.</summary>
public sealed class SampleLink : Component
{
    public Label? Told;

    protected override void OnStarted() => Get<EventTrigger>()!.Clicked += pointer => Told!.Text = Get<Label>()!.FindLink(pointer.Position)?.Id ?? "";
}
