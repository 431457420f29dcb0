using System.Globalization;

namespace Rokkaku.Game.Party;

/// <summary>Tells the player that something is missing for a party.</summary>
public sealed class RooftopAttentionWindow : ModalWindow
{
    public PartyCostItem Cost { get; set; } = new("PartyPoint", 0, 0);

    protected override void OnOpening()
    {
        foreach (var row in Node.FindDeep("Rows")?.Children ?? []) row.SetActive(row.Name == Cost.Key);
        Node.FindDeep(Cost.Key)?.SetText("Have", Cost.Have.ToString("N0", CultureInfo.InvariantCulture));
        Node.SetText("Words", AppText.Common("PartyLess" + Cost.Key, Cost.Lacking));
    }
}
