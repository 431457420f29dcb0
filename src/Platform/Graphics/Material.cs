namespace Rokkaku.Platform.Graphics;

/// <summary>
/// How a picture's own colours are changed. All of it travels with the vertices, so that different materials share one draw call;
/// only another blend starts a new one.
/// </summary>
public sealed class Material
{
    public static readonly Material Plain = new();

    private Colour white = Colour.White, mix = Colour.Clear;
    private bool isAdded;
    private float cut, glow;

    public Blend Blend { get; set; }

    /// <summary>Multiplies the picture; its alpha is the picture's opacity.</summary>
    public Colour White { get => white; set => Set(ref white, value); }

    /// <summary>A colour that covers the picture's own as far as its alpha says: 1 leaves only the shape.</summary>
    public Colour Mix { get => mix; set => Set(ref mix, value); }

    /// <summary>Adds the mixed colour to the picture's own and covers nothing.</summary>
    public bool IsAdded { get => isAdded; set => Set(ref isAdded, value); }

    /// <summary>
    /// Above 0 the picture is cut out where it writes depth or masks, which need that: points less solid than this are left out, all
    /// others are solid. To soften the edges, draw again without it when all behind is there, with DepthUse.Test.
    /// </summary>
    public float Cut { get => cut; set => Set(ref cut, value); }

    /// <summary>From 0, paint, to 1, light.</summary>
    public float Glow { get => glow; set => Set(ref glow, value); }

    internal uint WhiteBytes { get; private set; } = uint.MaxValue;

    internal uint MixBytes { get; private set; }

    internal uint EffectBytes { get; private set; }

    public Material Copy() => (Material)MemberwiseClone();

    /// <summary>Sets a colour by the name that content and code know it by; false when there is none.</summary>
    public bool SetColour(string property, Colour colour)
    {
        switch (property)
        {
            case "_ColorWhite": White = colour; return true;
            case "_AddColor": (Mix, IsAdded) = (colour, true); return true;
            case "_ShadowColor": (Mix, White, IsAdded) = (colour.WithAlpha(1), White.WithAlpha(colour.A), false); return true;
            default: return false;
        }
    }

    public Colour GetColour(string property) => property switch
    {
        "_ColorWhite" => White,
        "_ShadowColor" => Mix.WithAlpha(White.A),
        _ => Mix,
    };

    private void Set<T>(ref T field, T value)
    {
        field = value;
        WhiteBytes = white.ToBytes();
        MixBytes = mix.ToBytes();
        EffectBytes = Colour.Byte(cut) << 8 | Colour.Byte(glow) << 16 | (isAdded ? 0xFF000000 : 0);
    }
}
