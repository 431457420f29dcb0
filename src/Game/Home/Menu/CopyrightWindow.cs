namespace Rokkaku.Game.Home.Menu;

/// <summary>A window with a text to read, such as the copyright notices. The text is part of the template.</summary>
public sealed class CopyrightWindow : ModalWindow;
