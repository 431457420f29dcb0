namespace Rokkaku.Platform.Windowing;

/// <summary>A key that went down, or text that was entered.</summary>
/// <param name="Key">None with text.</param>
/// <param name="Text">Empty with a key.</param>
/// <param name="IsRepeat">It is only held.</param>
/// <param name="HasControl">That was down with it, however soon it was let go.</param>
/// <param name="HasShift">The same of the other one.</param>
public readonly record struct Stroke(Key Key, string Text, bool IsRepeat = false, bool HasControl = false, bool HasShift = false);
