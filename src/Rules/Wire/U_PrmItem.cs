/*
 * Gives u_prm_item in ResponseWithRewards its element type, since that class shares this
 * namespace.
 */
namespace Rokkaku.Rules.Wire;

public class U_PrmItem
{
    public int prm_item_id;
}
