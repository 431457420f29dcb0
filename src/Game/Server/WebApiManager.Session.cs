/*
 * Holds the values that the rest of the game reads as static properties of WebApiManager. Most of
 * them pass through to one SessionState object, which belongs to the manager's Instance; counters,
 * challenge infos and the current party go to AppClient.AppSettings instead. Replies write here,
 * through KeepEnvelope and the Merge methods, and some reply classes read values back as the
 * starting point of their fields. The properties check nothing and raise no event, so whoever
 * shows a value has to read it again.
 */
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>What the server tells beside the player's rows. It lives as long as the program.</summary>
public sealed partial class WebApiManager
{
    /// <summary>Asks for all master data.</summary>
    public const string DefaultMasterLastUpdated = "2000-01-01 00:00:00";

    /// <summary>
    /// Made once with the manager and not replaced, so forgetting a player means setting the
    /// properties back one by one.
    /// </summary>
    private readonly SessionState session = new();

    private static SessionState Session => Instance.session;

    public static long PublicId { get => Session.PublicId; set => Session.PublicId = value; }

    public static string? Cookie { get => Session.Cookie; set => Session.Cookie = value; }

    public static string? WebViewCookie { get => Session.WebViewCookie; set => Session.WebViewCookie = value; }

    /// <summary>
    /// KeepEnvelope can only raise this, so whoever has dealt with the new day must set it to
    /// false.
    /// </summary>
    public static bool IsDateChanged { get => Session.IsDateChanged; set => Session.IsDateChanged = value; }

    public static DateTime LastServerTime { get => Session.LastServerTime; set => Session.LastServerTime = value; }

    /// <summary>
    /// Rewritten with every envelope, so it tells of the latest reply only: a good one replaces the
    /// error before it.
    /// </summary>
    public static int LastErrorCode { get => Session.LastErrorCode; set => Session.LastErrorCode = value; }

    public static DialogMessage? LastDialogMessage { get => Session.LastDialogMessage; set => Session.LastDialogMessage = value; }

    public static string? LastErrorMessage { get => Session.LastErrorMessage; set => Session.LastErrorMessage = value; }

    public static bool ServiceOver { get => Session.ServiceOver; set => Session.ServiceOver = value; }

    public static bool ServiceHideBtns { get => Session.ServiceHideBtns; set => Session.ServiceHideBtns = value; }

    /// <summary>
    /// ApiMaster compares this with the default: if equal, the next good reply replaces
    /// MasterResponse, otherwise it is merged into the tables already there.
    /// </summary>
    public static string MasterLastUpdated { get => Session.MasterLastUpdated; set => Session.MasterLastUpdated = value; }

    public static string MasterOpDate { get => Session.MasterOpDate; set => Session.MasterOpDate = value; }

    /// <summary>
    /// 0 when the server's version text is no whole number that fits a long.
    /// </summary>
    public static long AssetBundleVersion { get => Session.AssetBundleVersion; set => Session.AssetBundleVersion = value; }

    public static bool IsReboot { get => Session.IsReboot; set => Session.IsReboot = value; }

    public static string TitleTemplateIdentifier { get => Session.TitleTemplateIdentifier; set => Session.TitleTemplateIdentifier = value; }

    public static string MansionTemplateIdentifier { get => Session.MansionTemplateIdentifier; set => Session.MansionTemplateIdentifier = value; }

    public static bool IsShopOpen { get => Session.IsShopOpen; set => Session.IsShopOpen = value; }

    /// <summary>
    /// Null until the first good master reply. A later one may change this object in place or put
    /// another in its stead, so a reference held elsewhere can go stale.
    /// </summary>
    public static MasterReply? MasterResponse { get => Session.MasterResponse; set => Session.MasterResponse = value; }

    /// <summary>
    /// Kept in the settings, not in the session state; the date, interval and reward merges change
    /// it only if the reply has a box_hash.
    /// </summary>
    public static int PresentBoxCount { get => AppClient.AppSettings.Counts.PresentBoxCount; set => AppClient.AppSettings.Counts.PresentBoxCount = value; }

    public static int ChallengeClearCount { get => AppClient.AppSettings.Counts.ChallengeClearCount; set => AppClient.AppSettings.Counts.ChallengeClearCount = value; }

    public static ChallengeCountInfo? DailyChallengeInfo { get => AppClient.AppSettings.Counts.DailyChallengeInfo; set => AppClient.AppSettings.Counts.DailyChallengeInfo = value; }

    public static ChallengeCountInfo? WeeklyChallengeInfo { get => AppClient.AppSettings.Counts.WeeklyChallengeInfo; set => AppClient.AppSettings.Counts.WeeklyChallengeInfo = value; }

    public static ChallengeCountInfo? EventChallengeInfo { get => AppClient.AppSettings.Counts.EventChallengeInfo; set => AppClient.AppSettings.Counts.EventChallengeInfo = value; }

    public static int GoodsCampaignRewardCount { get => AppClient.AppSettings.Counts.GoodsCampaignRewardCount; set => AppClient.AppSettings.Counts.GoodsCampaignRewardCount = value; }

    public static int ExploreCount { get => AppClient.AppSettings.Counts.ExploreCount; set => AppClient.AppSettings.Counts.ExploreCount = value; }

    public static ExploreInfo[]? ExploreInfoTable { get => Session.ExploreInfoTable; set => Session.ExploreInfoTable = value; }

    /// <summary>
    /// ApiInterval writes this together with PhotoLimitDate, and makes it true just when that date
    /// is not MinValue; it does not say that the date is still ahead.
    /// </summary>
    public static bool IsPhotoOpen { get => Session.IsPhotoOpen; set => Session.IsPhotoOpen = value; }

    public static DateTime PhotoLimitDate { get => Session.PhotoLimitDate; set => Session.PhotoLimitDate = value; }

    public static U_VisitPlayer? GuestPlayer { get => Session.GuestPlayer; set => Session.GuestPlayer = value; }

    public static M_Banner[] HomeBanners { get => Session.HomeBanners; set => Session.HomeBanners = value; }

    public static M_Banner[] ShopBanners { get => Session.ShopBanners; set => Session.ShopBanners = value; }

    /// <summary>
    /// Each good interval reply replaces this, with null if it brings none, so it has to be read
    /// before the next one comes.
    /// </summary>
    public static ScoreAttackRankingInfo[]? ScoreAttackRankingPopup { get => Session.ScoreAttackRankingPopup; set => Session.ScoreAttackRankingPopup = value; }

    public static ForceNewsIds[]? ForceNewsIdTable { get => Session.ForceNewsIdTable; set => Session.ForceNewsIdTable = value; }

    /// <summary>
    /// A date reply without u_login leaves the count as it is.
    /// </summary>
    public static int LoginDaysCount { get => Session.LoginDaysCount; set => Session.LoginDaysCount = value; }

    public static M_LoginBonus[]? LoginBonusTable { get => Session.LoginBonusTable; set => Session.LoginBonusTable = value; }

    public static U_LoginBonus[] LoginBonusState { get => Session.LoginBonusState; set => Session.LoginBonusState = value; }

    public static int LikeCount { get => Session.LikeCount; set => Session.LikeCount = value; }

    public static int AddApproachCount { get => Session.AddApproachCount; set => Session.AddApproachCount = value; }

    public static int AddExploreCountNum { get => Session.AddExploreCountNum; set => Session.AddExploreCountNum = value; }

    public static bool PassportUpdateFlag { get => Session.PassportUpdateFlag; set => Session.PassportUpdateFlag = value; }

    public static bool EventShopLimitFlag { get => Session.EventShopLimitFlag; set => Session.EventShopLimitFlag = value; }

    public static bool BattlePartyFlag { get => Session.BattlePartyFlag; set => Session.BattlePartyFlag = value; }

    public static bool IsInPuzzle { get => Session.IsInPuzzle; set => Session.IsInPuzzle = value; }

    public static string? TransferCode { get => Session.TransferCode; set => Session.TransferCode = value; }

    public static string? TransferToken { get => Session.TransferToken; set => Session.TransferToken = value; }

    public static string? GashaToken { get => Session.GashaToken; set => Session.GashaToken = value; }

    public static bool EnableUpdateFriendIds { get => Session.EnableUpdateFriendIds; set => Session.EnableUpdateFriendIds = value; }

    public static bool EnableUpdateFriendFollowerIds { get => Session.EnableUpdateFriendFollowerIds; set => Session.EnableUpdateFriendFollowerIds = value; }

    /// <summary>
    /// ApiPlayer puts a new PartyInfo here with each good reply, built from an empty one if the
    /// server names no party; a reference taken earlier then no longer shows the current party.
    /// </summary>
    public static PartyInfo CurrentParty { get => AppClient.AppSettings.CurrentParty; set => AppClient.AppSettings.CurrentParty = value; }

    /// <summary>
    /// Both are needed: an id of 7 without a cookie gives false, and so does a cookie while the id
    /// is still 0.
    /// </summary>
    public static bool IsAuthorized => PublicId != 0 && Cookie is not null;

    /// <summary>
    /// Needs LoginBonusState to be non-null; it starts as an empty array, which gives 0.
    /// </summary>
    public static int LoginBonusCount => LoginBonusState.Length;

    /// <summary>
    /// Private, so other classes get at these fields only through the manager's members. A new
    /// value needs a field here and a property above.
    /// </summary>
    private sealed class SessionState
    {
        public long PublicId;
        public string? Cookie;
        public string? WebViewCookie;
        public bool IsDateChanged;
        public DateTime LastServerTime;
        public int LastErrorCode;
        public DialogMessage? LastDialogMessage;
        public string? LastErrorMessage;
        public bool ServiceOver;
        public bool ServiceHideBtns;
        public string MasterLastUpdated = DefaultMasterLastUpdated;
        public string MasterOpDate = DefaultMasterLastUpdated;
        public long AssetBundleVersion;
        public bool IsReboot;
        public string TitleTemplateIdentifier = "";
        public string MansionTemplateIdentifier = "";
        public bool IsShopOpen;
        public MasterReply? MasterResponse;
        public ExploreInfo[]? ExploreInfoTable;
        public bool IsPhotoOpen;
        public DateTime PhotoLimitDate;
        public U_VisitPlayer? GuestPlayer;
        /// <summary>
        /// Empty rather than null, so the banners can be walked before the first interval reply.
        /// </summary>
        public M_Banner[] HomeBanners = [];
        public M_Banner[] ShopBanners = [];
        public ScoreAttackRankingInfo[]? ScoreAttackRankingPopup;
        public ForceNewsIds[]? ForceNewsIdTable;
        public int LoginDaysCount;
        public M_LoginBonus[]? LoginBonusTable;
        public U_LoginBonus[] LoginBonusState = [];
        public int LikeCount;
        public int AddApproachCount;
        public int AddExploreCountNum;
        public bool PassportUpdateFlag;
        public bool EventShopLimitFlag;
        public bool BattlePartyFlag;
        public bool IsInPuzzle;
        public string? TransferCode;
        public string? TransferToken;
        public string? GashaToken;
        public bool EnableUpdateFriendIds;
        public bool EnableUpdateFriendFollowerIds;
        /// <summary>
        /// Holds one row for each key; readonly fixes the dictionary and not its contents, so it is
        /// emptied with Clear and not by putting a new one in its place.
        /// </summary>
        public readonly Dictionary<ulong, U_ApproachCount> approachCountDic = [];
    }
}
