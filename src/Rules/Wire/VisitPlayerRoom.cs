/*
 * Pairs a unit with item ids; the list may be null, so check it before looping.
 */
namespace Rokkaku.Rules.Wire;

public class VisitPlayerRoom
{
    public ulong unit_id;
    public int[]? item_id_list;
}
