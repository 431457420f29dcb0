namespace Rokkaku.Game.Framework.Lighting;

/// <summary>The settings of a blur towards the upper and lower edge. Nothing draws this blur.</summary>
public record struct TiltShiftParams
{
    public float MaxBlurSize, BlurStrength, BlurNotEffectedArea, BlurGradationArea, BlurAreaOffset, HeightExtendScale;
}
