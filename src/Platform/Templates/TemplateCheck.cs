using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Platform.Templates;

/// <summary>Finds the mistakes of a template that show only when it is built: references that lead nowhere, clips that move nothing.</summary>
public static class TemplateCheck
{
    public static IEnumerable<Mistake> Run(Template template, World world)
    {
        var missing = new List<Mistake>();
        var root = template.Root.Build(world, null);
        template.Root.Fill(root, world.Assets, [], missing);
        return missing.Concat(root.GetAllInChildren<Animator>(true).SelectMany(a => Check(a, template.Name)));
    }

    private static IEnumerable<Mistake> Check(Animator animator, string template) =>
        (animator.Motions?.Layers ?? []).SelectMany(l => l.States).SelectMany(s => s.Clip?.Tracks ?? []).Distinct()
            .Where(t => Channel.Bind(t, animator.Node, null, new RestValues()) is null)
            .Select(t => new Mistake(t.File, t.Line, $"Track {t.Target} {t.Value}", $"something that {template} has at \"{animator.Node}\""));
}
