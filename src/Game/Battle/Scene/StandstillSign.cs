using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Skills;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>While a skill stops the time, the stage pales, and a ribbon round the board runs back.</summary>
public sealed class StandstillSign : EngineBehaviour
{
    public PuzzleStage? Stage;
    public Node?[] Scenery = [];

    /// <summary>As much of it is left as of the time.</summary>
    public Image? Ribbon;

    protected override void LateUpdate()
    {
        var skill = Stage is { Loans.ClockStands.Value: true } ? FindStopper(Stage) : null;
        foreach (var part in Scenery)
            if (part?.IsActiveSelf != skill is not null) part?.SetActive(skill is not null);
        if (skill is not null) Ribbon?.FillAmount = skill.DisplayTime / skill.DisplayTimeMax;
    }

    private static PuzzleSkillBase? FindStopper(PuzzleStage stage)
    {
        for (var i = 0; i < 2; i++)
            if (stage.Skills.GetPlayerSkill(i)
                is { State: PuzzleSkillBase.ESkillState.Active, DisplayTime: > 0, DisplayTimeMax: > 1 and < 60 } skill)
                return skill;
        return null;
    }
}
