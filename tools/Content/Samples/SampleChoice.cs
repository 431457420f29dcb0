using Rokkaku.Game.Framework;

namespace Rokkaku.Content.Samples;

/// <summary>Selects a button of a group at the start, as a window does for its first tab.</summary>
public sealed class SampleChoice : Component
{
    public ButtonBase? First;

    protected override void OnStarted() => First?.SetSelected(true, false, false);
}
