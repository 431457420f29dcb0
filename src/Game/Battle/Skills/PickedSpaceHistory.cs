using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The spaces that earlier uses of a skill have picked, for skills that change them again with each use.</summary>
internal sealed class PickedSpaceHistory
{
    public List<HexSpace> Spaces { get; } = [];

    /// <summary>Number of areas that were picked again because they overlapped with the remembered spaces.</summary>
    public int OverlapRepickCount { get; set; }
}
