namespace Rokkaku.Game.Photo;

/// <summary>
/// Calculates a scale from the distance of two fingers. At a limit it starts to measure anew, so that reversing the movement takes effect at once.
/// </summary>
internal sealed class PinchZoom
{
    private (float Distance, float Scale)? start;

    /// <param name="distance">The distance between the fingers; null for fewer than two.</param>
    public float ScaleFor(float? distance, float scale, float least, float most)
    {
        if (distance is not > 0)
        {
            start = null;
            return scale;
        }
        start ??= (distance.Value, scale);
        var wanted = distance.Value / start.Value.Distance * start.Value.Scale;
        var allowed = Math.Clamp(wanted, least, most);
        if (wanted != allowed) start = (distance.Value, allowed);
        return allowed;
    }
}
