using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Board.Spawning;

/// <summary>Chooses new pieces: first from a queue, then by chance. Skills can ban characters, and add pieces to the draw.</summary>
public sealed class SpawnChooser(PuzzleStage stage)
{
    /// <summary>How many matches among the first pieces are broken up at most. If some remain even then, the battle starts anyway.</summary>
    private const int MaxNoMatchPasses = 200;
    private const int MaxPiecesKeptInBrokenGroup = 3;

    private readonly List<SpawnChara> spawnList = [], spawnCharaList = [], extraSpawnList = [];
    private readonly List<PuzzleChara> getCharaWorkList = [];
    private int[] banCountsByChara = [];

    /// <summary>Whether the first pieces have been chosen.</summary>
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

    /// <summary>
    /// Chooses a piece by chance, among the characters that aren't banned and the pieces that skills have added. If there is nothing to choose from,
    /// chooses among all characters.
    /// </summary>
    public SpawnChara GetSpawnChara()
    {
        var count = spawnCharaList.Count + extraSpawnList.Count;
        if (count == 0) return new SpawnChara(PickRandomElement(stage.CharaList));
        var drawn = stage.World.Random.Next(count);
        if (drawn < spawnCharaList.Count) return spawnCharaList[drawn];
        var extra = extraSpawnList[drawn - spawnCharaList.Count];
        return extra.chara is not null ? extra : new SpawnChara(PickChara(), extra.type);
    }

    /// <summary>
    /// Takes a character out of the draw for new pieces. Pieces of this character that skills have added to the draw stay in it. If banned twice, the
    /// character returns after two calls of <c>UnBanCharaSpawn</c>.
    /// </summary>
    public void BanCharaSpawn(PuzzleChara? chara)
    {
        if (chara is null) return;
        var index = spawnCharaList.FindIndex(s => s.chara == chara);
        if (index >= 0) spawnCharaList.RemoveAt(index);
        for (var i = 0; i < stage.CharaList.Length; i++)
            if (stage.CharaList[i] == chara) banCountsByChara[i]++;
    }

    public void UnBanCharaSpawn(PuzzleChara? chara)
    {
        if (chara is null || spawnCharaList.Exists(s => s.chara == chara)) return;
        var isBanned = false;
        for (var i = 0; i < stage.CharaList.Length; i++)
            if (stage.CharaList[i] == chara) isBanned |= --banCountsByChara[i] > 0;
        if (!isBanned) spawnCharaList.Add(new SpawnChara(chara));
    }

    public bool IsBanned(PuzzleChara chara)
    {
        for (var i = 0; i < banCountsByChara.Length; i++)
            if (stage.CharaList[i] == chara) return banCountsByChara[i] > 0;
        return false;
    }

    public void ClearBanList()
    {
        Array.Clear(banCountsByChara);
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
        var index = extraSpawnList.FindIndex(s => s.chara == chara && s.type == type);
        if (index >= 0) extraSpawnList.RemoveAt(index);
        UpdateSpwanUIList();
    }

    public void ClearExtraSpwan()
    {
        extraSpawnList.Clear();
        UpdateSpwanUIList();
    }

    /// <summary>
    /// Returns the character that a normal piece type stands for. "Me" stands for <paramref name="self"/>. If several characters fit, as for "all but
    /// me", one is chosen at random. Returns null for special types.
    /// </summary>
    public PuzzleChara? GetCharaPieceType(PuzzleChara? self, PieceTypeData? type)
    {
        if (type is not { PieceCategory: EPieceCategory.Normal }) return null;
        var partner = stage.IsMainChara(self) ? stage.SubCharaInfo : stage.MainCharaInfo;
        return (ETypeSelection)type.PieceTypeId switch
        {
            ETypeSelection.Me => self,
            ETypeSelection.Him => partner,
            ETypeSelection.ExcludingMe => PickCharaExcept(self),
            // If self is neither the leader nor the partner, Him is the leader, but ExcludingHim leaves out the partner.
            ETypeSelection.ExcludingHim => PickCharaExcept(stage.IsSubChara(self) ? stage.MainCharaInfo : stage.SubCharaInfo),
            ETypeSelection.Leader => stage.MainCharaInfo,
            ETypeSelection.Sub => stage.SubCharaInfo,
            ETypeSelection.Them => PickCharaExcept(stage.MainCharaInfo, stage.SubCharaInfo),
            ETypeSelection.Us => PickRandomElement(stage.CharaList),
            _ => null,
        };
    }

    private void UpdateSpwanUIList() => stage.View.PieceUIList?.UpdateSpawnList(extraSpawnList);

    /// <summary>
    /// Makes a piece for each space, and queues characters for them, if possible without groups that match at once. Then starts the passive skills
    /// that are ready.
    /// </summary>
    public IEnumerator<Wait?> SetupSpawnList()
    {
        banCountsByChara = new int[stage.CharaList.Length];
        ClearBanList();
        for (var i = 0; i < stage.Board.HexList.Length; i++)
        {
            spawnList.Add(PickRandomElement(spawnCharaList));
            stage.Spawner.AddReusable(stage.Board.MakePiece());
            if ((i + 1) % stage.Board.gridWidth == 0) yield return null;
        }
        for (var i = 0; i < MaxNoMatchPasses && BreakGroup(); i++) yield return null;
        stage.Events.ConditionCheckGameTick(stage.Clock.GameTick);
        stage.Skills.TickPassiveSkills(true);
        IsReady = true;
        if (stage.Tutorial?.SpawnList is { } lesson) QueueBackwards(lesson);
    }

    /// <summary>Queues the first pieces for the next round of a practice, if possible without groups that match at once.</summary>
    public void SetupNoMatchSpawnList()
    {
        spawnList.Clear();
        foreach (var _ in stage.Board.HexList) spawnList.Add(PickRandomElement(spawnCharaList));
        for (var i = 0; i < MaxNoMatchPasses && BreakGroup(); i++) { }
        IsReady = true;
    }

    /// <summary>Queues a character for each space of the board. The one for the last space comes first, because that space fills first.</summary>
    /// <param name="indices">For each space, the index of its character in <see cref="SpawnCharaList"/>.</param>
    public void QueueBackwards(int[] indices)
    {
        spawnList.Clear();
        for (var i = indices.Length - 1; i >= 0; i--) spawnList.Add(spawnCharaList[indices[i]]);
    }

    // Changes some characters in the first group that would match at once. Returns false if there is no such group, or no other character.
    private bool BreakGroup()
    {
        var group = new List<int>();
        for (var start = 0; start < spawnList.Count; start++)
        {
            CollectEqualQueueNeighbours(group, start);
            if (group.Count < stage.Rules.RuleMinBlockCount) continue;
            var others = spawnCharaList.FindAll(s => s != spawnList[start]);
            if (others.Count == 0) return false;
            foreach (var entry in group.Skip(Math.Clamp(stage.Rules.RuleMinBlockCount - 1, 0, MaxPiecesKeptInBrokenGroup)))
                spawnList[entry] = PickRandomElement(others);
            return true;
        }
        return false;
    }

    // Finds the group of equal characters around an entry. Treats the queue as the rows of a board, except that the end of a row also
    // touches the start of the next.
    private void CollectEqualQueueNeighbours(List<int> group, int start)
    {
        group.Clear();
        group.Add(start);
        for (var i = 0; i < group.Count; i++)
            foreach (var step in (ReadOnlySpan<int>)[-1, -stage.Board.gridWidth, 1, stage.Board.gridWidth])
            {
                var next = group[i] + step;
                if (next >= 0 && next < spawnList.Count && spawnList[next] == spawnList[start] && !group.Contains(next)) group.Add(next);
            }
    }

    private PuzzleChara? PickChara() => spawnCharaList.Count > 0 ? PickRandomElement(spawnCharaList).chara : PickRandomElement(stage.CharaList);

    private PuzzleChara? PickCharaExcept(PuzzleChara? one, PuzzleChara? other = null)
    {
        getCharaWorkList.Clear();
        foreach (var chara in stage.CharaList)
            if (chara != one && chara != other) getCharaWorkList.Add(chara);
        return getCharaWorkList.Count > 0 ? PickRandomElement(getCharaWorkList) : null;
    }

    private T PickRandomElement<T>(IReadOnlyList<T> list) => list[stage.World.Random.Next(list.Count)];

    public SpawnChara TakeSpawn()
    {
        if (spawnList.Count == 0) return GetSpawnChara();
        var first = spawnList[0];
        spawnList.RemoveAt(0);
        return first;
    }
}
