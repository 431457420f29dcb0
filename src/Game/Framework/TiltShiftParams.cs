namespace Rokkaku.Game.Framework;

/// <summary>The settings of a blur towards the upper and lower edge, which makes a scene look like a small model.</summary>
public record struct TiltShiftParams
{
    public float MaxBlurSize, BlurStrength, BlurNotEffectedArea, BlurGradationArea, BlurAreaOffset, HeightExtendScale;
}
