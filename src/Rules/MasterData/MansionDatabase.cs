/*
 * Answers questions about mansion levels from one table, by level, room or total experience. The
 * lookups by experience all go through GetMansionExpDataByExp, which needs the rows in ascending
 * order of Next. A level starts where the one before it ends.
 */
namespace Rokkaku.Rules.MasterData;

/// <summary>The levels of the mansion. <see cref="MansionExp.Next"/> is the total of experience at which a level ends.</summary>
public sealed class MansionDatabase
{
    private const int LastHallRoomNumber = 999;

    private readonly MasterTable<int, MansionExp> expTable = new(row => row.MansionLevel);

    public void SetupExp(string json) => expTable.Read(json);

    public bool SetupExp(MasterReply reply) => expTable.SetRowsIfAny(reply.m_mansion_level);

    public MansionExp[] GetMansionExpTable() => expTable.Rows;

    public MansionExp? GetMansionExpDataByLevel(int level) => expTable.Find(level);

    public MansionExp? GetMansionExpDataByRoomId(int room) => Array.Find(expTable.Rows, row => row.RoomNo == room);

    /// <summary>
    /// With Next at 100 and 250, 99 gives the first row and 100 the second, since Next is
    /// exclusive. From 250 on no row matches and the last one is returned; an empty table gives
    /// null.
    /// </summary>
    public MansionExp? GetMansionExpDataByExp(ulong exp) =>
        Array.Find(expTable.Rows, row => exp < row.Next) ?? expTable.Last;

    public MansionExp[] GetMansionExpTableForCottage() =>
        Array.FindAll(expTable.Rows, row => row.PRMRoomNo > LastHallRoomNumber);

    /// <summary>
    /// Takes the level of the last row, not the highest one, so it too relies on the order of the
    /// rows.
    /// </summary>
    public int GetMansionFinalMaxLevel() => expTable.Last?.MansionLevel ?? 0;

    public int GetMansionLevelByExp(ulong exp) => GetMansionExpDataByExp(exp)?.MansionLevel ?? 0;

    public ulong GetMansionNextByExp(ulong exp) => GetMansionExpDataByExp(exp)?.Next ?? 0;

    /// <summary>Returns the next level with a bonus on coins, or the given one if there is none.</summary>
    public int GetMansionNextMaxLevel(int level)
    {
        for (var next = level + 1; expTable.Find(next) is { } row; next++)
        {
            if (row.Coin != 0) return next;
        }

        return level;
    }

    /// <summary>
    /// The share of the current level that is done. If levels end at 100 and 250, 175 gives (175 -
    /// 100) / (250 - 100) = 0.5.
    /// </summary>
    public float GetMansionExpRate(ulong exp)
    {
        if (GetMansionExpDataByExp(exp) is not { } row) return 0;

        var start = GetLevelStartExp(row.MansionLevel);
        // The cast comes before the division; without it, whole-number division would drop the
        // fraction.
        return (float)(exp - start) / (row.Next - start);
    }

    public ulong GetMansionExpRange(int level) => (expTable.Find(level)?.Next ?? 0) - GetLevelStartExp(level);

    /// <summary>
    /// Level 1 has no level before it and starts at 0.
    /// </summary>
    private ulong GetLevelStartExp(int level) => level > 1 ? expTable.Find(level - 1)?.Next ?? 0 : 0;
}
