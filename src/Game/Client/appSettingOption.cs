using Rokkaku.Rules.State;

namespace Rokkaku.Game.Client;

/// <summary>The options that are kept when the game returns to the title, unlike most other fields of <see cref="AppSettings.Option"/>.</summary>
public class appSettingOption : appSettingBase
{
    public float[]? Volume;
    public int[]? UnitSort;
    public bool PowerSaving;
    public int FrameRate;
    public bool ParallaxEffect;
    public bool StaminaMaxNotify;
    public bool ExploreCompleteNotify;
    public bool FpsTicker;
    public bool ShowUnitAttr;
    public string? XDebugDate;
    public string? XDebugExploreId;
    public bool[]? PhotoMoveTotem;
    public string? TitleBGAsset;
    public ulong EnemyOverrideID;
    public float EnemyHPMult = 1;
    public bool DebugFreeSkill;
    public bool DebugAllowSimpleKill;
    public bool DebugShowMemory;
    public ulong[]? UnitOverrideID;
    public int[]? UnitOverrideLevel;
    public int[]? UnitOverrideRank;
    public int[]? UnitOverrideSkill;
    public ulong GashaOverrideID;
    public ulong LoginBonusOverrideID;

    public appSettingOption()
    {
    }

    /// <summary>Copies the options of another object. Lists are shared, not copied.</summary>
    public appSettingOption(appSettingOption options)
    {
        foreach (var field in typeof(appSettingOption).GetFields()) field.SetValue(this, field.GetValue(options));
    }
}
