namespace Rokkaku.Art.Bodies;

/// <summary>Words on clothes or on a thing, drawn around their middle. They stay readable when the figure is mirrored.</summary>
public sealed record Lettering(OutlinePoint Middle, string Words)
{
    public string InPlace => Group(Words, Middle.X, Middle.Y);
}
