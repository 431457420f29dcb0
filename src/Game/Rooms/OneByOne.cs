namespace Rokkaku.Game.Rooms;

/// <summary>Lets things of paper come in one after the other.</summary>
internal static class OneByOne
{
    /// <param name="things">In their order.</param>
    /// <param name="gap">Seconds between two of them.</param>
    /// <param name="time">Seconds that each takes.</param>
    /// <param name="pose">Shows one at a share of its way, which ends with 1.</param>
    /// <param name="begins">The next one sets out.</param>
    public static IEnumerator<Wait?> CoCome(IReadOnlyList<Node> things, float gap, float time, Action<Node, float> pose, Action? begins = null)
    {
        if (things.Count == 0) yield break;
        var (world, begun) = (things[0].World, 0);
        for (var passed = 0f; passed < (gap * things.Count) + time; passed += world.DeltaTime)
        {
            for (; begun < things.Count && passed >= begun * gap; begun++) begins?.Invoke();
            foreach (var (place, thing) in things.Index())
                if (thing.Exists()) pose(thing, MathF.Sin(Math.Clamp((passed - (place * gap)) / time, 0, 1) * MathF.PI / 2));
            yield return null;
        }
        foreach (var thing in things)
            if (thing.Exists()) pose(thing, 1);
    }
}
