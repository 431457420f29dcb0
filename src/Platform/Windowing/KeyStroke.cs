namespace Rokkaku.Platform.Windowing;

/// <summary>A key that was pressed, or text that was entered.</summary>
/// <param name="Key">The key; None for text.</param>
/// <param name="Text">The text; empty for a key.</param>
/// <param name="IsRepeat">Whether the key is only held down, and repeats itself.</param>
/// <param name="HasControl">Whether Control was held at the time of this keystroke; false for text.</param>
/// <param name="HasShift">Whether Shift was held at the time of this keystroke; false for text.</param>
public readonly record struct KeyStroke(Key Key, string Text, bool IsRepeat = false, bool HasControl = false, bool HasShift = false);
