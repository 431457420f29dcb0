namespace Rokkaku.Game.Battle.Board;

/// <summary>The values of a battle that skills can change temporarily. Each has a rule for combining the changes of several skills.</summary>
public sealed class StageLoans
{
    private const float MusicOut = 0.5f, MusicIn = 0.2f;

    /// <summary>Factors for every gain of the skill gauges, and of the fever gauge.</summary>
    public Borrowed<float> SkillAddRate { get; } = new(1, static (a, b) => a * b);

    public Borrowed<float> FollowUpAddRate { get; } = new(1, static (a, b) => a * b);

    /// <summary>Factor for the length of a fever. Villains change its <c>Own</c> value, which lasts for the rest of the battle.</summary>
    public Borrowed<float> FeverLength { get; } = new(1, static (a, b) => a * b);

    public Borrowed<float> StickerBuffMult { get; } = new(0, static (a, b) => a + b);

    /// <summary>Whether the clock of the battle is stopped.</summary>
    public Borrowed<bool> ClockStands { get; } = Switch();

    public Borrowed<bool> MatchingBlocked { get; } = Switch();

    public Borrowed<bool> SkillsBlocked { get; } = Switch();

    public Borrowed<bool> SkillChargeBlocked { get; } = Switch();

    public Borrowed<bool> FeverGaugeBlocked { get; } = Switch();

    public Borrowed<bool> SpawnStopped { get; } = Switch();

    /// <summary>The volume of the music, as a share. It is lowered while a skill is introduced and during a fever's last blow.</summary>
    public Borrowed<float> MusicRate { get; } =
        new(1, Math.Min, static rate => AudioManager.Instance.SetBGMVolumeRate(rate, rate < 1 ? MusicOut : MusicIn));

    private static Borrowed<bool> Switch() => new(false, static (a, b) => a || b);
}
