/*
 * Rebuilds the whole text in each update from three parts. The sizes of the screen and the memory
 * are fresh each time, while the frame rate changes only when an interval has run out. Switching
 * this component on or off does the same to its canvas.
 */
using System.Globalization;

namespace Rokkaku.Game.Developers;

/// <summary>Shows the frame rate, the screen's sizes and the memory in use as text.</summary>
public sealed class StatsViewer : EngineBehaviour
{
    private const long Megabyte = 1 << 20;

    /// <summary>The seconds over which the frame rate is averaged.</summary>
    public float updateInterval = 0.5f;
    public Canvas? Canvas;
    public Label? Text;

    private float accum, avgDelta, timeleft;
    private int frames;
    /// <summary>
    /// Stays empty until the first interval has ended.
    /// </summary>
    private string fpsText = "";

    protected override void OnEnabled() => Canvas?.IsOn = true;

    protected override void OnDisabled() => Canvas?.IsOn = false;

    /// <summary>
    /// Without this the first counted frame would already end an interval.
    /// </summary>
    protected override void OnStarted() => timeleft = updateInterval;

    protected override void Update()
    {
        // A frame without elapsed time is left out, as CountFrame divides by it.
        if (World.DeltaTime > 0) CountFrame(World.DeltaTime);
        Text?.Text = $"=== Stats View ===\n\n{fpsText}{DescribeScreen()}{DescribeMemory(MemorySnapshot.Measure())}";
    }

    private void CountFrame(float seconds)
    {
        (timeleft, accum, avgDelta, frames) = (timeleft - seconds, accum + World.TimeScale / seconds, avgDelta + seconds, frames + 1);
        if (timeleft > 0) return;
        // Averages the rates of the frames, not the time: at time scale 1, frames of 0.01 and 0.03
        // seconds give 66.67 FPS beside 20.00 ms/frame.
        fpsText = string.Create(CultureInfo.InvariantCulture, $"{accum / frames:F2} FPS, {avgDelta / frames * 1000:F2} ms/frame");
        (timeleft, accum, avgDelta, frames) = (updateInterval, 0, 0, 0);
    }

    private string DescribeScreen()
    {
        var screen = Engine.ScreenManager;
        // Without a camera the pixel sizes are shown as 0.
        var pixels = Engine.UiCamera?.PixelRect ?? default;
        return string.Create(CultureInfo.InvariantCulture, $"""

            Screen: {World.Screen.Width}, {World.Screen.Height}
            Initial: {Engine.InitialScreenWidth}, {Engine.InitialScreenHeight}
            VirtualSize: {screen.VirtualScreenWidth}, {screen.VirtualScreenHeight}
            Orientation: {(screen.IsLandscape ? ScreenMode.LandScape : ScreenMode.Portrait)}
            Pixel: {pixels.Z}, {pixels.W}

            """);
    }

    /// <summary>
    /// The megabytes are whole-number divisions and round down, so 1,572,864 bytes read as 1MB. The
    /// shares are reckoned from the bytes, and 100.0 keeps their fractions.
    /// </summary>
    private static string DescribeMemory(MemorySnapshot memory) => string.Create(CultureInfo.InvariantCulture, $"""
        Memory Usage: {memory.Used / Megabyte}/{memory.Reserved / Megabyte}MB ({100.0 * memory.Used / memory.Reserved:f1}%)
        Managed Usage: {memory.HeapUsed / Megabyte}/{memory.HeapTotal / Megabyte}MB ({100.0 * memory.HeapUsed / memory.HeapTotal:f1}%)
        Unused memory: {memory.HeapUnused / Megabyte}MB ({100.0 * memory.HeapUnused / memory.Reserved:f1}%)
        """);
}
