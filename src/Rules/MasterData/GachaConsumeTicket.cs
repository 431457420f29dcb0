namespace Rokkaku.Rules.MasterData;

/// <summary>What a draw costs in tickets.</summary>
public class GachaConsumeTicket
{
    public int Id;
    public int Num;
    public int Num10;

    public GachaConsumeTicket()
    {
    }

    public GachaConsumeTicket(int id, int num, int num10) => (Id, Num, Num10) = (id, num, num10);
}
