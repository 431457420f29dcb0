/*
 * Names three vertical places, of which Top is the default value.
 */
namespace Rokkaku.Platform.Text;

public enum TextPlace { Top, Middle, Bottom }
