using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Templates;

/// <summary>
/// Finds mistakes in a template that show only when it is built: references that lead nowhere, and tracks of clips without a target or with
/// wrong values.
/// </summary>
public static class TemplateCheck
{
    /// <param name="more">A further check of the tree that was built. None of its components has run.</param>
    public static IEnumerable<ContentMistake> FindMistakes(Template template, World world, Func<Node, IEnumerable<ContentMistake>>? more = null)
    {
        var missing = new List<ContentMistake>();
        var root = template.Root.Build(world, null);
        template.Root.SetValues(root, world.Assets, [], missing);
        return missing.Concat(more?.Invoke(root) ?? []).Concat(FindNodesWithClips(root)
            .SelectMany(p => p.Clips.OfType<Clip>().SelectMany(c => c.Tracks).Distinct().Select(t => CheckTrack(t, p.Node, template.Name)))
            .OfType<ContentMistake>());
    }

    /// <summary>Returns the nodes that play clips, with the clips that the template gives them.</summary>
    private static IEnumerable<(Node Node, IEnumerable<Clip?> Clips)> FindNodesWithClips(Node root) =>
        root.GetAllInChildren<Animator>(true).Select(a => (a.Node, (a.Motions?.Layers ?? []).SelectMany(l => l.States).Select(s => s.Clip)))
            .Concat(root.GetAllInChildren<ClipPlayer>(true).Select(p => (p.Node, p.Clips.Append(p.StartClip))))
            .Concat(root.GetAllInChildren<TimelinePlayer>(true).Select(p => (p.Node, Enumerable.Repeat(p.Timeline, 1))));

    private static ContentMistake? CheckTrack(Track track, Node player, string template)
    {
        var channel = TrackBinding.Bind(track, player, player.World.Assets, new OriginalValues());
        var fault = channel is null ? $"something that {template} has at \"{player}\"" : channel.DescribeInvalidKey();
        return fault is null ? null : new ContentMistake(track.File, track.Line, $"Track {track.Target} {track.Value}", fault);
    }
}
