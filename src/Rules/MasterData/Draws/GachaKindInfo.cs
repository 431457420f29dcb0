namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>A way to pay for a draw, with its price.</summary>
public class GachaKindInfo
{
    public GachaKind kind;
    public int num;

    /// <summary>The id of the ticket, if the draw is paid for with tickets.</summary>
    public int id;

    public bool IsPaidDia => kind is GachaKind.PaidDia or GachaKind.PaidDia10;

    public bool IsGasha10 => kind is GachaKind.Coin10 or GachaKind.Dia10 or GachaKind.PaidDia10 or GachaKind.Ticket10;
}
