/*
 * Names a favorite unit by its id; ApiUnitFavorite's reply may leave it null.
 */
namespace Rokkaku.Rules.Wire;

public class U_UnitFavorite
{
    public ulong unit_id;
}
