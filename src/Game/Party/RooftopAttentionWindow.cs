/*
 * Shows only the row named after the cost's Key, then fills in the amount held and the amount
 * missing.
 */
using System.Globalization;

namespace Rokkaku.Game.Party;

/// <summary>Tells the player that something is missing for a party.</summary>
public sealed class RooftopAttentionWindow : ModalWindow
{
    public PartyCost UnaffordableCost { get; set; } = new("PartyPoint", 0, 0);

    protected override void OnOpening()
    {
        foreach (var row in Node.FindDeep("Rows")?.Children ?? []) row.SetActive(row.Name == UnaffordableCost.Key);
        Node.FindDeep(UnaffordableCost.Key)?.SetText("Have", UnaffordableCost.Have.ToString("N0", CultureInfo.InvariantCulture));
        // With Key "InviteCard", Have 3 and Price 5, this shows the text "PartyLessInviteCard"
        // with 2.
        Node.SetText("Words", AppText.Common("PartyLess" + UnaffordableCost.Key, UnaffordableCost.MissingAmount));
    }
}
