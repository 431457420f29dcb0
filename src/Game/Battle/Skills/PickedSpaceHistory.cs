using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The spaces that a skill has picked so far, for skills that change the pieces there again with each use.</summary>
internal sealed class PickedSpaceHistory
{
    public List<HexSpace> Spaces { get; } = [];

    /// <summary>How often the skill has picked again, because its first choice overlapped with <see cref="Spaces"/>.</summary>
    public int OverlapRepickCount { get; set; }
}
