namespace Rokkaku.Game;

/// <summary>Marks this assembly for code that searches its types, as in <c>typeof(GameAssembly).Assembly</c>.</summary>
public static class GameAssembly;
