using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows that a skill has stopped battle time: the scene above the board turns blue, and a ribbon around the board gets shorter.</summary>
public sealed class TimeStopSign : EngineBehaviour
{
    public PuzzleStage? Stage;
    public Node?[] ShownWhileStopped = [];

    /// <summary>The ribbon, which shows how much of the skill's time is left.</summary>
    public Image? Ribbon;

    protected override void LateUpdate()
    {
        var skill = FindStoppingSkill();
        foreach (var part in ShownWhileStopped)
            if (part?.IsActiveSelf != skill is not null) part?.SetActive(skill is not null);
        if (skill is not null) Ribbon?.FillAmount = skill.DisplayTime / skill.DisplayTimeMax;
    }

    private PuzzleSkillBase? FindStoppingSkill()
    {
        for (var i = 0; i < SkillManager.SlotCount; i++)
            if (Stage?.Skills.GetPlayerSkill(i) is { HasStoppedTime: true, DisplayTime: > 0 } skill) return skill;
        return null;
    }
}
