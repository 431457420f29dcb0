namespace Rokkaku.Game.Battle.Board;

/// <summary>What skills change of the battle for a while, and how the wishes of several skills go together.</summary>
public sealed class StageLoans
{
    private const float MusicOut = 0.5f, MusicIn = 0.2f;

    /// <summary>Of every gain of the skill gauges, and of the fever gauge.</summary>
    public Borrowed<float> SkillAddRate { get; } = new(1, static (a, b) => a * b);

    public Borrowed<float> FollowUpAddRate { get; } = new(1, static (a, b) => a * b);

    /// <summary>Of what the rules say. Villains change its own value, for the rest of the battle.</summary>
    public Borrowed<float> FeverLength { get; } = new(1, static (a, b) => a * b);

    public Borrowed<float> StickerBuffMult { get; } = new(0, static (a, b) => a + b);

    /// <summary>Battle time stands still.</summary>
    public Borrowed<bool> ClockStands { get; } = Switch();

    public Borrowed<bool> MatchingBlocked { get; } = Switch();

    public Borrowed<bool> SkillsBlocked { get; } = Switch();

    public Borrowed<bool> SkillChargeBlocked { get; } = Switch();

    public Borrowed<bool> FeverGaugeBlocked { get; } = Switch();

    public Borrowed<bool> SpawnStopped { get; } = Switch();

    /// <summary>The music steps back behind whoever speaks.</summary>
    public Borrowed<float> MusicRate { get; } =
        new(1, Math.Min, static rate => AudioManager.Instance.SetBGMVolumeRate(rate, rate < 1 ? MusicOut : MusicIn));

    private static Borrowed<bool> Switch() => new(false, static (a, b) => a || b);
}
