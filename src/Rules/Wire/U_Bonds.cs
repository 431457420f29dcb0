/*
 * Keeps the bonds level and experience shared by two characters.
 */
namespace Rokkaku.Rules.Wire;

public class U_Bonds
{
    public int chara_id_1;
    public int chara_id_2;
    public int bonds_level;
    public ulong bonds_exp;
}
