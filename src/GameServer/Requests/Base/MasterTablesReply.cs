/*
 * Groups the dates, addresses, names and switches that accompany the master tables; the text
 * fields start as empty strings, so they are not null when left unset.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>What goes with the master tables.</summary>
public class MasterTablesReply : ApiResponse
{
    public string master_last_updated = "";
    public string master_op_date = "";
    public string base_url_assetbundle = "";
    public string asset_bundle_version = "";
    public bool is_reboot;
    public string title_template_dn = "";
    public string bg_template_dn = "";
    public string url_review = "";
    public string url_support = "";
    public bool is_shop_open;
}
