namespace Rokkaku.Rules.Wire;

public class M_ProductLimit
{
    public int id;
    public int start_age;
    public int end_age;
    public int limit_price;
}
