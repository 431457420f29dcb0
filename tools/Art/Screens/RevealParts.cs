using static Rokkaku.Art.Craft.Paper;

namespace Rokkaku.Art.Screens;

/// <summary>The layers around an <see cref="OpenParcel"/>: the darkness, and the light that comes out of the parcel.</summary>
internal static class RevealParts
{
    public static readonly OrderedDictionary<string, (Box Field, Func<string> Draw)> Layers = new()
    {
        ["dark"] = ((0, 0, ScreenWidth, ScreenHeight), Dark),
        ["light"] = ((0, 0, ScreenWidth, ScreenHeight), () => OpenParcel.Beams() + Light.Patch(OpenParcel.X, 690, 190, 220, "#FFF3B4", 46, .75)),
    };

    private static string Dark() => Flat(RoundBox(0, 0, ScreenWidth, ScreenHeight, 0), "#20131F")
        + Light.Radial(OpenParcel.X, 700, 640, [(0, "#FFE9A0"), (.2, "#F2B45C"), (.46, "#9A5348"), (.74, "#4A2A3C"), (1, "#20131F")]);
}
