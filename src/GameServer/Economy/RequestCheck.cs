namespace Rokkaku.GameServer.Economy;

/// <summary>Checks whether a request is allowed, and takes its price. A refusal undoes the whole request.</summary>
/// <param name="call">The request.</param>
/// <param name="status">The status that refusals carry. Only a refusal because of old content has another.</param>
internal sealed class RequestCheck(Call call, WebApiStatus status)
{
    // The codes are high, because with some statuses low ones have a meaning for the client, such as "no such account" or "log in again".
    private const int ImpossibleCode = 91;
    private const int CannotAffordCode = 92;
    private const int PeriodOverCode = 93;

    public RequestCheck Require(bool isRight, string message, int code = ImpossibleCode) =>
        isRight ? this : throw new RefusalException(status, code, message);

    /// <summary>
    /// Returns a thing that the request needs, or refuses if it doesn't exist. A client with old content may still offer things that are gone, and
    /// is told to fetch the new content.
    /// </summary>
    public T RequireFound<T>(T? thing)
        where T : class
    {
        if (thing is null) call.RefuseOldContent();
        return thing ?? throw new RefusalException(status, ImpossibleCode, "見つかりませんでした。");
    }

    public RequestCheck RequireWithinPeriod(string? from, string? to) =>
        Require(DateText.IsBetween(call.JapanNow, from, to), "もう おわってしまいました。", PeriodOverCode);

    public RequestCheck TakePrice(RewardTypeId type, int num, ulong id = 0)
    {
        call.RefuseOldContent();
        call.AreRewardsPaidFor |= num > 0;
        return Require(
            Holdings.TrySpend(call.Player, type, id, num),
            $"{call.Server.Master.Data.RewardDatabase.GetRewardName(type, id)}が たりません。", CannotAffordCode);
    }

    /// <summary>Refuses a purchase of more than the player can hold, unless it goes to the present box.</summary>
    public RequestCheck RequireCanHold(RewardInfo reward, int times) =>
        Require(
            reward.SendTo == RewardTo.PresentBox || (long)reward.Num * times <= Holdings.SpaceFor(call, reward.RewardType),
            "そんなに もちきれません。\n少し つかってからに しましょう。");

    /// <summary>Takes only diamonds that were bought.</summary>
    public RequestCheck SpendBoughtDiamonds(int num)
    {
        call.RefuseOldContent();
        var player = call.Player.Player;
        Require(num >= 0 && player.dia >= num, "買った ダイヤが たりません。", CannotAffordCode);
        player.dia -= num;
        call.AreRewardsPaidFor |= num > 0;
        return this;
    }
}
