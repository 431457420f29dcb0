namespace Rokkaku.Game.Home.Menu;

/// <summary>A sheet with something to read; all of it stands in its template.</summary>
public sealed class CopyrightWindow : ModalWindow;
