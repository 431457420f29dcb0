/*
 * Assigns three reward ids to one day number of the login bonus that login_bonus_id names.
 */
namespace Rokkaku.Rules.Wire;

public class M_LoginBonusReward
{
    public ulong login_bonus_reward_id;
    public int login_bonus_id;
    public int days_no;
    public ulong reward_management_id1, reward_management_id2, reward_management_id3;
}
