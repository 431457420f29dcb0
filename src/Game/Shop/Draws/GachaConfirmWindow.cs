/*
 * Fills the window from one kind of parcel and one way to pay, whose kind selects the question,
 * icon and balance; the purchase itself is left to CharacterGacha, which goes on only if the
 * answer is 1.
 */
using System.Globalization;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>Asks the player to confirm the purchase of parcels, and shows what will be left of the diamonds, coins or tickets.</summary>
public sealed class GachaConfirmWindow : ModalWindow
{
    public void Show(GachaInfo info, GachaKindInfo way)
    {
        var owned = GachaCurrencyInfo.OwnedAmount(way);
        Node.SetText("Ribbon", info.Name);
        Node.SetText("Text", Question(way));
        Node.SetPicture("Poster/Picture", info.BannerTexture as Sprite);
        Node.SetPicture("Parcel", way.IsGasha10 ? "parcel_red_5" : "parcel_blue_3");
        // Nothing here stops "Then" from going below zero: CharacterGacha checks beforehand that
        // the balance covers the price. With 1,200 owned and a price of 300, it shows 900.
        foreach (var (part, number) in new[] { ("Now", owned), ("Then", owned - way.num) })
        {
            Node.SetPicture(part + "/Count/Icon", GachaCurrencyInfo.GetIconName(way));
            Node.SetText(part + "/Count", number.ToString("N0", CultureInfo.InvariantCulture));
        }
        Node.ShowPart("Step", info is { Type: GachaType.StepUp, u_gasha: not null });
        // The 0 stands in when u_gasha is null, and then the part is already hidden.
        Node.SetText("Step", AppText.Common("StepUpGashaCurrent", info.u_gasha?.step ?? 0));
    }

    /// <summary>
    /// Tickets are asked about by name, without their number; both free and paid diamonds fall to
    /// the last case.
    /// </summary>
    private static string Question(GachaKindInfo way) => way.kind switch
    {
        GachaKind.Coin or GachaKind.Coin10 => AppText.Common("GachaConfirmCoins", FormatPrice(way)),
        GachaKind.Ticket or GachaKind.Ticket10 => AppText.Common("GachaConfirmTicket", ResourceManager.ItemDatabase.GetTicket(way.id)?.Name ?? ""),
        _ => AppText.Common("GachaConfirmDiamonds", FormatPrice(way)),
    };

    private static string FormatPrice(GachaKindInfo way) => way.num.ToString("N0", CultureInfo.InvariantCulture);
}
