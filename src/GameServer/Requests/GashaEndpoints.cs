/*
 * Lists the open draws, runs them, and leads a new player through the tutorial draw. Normal draws
 * are left to ParcelDraw. The tutorial runs in order: the list issues a token, a pick can be
 * repeated, and the decision gives the last pick. Each step hands out a new token that the next
 * one checks. Between requests the pick is kept in the tutorial_gasha row, and
 * tutorial_gashadecide_flag closes the tutorial draw for good.
 */
using Rokkaku.GameServer.Draws;

namespace Rokkaku.GameServer.Requests;

internal static class GashaEndpoints
{
    [Answer]
    internal static GachaListResponse Answer(Call call, ApiGashaList request)
    {
        var (all, states) = (call.Server.Master.Draws, ParcelDraw.GetGashaStates(call));
        // The tutorial draw is left out because it has its own requests below.
        var open = all.m_gasha!
            .Where(row => row.gasha_type != (int)GachaType.Tutorial && DateText.IsBetween(call.JapanNow, row.op_date, row.ed_date))
            .OrderBy(row => row.gasha_sort_no).ToArray();
        // The lottery, step and stamp tables go out whole, but u_gasha gets exactly one row for
        // each open draw, in the same order. A draw without a stored state gets an initial one.
        return new()
        {
            gasha_token = DrawRequestToken.IssueToken(call),
            m_gasha = open,
            m_gasha_box = all.m_gasha_box,
            m_gasha_category = all.m_gasha_category,
            m_gasha_lottery = all.m_gasha_lottery,
            m_gasha_stamp = all.m_gasha_stamp,
            m_gasha_stamp_fixed_category = all.m_gasha_stamp_fixed_category,
            m_gasha_stamp_lottery = all.m_gasha_stamp_lottery,
            m_gasha_step = all.m_gasha_step,
            m_gasha_step_category = all.m_gasha_step_category,
            m_gasha_step_lottery = all.m_gasha_step_lottery,
            u_gasha = [.. open.Select(row => states.Find(state => state.gasha_id == row.gasha_id) ?? ParcelDraw.CreateInitialState(row))],
            u_gasha_box = [.. ParcelDraw.GetDrawnBoxUnits(call).All],
        };
    }

    [Answer]
    internal static ApiGasha.Response Answer(Call call, ApiGasha request) => new ParcelDraw(call, request).Run();

    [Answer]
    internal static GachaListResponse Answer(Call call, ApiTutorialGashaList request)
    {
        // Refuses the request if the master data has no tutorial draw.
        var gasha = FindTutorialGasha(call);
        return new() { gasha_token = DrawRequestToken.IssueToken(call), m_gasha = [gasha], m_gasha_box = FindBoxContents(call, gasha) };
    }

    /// <summary>Picks a character that a new player can keep or decline. Nothing is taken or given before the player keeps one.</summary>
    [Answer]
    internal static ApiTutorialGashaBoxTicket.Response Answer(Call call, ApiTutorialGashaBoxTicket request)
    {
        DrawRequestToken.Check(call, request.gasha_token);
        var (gasha, deal) = (FindTutorialGasha(call), new RequestCheck(call, WebApiStatus.TutorialException));
        // The ids must name the tutorial draw itself, and the player must not have decided yet.
        deal.Require(
            gasha.gasha_id == request.gasha_id && gasha.gasha_ticket_id == request.gasha_ticket_id
                && !call.Player.Player.tutorial_gashadecide_flag,
            "この つつみは もう あけられません。");
        // The record still holds the previous pick here, which the filter below needs. If the last
        // pick was 5 and the box has units 5, 5 and 7, only 7 is left to draw from.
        var (all, drawn) = (FindBoxContents(call, gasha), GetTutorialDrawRecord(call));
        // Doesn't offer the same character twice in a row, unless there is no other.
        var others = Array.FindAll(all, row => row.unit_id != drawn.unit_id);
        // Each row goes to the pool together with its unit_count. A draw that finds nothing is
        // refused.
        var box = deal.RequireFound(new DrawPool(call.Server.Master.Draws, call.Random)
            .DrawFromBox((others.Length > 0 ? others : all).Select(static row => (row, row.unit_count))));
        // Remembers the pick on the server, so that the decision doesn't depend on an id from the
        // client.
        drawn.unit_id = box.unit_id;
        return new() { unit_id = box.unit_id, gasha_token = DrawRequestToken.IssueToken(call) };
    }

    [Answer]
    internal static NextDrawTokenResponse Answer(Call call, ApiTutorialGashaDecide request)
    {
        DrawRequestToken.Check(call, request.gasha_token);
        // The unit is the one that the last pick stored. It is 0 if the player hasn't picked yet,
        // which the check below refuses.
        var (gasha, unit) = (FindTutorialGasha(call), GetTutorialDrawRecord(call).unit_id);
        // The ticket is taken only after the check has passed.
        new RequestCheck(call, WebApiStatus.TutorialException)
            .Require(unit != 0 && !call.Player.Player.tutorial_gashadecide_flag, "まだ きめられません。")
            .TakePrice(RewardTypeId.GachaTicket, gasha.consume_ticket, (ulong)gasha.gasha_ticket_id);
        UnitRows.GiveOneUnit(call, unit);
        call.Player.FavouriteUnit.unit_id = unit;
        // From now on both another pick and another decision are refused.
        call.Player.Player.tutorial_gashadecide_flag = true;
        return new() { gasha_token = DrawRequestToken.IssueToken(call) };
    }

    /// <summary>Returns the parcel that new players open in the tutorial.</summary>
    private static M_Gasha FindTutorialGasha(Call call) => new RequestCheck(call, WebApiStatus.TutorialException)
        .RequireFound(Array.Find(call.Server.Master.Draws.m_gasha!, row => row.gasha_type == (int)GachaType.Tutorial));

    private static M_GashaBox[] FindBoxContents(Call call, M_Gasha gasha) =>
        Array.FindAll(call.Server.Master.Draws.m_gasha_box!, row => row.gasha_id == gasha.gasha_id);

    /// <summary>
    /// Uses a row of the favourite unit's type under its own key, only to hold the last pick.
    /// </summary>
    private static U_UnitFavorite GetTutorialDrawRecord(Call call) => call.Player.GetSingleRow<U_UnitFavorite>("tutorial_gasha");
}
