namespace Rokkaku.Platform.Graphics;

/// <summary>How a picture is combined with what is behind it. Glowing pictures use Over, too: see <see cref="Material.AdditiveFraction"/>.</summary>
public enum Blend { Over, Multiply }
