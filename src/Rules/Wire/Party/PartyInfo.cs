namespace Rokkaku.Rules.Wire.Party;

/// <summary>The state of the party on the roof.</summary>
public class PartyInfo
{
    public string? ed_date;
    public int invite_stock;

    /// <summary>The end date that the server sends while there is no party.</summary>
    private static readonly DateTime NoPartyDate = new(2000, 1, 1);

    public PartyInfo()
    {
    }

    public PartyInfo(PartyInfo other)
    {
        ed_date = other.ed_date;
        invite_stock = other.invite_stock;
    }

    public DateTime EndTime => DateText.ParseOrDefault(ed_date, NoPartyDate);

    public bool IsOpen => EndTime != NoPartyDate;
}
