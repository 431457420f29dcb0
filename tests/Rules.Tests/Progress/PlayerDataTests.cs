/*
 * Checks what PlayerData shows of a player: stamina that returns with time, and money from which
 * amounts can be hidden for a while. Replies of the server are imitated by applying snapshots to
 * the PlayerState, from which PlayerData takes its values. Time moves only when a test advances
 * the clock. xUnit builds a new instance for each test, so state, data and clock are never shared
 * between tests.
 */
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Tests.State;
using Rokkaku.Rules.Tests.Wire;

namespace Rokkaku.Rules.Tests.Progress;

public class PlayerDataTests
{
    private static readonly DateTime Now = new(2026, 4, 1, 12, 0, 0);

    private readonly SpringNight clock = new();
    private readonly PlayerState state;
    private readonly PlayerData data;

    public PlayerDataTests()
    {
        state = new PlayerState(StateFixture.Master(), clock);
        data = new PlayerData(state);
    }

    /// <summary>
    /// The columns are stamina, seconds since the timer began, stamina afterwards and seconds left
    /// on the timer. A point takes 300 seconds and refilling stops at 5: 700 seconds bring two
    /// points and leave 100, while 950 would bring three but only two fit. Exactly 300 seconds
    /// bring no point yet. Stamina above the maximum stays untouched, and a timer that lies in the
    /// future is set to now.
    /// </summary>
    [Theory]
    [InlineData(3, 950, 5, 0)]
    [InlineData(2, 700, 4, 100)]
    [InlineData(4, 300, 4, 300)]
    [InlineData(7, 9999, 7, 9999)]
    [InlineData(3, -9999, 3, 0)]
    public void TimeBringsStaminaBackAndKeepsWhatIsLeft(int stamina, int seconds, int later, int left)
    {
        var (points, timer) = StaminaRecovery.CalculateStaminaAt(stamina, Now.AddSeconds(-seconds), Now, 300);
        Assert.Equal((later, left), (points, (int)(Now - timer).TotalSeconds));
    }

    [Fact]
    public void SpendingBelowTheMaximumStartsTheClock()
    {
        // Stamina may be set above the maximum of 5. Only the step down to 4 starts the wait, and
        // with one point missing it can't exceed 300 seconds.
        data.SetStamina(6);
        data.AddStamina(-2);
        Assert.Equal(4, data.Stamina);
        Assert.InRange(data.StaminaMaxRecoveryTime, 290, 300);
        // Spending more must not restart the wait for the next point.
        clock.Time += TimeSpan.FromSeconds(100);
        data.AddStamina(-1);
        // Of the first 300 seconds 100 have passed, so the next point is 200 away. Two points are
        // missing now, which makes 200 + 300 = 500 until the maximum.
        Assert.Equal((200, 500), (data.StaminaNextRecoveryTime, data.StaminaMaxRecoveryTime));
        data.AddStamina(2);
        Assert.Equal(0, data.StaminaMaxRecoveryTime);
    }

    [Fact]
    public void SummerTimeBringsNoStamina()
    {
        // Two minutes take the local clock from 1:59 to 3:01. Measured by local time, 62 minutes
        // would have filled the stamina; by real time just 120 of the 200 seconds are gone.
        state.Apply(new PlayerSnapshot { u_player = new() { stamina = 1, stamina_next_recovery_time = 200 } });
        clock.Time += TimeSpan.FromMinutes(2);
        data.TickStaminaTimer();
        Assert.Equal((1, 80), (data.Stamina, (int)data.StaminaNextRecoveryTime));
    }

    [Fact]
    public void AReplyAndHiddenAmountsLeaveEachOtherAlone()
    {
        state.Apply(new PlayerSnapshot { u_player = new() { coin = 100, free_dia = 1, dia = 5 } });
        // The hidden amount lasts until the returned object is disposed. Several can be active at
        // once, each with its own amounts.
        var gain = data.SubtractFromShown(coins: 30);
        using (data.SubtractFromShown(diamonds: 2))
        {
            // Free diamonds are spent first.
            Assert.Equal((70, 0, 4), (data.Coins, data.Diamonds, data.PaidDiamonds));
            // A reply replaces the real amounts, and what is hidden is taken from the new ones:
            // with 11 free diamonds both hidden ones fit there, so the paid ones are back at 5.
            state.Apply(new PlayerSnapshot { u_player = new() { coin = 500, free_dia = 11, dia = 5 } });
            Assert.Equal((470, 9, 5), (data.Coins, data.Diamonds, data.PaidDiamonds));
        }

        // Lowering the hidden coins from 30 to 10 shows 20 of them at once, which lets a display
        // count upwards step by step.
        gain.Coins = 10;
        Assert.Equal((490, 16), (data.Coins, data.TotalDiamonds));
        gain.Dispose();
        Assert.Equal(500, data.Coins);
    }

    [Fact]
    public void WhatTheRowSaysIsShownUnderItsName()
    {
        var row = FilledRow.Of<U_Player>();
        row.stamina_over = 0;
        state.Apply(new PlayerSnapshot { u_player = row });

        Assert.Equal((row.coin, row.free_dia, row.dia, row.equip_badge_id), (data.Coins, data.Diamonds, data.PaidDiamonds, data.BadgeId));
        // Pairs columns with properties by name, ignoring case and underscores. A column without
        // such a property is compared with itself and passes, so the ones that are shown under
        // another name are checked by hand above.
        var shown = typeof(PlayerData).GetProperties().ToDictionary(static part => part.Name, part => $"{part.GetValue(data)}", StringComparer.OrdinalIgnoreCase);
        Assert.All(typeof(U_Player).GetFields(), field =>
            Assert.Equal($"{field.GetValue(row)}", shown.GetValueOrDefault(field.Name.Replace("_", ""), $"{field.GetValue(row)}")));
    }

    [Fact]
    public void OnlyMoneyThatWasWonIsMissingInThePurse()
    {
        state.Apply(new PlayerSnapshot { u_player = new() { coin = 100, free_dia = 10, shopping_point = 50 } });
        // Only the first coins and the diamonds are hidden. Coins sent to the present box never
        // reached the purse, orbs aren't money of the purse, and a missing reward is skipped.
        using var won = data.SubtractFromShown(
            new() { RewardType = RewardTypeId.Coin, Num = 30 }, new() { RewardType = RewardTypeId.Coin, Num = 40, SendTo = RewardTo.PresentBox },
            new() { RewardType = RewardTypeId.Dia, Num = 2 }, new() { RewardType = RewardTypeId.Orb, Num = 7 }, null);
        Assert.Equal((70, 8, 50), (data.Coins, data.Diamonds, data.ShoppingPoint));
        // Showing one reward gives back its 30 coins alone; the diamonds stay hidden until they
        // are shown or the object is disposed.
        won.ShowReward(new() { RewardType = RewardTypeId.Coin, Num = 30 });
        Assert.Equal((100, 8), (data.Coins, data.Diamonds));
    }

    [Fact]
    public void RewardsThatThePlayerCannotHoldAreNotHidden()
    {
        var full = (PlayerData.MaxCoins, PlayerData.MaxDiamonds, PlayerData.MaxShoppingPoint);
        // With every amount at its limit a reward adds nothing, so hiding it would show less than
        // the player had before.
        state.Apply(new PlayerSnapshot { u_player = new() { coin = full.MaxCoins, free_dia = full.MaxDiamonds, shopping_point = full.MaxShoppingPoint } });
        using var won = data.SubtractFromShown(
            new RewardInfo { RewardType = RewardTypeId.Coin, Num = 30 }, new RewardInfo { RewardType = RewardTypeId.Dia, Num = 2 },
            new RewardInfo { RewardType = RewardTypeId.Point, Num = 40 });
        Assert.Equal(full, (data.Coins, data.Diamonds, data.ShoppingPoint));
    }

    /// <summary>A clock that begins one minute before summer time.</summary>
    private sealed class SpringNight : TimeProvider
    {
        /// <summary>
        /// This is 1:59 local time, since the zone below is one hour ahead of UTC.
        /// </summary>
        private static readonly DateTime Start = new(2026, 3, 29, 0, 59, 0, DateTimeKind.Utc);
        private static readonly TimeZoneInfo.TransitionTime
            Spring = TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 3, 29),
            Autumn = TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 3, 0, 0), 10, 25);

        public DateTimeOffset Time { get; set; } = Start;

        /// <summary>
        /// A zone with its own rule makes the jump from 2:00 to 3:00 happen on any machine,
        /// whatever its local settings are.
        /// </summary>
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone(
            "Summer", TimeSpan.FromHours(1), "", "", "", [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
                DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), Spring, Autumn)]);

        public override DateTimeOffset GetUtcNow() => Time;
    }
}
