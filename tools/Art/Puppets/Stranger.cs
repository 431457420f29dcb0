/*
 * Builds a repeatable Recipe from a number and a panel. Make starts one Scatter from the number
 * and hands it through the steps: face, then hat or hair, then beard or glasses, and last marks,
 * dress, prop and stance. The steps extend the recipe with copies and share nothing but that
 * Scatter. Adding, removing or moving a request for chance, or an entry in a list of kinds, can
 * therefore turn existing numbers into other people.
 */
using Rokkaku.Art.Bodies;
using Rokkaku.Art.Faces;
using Rokkaku.Art.Totems;

namespace Rokkaku.Art.Puppets;

/// <summary>
/// Somebody whom nobody has written: passers-by, guests, an audience. The same number gives the same person, so the order in
/// which chance is asked matters.
/// </summary>
public static class Stranger
{
    private static readonly string[] Skins = ["#FBE2D0", "#F6D0AC", "#EBB88E", "#CF9468", "#AE7052", "#8A5A40"];
    private static readonly string[] NaturalHair = ["#4A3A34", "#6A4028", "#A8662F", "#D9A95C", "#C9C2B8"];
    private static readonly string[] Irises = ["#6A4026", "#4F86B0", "#5F8A4C", "#8A6CC0", "#B8782C"];
    private static readonly string[] EyeKinds = ["bright", "round", "dot", "laugh", "timid", "keen", "cool", "sleepy", "lady"];
    private static readonly string[] MouthKinds = ["gap", "smile", "grin", "cat", "laugh", "pout", "tongue", "fangs", "oh"];
    /// <summary>
    /// "dot" stands twice, so an even pick gives it two chances in five.
    /// </summary>
    private static readonly string[] NoseKinds = ["dot", "dot", "button", "wide", "big"];
    private static readonly string[] BrowKinds = ["up", "soft", "flat", "one", "high", "worry"];
    private static readonly string[] HatKinds = ["bread", "captain", "nightcap", "diver", "ranger", "tophat", "cap", "straw"];
    private static readonly string[] HairBelowHats = ["short", "curls", "long", "slick", "hime", "twin", "bald"];
    private static readonly string[] ProudHair = ["buns", "mop", "long", "curls", "tower", "spikes", "twin", "afro", "hime", "pomp", "knot"];
    private static readonly string[] HairForRibbons = ["buns", "long", "curls", "twin", "hime", "knot"];
    private static readonly string[] BeardedFaces = ["square", "plump", "long", "old"];
    private static readonly string[] DressKinds =
        ["happi", "coat", "overalls", "apron", "gown", "nightgown", "hanten", "poncho", "worker", "tails", "jersey", "hakama", "leather", "tutu"];
    private static readonly string[] PropKinds =
        ["fan", "can", "baguette", "folding", "shell", "duck", "cactus", "wand", "letter", "rattle", "puppet", "torch", "stick"];

    /// <summary>The larger of hat and hair takes the panel's colour, as with everybody.</summary>
    public static Recipe Make(int number, string panel)
    {
        var chance = new Scatter(number);
        var colours = Panels[panel];
        // White asks chance for nothing here, so the same number can give another person on white
        // than on other panels.
        double depth = panel == "white" ? 0 : chance.Between(0, .2);
        string main = panel == "white" ? "#EFEBE2" : Mix(colours.Base, colours.Dark, depth);
        string skin = chance.Pick(Skins), natural = chance.Pick(NaturalHair);
        var bare = Face(chance, natural) with { Panel = panel, Skin = skin };
        var dressedHead = chance.Next() < .5 ? WithHat(bare, chance, main, natural, colours) : WithHair(bare, chance, main, colours);
        return Dressed(WithBeardOrGlasses(dressedHead, chance, natural), chance, colours);
    }

    /// <summary>
    /// The initialisers run from top to bottom, which sets the order of the requests. The brows
    /// follow the natural hair colour, even if WithHair later gives the hair the panel's colour.
    /// </summary>
    private static Recipe Face(Scatter chance, string natural) => new()
    {
        Build = chance.Pick(Build.Names),
        Face = chance.Pick(FaceShapes.Names),
        Totem = chance.Pick(Animals.Names),
        Mouth = chance.Pick(MouthKinds),
        Nose = chance.Pick(NoseKinds),
        Eyes = new(chance.Pick(EyeKinds), chance.Pick(Irises)),
        Brows = new(chance.Pick(BrowKinds), Darker(natural, .2), chance.Between(2.6, 4.6)),
    };

    /// <summary>
    /// The hat takes the main colour, so the hair below it keeps a natural one.
    /// </summary>
    private static Recipe WithHat(Recipe recipe, Scatter chance, string main, string natural, Panel colours) => recipe with
    {
        Hair = new(chance.Pick(HairBelowHats), natural, AnyPanel(chance)),
        Extra = new(chance.Pick(HatKinds), main, chance.Pick([Cream, colours.Light, "#F7D774"])),
    };

    private static Recipe WithHair(Recipe recipe, Scatter chance, string main, Panel colours)
    {
        recipe = recipe with { Hair = new(chance.Pick(ProudHair), main, "#EDE4DA") };
        // Next stands first, so chance is asked whatever the hair is. A roll of .45 leads to an
        // extra with "twin", but not with "afro".
        if (chance.Next() >= .6 || !HairForRibbons.Contains(recipe.Hair.Kind))
            return recipe;
        // Asked even if the headband or the goggles win, as all three candidates are built before
        // the pick.
        string ribbon = AnyPanel(chance);
        return recipe with { Extra = chance.Pick<Ingredient>([new("headband", Cream, colours.Dark), new("ribbon", ribbon, Cream), new("goggles", "#6A5648", "#BFE3EC")]) };
    }

    private static Recipe WithBeardOrGlasses(Recipe recipe, Scatter chance, string natural)
    {
        // The roll is used up whatever the face is: .1 gives a "plump" face a beard, while another
        // face goes on to a second roll for glasses. Nobody gets both.
        if (chance.Next() < .25 && BeardedFaces.Contains(recipe.Face))
            return recipe with { Beard = new(chance.Pick(["sea", "flame", "curl", "stubble"]), natural) };
        return chance.Next() < .3 ? recipe with { Glasses = new(chance.Pick(["round", "half", "monocle", "star"]), "#5A4A52") } : recipe;
    }

    /// <summary>
    /// The spread runs the filter at once, so the three rolls for marks come before the requests
    /// for the dress. Each mark has its own roll, so a person has between none and three.
    /// </summary>
    private static Recipe Dressed(Recipe recipe, Scatter chance, Panel colours) => recipe with
    {
        Marks = [.. new[] { "freckles", "plaster", "mole" }.Where(_ => chance.Next() < .2)],
        Dress = new(chance.Pick(DressKinds), Mix(colours.Base, colours.Light, chance.Between(0, .5)), chance.Pick(["#FFF3DC", colours.Dark, "#F7D774"])),
        Prop = new(chance.Pick(PropKinds), "f", 10),
        Stance = new()
        {
            ["armU_f"] = (float)-chance.Between(50, 84),
            ["armL_f"] = (float)-chance.Between(14, 60),
            ["armU_n"] = (float)chance.Between(10, 44),
            ["armL_n"] = (float)-chance.Between(10, 90),
        },
    };

    private static string AnyPanel(Scatter chance) => Panels[chance.Pick(Panels.Keys)].Base;
}
