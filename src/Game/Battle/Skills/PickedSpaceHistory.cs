using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The spaces that a skill has picked in all its uses so far.</summary>
internal sealed class PickedSpaceHistory
{
    public List<HexSpace> Spaces { get; } = [];

    /// <summary>Number of areas that were picked again because they overlapped with the remembered spaces.</summary>
    public int OverlapRepickCount { get; set; }
}
