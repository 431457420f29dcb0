/*
 * Compares the asset bundle version in WebApiManager.ServerInfo with a fixed threshold for each
 * switch; only IsEnableTestRankingResult skips that test. Nothing is cached, so a switch can
 * change during a run when a reply to ApiMaster brings another version. A version that can't be
 * parsed is stored as 0, which turns off all switches with a threshold.
 */
namespace Rokkaku.Game.Client;

/// <summary>Tells which features are available. Nearly all need content of a certain date or later.</summary>
public static class Features
{
    public static bool IsEnableScoreRanking => CheckAssetBundleVersion(20250218);

    public static bool IsEnableTreasureBox => CheckAssetBundleVersion(20250218);

    public static bool IsEnablePremiumRoom => CheckAssetBundleVersion(20250218);

    public static bool IsEnableShopMenu => CheckAssetBundleVersion(20250218);

    public static bool IsEnableEnterReservation => CheckAssetBundleVersion(20250329);

    public static bool IsEnableLivingTogether => CheckAssetBundleVersion(20250329);

    public static bool IsEnableUnitSkillTicket => CheckAssetBundleVersion(20250517);

    public static bool IsEnableNewItemSeriesText => CheckAssetBundleVersion(20250517);

    public static bool IsEnableNewEnemyHintText => CheckAssetBundleVersion(20250517);

    public static bool IsEnableNewFollowRankingReward => CheckAssetBundleVersion(20250517);

    public static bool IsEnablePointExchange => CheckAssetBundleVersion(20250703);

    public static bool IsEnableTreasureBoxOpenGE2 => CheckAssetBundleVersion(20250717);

    public static bool IsEnableApproachItem => CheckAssetBundleVersion(20251107);

    public static bool IsEnableExplore => CheckAssetBundleVersion(20251107);

    public static bool IsEnableChallengeHeader => CheckAssetBundleVersion(20251203);

    public static bool IsEnableUnlockAll => CheckAssetBundleVersion(20260228);

    public static bool IsEnableCottage => CheckAssetBundleVersion(20260410);

    public static bool IsEnableDeck => CheckAssetBundleVersion(20260428);

    public static bool IsEnableRarityBreak => CheckAssetBundleVersion(20260728);

    public static bool IsEnableParty => CheckAssetBundleVersion(20261009);

    public static bool IsEnablePhoto => CheckAssetBundleVersion(20261009);

    /// <summary>
    /// A constant, so no content version turns this on.
    /// </summary>
    public static bool IsEnableTestRankingResult => false;

    /// <summary>
    /// The comparison is inclusive and purely numeric: at version 20250517 the switches for
    /// 20250517 and earlier are on, while IsEnablePointExchange, at 20250703, is still off. A
    /// threshold needs all eight digits to keep its place in date order.
    /// </summary>
    public static bool CheckAssetBundleVersion(long version) => WebApiManager.ServerInfo.AssetBundleVersion >= version;
}
