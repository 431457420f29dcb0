using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>What the game remembers of one player besides the player's rows, until the player logs out. Most of it comes from the server.</summary>
public sealed class Session
{
    /// <summary>How long the client waits for a reply. If a reply is older, the server made it for an earlier attempt, and stored it.</summary>
    private static readonly TimeSpan MaxReplyDelay = TimeSpan.FromSeconds(ApiTransport.WEBREQUEST_TIMEOUT_SECONDS);

    public long PublicId;
    public string? Cookie, WebViewCookie;
    public bool IsDateChanged;

    /// <summary>
    /// Whether the server has answered a repeated request with an old stored reply, so that the game may show an outdated time and stamina. If so,
    /// <see cref="ServerPoller"/> requests the news of the day, which corrects both.
    /// </summary>
    internal bool HasOldReply;

    /// <summary>The date, by the server's clock, on which the game last loaded the news of the day.</summary>
    public DateTime LoadedDay { get; internal set; }

    public int LastErrorCode;
    public DialogMessage? LastDialogMessage;
    public string? LastErrorMessage;

    public ExploreInfo[]? ExploreInfoTable;
    public bool IsPhotoOpen;
    public DateTime PhotoLimitDate;
    public U_VisitPlayer? GuestPlayer;
    public M_Banner[] HomeBanners = [], ShopBanners = [];

    /// <summary>The index of the current banner at home, and of the one in the shop.</summary>
    public readonly int[] CurrentBannerIndexes = new int[2];

    /// <summary>The results of ended score contests that the game hasn't shown yet.</summary>
    public readonly Queue<ScoreAttackRankingInfo> RankingResults = new();
    public ForceNewsIds[]? ForceNewsIdTable;

    public int LoginDaysCount, LikeCount, AddApproachCount, AddExploreCountNum, SpentThisMonth;
    public bool PassportUpdateFlag, EventShopLimitFlag, IsInPuzzle;
    public string? TransferCode, TransferToken, GashaToken;

    /// <summary>Whether boosts cost diamonds instead of coins, as they do until the player chooses coins.</summary>
    public bool PaysBoostsInDiamonds = true;

    /// <summary>
    /// Whether to request again the ids of the players whom this player follows (first value), and of this player's followers (second value). The
    /// game never reads the first value.
    /// </summary>
    public bool EnableUpdateFriendIds = true, EnableUpdateFriendFollowerIds = true;

    internal long IdBeforeTransfer;

    private readonly Dictionary<ulong, U_ApproachCount> todaysGifts = [];
    private ApiCall<ApiFriendFollowerIds.Response>? followersCall;

    /// <summary>The number of expeditions that are back but whose parcel hasn't been taken yet.</summary>
    public int ExploreCount => ExploreInfoTable?.Count(static explore => DateText.ParseOrDefault(explore.end_time) <= AppClient.CurrentDateTime) ?? 0;

    public bool IsAuthorized => PublicId != 0 && Cookie is not null;

    public LoginBonuses Bonuses { get; } = new();

    /// <summary>Returns how many gifts the player has given to a unit today.</summary>
    public int GetApproachCount(ulong unit_id) => todaysGifts.GetValueOrDefault(unit_id)?.approach_count ?? 0;

    public int[]? GetApproachCountIds(ulong unit_id) => todaysGifts.GetValueOrDefault(unit_id)?.approach_item_id_list;

    /// <summary>
    /// Requests the ids of the player's followers. A running or successful request is used again, unless
    /// <see cref="EnableUpdateFriendFollowerIds"/> is set.
    /// </summary>
    public ApiCall<ApiFriendFollowerIds.Response> RequestFollowers()
    {
        if (followersCall is { IsBusy: true } or { StatusCode: WebApiStatus.OK } && !EnableUpdateFriendFollowerIds) return followersCall;
        EnableUpdateFriendFollowerIds = false;
        return followersCall = WebApiManager.Post(new ApiFriendFollowerIds());
    }

    internal void UpdateTodaysGifts(U_ApproachCount[]? list, bool reset)
    {
        if (reset) todaysGifts.Clear();
        foreach (var row in list ?? []) todaysGifts[row.unit_id] = new U_ApproachCount(row);
    }

    internal void ApplyEnvelope(ApiResponse reply)
    {
        var time = DateText.ParseOrDefault(reply.date);
        if (time.Ticks == 0) throw new FormatException("The reply has no date.");
        HasOldReply |= ResourceManager.IsPlayerDataReady && AppClient.CurrentDateTime - time > MaxReplyDelay;
        WebApiManager.ServerInfo.LastServerTime = time;
        AppClient.ServerPoller.ResetElaspsedTime();
        // The flag means that the news of the day hasn't been requested yet. An older reply can arrive after the news: then its flag is ignored.
        IsDateChanged |= reply.date_changed_flag && time.Date != LoadedDay;
        (LastErrorCode, LastDialogMessage, LastErrorMessage) = (reply.error_code, reply.dialog_message, reply.error_message);
    }
}
