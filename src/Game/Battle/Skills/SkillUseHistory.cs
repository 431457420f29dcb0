using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>What a skill remembers from one use to the next.</summary>
internal sealed class SkillUseHistory
{
    public List<HexSpace> Spaces { get; } = [];

    /// <summary>Number of areas that were picked again because they overlapped with the remembered spaces.</summary>
    public int RepickCount { get; set; }
}
