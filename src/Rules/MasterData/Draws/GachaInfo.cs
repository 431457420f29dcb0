namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>A draw on offer, with its prices and limits.</summary>
public class GachaInfo : GachaId
{
    public string Name = "";
    public GachaType Type;

    /// <summary>The number of the special template with which the shop shows this draw; 0 if it has none.</summary>
    public int SpecialBannerId;
    public long StartTime;
    public long EndTime;
    public int Coin;
    public int Coin10;
    public int Dia;
    public int Dia10;
    public int PaidDia;
    public int PaidDia10;
    public GachaConsumeTicket Ticket1 = new();

    /// <summary>The price in a second kind of tickets.</summary>
    public GachaConsumeTicket Ticket2 = new();
    public int[] Odds = [];
    public int RewardIdBox;
    public int RewardId10;
    public int LimitCount;
    public int RemainCount;
    public int LoopCount;
    public string NewsUrl = "";
    public string MovieUrl = "";
    public string BannerFile = "";
    public int OrbCount;

    /// <summary>The player's row for this draw; null if there is none.</summary>
    public U_Gasha? u_gasha;

    public GachaInfo()
    {
    }

    public GachaInfo(M_Gasha row)
        : base(row.gasha_id)
    {
        Name = row.gasha_name ?? "";
        Type = (GachaType)row.gasha_type;
        SpecialBannerId = row.gasha_special_template_id;
        StartTime = UnixTime.SecondsOf(DateText.ParseOrDefault(row.op_date));
        EndTime = UnixTime.SecondsOf(DateText.ParseOrDefault(row.ed_date));
        (Coin, Coin10) = (row.consume_coin, row.consume_coin_multi);
        (Dia, Dia10) = (row.consume_dia, row.consume_dia_multi);
        (PaidDia, PaidDia10) = (row.consume_purchase_dia, row.consume_purchase_dia_multi);
        Ticket1 = new(row.gasha_ticket_id, row.consume_ticket, row.consume_ticket_multi);
        Ticket2 = new(row.gasha_ticket_id_specific, row.consume_ticket_specific, row.consume_ticket_multi_specific);
        RewardIdBox = row.reward_management_id_box;
        RewardId10 = row.reward_management_id_multi;
        LimitCount = row.limit_count;
        RemainCount = row.limit_count;
        LoopCount = row.loop_count;
        NewsUrl = row.news_url ?? "";
        MovieUrl = row.url_scheme ?? "";
        BannerFile = row.banner_url ?? "";
        OrbCount = row.orb_count;
    }

    public string? MovieURL => string.IsNullOrEmpty(MovieUrl) ? null : MovieUrl;

    /// <summary>The draw's picture. The shop stores it here once the picture is loaded; until then, this is null.</summary>
    public object? BannerTexture { get; set; }

    /// <summary>Whether the player has reached the draw's limit of uses or, for draws with steps or a stamp card, of rounds.</summary>
    public bool IsUsedUp => this is { LimitCount: >= 1, RemainCount: 0 }
        or { Type: GachaType.StepUp or GachaType.Stamp, LoopCount: >= 1, u_gasha.remaining_loop_count: < 1 };

    public bool IsActive(DateTime now) => UnixTime.DateOf(StartTime) <= now && now <= UnixTime.DateOf(EndTime);
}
