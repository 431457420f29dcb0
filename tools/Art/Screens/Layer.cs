namespace Rokkaku.Art.Screens;

/// <summary>
/// One part of a screen. With a field (its place on the screen) it is kept as a picture of its own, because the game moves it apart
/// from the others; without one it only shows in the whole how people and widgets lie on it.
/// </summary>
public sealed record Layer(string Name, string Drawing, Box? Field = null);
