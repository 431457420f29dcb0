namespace Rokkaku.Game;

/// <summary>Stands for this library in code that searches the library's types.</summary>
public static class GameAssembly;
