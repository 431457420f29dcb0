/*
 * Covers the rooftop party: the camera's field of view, the time left, what a party costs, and
 * whether the daily gifts pay for it. The first three call static methods with made-up values. The
 * last reads the game's real tables, so a change of the content can make it fail without any
 * change of code.
 */
using System.Globalization;
using Rokkaku.Game.Party;

namespace Rokkaku.Game.Tests.Party;

public class RooftopTests
{
    /// <summary>
    /// The view never falls below 40. For narrower windows it grows so that aspect times view stays
    /// near 71.12: 71.12 / (4/3) = 53.34.
    /// </summary>
    [Theory]
    [InlineData(2, 40)]
    [InlineData(16 / 9f, 40.008f)]
    [InlineData(4 / 3f, 53.34f)]
    public void NarrowWindowsSeeTheWholeRoof(float aspect, float view) => Assert.Equal(view, RooftopCamera.FieldOfView(aspect), 0.01f);

    /// <summary>
    /// Seconds are left out when the minutes are read: 2:24:40 gives 24 and 2:23:59 gives 23. After
    /// the end the time is zero, not negative.
    /// </summary>
    [Theory]
    [InlineData("13:05:20", 2, 24)]
    [InlineData("13:06:01", 2, 23)]
    [InlineData("15:31:00", 0, 0)]
    public void ThePartyTellsHowLongItGoesOn(string now, int hours, int minutes)
    {
        var left = PartyInfoPanel.GetTimeLeft(new DateTime(2026, 5, 1, 15, 30, 0), DateTime.Parse("2026-05-01 " + now, CultureInfo.InvariantCulture));
        Assert.Equal((hours, minutes), ((int)left.TotalHours, left.Minutes));
    }

    /// <summary>
    /// The missing amounts are 100 - 80 = 20 party points and 150 - 100 = 50 furniture points. The
    /// player has no invite cards, which matters just when there are guests.
    /// </summary>
    [Theory]
    [InlineData(false, "PartyPoint 20, FurniturePoint 50")]
    [InlineData(true, "PartyPoint 20, InviteCard 1, FurniturePoint 50")]
    public void OnlyThoseWhoInviteNeedCards(bool hasGuests, string lacking)
    {
        var costs = PartyCost.GetPartyCosts(new GlobalSettings { UsePartyPoint = 100, UseInviteCard = 1 }, new U_PartyPoint { party_point = 80 },
            100, hasGuests, new PartyDecoItemInfo { UseDecoPoint = 150 });
        Assert.Equal(lacking, string.Join(", ", costs.Where(cost => cost.MissingAmount > 0).Select(cost => $"{cost.Key} {cost.MissingAmount}")));
    }

    /// <summary>A player who comes every day gets enough for two parties a week, with guests of her choice.</summary>
    [Fact]
    public void DailyGiftsPayForTwoPartiesAWeek()
    {
        var settings = Read("m_global_setting");
        var rewards = Read("m_reward_management").AsArray()
            .ToDictionary(row => (int)row!["RewardManagementId"]!, row => (Type: (int?)row!["RewardType"], Num: (int)row["Num"]!));
        var week = Read("m_login_bonus").AsArray().First(row => (int)row!["login_bonus_type"]! == 1)!["reward"]!.AsArray();
        // A day can have up to three rewards. A missing one becomes id 0, and ids that aren't in
        // the reward table are skipped before the amounts of the wanted type are added up.
        int Sum(RewardTypeId type) => week.SelectMany(day => (string[])["1", "2", "3"], (day, n) => (int?)day!["reward_management_id" + n] ?? 0)
            .Where(rewards.ContainsKey).Select(id => rewards[id]).Where(reward => reward.Type == (int)type).Sum(reward => reward.Num);
        // The sums below speak of a week only if the bonus has exactly seven days.
        Assert.Equal(7, week.Count);
        Assert.True(Sum(RewardTypeId.PartyPoint) >= 2 * (int)settings["UsePartyPoint"]!);
        Assert.True(Sum(RewardTypeId.InviteCard) >= 2 * (int)settings["UseInviteCard"]!);
    }

    private static System.Text.Json.Nodes.JsonNode Read(string table) =>
        System.Text.Json.Nodes.JsonNode.Parse(File.ReadAllText(Path.Combine(GameFiles.Content, "master", table + ".json")))!;
}
