/*
 * Decides which character and type each new piece gets. The setup methods fill spawnList with one
 * entry per space, and BreakGroup then changes groups that would match, for a limited number of
 * passes. TakeSpawn hands the entries out from the front and draws by chance once the queue is
 * empty, from spawnCharaList, the characters not banned, and extraSpawnList. SetupSpawnList must
 * run before bans are counted, as it creates the counters. Queue and candidates share the same
 * entry objects, and groups are found by comparing these objects.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Which characters new pieces show: the queue of the opening, then by chance, with bans and extras.</summary>
public sealed class SpawnQueue(PuzzleStage stage)
{
    /// <summary>Rules that leave no opening without a match must not hold the battle up.</summary>
    private const int MaxNoMatchPasses = 200;
    private const int KeptOfGroup = 3;

    private readonly List<SpawnChara> spawnList = [], spawnCharaList = [], extraSpawnList = [];
    private readonly List<PuzzleChara> getCharaWorkList = [];
    /// <summary>
    /// Bans in force, by the index in stage.CharaList. At 0 the character may be drawn.
    /// </summary>
    private int[] banCharaCounters = [];

    /// <summary>The opening is chosen.</summary>
    public bool IsReady { get; private set; }

    public IReadOnlyList<SpawnChara> SpawnList => spawnList;

    public IReadOnlyList<SpawnChara> SpawnCharaList => spawnCharaList;

    public IReadOnlyList<SpawnChara> ExtraSpawnList => extraSpawnList;

    public void SetSpawnList(List<SpawnChara> list)
    {
        spawnList.Clear();
        spawnList.AddRange(list);
    }

    public void AddToSpawnList(SpawnChara spawn) => spawnList.Add(spawn);

    /// <summary>Every candidate and every extra has the same chance.</summary>
    public SpawnChara GetSpawnChara()
    {
        var count = spawnCharaList.Count + extraSpawnList.Count;
        // With all characters banned and no extras, the bans give way, so that there is still
        // something to spawn.
        if (count == 0) return new SpawnChara(Pick(stage.CharaList));
        var drawn = stage.World.Random.Next(count);
        // With 5 candidates and 2 extras, 0 to 4 pick a candidate, and 5 and 6 pick extras 0 and
        // 1.
        if (drawn < spawnCharaList.Count) return spawnCharaList[drawn];
        var extra = extraSpawnList[drawn - spawnCharaList.Count];
        // An extra without a character gets a new one at each draw; its entry in the list stays
        // unchanged.
        return extra.chara is not null ? extra : new SpawnChara(PickChara(), extra.type);
    }

    /// <summary>Bans count: as many as there were must be lifted.</summary>
    public void BanCharaSpawn(PuzzleChara? chara)
    {
        if (chara is null) return;
        var index = spawnCharaList.FindIndex(s => s.chara == chara);
        if (index >= 0) spawnCharaList.RemoveAt(index);
        // The counter rises even if the character was already out of the draw. After two bans it
        // is 2, the first lifting leaves 1, and only the second brings the character back.
        for (var i = 0; i < stage.CharaList.Length; i++)
            if (stage.CharaList[i] == chara) banCharaCounters[i]++;
    }

    public void UnBanCharaSpawn(PuzzleChara? chara)
    {
        // A character still in the draw has no ban to lift. Returning here keeps its counter from
        // falling below 0, which would hide a later ban from IsBanned.
        if (chara is null || spawnCharaList.Exists(s => s.chara == chara)) return;
        var isBanned = false;
        for (var i = 0; i < stage.CharaList.Length; i++)
            if (stage.CharaList[i] == chara) isBanned |= --banCharaCounters[i] > 0;
        // The character returns as a new object at the end of the list. The positions that
        // QueueBackwards uses may therefore shift, and entries queued earlier no longer equal this
        // one in BreakGroup.
        if (!isBanned) spawnCharaList.Add(new SpawnChara(chara));
    }

    public bool IsBanned(PuzzleChara chara)
    {
        for (var i = 0; i < banCharaCounters.Length; i++)
            if (stage.CharaList[i] == chara) return banCharaCounters[i] > 0;
        return false;
    }

    public void ClearBanList()
    {
        Array.Clear(banCharaCounters);
        spawnCharaList.Clear();
        foreach (var chara in stage.CharaList) spawnCharaList.Add(new SpawnChara(chara));
    }

    public void AddExtraSpawn(PuzzleChara? chara, PieceTypeData? type)
    {
        if (chara is null && type is null) return;
        extraSpawnList.Add(new SpawnChara(chara, type));
        UpdateSpwanUIList();
    }

    public void RemoveExtraSpawn(PuzzleChara? chara, PieceTypeData? type)
    {
        if (chara is null && type is null) return;
        // One call takes out one entry, so an extra that was added twice stays in the draw once.
        var index = extraSpawnList.FindIndex(s => s.chara == chara && s.type == type);
        if (index >= 0) extraSpawnList.RemoveAt(index);
        UpdateSpwanUIList();
    }

    public void ClearExtraSpwan()
    {
        extraSpawnList.Clear();
        UpdateSpwanUIList();
    }

    /// <summary>The character that a normal piece type means, seen from another one.</summary>
    public PuzzleChara? GetCharaPieceType(PuzzleChara? self, PieceTypeData? type)
    {
        if (type is not { PieceCategory: EPieceCategory.Normal }) return null;
        var partner = stage.IsMainChara(self) ? stage.SubCharaInfo : stage.MainCharaInfo;
        // Several of these cases draw by chance, so two calls may give different characters. Bans
        // play no part here.
        return (ETypeSelection)type.PieceTypeId switch
        {
            ETypeSelection.Me => self,
            ETypeSelection.Him => partner,
            ETypeSelection.ExcludingMe => PickWithout(self),
            // Seen from the four others it is the sub who is left out.
            ETypeSelection.ExcludingHim => PickWithout(stage.IsSubChara(self) ? stage.MainCharaInfo : stage.SubCharaInfo),
            ETypeSelection.Leader => stage.MainCharaInfo,
            ETypeSelection.Sub => stage.SubCharaInfo,
            ETypeSelection.Them => PickWithout(stage.MainCharaInfo, stage.SubCharaInfo),
            ETypeSelection.Us => Pick(stage.CharaList),
            _ => null,
        };
    }

    private void UpdateSpwanUIList() => stage.View.PieceUIList?.UpdateSpawnList(extraSpawnList);

    /// <summary>Everybody's pieces may fall; the first ones must not match by themselves.</summary>
    public IEnumerator<Wait?> SetupSpawnList()
    {
        banCharaCounters = new int[stage.CharaList.Length];
        ClearBanList();
        for (var i = 0; i < stage.Board.HexList.Length; i++)
        {
            spawnList.Add(Pick(spawnCharaList));
            stage.Spawner.Reuse(stage.Board.MakePiece());
            if ((i + 1) % stage.Board.gridWidth == 0) yield return null;
        }
        // Each pass changes one group and may form another by chance, so the search starts anew
        // every time.
        for (var i = 0; i < MaxNoMatchPasses && BreakGroup(); i++) yield return null;
        stage.News.ConditionCheckGameTick(stage.Clock.GameTick);
        stage.Skills.TickPassiveSkills(true);
        IsReady = true;
        // The lesson replaces the whole opening and isn't searched for groups.
        if (stage.Tutorial?.SpawnList is { } lesson) QueueBackwards(lesson);
    }

    /// <summary>The same at once, for another round.</summary>
    public void SetupNoMatchSpawnList()
    {
        spawnList.Clear();
        foreach (var _ in stage.Board.HexList) spawnList.Add(Pick(spawnCharaList));
        for (var i = 0; i < MaxNoMatchPasses && BreakGroup(); i++) { }
        IsReady = true;
    }

    /// <summary>Queues characters by their number. The last space fills first.</summary>
    public void QueueBackwards(int[] indices)
    {
        spawnList.Clear();
        // Spawner fills the last empty space first, so the last number is queued first. Indices 2,
        // 0, 1 give the queue 1, 0, 2.
        for (var i = indices.Length - 1; i >= 0; i--) spawnList.Add(spawnCharaList[indices[i]]);
    }

    // Changes the surplus of the first group that would match at once. False when there is none.
    private bool BreakGroup()
    {
        var group = new List<int>();
        for (var start = 0; start < spawnList.Count; start++)
        {
            FindQueueGroup(group, start);
            if (group.Count < stage.Rules.RuleMinBlockCount) continue;
            var others = spawnCharaList.FindAll(s => s != spawnList[start]);
            // Without another candidate there is nothing to change to, and false ends the passes.
            if (others.Count == 0) return false;
            // With a minimum of 3, a group of 5 keeps its first 2 entries and the other 3 change.
            // A minimum of 6 keeps 3, not 5, because of KeptOfGroup.
            foreach (var entry in group.Skip(Math.Clamp(stage.Rules.RuleMinBlockCount - 1, 0, KeptOfGroup))) spawnList[entry] = Pick(others);
            return true;
        }
        return false;
    }

    // The queue as a board in rows; here a row's end does touch the next one's start.
    private void FindQueueGroup(List<int> group, int start)
    {
        group.Clear();
        group.Add(start);
        // The group is also the list of work: entries added inside are visited later by this same
        // loop, until no new neighbour turns up.
        for (var i = 0; i < group.Count; i++)
            foreach (var step in (ReadOnlySpan<int>)[-1, -stage.Board.gridWidth, 1, stage.Board.gridWidth])
            {
                var next = group[i] + step;
                if (next >= 0 && next < spawnList.Count && spawnList[next] == spawnList[start] && !group.Contains(next)) group.Add(next);
            }
    }

    private PuzzleChara? PickChara() => spawnCharaList.Count > 0 ? Pick(spawnCharaList).chara : Pick(stage.CharaList);

    private PuzzleChara? PickWithout(PuzzleChara? one, PuzzleChara? other = null)
    {
        getCharaWorkList.Clear();
        foreach (var chara in stage.CharaList)
            if (chara != one && chara != other) getCharaWorkList.Add(chara);
        // Null if nobody is left, for example if the battle has only the two who are left out.
        return getCharaWorkList.Count > 0 ? Pick(getCharaWorkList) : null;
    }

    private T Pick<T>(IReadOnlyList<T> list) => list[stage.World.Random.Next(list.Count)];

    /// <summary>
    /// Queued entries come first and aren't checked against bans that were set after they were
    /// queued.
    /// </summary>
    public SpawnChara TakeSpawn()
    {
        if (spawnList.Count == 0) return GetSpawnChara();
        var first = spawnList[0];
        spawnList.RemoveAt(0);
        return first;
    }
}
