using Rokkaku.Game.Framework;

namespace Rokkaku.Content.Samples;

/// <summary>Opens a group of buttons with one chosen, as a window does that knows its first page.</summary>
public sealed class SampleChoice : Component
{
    public ButtonBase? First;

    protected override void Started() => First?.SetSelected(true, false, false);
}
