/*
 * Connects a clip's tracks to the nodes below a player component, so that AnimatorLayer and
 * ClipPlayer only have to supply a time. The constructor resolves the tracks once; Pose and
 * Restore then go through the resulting bindings. Method calls are separate from posing: the
 * caller passes the span of time that has gone by, and the methods are looked up by name at each
 * call.
 */
using System.Reflection;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Animation;

/// <summary>A clip bound to a tree: it poses the tree and makes the clip's method calls.</summary>
internal sealed class BoundClip
{
    private readonly Clip clip;
    private readonly Component player;
    private readonly List<TrackBinding> channels = [];

    public BoundClip(Clip clip, Component player, OriginalValues rest)
    {
        this.clip = clip;
        this.player = player;
        foreach (var track in clip.Tracks)
        {
            // A track that can't be bound is left out and the rest of the clip still plays; only
            // developer builds log it.
            if (TrackBinding.Bind(track, player.Node, player.World.Assets, rest) is { } channel) channels.Add(channel);
            else if (player.World.IsDeveloperBuild) player.World.Log($"{track.File}:{track.Line}: {player.Node} has no {track.Target} {track.Value}");
        }
    }

    public void Pose(double time, float weight)
    {
        // At 5 seconds, a looping clip of 2 seconds is posed at 1; one that doesn't loop holds its
        // end.
        var at = (float)(clip.IsLooping && clip.Length > 0 ? time % clip.Length : Math.Min(time, clip.Length));
        foreach (var channel in channels) channel.Apply(at, weight);
    }

    public void Restore()
    {
        foreach (var channel in channels) channel.Restore();
    }

    /// <summary>Invokes the methods that the clip calls after one time and up to another. A looping clip calls them in each pass.</summary>
    public void InvokeMethodsBetween(double after, double upTo)
    {
        if (clip.Calls.Count == 0) return;
        // Starts with the pass that contains the earlier time. For a loop of 2 seconds with a call
        // at 0.5, the span from 1.9 to 4.6 checks passes at 0, 2 and 4, and calls at 2.5 and 4.5.
        // Max keeps a time just below 0 from adding a pass before the first.
        var start = clip.IsLooping && clip.Length > 0 ? Math.Floor(Math.Max(after, 0) / clip.Length) * clip.Length : 0;
        for (; start <= upTo; start += clip.Length)
        {
            foreach (var call in clip.Calls)
                if (start + call.Time > after && start + call.Time <= upTo) InvokeMethod(call);
            if (!clip.IsLooping || clip.Length <= 0) return;
        }
    }

    private void InvokeMethod(ClipCall call)
    {
        // Only the first component that has the method is called. The method can take one
        // parameter at most, parsed from the call's text, and must not be overloaded, since
        // GetMethod throws if the name is ambiguous.
        foreach (var component in player.Node.Components)
        {
            var method = component.GetType().GetMethod(call.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
            if (method is null) continue;
            var wanted = method.GetParameters();
            method.Invoke(component, wanted.Length == 0 ? [] : [ValueParser.Parse(wanted[0].ParameterType, call.Argument ?? "")]);
            return;
        }
        if (player.World.IsDeveloperBuild) player.World.Log($"{player.Node} has no method {call.Method} for clip {clip.Name}");
    }
}
