using Rokkaku.Art.Totems;

namespace Rokkaku.Art.Puppets;

/// <summary>The totems of the troupe.</summary>
public static class Beasts
{
    /// <summary>Somebody's totem on the floor, its feet at 0, 0.</summary>
    public static string Of(string name, double size = 46, bool flip = false)
    {
        var totem = Totem.Of(Troupe.Characters[name].Totem, Troupe.Characters[name].Panel);
        double scale = size / 100, side = flip ? -1 : 1;
        return Group(Light.Cast(totem.Shapes, 3, 2.4, .35) + totem.Picture, -side * size / 2, -size * .93, (side * scale, scale));
    }

    /// <summary>Somebody's totem grown large, with another face if wanted; `without` names the facets that are not seen.</summary>
    public static Totem Grown(string name, double size, double edge = 3.2, string? face = null, IReadOnlyCollection<int>? without = null, double pattern = 9) =>
        GrownTotem.Of(Animals.Of(Troupe.Characters[name].Totem), Panels[Troupe.Characters[name].Panel].Base, size, edge, face, without ?? [], pattern);
}
