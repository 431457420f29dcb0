/*
 * Builds the reply from two parts: a prepared start with the master tables, and an object with the
 * current settings. The date that the client sends in its headers decides which prepared start it
 * gets.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Sends some of the server's settings, and master tables: all their rows, or only those that are newer than the client's.</summary>
internal static class MasterEndpoints
{
    /// <summary>
    /// Stands for a client without any tables. A date up to and including this one gets the full
    /// set.
    /// </summary>
    private static readonly DateTime NeverFetched = new(2000, 1, 1);

    [Answer(RequiredAccess.Open)]
    internal static MasterReplyBase Answer(Call call, ApiMaster request)
    {
        var master = call.Server.Master;
        var settings = master.ServerSettings;
        var updated = DateText.FormatDate(master.LastUpdated);
        // The tables are attached to the call and aren't part of the returned object.
        call.PreparedReplyStart = GetTablesReply(call);
        return new MasterReplyBase
        {
            master_last_updated = updated,
            master_op_date = updated,
            base_url_assetbundle = call.Headers.BaseAddress,
            asset_bundle_version = settings.asset_bundle_version,
            title_template_dn = settings.title_template_dn,
            bg_template_dn = settings.BackgroundAt(call.JapanNow),
            url_review = settings.url_review,
            url_support = settings.url_support,
            is_shop_open = settings.is_shop_open,
        };
    }

    private static ReusableReplyStart GetTablesReply(Call call)
    {
        // A missing or unreadable date becomes NeverFetched and so leads to all tables, while a
        // date even one second later gets only the changes since then.
        var asked = DateText.ParseOrDefault(call.Headers.MasterLastUpdated, NeverFetched);
        return asked <= NeverFetched ? call.Server.Master.AllTablesReply : call.Server.Master.GetChangesReply(asked);
    }
}
