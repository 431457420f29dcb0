namespace Rokkaku.Art.Faces;

/// <summary>
/// The parts of a beard that are drawn before the mouth (`Below`) and after it (`Above`). A beard without a `Shape` lies flat on the face; a
/// moustache moves the mouth down.
/// </summary>
public sealed record Beard(string Below = "", string Above = "", Outline? Shape = null, double MouthHeight = Beard.NoBeardMouthHeight)
{
    private const double NoBeardMouthHeight = 27;
}
