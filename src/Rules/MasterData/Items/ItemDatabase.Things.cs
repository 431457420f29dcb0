namespace Rokkaku.Rules.MasterData.Items;

/// <summary>The part with tickets, gifts, badges, stickers and decorations for the party.</summary>
public sealed partial class ItemDatabase
{
    private const long FirstMasterVersionWithBadges = 20251107;

    private readonly MasterTable<int, TicketInfo> ticketTable = new(ticket => ticket.TicketId);
    private readonly MasterTable<int, ApproachItemInfo> approachItemTable = new(gift => gift.ApproachItemId);
    private readonly MasterTable<ulong, BadgeInfo> badgeTable = new(badge => badge.BadgeId);
    private readonly MasterTable<long, StickerInfo> stickerTable = new(sticker => sticker.StickerId);
    private readonly MasterTable<int, PartyDecoItemInfo> partyDecoItemTable = new(item => item.PartyDecoItemId);

    private bool MasterHasBadges => master.AssetBundleVersion >= FirstMasterVersionWithBadges;

    public void SetupTicket(string json) => ticketTable.Read(json);

    public bool SetupTicket(MasterReply reply) =>
        ticketTable.SetRowsIfAny(reply.m_gasha_ticket?.Select(row => new TicketInfo(row)).ToArray());

    public void SetupApproachItem(string json) => approachItemTable.Read(json);

    public bool SetupApproachItem(MasterReply reply) =>
        approachItemTable.SetRowsIfAny(reply.m_approach_item?.Select(row => new ApproachItemInfo(row)).ToArray());

    public void SetupBadge(string json) => badgeTable.Read(json);

    public bool SetupBadge(MasterReply reply) => ReplaceTable(badgeTable, reply.m_badge);

    public void SetupSticker(string json) => stickerTable.Read(json);

    public bool SetupSticker(MasterReply reply) => ReplaceTable(stickerTable, reply.m_sticker);

    public void SetupPartyDecoItem(string json) => partyDecoItemTable.Read(json);

    public bool SetupPartyDecoItem(MasterReply reply) => ReplaceTable(partyDecoItemTable, reply.m_party_deco_item);

    public TicketInfo? GetTicket(int ticket_id) => ticketTable.Find(ticket_id);

    public TicketInfo[] GetTicketAll() => ticketTable.Rows;

    public ApproachItemInfo? GetApproachItem(int approach_item_id) => approachItemTable.Find(approach_item_id);

    public ApproachItemInfo[] GetApproachItemAll() => approachItemTable.Rows;

    public BadgeInfo? GetBadge(ulong badge_id) => MasterHasBadges ? badgeTable.Find(badge_id) : null;

    public BadgeInfo[] GetBadgeAll() => badgeTable.Rows;

    /// <summary>Returns a unit's badge of a certain rank; null if there is none.</summary>
    public BadgeInfo? FindBadge(ulong unit_id, int rank_id) => MasterHasBadges
        ? Array.Find(badgeTable.Rows, badge => badge.IconId == unit_id && badge.RankId == rank_id)
        : null;

    public StickerInfo? GetSticker(long sticker_id) => stickerTable.Find(sticker_id);

    public StickerInfo[] GetStickerAll() => stickerTable.Rows;

    /// <summary>Returns a decoration for the party. If the table lacks it, returns one that has only its id, or null if the id is 0.</summary>
    public PartyDecoItemInfo? GetPartyDecoItem(int id) =>
        partyDecoItemTable.Find(id) ?? (id > 0 ? new PartyDecoItemInfo(id) : null);

    public PartyDecoItemInfo[] GetPartyDecoItemAll() => partyDecoItemTable.Rows;

    /// <summary>Replaces the rows of a table. If the reply lacks them, the table becomes empty, unlike with <c>SetRowsIfAny</c>.</summary>
    private static bool ReplaceTable<TKey, TRow>(MasterTable<TKey, TRow> table, TRow[]? rows)
        where TKey : notnull
        where TRow : class
    {
        table.SetRows(rows ?? []);
        return rows is not null;
    }
}
