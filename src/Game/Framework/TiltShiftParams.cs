namespace Rokkaku.Game.Framework;

/// <summary>A blur towards the upper and lower edge, as a lens gives it to small models.</summary>
public record struct TiltShiftParams
{
    public float MaxBlurSize, BlurStrength, BlurNotEffectedArea, BlurGradationArea, BlurAreaOffset, HeightExtendScale;
}
