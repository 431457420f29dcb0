namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests about the present box and about treasure boxes.</summary>
internal static class PresentAndTreasureEndpoints
{
    private const int MaxTreasureBoxesAtOnce = 10;

    [Answer(RequiredAccess.Read)]
    internal static ApiBoxList.Response Answer(Call call, ApiBoxList request) => new() { u_box = [.. Presents.GetAllWaiting(call)] };

    /// <summary>Lists the last presents that the player has taken, the latest first.</summary>
    [Answer(RequiredAccess.Read)]
    internal static ApiBoxHistory.Response Answer(Call call, ApiBoxHistory request) =>
        new() { u_box_history = [.. Presents.TakenPresents(call.Player).All.Reverse()] };

    [Answer]
    internal static ApiBoxGet.Response Answer(Call call, ApiBoxGet request) => new() { get_box_no_list = Presents.Take(call, request.box_no_list) };

    [Answer]
    internal static ApiTreasureBoxOpen.Response Answer(Call call, ApiTreasureBoxOpen request)
    {
        var deal = new RequestCheck(call, WebApiStatus.TreasureBoxException);
        var box = deal.RequireFound(call.Server.Master.Data.RewardDatabase.GetTreasureBox(request.treasure_box_id));
        deal.Require(request.lottery_num is >= 1 and <= MaxTreasureBoxesAtOnce && box.reward is { Length: > 0 }, "その かずは いちどに あけられません。")
            .RequireWithinPeriod(box.op_date, box.ed_date)
            .TakePrice(RewardTypeId.TreasureBox, request.lottery_num, (ulong)request.treasure_box_id);
        return new()
        {
            treasure_box_get_info = [.. Enumerable.Range(0, request.lottery_num)
                .Select(_ => GiveRandomReward(call, box)).OfType<TreasureBoxGetInfo>()],
        };
    }

    /// <summary>Gives one random reward of a treasure box. All its rewards have the same chance.</summary>
    private static TreasureBoxGetInfo? GiveRandomReward(Call call, TreasureBoxInfo box) =>
        TreasureAndExpeditionRewards.Give(call, call.Server.Master.Data.RewardDatabase.GetManagementReward(
            box.reward![call.Random.Next(box.reward.Length)].reward_management_id));
}
