namespace Rokkaku.Rules.Progress;

/// <summary>Stamina, which the local clock brings back between the replies of the server.</summary>
public sealed partial class PlayerData
{
    private const float UsualRecoveryTime = 300;

    /// <summary>Up to here time recovers it.</summary>
    public const int MaxHeart = StaminaRecovery.MaxHeart;

    /// <summary>Up to here things can raise it.</summary>
    public const int MaxStamina = 104;

    public int Stamina { get => player.Stamina; set => player.Stamina = value; }

    /// <summary>Seconds for one point.</summary>
    public float StaminaRecoveryTime => master.GlobalSettings.StaminaRecoveryTime is var seconds and > 0 ? seconds : UsualRecoveryTime;

    /// <summary>When the time towards the next point began, by the local clock.</summary>
    public DateTime StaminaTimer
    {
        get => DateTime.FromBinary(player.StaminaTimer);
        set => player.StaminaTimer = value.ToBinary();
    }

    /// <summary>Seconds that have passed towards the next point.</summary>
    public float RemainingTime => (float)(Now - StaminaTimer).TotalSeconds;

    public float StaminaNextRecoveryTime => StaminaRecoveryTime - RemainingTime;

    public float StaminaMaxRecoveryTime =>
        Stamina >= MaxHeart ? 0 : (StaminaRecoveryTime * (MaxHeart - 1 - Stamina)) + StaminaNextRecoveryTime;

    private DateTime Now => clock.GetLocalNow().DateTime;

    public void SetStamina(int stamina)
    {
        if (Stamina >= MaxHeart && stamina < MaxHeart)
        {
            ResetStaminaTimer(0);
        }

        Stamina = stamina;
    }

    public void AddStamina(int value) => SetStamina(Stamina + value);

    public void ClampStamina() => Stamina = Math.Min(Stamina, MaxStamina);

    /// <summary>Starts the time towards the next point, of which some seconds may have passed already.</summary>
    public void ResetStaminaTimer(float diff) =>
        StaminaTimer = diff >= 1 && Stamina < MaxHeart ? Now.AddSeconds(-diff) : Now;

    /// <summary>To be called all the time, but not during a battle.</summary>
    public void TickStaminaTimer() =>
        (Stamina, StaminaTimer) = StaminaRecovery.Recover(Stamina, StaminaTimer, Now, StaminaRecoveryTime);
}
