namespace Rokkaku.Art.Bodies;

/// <summary>All clothes that characters can wear, for every build.</summary>
public static class Clothes
{
    private static readonly OrderedDictionary<string, Func<Tailor, Outfit>> Kinds = new()
    {
        ["happi"] = t => t.Happi(),
        ["coat"] = t => t.Coat(),
        ["overalls"] = t => t.Overalls(),
        ["apron"] = t => t.Apron(),
        ["gown"] = t => t.Gown(),
        ["nightgown"] = t => t.Nightgown(),
        ["hanten"] = t => t.Hanten(),
        ["diver"] = t => t.DivingSuit(),
        ["poncho"] = t => t.Poncho(),
        ["worker"] = t => t.BoilerSuit(),
        ["tails"] = t => t.Tails(),
        ["jersey"] = t => t.Jersey(),
        ["mochi"] = t => t.RiceCakes(),
        ["smock"] = t => t.Smock(),
        ["hakama"] = t => t.Hakama(),
        ["leather"] = t => t.Leather(),
        ["sheet"] = t => t.Sheet(),
        ["tutu"] = t => t.Tutu(),
    };

    /// <summary>Dresses a body in the main colour `cloth` and the second one `trim`.</summary>
    public static Outfit Dress(string kind, string cloth, string trim, string skin, BodyMeasures build) =>
        Kinds[kind](new Tailor(build.Width, -build.Torso, build.Leg, cloth, trim, skin));
}
