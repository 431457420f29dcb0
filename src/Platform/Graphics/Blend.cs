namespace Rokkaku.Platform.Graphics;

/// <summary>How a picture lands on what is there. Glowing ones are drawn over too, see Material.Glow.</summary>
public enum Blend { Over, Multiply }
