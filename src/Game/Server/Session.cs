using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Server;

/// <summary>What the server tells one player beside the player's rows. Whoever logs out leaves nothing of it behind.</summary>
public sealed class Session
{
    public long PublicId;
    public string? Cookie, WebViewCookie;
    public bool IsDateChanged;

    /// <summary>The server's day whose news have been read.</summary>
    public DateTime DayOfNews { get; internal set; }

    public int LastErrorCode;
    public DialogMessage? LastDialogMessage;
    public string? LastErrorMessage;

    public ExploreInfo[]? ExploreInfoTable;
    public bool IsPhotoOpen;
    public DateTime PhotoLimitDate;
    public U_VisitPlayer? GuestPlayer;
    public M_Banner[] HomeBanners = [], ShopBanners = [];

    /// <summary>Which of them hangs there now, at home and in the market.</summary>
    public readonly int[] BannerPlaces = new int[2];

    /// <summary>How contests have ended, until the player comes home and hears of it.</summary>
    public readonly Queue<ScoreAttackRankingInfo> RankingResults = new();
    public ForceNewsIds[]? ForceNewsIdTable;

    public int LoginDaysCount, LikeCount, AddApproachCount, AddExploreCountNum;
    public bool PassportUpdateFlag, EventShopLimitFlag, IsInPuzzle;
    public string? TransferCode, TransferToken, GashaToken;

    /// <summary>Boosts are bought with these until the player chooses coins.</summary>
    public bool PaysInDiamonds = true;

    /// <summary>Who follows whom may have changed since it was last asked for.</summary>
    public bool EnableUpdateFriendIds = true, EnableUpdateFriendFollowerIds = true;

    internal long IdBeforeTransfer;

    private readonly Dictionary<ulong, U_ApproachCount> approachCounts = [];
    private ApiCall<ApiFriendFollowerIds.Response>? followers;

    /// <summary>How many expeditions are back and wait.</summary>
    public int ExploreCount => ExploreInfoTable?.Count(static explore => DateText.Parse(explore.end_time) <= AppClient.Now) ?? 0;

    public bool IsAuthorized => PublicId != 0 && Cookie is not null;

    public LoginBonuses Bonuses { get; } = new();

    /// <summary>How often a character has been given something today.</summary>
    public int GetApproachCount(ulong unit_id) => approachCounts.GetValueOrDefault(unit_id)?.approach_count ?? 0;

    public int[]? GetApproachCountIds(ulong unit_id) => approachCounts.GetValueOrDefault(unit_id)?.approach_item_id_list;

    /// <summary>Who follows the player: asked for once, and again when somebody was sent away or a new day has come.</summary>
    public ApiCall<ApiFriendFollowerIds.Response> AskFollowers()
    {
        if (followers is { IsBusy: true } or { StatusCode: WebApiStatus.OK } && !EnableUpdateFriendFollowerIds) return followers;
        EnableUpdateFriendFollowerIds = false;
        return followers = WebApiManager.Post(new ApiFriendFollowerIds());
    }

    internal void SetApproachCount(U_ApproachCount[]? list, bool reset)
    {
        if (reset) approachCounts.Clear();
        foreach (var row in list ?? []) approachCounts[row.unit_id] = new U_ApproachCount(row);
    }

    internal void KeepEnvelope(ApiResponse reply)
    {
        var time = DateText.Parse(reply.date);
        if (time.Ticks == 0) throw new FormatException("The reply has no date.");
        WebApiManager.Server.LastServerTime = time;
        AppClient.Day.ResetElaspsedTime();
        // A reply that was overtaken by the day's news still says that there are some.
        IsDateChanged |= reply.date_changed_flag && time.Date != DayOfNews;
        (LastErrorCode, LastDialogMessage, LastErrorMessage) = (reply.error_code, reply.dialog_message, reply.error_message);
    }
}
