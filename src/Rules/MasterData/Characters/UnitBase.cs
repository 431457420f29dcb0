/*
 * Derives a unit's group from its id by integer division: 30010001 gives 3.
 */
namespace Rokkaku.Rules.MasterData.Characters;

public class UnitBase
{
    public ulong UnitId;

    public ulong Id => UnitId;

    public int GroupNumber => (int)(UnitId / 10000000);
}
