namespace Rokkaku.Platform.Graphics;

/// <summary>
/// Changes the colours of a picture. All values but the blend are stored in the picture's vertices, so pictures with different
/// materials can share one draw call.
/// </summary>
public sealed class Material
{
    public static readonly Material Plain = new();

    private Colour multiplier = Colour.White, overlayColour = Colour.Clear;
    private bool addsOverlayColour;
    private float alphaCutoff, additiveFraction;

    public Blend Blend { get; set; }

    /// <summary>A colour that the picture's own colours are multiplied with. Its alpha multiplies the picture's opacity.</summary>
    public Colour Multiplier { get => multiplier; set => SetAndPack(ref multiplier, value); }

    /// <summary>A colour laid over the picture. The higher its alpha, the more it hides the picture's own colours; at 1, all of them.</summary>
    public Colour OverlayColour { get => overlayColour; set => SetAndPack(ref overlayColour, value); }

    /// <summary>Whether <see cref="OverlayColour"/> is added to the picture's colours instead of covering them.</summary>
    public bool AddsOverlayColour { get => addsOverlayColour; set => SetAndPack(ref addsOverlayColour, value); }

    /// <summary>
    /// Points of the picture whose opacity is below this value are left out, and the others count as opaque. 0 switches this off. Only meshes use
    /// it, and pictures that write depth or masks. For soft edges, draw the picture once more after everything behind it, without a cutoff and with
    /// DepthUse.Test.
    /// </summary>
    public float AlphaCutoff { get => alphaCutoff; set => SetAndPack(ref alphaCutoff, value); }

    /// <summary>How far the picture lights up what is behind it instead of covering it: from 0, like paint, to 1, like light.</summary>
    public float AdditiveFraction { get => additiveFraction; set => SetAndPack(ref additiveFraction, value); }

    internal uint MultiplierRgba { get; private set; } = uint.MaxValue;

    internal uint OverlayColourRgba { get; private set; }

    internal uint PackedEffects { get; private set; }

    public Material Clone() => (Material)MemberwiseClone();

    /// <summary>Sets a colour by a fixed name, such as "_ShadowColor". Returns false if there is none of that name.</summary>
    public bool SetColour(string property, Colour colour)
    {
        switch (property)
        {
            case "_ColorWhite": Multiplier = colour; return true;
            case "_AddColor": (OverlayColour, AddsOverlayColour) = (colour, true); return true;
            case "_ShadowColor":
                (OverlayColour, Multiplier, AddsOverlayColour) = (colour.WithAlpha(1), Multiplier.WithAlpha(colour.A), false);
                return true;
            default: return false;
        }
    }

    public Colour GetColour(string property) => property switch
    {
        "_ColorWhite" => Multiplier,
        "_ShadowColor" => OverlayColour.WithAlpha(Multiplier.A),
        _ => OverlayColour,
    };

    private void SetAndPack<T>(ref T field, T value)
    {
        field = value;
        MultiplierRgba = multiplier.ToRgba32();
        OverlayColourRgba = overlayColour.ToRgba32();
        PackedEffects = Colour.ToByte(alphaCutoff) << 8 | Colour.ToByte(additiveFraction) << 16 | (addsOverlayColour ? 0xFF000000 : 0);
    }
}
