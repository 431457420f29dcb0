namespace Rokkaku.Game.Photo;

/// <summary>A size that follows two fingers. At its limit it begins anew: turning back counts at once.</summary>
internal sealed class PhotoPinch
{
    private (float Distance, float Scale)? start;

    /// <param name="distance">Between the fingers; none when there are no two.</param>
    public float Follow(float? distance, float scale, float least, float most)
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
