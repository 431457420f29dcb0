using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What a skill remembers from one use to the next.</summary>
internal sealed class SkillMemory
{
    public List<HexSpace> Spaces { get; } = [];

    /// <summary>Picks that were made again because they fell on what it knows.</summary>
    public int Repicks { get; set; }
}
