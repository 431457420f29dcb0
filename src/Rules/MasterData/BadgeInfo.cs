/*
 * Adds Id to the row as a property, which RecordSerializer leaves out.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

public class BadgeInfo : M_Badge
{
    public ulong Id => BadgeId;
}
