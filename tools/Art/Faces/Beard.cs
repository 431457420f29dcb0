namespace Rokkaku.Art.Faces;

/// <summary>
/// The drawings of a beard below and above the mouth. A beard without a `Shape` lies flat on the face; a moustache moves the mouth
/// down.
/// </summary>
public sealed record Beard(string Below = "", string Above = "", Outline? Shape = null, double MouthHeight = Beard.NoBeardMouthHeight)
{
    private const double NoBeardMouthHeight = 27;
}
