namespace Rokkaku.Game.Battle.Board;

/// <summary>The values of a battle that skills can change temporarily. Each has a rule for combining the changes of several skills.</summary>
public sealed class TemporaryModifiers
{
    private const float MusicFadeOutTime = 0.5f, MusicFadeInTime = 0.2f;

    /// <summary>Factor by which the skill gauges fill faster or slower.</summary>
    public ModifiableValue<float> SkillAddRate { get; } = new(1, static (a, b) => a * b);

    /// <summary>Factor by which the fever gauge fills faster or slower.</summary>
    public ModifiableValue<float> FollowUpAddRate { get; } = new(1, static (a, b) => a * b);

    /// <summary>Factor for the length of a fever. A villain's skill can change its <c>BaseValue</c>, which also affects later fevers.</summary>
    public ModifiableValue<float> FeverLengthFactor { get; } = new(1, static (a, b) => a * b);

    public ModifiableValue<float> StickerBuffMult { get; } = new(0, static (a, b) => a + b);

    /// <summary>Whether a skill has stopped the clock of the battle.</summary>
    public ModifiableValue<bool> ClockStopped { get; } = MakeSwitch();

    public ModifiableValue<bool> MatchingBlocked { get; } = MakeSwitch();

    public ModifiableValue<bool> SkillsBlocked { get; } = MakeSwitch();

    public ModifiableValue<bool> SkillChargeBlocked { get; } = MakeSwitch();

    public ModifiableValue<bool> FeverGaugeBlocked { get; } = MakeSwitch();

    public ModifiableValue<bool> SpawnStopped { get; } = MakeSwitch();

    /// <summary>The volume of the music, as a share. Skills that the player starts, villains' cut-ins and a fever's last blow lower it.</summary>
    public ModifiableValue<float> MusicVolume { get; } =
        new(1, Math.Min, static rate => AudioManager.Instance.SetBGMVolumeRate(rate, rate < 1 ? MusicFadeOutTime : MusicFadeInTime));

    private static ModifiableValue<bool> MakeSwitch() => new(false, static (a, b) => a || b);
}
