/*
 * Describes one banner, with its period as two date texts that may be null.
 */
namespace Rokkaku.Rules.Wire;

public class M_Banner
{
    public int banner_id;
    public int banner_type;
    public string? banner_url;
    public string? url_scheme;
    public string? op_date;
    public string? ed_date;
}
