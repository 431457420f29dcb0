/*
 * Holds a badge's id, and can be copied from another row.
 */
namespace Rokkaku.Rules.Wire;

public class U_Badge
{
    public ulong badge_id;

    public U_Badge()
    {
    }

    public U_Badge(U_Badge other)
    {
        badge_id = other.badge_id;
    }
}
