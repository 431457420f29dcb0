using System.Globalization;

namespace Rokkaku.Game.Home;

/// <summary>Shows on some buttons of the house how many things wait there for the player, and hides buttons that can't be used at present.</summary>
public sealed class HomeBadges : EngineBehaviour
{
    private readonly List<(Badge Badge, Func<int> Count)> badges = [];
    private DateTime photoEndDate;

    protected override void OnCreated()
    {
        var counts = AppClient.AppSettings.UnclaimedRewardCounts;
        AddBadge("PresentBox", () => counts.PresentBoxCount);
        AddBadge("Challenge", () => counts.ChallengeClearCount);
        AddBadge("ExploreButton", () => WebApiManager.Session.ExploreCount);
        AddBadge("TreasureBox", CountTreasureBoxes);
        AddBadge("FurnitureShop", CountTreasureBoxes);
    }

    protected override void Update()
    {
        foreach (var (badge, count) in badges) badge.ShowCount(count());
        Node.ShowPart("PhotoButton", Features.IsEnablePhoto && WebApiManager.Session.IsPhotoOpen);
        ShowPhotoEndDate(WebApiManager.Session.PhotoLimitDate);
        Node.ShowPart("PartyButton", Features.IsEnableParty);
        Node.ShowPart("ExploreButton", Features.IsEnableExplore);
        Node.ShowPart("RankingButton", Features.IsEnableScoreRanking);
    }

    /// <summary>Shows the date until which the player can take photographs, if that is less than a year away.</summary>
    private void ShowPhotoEndDate(DateTime limit)
    {
        if (limit == photoEndDate) return;
        photoEndDate = limit;
        Node.ShowPart("Limit", limit > AppClient.CurrentDateTime && limit < AppClient.CurrentDateTime.AddYears(1));
        Node.SetText("Limit", limit.ToString(AppText.Common("PhotoLimitDate"), CultureInfo.InvariantCulture));
    }

    /// <summary>Returns how many treasure boxes can be opened now.</summary>
    private static int CountTreasureBoxes() => AppClient.Player.TreasureBox.GetCount(AppClient.CurrentDateTime, ResourceManager.RewardDatabase);

    private void AddBadge(string button, Func<int> count)
    {
        if (Node.FindDeep(button)?.GetInChildren<Badge>(true) is { } badge) badges.Add((badge, count));
    }
}
