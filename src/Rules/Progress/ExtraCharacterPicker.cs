/*
 * PickTeam starts the team with the pair, gathers the pools of candidates and then calls Draw
 * until the places are filled or nobody is left. Team and pools are fields that each draw changes,
 * and every pick narrows the choice for the next one. PickTeam rebuilds them at its start, so a
 * picker can be used again, but not for two teams at the same time.
 */
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>
/// Picks at random the four characters that join a pair: first party guests, then the player's other units, then units that anybody
/// can borrow, and at last the enemy's. Their colours and characters all differ; only a guest may have a colour that one other has.
/// </summary>
public sealed class ExtraCharacterPicker(CharacterDatabase characters, BanList[] bans, Random random)
{
    /// <summary>
    /// Leader, partner and four others; the loop in PickTeam gets the four from SlotCount -
    /// FirstExtra.
    /// </summary>
    public const int SlotCount = 6;
    private const int FirstExtra = 2;

    private readonly List<UnitInfo> team = [];
    private List<UnitInfo> owned = [];
    private List<UnitInfo> joinable = [];
    private List<UnitInfo> guests = [];

    /// <summary>Returns the team: leader, partner and the four that join them. If there aren't enough units, the last places are 0.</summary>
    public ulong[] PickTeam(ulong leader, ulong sub, ulong enemyId, IPlayerRecords player)
    {
        // Ids without a unit drop out, so the pair can be shorter than two. Places are therefore
        // counted from pair.Length: with one unit found, the others start at place 1.
        UnitInfo[] pair = [.. new[] { leader, sub }.Select(characters.GetUnitData).OfType<UnitInfo>()];
        var enemies = GetUnitsShownByEnemy(enemyId);
        GatherPools(pair, enemies, player);
        team.Clear();
        team.AddRange(pair);
        while (team.Count < pair.Length + SlotCount - FirstExtra && Draw(enemies))
            Array.ForEach([owned, joinable], pool => RemoveSpecialBan(team[^1].UnitId, pool));

        // Draw can add two enemy units at once and overshoot, so exactly four places are read:
        // after three picks, only the first enemy unit still fits.
        var others = Enumerable.Range(pair.Length, SlotCount - FirstExtra).Select(place => team.ElementAtOrDefault(place)?.UnitId ?? 0);
        return [leader, sub, .. others];
    }

    /// <summary>
    /// Dividing the unit's id by CARRY gives the character by which bans are kept. Changes the list
    /// in place; a character without a ban row or same-character list bans nobody on that account.
    /// </summary>
    public void RemoveSpecialBan(ulong baseUnit, List<UnitInfo> list)
    {
        var chara = baseUnit / CharacterId.CARRY;
        var banned = Array.Find(bans, row => row.CharaId == chara)?.BanIdList ?? [];
        var same = characters.GetSameCharaList(chara) ?? [];
        list.RemoveAll(unit => banned.Contains(CharaOf(unit)) || same.Contains(CharaOf(unit)));
    }

    private UnitInfo[] GetUnitsShownByEnemy(ulong enemyId)
    {
        var enemy = characters.Enemies.GetEnemyData(enemyId);
        return
        [
            .. new[] { enemy?.VisualId1 ?? 0, enemy?.VisualId2 ?? 0 }.Select(characters.GetUnitData).OfType<UnitInfo>(),
        ];
    }

    /// <summary>
    /// Thins out owned and joinable in place, so the lists from the database must be free to
    /// change. The enemy's units are taken out, as they only serve as guests or as the last resort.
    /// </summary>
    private void GatherPools(UnitInfo[] pair, UnitInfo[] enemies, IPlayerRecords player)
    {
        owned = characters.GetBattleUnitList(player.GetPlayerUnitAll());
        joinable = characters.GetJoinableUnitList();
        Array.ForEach([owned, joinable], pool => pool.RemoveAll(unit => enemies.Contains(unit) || pair.Contains(unit)));
        BanBeside(pair, owned);
        BanBeside(pair, joinable);

        // Needs the finished owned list: a guest stays only if the enemy shows it or it is still
        // among the player's units.
        guests = [.. player.PartyGuests.Select(characters.GetUnitData).OfType<UnitInfo>()];
        guests.RemoveAll(unit => pair.Any(other => CharaOf(other) == CharaOf(unit))
            || (!enemies.Contains(unit) && !owned.Contains(unit)));
        BanBeside(pair, guests);
    }

    private void BanBeside(UnitInfo[] pair, List<UnitInfo> pool) =>
        Array.ForEach(pair, unit => RemoveSpecialBan(unit.UnitId, pool));

    /// <summary>
    /// Filters the pools again before each pick, because the team has grown since. Returns false
    /// only if the pools are empty and the enemy shows no units, which ends the loop in PickTeam.
    /// </summary>
    private bool Draw(UnitInfo[] enemies)
    {
        joinable.RemoveAll(owned.Contains);
        owned.RemoveAll(IsLikeOneOfTeam);
        joinable.RemoveAll(IsLikeOneOfTeam);
        // A guest may be the second of its colour in the team, but not the third.
        guests.RemoveAll(unit => team.Count(other => other.UnitPanelColorType == unit.UnitPanelColorType) >= 2);
        // Takes the first pool that isn't empty, so a later one gets its turn only when those
        // before it have run out.
        var pool = Array.Find([guests, owned, joinable], pool => pool.Count > 0);
        if (pool is null)
        {
            team.AddRange(enemies);
            return enemies.Length > 0;
        }

        var drawn = pool[random.Next(pool.Count)];
        pool.Remove(drawn);
        // A guest is usually one of the player's units too and would otherwise stay in owned.
        owned.Remove(drawn);
        team.Add(drawn);
        return true;
    }

    private bool IsLikeOneOfTeam(UnitInfo unit) => team.Exists(
        other => other.UnitPanelColorType == unit.UnitPanelColorType || CharaOf(other) == CharaOf(unit));

    private static ulong CharaOf(UnitInfo unit) => unit.UnitId / CharacterId.CARRY;
}
