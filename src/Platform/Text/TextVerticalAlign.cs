/*
 * Aligns the lines as one block in the layout area, Top by default.
 */
namespace Rokkaku.Platform.Text;

public enum TextVerticalAlign { Top, Middle, Bottom }
