/*
 * Keeps a login count and a pop-up flag for a login bonus.
 */
namespace Rokkaku.Rules.Wire;

public class U_LoginBonus
{
    public int login_bonus_id;
    public int login_cnt;
    public bool pop_up_flag;
}
