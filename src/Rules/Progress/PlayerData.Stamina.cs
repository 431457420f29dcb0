namespace Rokkaku.Rules.Progress;

/// <summary>Stamina, which the local clock brings back between the replies of the server.</summary>
public sealed partial class PlayerData
{
    private const float UsualRecoveryTime = 300;

    /// <summary>Up to here time recovers it.</summary>
    public const int MaxHeart = StaminaRecovery.MaxHeart;

    /// <summary>Up to here things can raise it.</summary>
    public const int MaxStamina = 104;

    public int Stamina => player.Stamina - Held(static part => part.Stamina);

    /// <summary>Seconds for one point.</summary>
    public float StaminaRecoveryTime => state.Master.GlobalSettings.StaminaRecoveryTime is var seconds and > 0 ? seconds : UsualRecoveryTime;

    /// <summary>When the time towards the next point began, by the clock here, which knows no summer time.</summary>
    public DateTime StaminaTimer
    {
        get => DateTime.FromBinary(player.StaminaTimer);
        set => player.StaminaTimer = value.ToBinary();
    }

    /// <summary>Seconds that have passed towards the next point.</summary>
    public float RemainingTime => (float)(state.Now - StaminaTimer).TotalSeconds;

    public float StaminaNextRecoveryTime => StaminaRecoveryTime - RemainingTime;

    public float StaminaMaxRecoveryTime =>
        Stamina >= MaxHeart ? 0 : (StaminaRecoveryTime * (MaxHeart - 1 - Stamina)) + StaminaNextRecoveryTime;

    public void SetStamina(int stamina)
    {
        if (player.Stamina >= MaxHeart && stamina < MaxHeart)
        {
            ResetStaminaTimer(0);
        }

        player.Stamina = stamina;
    }

    public void AddStamina(int value) => SetStamina(player.Stamina + value);

    public void ClampStamina() => player.Stamina = Math.Min(player.Stamina, MaxStamina);

    /// <summary>Starts the time towards the next point, of which some seconds may have passed already.</summary>
    public void ResetStaminaTimer(float diff) =>
        StaminaTimer = diff >= 1 && player.Stamina < MaxHeart ? state.Now.AddSeconds(-diff) : state.Now;

    /// <summary>To be called all the time, but not during a battle.</summary>
    public void TickStaminaTimer() =>
        (player.Stamina, StaminaTimer) = StaminaRecovery.Recover(player.Stamina, StaminaTimer, state.Now, StaminaRecoveryTime);
}
