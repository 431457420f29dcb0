/*
 * Describes one party decoration; its period is given in unsigned numbers, while PartyInfo.ed_date
 * is a text.
 */
namespace Rokkaku.Rules.Wire.Party;

public class M_PartyDecoItem
{
    public int PartyDecoItemId;
    public string? Name;
    public int UseDecoPoint;
    public int MansionExp;
    public ulong StartTime;
    public ulong EndTime;
    public int GroupId;
}
