/*
 * Measures the memory anew in each update for the two gauges, but asks for the size of the
 * textures only about once a second.
 */
using System.Globalization;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Developers;

/// <summary>Shows the memory in use with two gauges, and how much the textures take.</summary>
public sealed class MemoryViewer : EngineBehaviour
{
    /// <summary>
    /// The divisor for the shown numbers: 51,200,000 bytes appear as 50.000.
    /// </summary>
    private const float Unit = 1_024_000, TextureInterval = 1;

    public CommonGauge? MemoryHeapGauge, MemoryUsedGauge;
    public Label? MemoryHeapText, MemoryUsedText, MemoryTextureText;

    private float secondsUntilTextures;

    protected override void Update()
    {
        var memory = MemorySnapshot.Measure();
        ShowGauge(MemoryHeapGauge, MemoryHeapText, "Heap", memory.Reserved, 1);
        ShowGauge(MemoryUsedGauge, MemoryUsedText, "Cur", memory.Used, (float)memory.Used / memory.Reserved);
        // The countdown starts at 0, so the textures are shown in the first update that gets here.
        if ((secondsUntilTextures -= World.DeltaTime) > 0) return;
        secondsUntilTextures = TextureInterval;
        // There is no gauge for textures, so the share of 0 has no effect.
        ShowGauge(null, MemoryTextureText, "Tex", World.FindService<WorldRenderer>()?.Context.Device.TextureBytes ?? 0, 0);
    }

    private static void ShowGauge(CommonGauge? gauge, Label? text, string name, long bytes, float share)
    {
        gauge?.SetGaugeRate(share);
        text?.Text = string.Create(CultureInfo.InvariantCulture, $"{name}:{bytes / Unit:0.000}");
    }
}
