namespace Rokkaku.Art.Faces;

/// <summary>
/// What grows below a mouth and what hangs over it. A beard without a shape of its own lies flat on the face;
/// a moustache moves the mouth down.
/// </summary>
public sealed record Beard(string Below = "", string Above = "", Outline? Shape = null, double MouthHeight = Beard.NoBeardMouthHeight)
{
    private const double NoBeardMouthHeight = 27;
}
