namespace Rokkaku.Game.Rooms;

/// <summary>Animates things, each of them a little later than the one before.</summary>
internal static class StaggeredAnimation
{
    /// <param name="things">The things, in their order.</param>
    /// <param name="gap">Seconds between the beginnings of two animations.</param>
    /// <param name="time">Seconds that each animation takes.</param>
    /// <param name="pose">Shows a thing at a point of its animation, from 0 to 1.</param>
    /// <param name="begins">Called when the animation of each thing begins.</param>
    public static IEnumerator<Wait?> CoPlay(IReadOnlyList<Node> things, float gap, float time, Action<Node, float> pose, Action? begins = null)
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
