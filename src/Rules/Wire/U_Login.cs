/*
 * Holds a login count that is tied to no login bonus, unlike U_LoginBonus.
 */
namespace Rokkaku.Rules.Wire;

public class U_Login
{
    public int login_cnt;
}
