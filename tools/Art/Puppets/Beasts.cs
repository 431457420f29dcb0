using Rokkaku.Art.Totems;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Puppets;

/// <summary>The totems of the troupe.</summary>
public static class Beasts
{
    /// <summary>How much of a chest's turns a folded animal takes, which turns on its feet.</summary>
    private const float Sway = .5f;

    private const double Feet = 93;

    /// <summary>Somebody's totem as a figure: it moves as a whole, and is pressed and shifted like everybody.</summary>
    public static PaperFigure Make(string name)
    {
        var totem = Totem.Of(Troupe.Characters[name].Totem, Troupe.Characters[name].Panel);
        return new(new FigureSheet { Name = $"{name}{FigureBook.TotemEnd}", Joints = [new("chest", null, 0, 0, Sway: Sway)] },
            [new("chest", Group(Light.Cast(totem.Shapes, 3, 2.4, .35) + totem.Picture, -50, -Feet))]);
    }

    /// <summary>Somebody's totem on the floor, its feet at 0, 0.</summary>
    public static string Of(string name, double size = 46, bool flip = false)
    {
        var totem = Totem.Of(Troupe.Characters[name].Totem, Troupe.Characters[name].Panel);
        double scale = size / 100, side = flip ? -1 : 1;
        return Group(Light.Cast(totem.Shapes, 3, 2.4, .35) + totem.Picture, -side * size / 2, -scale * Feet, (side * scale, scale));
    }

    /// <summary>Somebody's totem grown large, with another face if wanted; `without` names the facets that are not seen.</summary>
    public static Totem Grown(string name, double size, double edge = 3.2, string? face = null, IReadOnlyCollection<int>? without = null, double pattern = 9) =>
        GrownTotem.Of(Animals.Of(Troupe.Characters[name].Totem), Panels[Troupe.Characters[name].Panel].Base, size, edge, face, without ?? [], pattern);
}
