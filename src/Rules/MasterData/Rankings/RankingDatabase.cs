/*
 * Keeps the rankings read from JSON. A new setup replaces them all, and a JSON null leaves an
 * empty array.
 */
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData.Rankings;

public sealed class RankingDatabase
{
    private RankingInfo[] rankingTable = [];

    public void SetupRanking(string json) => rankingTable = RecordSerializer.Read<RankingInfo[]>(json) ?? [];

    public RankingInfo[] GetRankingAll() => rankingTable;
}
