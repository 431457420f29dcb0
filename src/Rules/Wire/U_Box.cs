/*
 * Describes a reward in a box; its dates are kept as text and may be null.
 */
namespace Rokkaku.Rules.Wire;

public class U_Box
{
    public ulong box_no;
    public string? expiry_date;
    public string? updated_at;
    public int reward_type;
    public ulong misc_id;
    public int num;
    public string? description;
}
