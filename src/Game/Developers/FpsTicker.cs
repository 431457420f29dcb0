/*
 * Counts frames and writes their rate into the first label about ten times a second, while callers
 * may fill the second label.
 */
using System.Globalization;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Developers;

/// <summary>Shows the frame rate, with space for a second text to its left.</summary>
public sealed class FpsTicker : Component
{
    private const int CanvasSortingOrder = 200;
    private const double Interval = 0.1;

    private Label[] text = [];
    private int frameCount;
    private double prevTime;

    public void SetActive(bool active) => Node.SetActive(active);

    /// <summary>Sets the text on the left. Null or an empty text hides it.</summary>
    public void SetLeftText(string? str)
    {
        // Does nothing before OnCreated has collected the labels, or when there is only one.
        if (text.Length < 2) return;
        text[1].Node.SetActive(!string.IsNullOrEmpty(str));
        text[1].Text = str ?? "";
    }

    protected override void OnCreated()
    {
        if (Node.Get<Canvas>() is { } canvas) (canvas.SortingOrder, canvas.Camera) = (CanvasSortingOrder, null);
        // The order of the labels decides their use: the first shows the rate, the second the left
        // text. Inactive ones are included.
        text = [.. Node.GetAllInChildren<Label>(includeInactive: true)];
        SetLeftText(null);
    }

    /// <summary>
    /// Starts afresh, so that the time spent switched off doesn't lower the first rate.
    /// </summary>
    protected override void OnEnabled() => (frameCount, prevTime) = (0, World.RealTime);

    protected override void Update()
    {
        frameCount++;
        var seconds = World.RealTime - prevTime;
        if (seconds < Interval || text.Length == 0) return;
        // Divides by the time really passed: 7 frames in 0.125 seconds give 56.00.
        text[0].Text = string.Create(CultureInfo.InvariantCulture, $"{frameCount / seconds:0.00} / {World.FindService<Window>()?.TargetFrameRate} ");
        (frameCount, prevTime) = (0, World.RealTime);
    }
}
