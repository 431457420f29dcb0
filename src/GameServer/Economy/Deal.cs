namespace Rokkaku.GameServer.Economy;

/// <summary>
/// Something for something: whatever a player buys, exchanges or raises goes through here. A refusal at any point undoes
/// the whole request, so the steps can stand in any order.
/// </summary>
/// <param name="call">The request.</param>
/// <param name="status">With which refusals are told: each feature has its own.</param>
internal sealed class Deal(Call call, WebApiStatus status)
{
    // Under some status the game reads low numbers as "nobody has this account" or "log in again"; these say the same under each.
    private const int Impossible = 91;
    private const int TooExpensive = 92;
    private const int Over = 93;

    public Deal Check(bool isRight, string message, int code = Impossible) => isRight ? this : throw new Refusal(status, code, message);

    /// <summary>What a request names must be there. A game that still offers what is gone has old content, and fetches today's.</summary>
    public T Need<T>(T? thing)
        where T : class
    {
        if (thing is null) call.RefuseOldContent();
        return thing ?? throw new Refusal(status, Impossible, "見つかりませんでした。");
    }

    public Deal Within(string? from, string? to) => Check(DateText.IsBetween(call.Now, from, to), "もう おわってしまいました。", Over);

    public Deal Pay(RewardTypeId type, int num, ulong id = 0)
    {
        call.RefuseOldContent();
        call.IsPaid |= num > 0;
        return Check(
            Holdings.Take(call.Player, type, id, num),
            $"{call.World.Master.Data.RewardDatabase.GetRewardName(type, id)}が たりません。", TooExpensive);
    }

    /// <summary>Nobody pays for more than they can hold.</summary>
    public Deal CheckSpace(RewardInfo reward, int times) =>
        Check(
            reward.SendTo == RewardTo.PresentBox || (long)reward.Num * times <= Holdings.SpaceFor(call, reward.RewardType),
            "そんなに もちきれません。\n少し つかってからに しましょう。");

    /// <summary>Takes only diamonds that were bought.</summary>
    public Deal PayBoughtDiamonds(int num)
    {
        call.RefuseOldContent();
        var player = call.Player.Player;
        Check(num >= 0 && player.dia >= num, "買った ダイヤが たりません。", TooExpensive);
        player.dia -= num;
        call.IsPaid |= num > 0;
        return this;
    }
}
