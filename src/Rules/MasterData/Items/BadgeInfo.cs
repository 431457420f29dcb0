/*
 * Exposes the row's BadgeId, which also keys the badge table, as Id.
 */
namespace Rokkaku.Rules.MasterData.Items;

public class BadgeInfo : M_Badge
{
    public ulong Id => BadgeId;
}
