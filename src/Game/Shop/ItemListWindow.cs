/*
 * Lists the boosts and tickets the player holds, one pocket for each kind. When the window opens,
 * Items gathers the counts from the player data and the two ticket tables, kinds with a count of
 * zero drop out, and FillRow draws a pocket for each of the rest. The order in which Items yields
 * is the order on screen. Nothing is refreshed while the window stays open, so counts and times
 * are those of the moment when each pocket was filled.
 */
using Rokkaku.Game.Home;

namespace Rokkaku.Game.Shop;

/// <summary>Lists the player's boosts for battles and most tickets: how many of each there are, and what they are good for.</summary>
public sealed class ItemListWindow : ModalWindow
{
    /// <summary>Tickets that stay valid for at least this many days show no time limit.</summary>
    private const int MaxShownDays = 365;

    /// <summary>
    /// Note and Cloth are only endings: FillRow puts "ItemList" before the one to get a text key
    /// and "pocket_" before the other to get a picture name. Id stays 0 for kinds that have no
    /// variants, and End stays null for those that don't expire.
    /// </summary>
    private sealed record Item(RewardTypeId Type, int Count, string Note, string Cloth, ulong Id = 0, DateTime? End = null);

    protected override void OnOpening()
    {
        // Copied into an array because it is used twice, and the extra null pocket must not count
        // when deciding whether the list is empty.
        Item[] items = [.. Items().Where(static item => item.Count > 0)];
        // After the last item comes one more pocket, in which a squirrel sits.
        new MasonryList<Item?>(Node.FindDeep("List"), static (item, _) => item is null ? "PocketHoarder" : "Pocket", FillRow).Show([.. items, null]);
        Node.ShowPart("Empty", items.Length == 0);
    }

    /// <summary>
    /// Uses the largest unit of which at least one is left and cuts off the rest: 47 hours give 1
    /// day, 90 minutes give 1 hour, 30 seconds give 0 minutes. Time that has run out also gives 0
    /// minutes.
    /// </summary>
    internal static string DescribeTimeLeft(TimeSpan left) => left.TotalDays >= 1 ? AppText.Common("ChallengeRemainDays", (int)left.TotalDays)
        : left.TotalHours >= 1 ? AppText.Common("ChallengeRemainHours", (int)left.TotalHours)
        : AppText.Common("ChallengeRemainMinutes", Math.Max(0, (int)left.TotalMinutes));

    private static IEnumerable<Item> Items()
    {
        var player = ResourceManager.PlayerData;
        yield return new(RewardTypeId.SilverTicket, player.SilverTicket, "SilverTicketDesc", "silver");
        yield return new(RewardTypeId.LevelTicket, player.LevelTicket, "LevelTicketDesc", "green");
        yield return new(RewardTypeId.SkillTicket, player.SkillTicket, "SkillTicketDesc", "purple");
        // One pocket for each unit's ticket, as the id decides its name and icon.
        foreach (var own in AppClient.Player.UnitSkillTickets.GetAll())
            yield return new(RewardTypeId.UnitSkillTicket, own.num, "LimitedSkillTicketDesc", "grey", own.id);
        yield return new(RewardTypeId.BoostTicket1, player.BoostTicket1, "BoostItem1Desc", "red");
        yield return new(RewardTypeId.BoostTicket2, player.BoostTicket2, "BoostItem2Desc", "orange");
        yield return new(RewardTypeId.BoostTicket3, player.BoostTicket3, "BoostItem3Desc", "teal");
        yield return new(RewardTypeId.BoostTicket4, player.BoostTicket4, "BoostItem4Desc", "blue");
        foreach (var item in ParcelTickets()) yield return item;
    }

    /// <summary>Returns the tickets for draws, without expired ones. Those with the latest start date come first.</summary>
    private static IEnumerable<Item> ParcelTickets() =>
        from held in AppClient.Player.Tickets.GetAll()
        let ticket = ResourceManager.ItemDatabase.GetTicket(held.id)
        where ticket is not null && DateText.ParseOrDefault(ticket.ed_date) >= AppClient.CurrentDateTime
        orderby DateText.ParseOrDefault(ticket.op_date) descending
        select new Item(
            RewardTypeId.GachaTicket, held.num, $"GashaTicketDesc{ticket.IconId:00}", ticket.IconId < 10 ? "green" : "purple",
            (ulong)held.id, DateText.ParseOrDefault(ticket.ed_date));

    private static void FillRow(Node row, Item? item)
    {
        if (item is null) return;
        // For draw tickets the key depends on the icon: IconId 7 gives
        // "ItemListGashaTicketDesc07". If there is no such text, the general one for draw tickets
        // is shown.
        var note = "ItemList" + item.Note;
        row.SetRewardIcon("Icon", new RewardInfo { RewardType = item.Type, MiscId = item.Id });
        row.SetPicture("Cloth", $"pocket_{item.Cloth}");
        row.SetText("Title", ResourceManager.RewardDatabase.GetRewardName(item.Type, item.Id));
        row.SetText("Note", AppText.Common(ResourceManager.TextDatabase.HasCommonText(note) ? note : "ItemListGashaTicketDescOthers"));
        row.SetText("Number", $"×{item.Count:N0}");
        var left = item.End - AppClient.CurrentDateTime;
        // Without an end date, left is null and the comparison is false, so the time is hidden. It
        // is also hidden at exactly 365 days.
        row.ShowPart("Time", left?.TotalDays < MaxShownDays);
        if (left is { } time) row.SetText("Time", DescribeTimeLeft(time));
    }
}
