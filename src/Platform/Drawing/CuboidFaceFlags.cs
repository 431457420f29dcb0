namespace Rokkaku.Platform.Drawing;

/// <summary>The faces of a box. The front is the one that a viewer outside the box sees when looking along +z.</summary>
[Flags]
public enum CuboidFaceFlags { None = 0, Front = 1, Back = 2, Left = 4, Right = 8, Top = 16, Bottom = 32, All = 63 }
