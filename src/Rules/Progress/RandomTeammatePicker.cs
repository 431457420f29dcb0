namespace Rokkaku.Rules.Progress;

/// <summary>
/// Picks at random the four characters that join a pair: first from the guests of the player's party (only the first six), then from the player's
/// other units, then from units that anybody can borrow. Each new member differs from the rest of the team in character and colour, but a guest may
/// share the colour of one other. If there are too few such units, the enemy's units fill the other places.
/// </summary>
public sealed class RandomTeammatePicker(CharacterDatabase characterDatabase, BanList[] bans, Random random)
{
    public const int TeamSize = 6;
    private const int PairSize = 2;

    private readonly List<UnitInfo> team = [];
    private List<UnitInfo> ownedPool = [];
    private List<UnitInfo> unownedPool = [];
    private List<UnitInfo> guestPool = [];

    /// <summary>
    /// Returns the team: leader, partner and the four that join them. If too few characters can join, and the enemy has no units to fill up the team,
    /// the last places are 0.
    /// </summary>
    public ulong[] PickTeam(ulong leader, ulong sub, ulong enemyId, IPlayerStateAccess player)
    {
        UnitInfo[] pair = [.. new[] { leader, sub }.Select(characterDatabase.GetUnitData).OfType<UnitInfo>()];
        var enemies = GetUnitsShownAsEnemy(enemyId);
        GatherPools(pair, enemies, player);
        team.Clear();
        team.AddRange(pair);
        while (team.Count < pair.Length + TeamSize - PairSize && TryAddRandomMember(enemies))
            Array.ForEach([ownedPool, unownedPool], pool => RemoveSpecialBan(team[^1].UnitId, pool));

        var others = Enumerable.Range(pair.Length, TeamSize - PairSize).Select(place => team.ElementAtOrDefault(place)?.UnitId ?? 0);
        return [leader, sub, .. others];
    }

    public void RemoveSpecialBan(ulong baseUnit, List<UnitInfo> list)
    {
        var chara = baseUnit / CharacterId.CARRY;
        var banned = Array.Find(bans, row => row.CharaId == chara)?.BanIdList ?? [];
        var same = characterDatabase.GetSameCharaList(chara) ?? [];
        list.RemoveAll(unit => banned.Contains(CharaOf(unit)) || same.Contains(CharaOf(unit)));
    }

    private UnitInfo[] GetUnitsShownAsEnemy(ulong enemyId)
    {
        var enemy = characterDatabase.Enemies.GetEnemyData(enemyId);
        return
        [
            .. new[] { enemy?.VisualId1 ?? 0, enemy?.VisualId2 ?? 0 }.Select(characterDatabase.GetUnitData).OfType<UnitInfo>(),
        ];
    }

    private void GatherPools(UnitInfo[] pair, UnitInfo[] enemies, IPlayerStateAccess player)
    {
        ownedPool = characterDatabase.GetBattleUnitList(player.GetPlayerUnitAll());
        unownedPool = characterDatabase.GetJoinableUnitList();
        Array.ForEach([ownedPool, unownedPool], pool => pool.RemoveAll(unit => enemies.Contains(unit) || pair.Contains(unit)));
        RemoveBannedByPair(pair, ownedPool);
        RemoveBannedByPair(pair, unownedPool);

        guestPool = [.. player.PartyGuestIds.Select(characterDatabase.GetUnitData).OfType<UnitInfo>()];
        guestPool.RemoveAll(unit => pair.Any(other => CharaOf(other) == CharaOf(unit))
            || (!enemies.Contains(unit) && !ownedPool.Contains(unit)));
        RemoveBannedByPair(pair, guestPool);
    }

    private void RemoveBannedByPair(UnitInfo[] pair, List<UnitInfo> pool) =>
        Array.ForEach(pair, unit => RemoveSpecialBan(unit.UnitId, pool));

    private bool TryAddRandomMember(UnitInfo[] enemies)
    {
        unownedPool.RemoveAll(ownedPool.Contains);
        ownedPool.RemoveAll(RepeatsColourOrCharacter);
        unownedPool.RemoveAll(RepeatsColourOrCharacter);
        guestPool.RemoveAll(unit => team.Count(other => other.UnitPanelColorType == unit.UnitPanelColorType) >= 2);
        var pool = Array.Find([guestPool, ownedPool, unownedPool], pool => pool.Count > 0);
        if (pool is null)
        {
            team.AddRange(enemies);
            return enemies.Length > 0;
        }

        var drawn = pool[random.Next(pool.Count)];
        pool.Remove(drawn);
        ownedPool.Remove(drawn);
        team.Add(drawn);
        return true;
    }

    private bool RepeatsColourOrCharacter(UnitInfo unit) => team.Exists(
        other => other.UnitPanelColorType == unit.UnitPanelColorType || CharaOf(other) == CharaOf(unit));

    private static ulong CharaOf(UnitInfo unit) => unit.UnitId / CharacterId.CARRY;
}
