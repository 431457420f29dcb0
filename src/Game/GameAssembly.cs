namespace Rokkaku.Game;

/// <summary>Names this library to those who look through its types.</summary>
public static class GameAssembly;
