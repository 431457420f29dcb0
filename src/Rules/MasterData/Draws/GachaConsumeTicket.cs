namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>The price of a draw in tickets: their id, and how many one draw and ten draws cost.</summary>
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
