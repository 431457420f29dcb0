/*
 * Keeps the draws, looked up by id, and one flat list of prizes for all draws, each filled from a
 * reply or from JSON. A reply brings the player's rows along, and UpdateGacha lays them over the
 * draws; after JSON, the remaining counts start at their limits. The Update methods change the
 * stored objects in place, so holders of a GachaInfo or PrizeInfo see the new values. Draws must
 * be loaded before UpdateGacha runs, because it skips rows whose draw is unknown.
 */
using Rokkaku.Rules.Json;

namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>The draws on offer and the units that they can give.</summary>
public sealed class GachaDatabase
{
    private readonly MasterTable<int, GachaInfo> gachaTable = new(gacha => gacha.Id);
    private PrizeInfo[] prizeTable = [];

    public bool SetupGacha(GachaListResponse reply)
    {
        // If the table takes no rows, the player's rows in the same reply are ignored too.
        if (!gachaTable.SetRowsIfAny(reply.m_gasha?.Select(row => new GachaInfo(row)).ToArray())) return false;

        UpdateGacha(reply.u_gasha);
        return true;
    }

    public void SetupGacha(string json)
    {
        gachaTable.Read(json);
        Array.ForEach(gachaTable.Rows, gacha => gacha.RemainCount = gacha.LimitCount);
    }

    public bool SetupPrize(GachaListResponse reply)
    {
        var prizes = GachaPrizeFinder.FindPrizes(reply);
        // A reply without prizes keeps the earlier list, whereas JSON that reads as null empties
        // it.
        prizeTable = prizes.Length > 0 ? prizes : prizeTable;
        return prizes.Length > 0;
    }

    public void SetupPrize(string json)
    {
        prizeTable = RecordSerializer.Read<PrizeInfo[]>(json) ?? [];
        Array.ForEach(prizeTable, prize => prize.Remain = prize.Num);
    }

    /// <summary>Stores the player's state of the given draws, such as how often they can still be used.</summary>
    public void UpdateGacha(U_Gasha[]? u_gasha_list)
    {
        foreach (var row in u_gasha_list ?? [])
        {
            if (GetGacha(row.gasha_id) is { } gacha)
            {
                // Stops at 0 because IsUsedUp tests for exactly 0: a limit of 3 with a count of 5
                // gives 0, not -2.
                gacha.RemainCount = Math.Max(gacha.LimitCount - row.count, 0);
                gacha.u_gasha = row;
            }
        }
    }

    /// <summary>Removes drawn units from their boxes. Each row stands for one unit, whatever its count says.</summary>
    public void UpdatePrize(U_GashaBox[]? u_gasha_box)
    {
        foreach (var row in u_gasha_box ?? [])
        {
            // Two rows with the same box id lower Remain by 2. It can fall below 0, which
            // GachaOddsCalculator treats as no stock.
            if (Array.Find(prizeTable, prize => prize.BoxId == row.gasha_box_id) is { } prize) prize.Remain--;
        }
    }

    /// <summary>Gives a step-up draw the prices and the extra reward of the step that the player has reached.</summary>
    public void UpdateStepUp(GachaInfo info, M_GashaStep[]? steps)
    {
        // Without a player's row the step is null and matches nothing, so the draw keeps its
        // prices.
        var row = steps?.FirstOrDefault(step => step.gasha_id == info.Id && step.step == info.u_gasha?.step);
        if (info.Type != GachaType.StepUp || row is null) return;

        (info.Coin, info.Coin10) = (0, 0);
        (info.Dia, info.Dia10) = (row.consume_dia, row.consume_dia_multi);
        // An empty ticket has id 0, which GachaPaymentOptions leaves out, so only the step's own
        // ticket remains.
        info.Ticket1 = new GachaConsumeTicket();
        info.Ticket2 = new(row.gasha_ticket_id_specific, row.consume_ticket_specific, row.consume_ticket_multi_specific);
        info.RewardId10 = row.reward_management_id_multi;
    }

    public int GetGachaCount() => gachaTable.Rows.Length;

    public GachaInfo[] GetGachaAll() => gachaTable.Rows;

    public GachaInfo? GetGacha(int gacha_id) => gachaTable.Find(gacha_id);

    public string GetGachaName(int gacha_id) => GetGacha(gacha_id)?.Name ?? "";

    public GachaInfo[] GetActiveGachaAll(DateTime now) => Array.FindAll(gachaTable.Rows, gacha => gacha.IsActive(now));

    public GachaInfo[] GetActiveGachaByType(GachaType gacha_type, DateTime now) =>
        Array.FindAll(gachaTable.Rows, gacha => gacha.Type == gacha_type && gacha.IsActive(now));

    public PrizeInfo? GetPrize(int gacha_id) => Array.Find(prizeTable, prize => prize.Id == gacha_id);

    public PrizeInfo[] GetPrizeAll(int gacha_id) => Array.FindAll(prizeTable, prize => prize.Id == gacha_id);
}
