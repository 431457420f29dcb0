namespace Rokkaku.Rules.Progress;

/// <summary>The part with the stamina, which recovers by the local clock between the server's replies.</summary>
public sealed partial class PlayerData
{
    private const float DefaultSecondsPerStamina = 300;

    /// <summary>The highest value to which stamina recovers over time.</summary>
    public const int MaxHeart = StaminaRecovery.MaxHeart;

    /// <summary>The most stamina that the player can have, including points that were bought or given.</summary>
    public const int MaxStamina = 104;

    public int Stamina => player.Stamina - SumUnshownAmounts(static part => part.Stamina);

    /// <summary>Seconds in which one point of stamina recovers.</summary>
    public float StaminaRecoveryTime => state.Master.GlobalSettings.StaminaRecoveryTime is var seconds and > 0 ? seconds : DefaultSecondsPerStamina;

    /// <summary>When the recovery of the next point began, in UTC.</summary>
    public DateTime StaminaTimer
    {
        get => DateTime.FromBinary(player.StaminaTimer);
        set => player.StaminaTimer = value.ToBinary();
    }

    /// <summary>Despite its name, the seconds that have passed since the recovery of the next point began.</summary>
    public float RemainingTime => (float)(state.UtcNow - StaminaTimer).TotalSeconds;

    public float StaminaNextRecoveryTime => StaminaRecoveryTime - RemainingTime;

    public float StaminaMaxRecoveryTime =>
        Stamina >= MaxHeart ? 0 : (StaminaRecoveryTime * (MaxHeart - 1 - Stamina)) + StaminaNextRecoveryTime;

    public void SetStamina(int stamina)
    {
        if (player.Stamina >= MaxHeart && stamina < MaxHeart) ResetStaminaTimer(0);

        player.Stamina = stamina;
    }

    public void AddStamina(int value) => SetStamina(player.Stamina + value);

    public void ClampStamina() => player.Stamina = Math.Min(player.Stamina, MaxStamina);

    /// <summary>Sets when the recovery of the next point began: <c>diff</c> seconds ago. If stamina is full or <c>diff</c> is below 1: now.</summary>
    public void ResetStaminaTimer(float diff) =>
        StaminaTimer = diff >= 1 && player.Stamina < MaxHeart ? state.UtcNow.AddSeconds(-diff) : state.UtcNow;

    /// <summary>Adds the stamina that has recovered by now. Not called during battles.</summary>
    public void TickStaminaTimer() =>
        (player.Stamina, StaminaTimer) = StaminaRecovery.CalculateStaminaAt(player.Stamina, StaminaTimer, state.UtcNow, StaminaRecoveryTime);
}
