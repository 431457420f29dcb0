/*
 * Decides what the next spawned pieces show. TakeSpawn uses up spawnList from the front, and once
 * that is empty GetSpawnChara draws from spawnCharaList and extraSpawnList together. The setup
 * routines fill the queue at random, one entry per space, and then call BreakGroup repeatedly to
 * change groups that would match at once. Bans take characters out of spawnCharaList, while extras
 * are added beside it and reported to the display. Pieces themselves are made here too, hidden and
 * entered in pieceList.
 */
using Rokkaku.Game.Battle.Board.Pieces;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board;

/// <summary>Which characters new pieces show: the queue of the opening, then by chance, with bans and extras.</summary>
public sealed partial class PuzzleStage
{
    /// <summary>Rules that leave no opening without a match must not hold the battle up.</summary>
    private const int MaxNoMatchPasses = 200;
    /// <summary>
    /// Upper limit on the entries of a group that BreakGroup leaves alone. With a minimum match of
    /// 3 it keeps 2, and with a minimum of 5 it keeps 3, not 4.
    /// </summary>
    private const int KeptOfGroup = 3;

    private readonly List<SpawnChara> spawnList = [], spawnCharaList = [], extraSpawnList = [];
    private readonly List<PuzzleChara> getCharaWorkList = [];
    /// <summary>
    /// Open bans, by the character's index in CharaList.
    /// </summary>
    private int[] banCharaCounters = [];
    private bool spawnListReady;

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
        if (count == 0) return new SpawnChara(Pick(CharaList));
        // One draw covers both lists laid end to end. With 4 candidates and 2 extras it gives 0 to
        // 5: 0 to 3 are candidates, and 5 is the extra at index 5 - 4 = 1.
        var drawn = World.Random.Next(count);
        if (drawn < spawnCharaList.Count) return spawnCharaList[drawn];
        var extra = extraSpawnList[drawn - spawnCharaList.Count];
        // An extra may fix only the type; its character is then drawn separately, so bans still
        // apply to it while any candidate is left.
        return extra.chara is not null ? extra : new SpawnChara(PickChara(), extra.type);
    }

    /// <summary>Bans count: as many as there were must be lifted.</summary>
    public void BanCharaSpawn(PuzzleChara? chara)
    {
        if (chara is null) return;
        // Only the first ban finds an entry to remove. Further bans of the same character just
        // raise the counter.
        var index = spawnCharaList.FindIndex(s => s.chara == chara);
        if (index >= 0) spawnCharaList.RemoveAt(index);
        for (var i = 0; i < CharaList.Length; i++)
            if (CharaList[i] == chara) banCharaCounters[i]++;
    }

    public void UnBanCharaSpawn(PuzzleChara? chara)
    {
        // A character that is still a candidate has no ban to lift. Returning here keeps the
        // counters from falling below zero and the list from getting a second entry.
        if (chara is null || spawnCharaList.Exists(s => s.chara == chara)) return;
        var isBanned = false;
        // After two bans the counter is 2: the first call lowers it to 1 and the character stays
        // out, the second lowers it to 0 and adds it again. The |= operator evaluates its right
        // side each time, so each matching counter is lowered even once isBanned is true.
        for (var i = 0; i < CharaList.Length; i++)
            if (CharaList[i] == chara) isBanned |= --banCharaCounters[i] > 0;
        if (!isBanned) spawnCharaList.Add(new SpawnChara(chara));
    }

    public void ClearBanList()
    {
        Array.Clear(banCharaCounters);
        spawnCharaList.Clear();
        foreach (var chara in CharaList) spawnCharaList.Add(new SpawnChara(chara));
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
        // The partner depends on who looks: the leader sees the sub, and anyone else, the sub
        // included, sees the leader.
        var partner = IsMainChara(self) ? SubCharaInfo : MainCharaInfo;
        return (ETypeSelection)type.PieceTypeId switch
        {
            ETypeSelection.Me => self,
            ETypeSelection.Him => partner,
            ETypeSelection.ExcludingMe => PickWithout(self),
            // Seen from the four others it is the sub who is left out.
            ETypeSelection.ExcludingHim => PickWithout(IsSubChara(self) ? MainCharaInfo : SubCharaInfo),
            ETypeSelection.Leader => MainCharaInfo,
            ETypeSelection.Sub => SubCharaInfo,
            ETypeSelection.Them => PickWithout(MainCharaInfo, SubCharaInfo),
            ETypeSelection.Us => Pick(CharaList),
            _ => null,
        };
    }

    /// <summary>Refills the whole board: entry by entry, space by space.</summary>
    public void SetRespawnList(int[] indices)
    {
        // Pieces must lose their spaces before StartSpawnMode, because Recycle leaves a visible
        // piece on its space. Without a space it is hidden and pooled instead.
        QueueBackwards(indices);
        for (var i = 0; i < comboList.Count; i++) comboList[i].CancelCombo();
        foreach (var piece in pieceList) piece.SetPanel(null, null, true);
        foreach (var space in HexList) space.SetPiece(null);
        StartSpawnMode();
    }

    private void UpdateSpwanUIList() => PieceUIList?.UpdateSpawnList(extraSpawnList);

    private IEnumerator<Wait?> SetupSpawnList()
    {
        for (var i = 0; i < HexList.Length; i++)
        {
            spawnList.Add(Pick(spawnCharaList));
            reuseList.Add(MakePiece());
            // Pauses after each full row, so that making the pieces is spread over several frames:
            // with a width of 6, after the 6th, the 12th and so on.
            if ((i + 1) % gridWidth == 0) yield return null;
        }
        // Each pass mends one group at most, and the replacements may form a new one, hence the
        // repetition. The loop ends early once BreakGroup has nothing to change.
        for (var i = 0; i < MaxNoMatchPasses && BreakGroup(); i++) yield return null;
        ConditionCheckGameTick(GameTick);
        TickPassiveSkills(true);
        spawnListReady = true;
        // A lesson's queue replaces the random one. No frame passes after spawnListReady is set,
        // so the routine doesn't pause with the random queue in place.
        if (Tutorial?.SpawnList is { } lesson) QueueBackwards(lesson);
    }

    /// <summary>
    /// The same as SetupSpawnList within a single call, without making pieces or pausing between
    /// passes.
    /// </summary>
    private void SetupNoMatchSpawnList()
    {
        spawnList.Clear();
        foreach (var _ in HexList) spawnList.Add(Pick(spawnCharaList));
        for (var i = 0; i < MaxNoMatchPasses && BreakGroup(); i++) { }
        spawnListReady = true;
    }

    // The last space fills first.
    private void QueueBackwards(int[] indices)
    {
        spawnList.Clear();
        // Each index points into spawnCharaList. The indices 0, 2, 1 are queued as 1, 2, 0; as
        // spawning begins at the last space, they end up in the board's order again.
        for (var i = indices.Length - 1; i >= 0; i--) spawnList.Add(spawnCharaList[indices[i]]);
    }

    // Changes the surplus of the first group that would match at once. False when there is none.
    private bool BreakGroup()
    {
        var group = new List<int>();
        for (var start = 0; start < spawnList.Count; start++)
        {
            FindQueueGroup(group, start);
            if (group.Count < RuleMinBlockCount) continue;
            var others = spawnCharaList.FindAll(s => s != spawnList[start]);
            // With no other candidate the group can't be broken up, and false spares the callers
            // their remaining passes.
            if (others.Count == 0) return false;
            foreach (var entry in group.Skip(Math.Clamp(RuleMinBlockCount - 1, 0, KeptOfGroup))) spawnList[entry] = Pick(others);
            return true;
        }
        return false;
    }

    // The queue as a board in rows; here a row's end does touch the next one's start.
    private void FindQueueGroup(List<int> group, int start)
    {
        group.Clear();
        group.Add(start);
        // The list is also the worklist: entries added during the loop are visited in turn, so the
        // group grows outwards from start until no equal neighbour is left.
        for (var i = 0; i < group.Count; i++)
            foreach (var step in (ReadOnlySpan<int>)[-1, -gridWidth, 1, gridWidth])
            {
                var next = group[i] + step;
                if (next >= 0 && next < spawnList.Count && spawnList[next] == spawnList[start] && !group.Contains(next)) group.Add(next);
            }
    }

    /// <summary>
    /// The name takes the count before the piece is added, so numbering starts at 0. The piece
    /// stays hidden until SpawnPiece shows it.
    /// </summary>
    private PieceBase MakePiece()
    {
        var piece = Make<PieceBase>(PieceTemplate, HexRootObject);
        piece.Node.Name = $"Piece({pieceList.Count})";
        piece.StartHide();
        pieceList.Add(piece);
        return piece;
    }

    private PuzzleChara? PickChara() => spawnCharaList.Count > 0 ? Pick(spawnCharaList).chara : Pick(CharaList);

    private PuzzleChara? PickWithout(PuzzleChara? one, PuzzleChara? other = null)
    {
        getCharaWorkList.Clear();
        foreach (var chara in CharaList)
            if (chara != one && chara != other) getCharaWorkList.Add(chara);
        return getCharaWorkList.Count > 0 ? Pick(getCharaWorkList) : null;
    }

    /// <summary>
    /// The list must not be empty, as there would be no element to return.
    /// </summary>
    private T Pick<T>(IReadOnlyList<T> list) => list[World.Random.Next(list.Count)];
}
