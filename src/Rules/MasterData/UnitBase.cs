/*
 * Gives unit rows their id and a group, which is the id without its last seven digits: 120000003
 * is in group 12.
 */
namespace Rokkaku.Rules.MasterData;

public class UnitBase
{
    public ulong UnitId;

    public ulong Id => UnitId;

    public int GroupNumber => (int)(UnitId / 10000000);
}
