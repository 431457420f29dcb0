using System.Globalization;

namespace Rokkaku.Platform;

/// <summary>A colour: red, green, blue and opacity from 0 to 1, not premultiplied.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(1, 1, 1, 0);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour Lerp(Colour a, Colour b, float share) => FromVector(Vector4.Lerp(a.ToVector(), b.ToVector(), share));

    public Vector4 ToVector() => new(R, G, B, A);

    public static Colour FromVector(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>Packs the colour into four bytes, red in the lowest, as vertices hold it.</summary>
    public uint ToRgba32() => ToByte(R) | ToByte(G) << 8 | ToByte(B) << 16 | ToByte(A) << 24;

    /// <summary>Multiplies two colours that <see cref="ToRgba32"/> has packed.</summary>
    public static uint MultiplyRgba32(uint a, uint b)
    {
        uint product = 0;
        for (var shift = 0; shift < 32; shift += 8) product |= ((a >> shift & 0xFF) * (b >> shift & 0xFF) + 127) / 255 << shift;
        return product;
    }

    /// <summary>Reads a colour written as "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryParse(string text, out Colour colour)
    {
        colour = White;
        if (text.Length is not (7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)) return false;
        if (text.Length == 7) bits = bits << 8 | 0xFF;
        colour = new Colour((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    internal static uint ToByte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
