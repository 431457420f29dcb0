/*
 * Sets each line's horizontal place in the layout area, Left by default.
 */
namespace Rokkaku.Platform.Text;

public enum TextAlign { Left, Centre, Right }
