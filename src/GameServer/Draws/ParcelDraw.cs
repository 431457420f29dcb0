namespace Rokkaku.GameServer.Draws;

/// <summary>Opens parcels for a player: takes the price, gives random units and extra rewards, and updates the state of the parcel.</summary>
internal sealed class ParcelDraw
{
    private const int DrawsAtOnce = 10;

    private readonly Call call;
    private readonly ApiGasha request;
    private readonly RequestCheck requestCheck;
    private readonly M_Gasha gasha;
    private readonly U_Gasha state;
    private readonly M_GashaStep? step;
    private readonly M_GashaStamp? stampStep;

    public ParcelDraw(Call call, ApiGasha request)
    {
        (this.call, this.request, requestCheck) = (call, request, new RequestCheck(call, WebApiStatus.GashaException));
        gasha = requestCheck.RequireFound(Array.Find(
            AllDrawTables.m_gasha!, row => row.gasha_id == request.gasha_id && row.gasha_type == (int)request.Type));
        state = GetGashaStates(call).FindToChange(row => row.gasha_id == gasha.gasha_id, () => CreateInitialState(gasha));
        step = Array.Find(AllDrawTables.m_gasha_step!, row => row.gasha_id == gasha.gasha_id && row.step == state.step);
        stampStep = Array.Find(AllDrawTables.m_gasha_stamp!, row => row.gasha_id == gasha.gasha_id && row.step == state.step);
    }

    private GachaListResponse AllDrawTables => call.Server.Master.Draws;

    private bool IsForTenParcels => request.Kind is GachaKind.Coin10 or GachaKind.Dia10 or GachaKind.PaidDia10 or GachaKind.Ticket10;

    private bool HasSteps => request.Type is GachaType.StepUp or GachaType.Stamp;

    public static TrackedRows<U_Gasha> GetGashaStates(Call call) => call.Player.GetTable<U_Gasha>("u_gasha");

    public static TrackedRows<U_GashaBox> GetDrawnBoxUnits(Call call) => call.Player.GetTable<U_GashaBox>("u_gasha_box");

    /// <summary>Creates the state of a parcel that the player has never opened.</summary>
    public static U_Gasha CreateInitialState(M_Gasha gasha) => new() { gasha_id = gasha.gasha_id, step = 1, remaining_loop_count = gasha.loop_count };

    public ApiGasha.Response Run()
    {
        DrawRequestToken.Check(call, request.gasha_token);
        requestCheck.RequireWithinPeriod(gasha.op_date, gasha.ed_date)
            .Require(gasha.limit_count == 0 || state.count < gasha.limit_count, "この つつみは もう あけられません。")
            .Require(!HasSteps || gasha.loop_count == 0 || state.remaining_loop_count > 0, "この つつみは もう あけられません。")
            .Require(!HasSteps || (request.step == state.step && request.count == state.count + 1), "つつみの だんが かわりました。\nもういちど ひらいてください。");
        TakePrice();
        var boxes = new List<U_GashaBox>();
        var units = DrawUnits(boxes);
        requestCheck.Require(units.Length == (IsForTenParcels ? DrawsAtOnce : 1), "いまは なにも 入っていません。");
        var infos = units.Select(unit => UnitRows.GiveOneUnit(call, unit, gasha.orb_count)).ToArray();
        state.count++;
        GiveBonusAndAdvance();
        return new() { unit_get_info = infos, gasha_token = DrawRequestToken.IssueToken(call), u_gasha_box = [.. boxes] };
    }

    private void TakePrice()
    {
        var price = PriceOf(request.Kind);
        requestCheck.Require(price > 0, "その はらいかたは できません。");
        if (request.Kind is GachaKind.PaidDia or GachaKind.PaidDia10) requestCheck.SpendBoughtDiamonds(price);
        else
            requestCheck.TakePrice(request.Kind switch
            {
                GachaKind.Coin or GachaKind.Coin10 => RewardTypeId.Coin,
                GachaKind.Dia or GachaKind.Dia10 => RewardTypeId.Dia,
                _ => RewardTypeId.GachaTicket,
            }, price, (ulong)request.gasha_ticket_id);
    }

    /// <summary>
    /// Returns the price for this way to pay, or 0 if it isn't accepted. In a step-up parcel, the step sets the price in diamonds (but not in bought
    /// ones), and can accept a ticket of its own.
    /// </summary>
    private int PriceOf(GachaKind kind) => kind switch
    {
        GachaKind.Coin => gasha.consume_coin,
        GachaKind.Coin10 => gasha.consume_coin_multi,
        GachaKind.Dia => step?.consume_dia ?? gasha.consume_dia,
        GachaKind.Dia10 => step?.consume_dia_multi ?? gasha.consume_dia_multi,
        GachaKind.PaidDia => gasha.consume_purchase_dia,
        GachaKind.PaidDia10 => gasha.consume_purchase_dia_multi,
        _ => TicketPrice(request.gasha_ticket_id),
    };

    private int TicketPrice(int ticket) => ticket switch
    {
        < 1 => 0,
        _ when ticket == step?.gasha_ticket_id_specific => IsForTenParcels ? step.consume_ticket_multi_specific : step.consume_ticket_specific,
        _ when ticket == gasha.gasha_ticket_id => IsForTenParcels ? gasha.consume_ticket_multi : gasha.consume_ticket,
        _ when ticket == gasha.gasha_ticket_id_specific => IsForTenParcels ? gasha.consume_ticket_multi_specific : gasha.consume_ticket_specific,
        _ => 0,
    };

    private ulong[] DrawUnits(List<U_GashaBox> boxes)
    {
        var (pool, count) = (new DrawPool(AllDrawTables, call.Random), IsForTenParcels ? DrawsAtOnce : 1);
        return request.Type switch
        {
            GachaType.Box => DrawFromBox(pool, boxes),
            GachaType.StepUp => pool.DrawForStep(requestCheck.RequireFound(step), count),
            GachaType.Stamp => pool.DrawForStampStep(IsForTenParcels ? stampStep : null, gasha.gasha_id, count),
            _ => pool.DrawFromCategories(gasha.gasha_id, count),
        };
    }

    private ulong[] DrawFromBox(DrawPool pool, List<U_GashaBox> boxes)
    {
        var left = ListBoxContents();
        if (pool.DrawFromBox(left) is not { } drawn) return [];
        var row = GetDrawnBoxUnits(call).FindToChange(
            row => row.gasha_box_id == drawn.gasha_box_id,
            () => new U_GashaBox { gasha_id = gasha.gasha_id, gasha_box_id = drawn.gasha_box_id });
        row.unit_count++;
        // The client removes one unit from the box for each row that it gets.
        boxes.Add(new U_GashaBox { gasha_id = row.gasha_id, gasha_box_id = row.gasha_box_id, unit_count = row.unit_count });
        if (left.Sum(part => part.Left) == 1) RewardAndRefillBox();
        return [drawn.unit_id];
    }

    private (M_GashaBox Row, int Left)[] ListBoxContents() =>
    [
        .. AllDrawTables.m_gasha_box!.Where(row => row.gasha_id == gasha.gasha_id)
            .Select(row => (row, row.unit_count - (GetDrawnBoxUnits(call).Find(drawn => drawn.gasha_box_id == row.gasha_box_id)?.unit_count ?? 0))),
    ];

    /// <summary>Gives the reward for emptying the box, and refills the box if the player may empty it once more.</summary>
    private void RewardAndRefillBox()
    {
        Rewards.GiveByManagementId(call, (ulong)gasha.reward_management_id_box);
        if (gasha.loop_count > 0 && --state.remaining_loop_count < 1) return;
        GetDrawnBoxUnits(call).RemoveAll(row => row.gasha_id == gasha.gasha_id);
    }

    /// <summary>
    /// Gives the extra reward for a draw of ten parcels and, if the parcel has steps, moves the player on to the next step. After the last step, uses
    /// up one round and goes back to the first step. Does nothing after the draw of a single parcel.
    /// </summary>
    private void GiveBonusAndAdvance()
    {
        if (!IsForTenParcels) return;
        var reward = step?.reward_management_id_multi ?? gasha.reward_management_id_multi;
        Rewards.GiveByManagementId(call, (ulong)Math.Max(0, reward > 0 ? reward : stampStep?.reward_management_id_multi ?? 0));
        if (!HasSteps) return;
        var last = request.Type == GachaType.StepUp
            ? AllDrawTables.m_gasha_step!.Where(row => row.gasha_id == gasha.gasha_id).Max(row => row.step)
            : AllDrawTables.m_gasha_stamp!.Where(row => row.gasha_id == gasha.gasha_id).Max(row => row.step);
        state.step++;
        if (state.step <= last) return;
        state.step = 1;
        state.remaining_loop_count--;
    }
}
