namespace Rokkaku.Platform.Windowing;

/// <summary>The keys that the game tells apart. Typed letters arrive as text; the keys A, C, V and X are for shortcuts.</summary>
public enum Key
{
    None, Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Shift, Control, A, C, V, X, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}
