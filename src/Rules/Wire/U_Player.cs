/*
 * Carries the player's profile and balances as one row, which replies leave null when they bring
 * none. Its numbers are not nullable, so a 0 cannot be told apart from a value that was never
 * filled in.
 */
namespace Rokkaku.Rules.Wire;

/// <summary>The player's profile, with money, tickets, stamina and the level of the mansion.</summary>
public class U_Player
{
    public string? player_name;
    public int mansion_level;
    /// <summary>
    /// Not to be confused with mansion_exp of ResponseWithMansionGrowth, an int that holds just a
    /// gain.
    /// </summary>
    public ulong mansion_exp;
    public int coin;
    /// <summary>
    /// Kept apart from dia, so neither field alone gives both amounts.
    /// </summary>
    public int free_dia;
    public int dia;
    public int shopping_point;
    public int stamina;
    public int stamina_next_recovery_time;
    public string? stamina_recovery_date;
    public int stamina_over;
    public int gold_ticket;
    public int silver_ticket;
    public int skill_ticket;
    public int level_ticket;
    public int bonds_ticket;
    public int boost_ticket_1, boost_ticket_2, boost_ticket_3, boost_ticket_4;
    public ulong equip_badge_id;
    public string? greetings;
    public int like;
    public ulong highest_score;
    public int tutorial_progress;
    public bool tutorial_gashadecide_flag;
    public ulong tutorial_spot;
    public string? birthday;
}
