/*
 * Keeps premium and ordinary pieces in two tables, and looks in both before giving one.
 */
namespace Rokkaku.GameServer.Economy;

/// <summary>The furniture that a player owns, each piece once. A new piece gives the house experience.</summary>
internal static class Furniture
{
    public static bool Owns(PlayerRows rows, int id) => Owns(rows, id, isPremium: false) || Owns(rows, id, isPremium: true);

    public static bool Owns(PlayerRows rows, int id, bool isPremium) => isPremium
        ? rows.PremiumFurnitureItems.Find(row => row.prm_item_id == id) is not null
        : rows.FurnitureItems.Find(row => row.item_id == id) is not null;

    public static void Give(Call call, int id)
    {
        // Has to come before the row is added: a piece given twice would otherwise get a second
        // row and bring experience and challenge progress again. An unknown id changes nothing.
        if (Owns(call.Player, id) || call.Server.Master.Data.ItemDatabase.GetInfo(id) is not { } item) return;
        if (item.IsPremium) call.Player.PremiumFurnitureItems.Add(new() { prm_item_id = id });
        else call.Player.FurnitureItems.Add(new() { item_id = id });
        // The cast would turn a negative value into a huge one, so it counts as zero.
        MansionGrowth.AddExp(call, (ulong)Math.Max(0, item.MansionExp));
        new Challenges(call).AddProgress(ChallengeTypeId.ItemGetCount, 1);
    }
}
