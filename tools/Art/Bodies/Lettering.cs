namespace Rokkaku.Art.Bodies;

/// <summary>Words on clothes or on a thing, drawn around their middle. A figure that is seen from its other side keeps them readable.</summary>
public sealed record Lettering(Spot Middle, string Words)
{
    public string InPlace => Group(Words, Middle.X, Middle.Y);
}
