/*
 * Pairs each plain button with its 10 variant, one value higher: Dia is 2, Dia10 is 3.
 */
namespace Rokkaku.Rules.MasterData;

/// <summary>The draw buttons.</summary>
public enum GachaKind
{
    Coin,
    Coin10,
    Dia,
    Dia10,
    PaidDia,
    PaidDia10,
    Ticket,
    Ticket10,
}
