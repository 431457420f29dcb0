using Rokkaku.Art.Faces;

namespace Rokkaku.Art.Puppets;

/// <summary>Every figure that moves in the game, by name.</summary>
public static class FigureBook
{
    /// <summary>Figures are seen at up to twice the size of their drawings.</summary>
    public const double UsualScale = 2;

    public static IEnumerable<string> Names => Troupe.Characters.Keys;

    public static CutFigure Cut(string name, double scale = UsualScale) =>
        FigureCutter.Cut(["", .. Moods.Names], mood => Puppet.Make(Troupe.Characters[name].In(mood), name), scale);
}
