using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;
using Xunit;

namespace Rokkaku.Rules.Tests.Progress;

public class PlayerDataTests
{
    private static readonly DateTime Now = new(2026, 4, 1, 12, 0, 0);

    [Theory]
    [InlineData(3, 950, 5, 0)]
    [InlineData(2, 700, 4, 100)]
    [InlineData(4, 300, 4, 300)]
    [InlineData(7, 9999, 7, 9999)]
    public void Time_brings_stamina_back_and_keeps_what_is_left(int stamina, int seconds, int later, int left)
    {
        var (points, timer) = StaminaRecovery.Recover(stamina, Now.AddSeconds(-seconds), Now, 300);
        Assert.Equal((later, left), (points, (int)(Now - timer).TotalSeconds));
    }

    [Fact]
    public void Spending_below_the_maximum_starts_the_clock()
    {
        var master = new MasterDatabase();
        var data = new PlayerData(master, new PlayerState(master, TimeProvider.System).player, TimeProvider.System);
        data.Stamina = 6;
        data.AddStamina(-2);
        Assert.Equal(4, data.Stamina);
        Assert.InRange(data.StaminaMaxRecoveryTime, 290, 300);
        data.AddStamina(1);
        Assert.Equal(0, data.StaminaMaxRecoveryTime);
    }
}
