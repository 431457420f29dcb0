using Rokkaku.Art.Totems;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Art.Puppets;

/// <summary>Draws the totems of the characters, which are folded animals.</summary>
public static class TotemPictures
{
    /// <summary>The part of a chest's rotation that a totem follows in a movement. It turns around its feet.</summary>
    private const float Sway = .5f;

    private const double Feet = 93;

    /// <summary>Makes a character's totem as a figure of a single part, which is pressed and shifted by movements like the characters.</summary>
    public static PaperFigure Make(string name)
    {
        var totem = Totem.Of(CharacterData.Characters[name].Totem, CharacterData.Characters[name].Panel);
        return new(new FigureDescription { Name = $"{name}{FigureCatalogue.TotemEnd}", Joints = [new("chest", null, 0, 0, Sway: Sway)] },
            [new("chest", Group(Light.DropShadow(totem.Shapes, 3, 2.4, .35) + totem.Picture, -50, -Feet))]);
    }

    /// <summary>A character's totem on the floor, its feet at 0, 0.</summary>
    public static string Of(string name, double size = 46, bool flip = false)
    {
        var totem = Totem.Of(CharacterData.Characters[name].Totem, CharacterData.Characters[name].Panel);
        double scale = size / 100, side = flip ? -1 : 1;
        return Group(Light.DropShadow(totem.Shapes, 3, 2.4, .35) + totem.Picture, -side * size / 2, -scale * Feet, (side * scale, scale));
    }

    /// <summary>
    /// A character's totem grown large, with another face if one is given. `without` holds the numbers of the facets that are left out.
    /// </summary>
    public static Totem Grown(string name, double size, double edge = 3.2, string? face = null, IReadOnlyCollection<int>? without = null, double pattern = 9) =>
        GrownTotem.Of(Animals.Of(CharacterData.Characters[name].Totem), Panels[CharacterData.Characters[name].Panel].Base, size, edge, face, without ?? [], pattern);
}
