namespace Rokkaku.Rules.Wire;

public class M_ProductLimit
{
    public int id;
    public int start_age;
    public int end_age;
    public int limit_price;

    /// <summary>Returns how much play money a player of this age may spend in a month.</summary>
    public static int GetMonthlyLimit(M_ProductLimit[] limits, int age) => limits
        .Where(limit => limit.start_age <= age && (limit.end_age == 0 || age <= limit.end_age))
        .Select(limit => limit.limit_price).DefaultIfEmpty(int.MaxValue).Min();
}
