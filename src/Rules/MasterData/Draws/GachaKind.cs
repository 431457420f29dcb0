namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>The ways to pay for a draw, each for one unit or for ten.</summary>
public enum GachaKind
{
    Coin = 0,
    Coin10 = 1,
    Dia = 2,
    Dia10 = 3,
    PaidDia = 4,
    PaidDia10 = 5,
    Ticket = 6,
    Ticket10 = 7,
}
