using System.Globalization;
using Rokkaku.Rules.Progress;

namespace Rokkaku.GameServer.Economy;

/// <summary>The shop that takes play money. It sells diamonds, packs of several rewards, and subscriptions that bring rewards every day.</summary>
internal sealed class PlayMoneyShop(Call call)
{
    public static IEnumerable<M_Product> FindOpenProducts(Call call) =>
        call.Server.Master.Data.ProductDatabase.GetProductAll().Where(product => DateText.IsBetween(call.JapanNow, product.op_date, product.ed_date));

    /// <summary>Returns how much money the player has spent this month.</summary>
    public static int SpentThisMonth(Call call) => GetMonthlySpendingRow(call).price;

    /// <summary>Returns by how much the player's subscriptions raise two limits: gifts to each unit in a day, and expeditions at a time.</summary>
    public static (int Gifts, int Expeditions) GetSubscriptionLimitIncreases(Call call)
    {
        // A subscription goes on until its end, even if it can't be bought any more.
        var running = Array.FindAll(call.Server.Master.Data.ProductDatabase.GetProductAll(), product => IsSubscriptionRunning(call, product));
        return (running.Sum(product => product.add_approach_count), running.Sum(product => product.add_explore_count_num));
    }

    /// <summary>Whether a subscription of the player has run out since the given time and can be bought again.</summary>
    public static bool HasSubscriptionEndedSince(Call call, DateTime time) => FindOpenProducts(call).Any(product => product.login_bonus_id > 0
        && call.Player.Products.Find(row => row.product_id == product.product_id) is { } row
        && DateText.ParseOrDefault(row.purchase_possible_date) is var end && time < end && end <= call.JapanNow);

    public void Buy(int productId, string receipt)
    {
        var deal = new RequestCheck(call, WebApiStatus.ProductException);
        var product = deal.RequireFound(FindOpenProducts(call).FirstOrDefault(product => product.product_id == productId));
        var row = call.Player.Products.FindToChange(row => row.product_id == productId, () => new U_Product { product_id = productId });
        deal.Require(receipt is { Length: >= 8 and <= 128 }, "レシートが ありません。")
            .Require(product.purchase_limit_num < 1 || row.purchase_num < product.purchase_limit_num, "もう 買えません。")
            // If the server's clock was ahead when a subscription was bought, its end date is too late. So the player can also buy it again once
            // all its rewards have been paid.
            .Require(!IsSubscriptionRunning(call, product) || !LoginBonuses.HasUnpaidRewards(call, product.login_bonus_id), "いまの ぶんが まだ つづいています。")
            .Require(Birthday.Read(call.Player.Player.birthday) is not null, "さきに 生まれた日を おしえてください。")
            .Require(
                GetMonthlySpendingRow(call).price + product.price <= M_ProductLimit.GetMonthlyLimit(
                    call.Server.Master.MonthlySpendingLimits, Birthday.AgeAt(call.JapanNow, Birthday.Read(call.Player.Player.birthday) ?? call.JapanNow)),
                call.Server.Master.Data.TextDatabase.GetCommonText("PurchaseMonthlyLimit"));
        MarkReceiptAsUsed(receipt);
        call.AreRewardsPaidFor = true;
        row.purchase_num++;
        GetMonthlySpendingRow(call).price += product.price;
        Deliver(product, row);
    }

    private static bool IsSubscriptionRunning(Call call, M_Product product) => product.login_bonus_id > 0
        && call.Player.Products.Find(row => row.product_id == product.product_id) is { } row
        && DateText.ParseOrDefault(row.purchase_possible_date) > call.JapanNow;

    private static MonthlySpending GetMonthlySpendingRow(Call call)
    {
        var held = call.Player.GetSingleRow<MonthlySpending>("monthly_charge");
        var month = call.JapanNow.ToString("yyyy-MM", CultureInfo.InvariantCulture);
        if (held.month != month) (held.month, held.price) = (month, 0);
        return held;
    }

    private void Deliver(M_Product product, U_Product row)
    {
        var player = call.Player.Player;
        player.dia = (int)Math.Min((long)player.dia + product.num, int.MaxValue / 2);
        Rewards.Give(call, new RewardInfo { RewardType = RewardTypeId.Dia, Num = product.free_num });
        foreach (var reward in new[] { product.reward_management_id1, product.reward_management_id2, product.reward_management_id3 })
            Rewards.GiveByManagementId(call, reward);
        if (product.login_bonus_id < 1) return;
        row.purchase_possible_date = DateText.FormatDate(call.JapanNow.Date.AddDays(product.purchase_limit_day));
        LoginBonuses.StartSubscriptionBonus(call, product.login_bonus_id);
    }

    /// <summary>Stores a receipt as used, or refuses it if any player has used it before.</summary>
    private void MarkReceiptAsUsed(string receipt)
    {
        if (call.Server.SqlDatabase.Read(connection => connection.QueryValue<long>("SELECT 1 FROM receipt WHERE number = $1", receipt)) != 0)
            throw new RefusalException(WebApiStatus.ProductException, 1, "この レシートは もう つかわれました。");
        call.AddDatabaseChange(connection => connection.Execute("INSERT INTO receipt VALUES($1, $2)", receipt, call.PlayerId));
    }

    internal sealed class MonthlySpending
    {
        public string? month;
        public int price;
    }
}
