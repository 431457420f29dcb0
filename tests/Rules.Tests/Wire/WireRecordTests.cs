using Rokkaku.Rules.Wire;
using Xunit;

namespace Rokkaku.Rules.Tests.Wire;

public class WireRecordTests
{
    [Theory]
    [InlineData("2000-01-01 00:00:00", false)]
    [InlineData("2000-01-01 00:00:01", true)]
    [InlineData(null, false)]
    [InlineData("soon", false)]
    public void PartyIsOpenUnlessItsDateSaysNone(string? date, bool open) =>
        Assert.Equal(open, new PartyInfo(new PartyInfo { ed_date = date }).IsOpen);

    [Fact]
    public void MasterDeltaReplacesInPlaceAppendsAndRemovesNothing()
    {
        U_Item[] held = [new() { item_id = 1 }, new() { item_id = 2 }];
        U_Item[] changed = [new() { item_id = 2 }, new() { item_id = 3 }, new() { item_id = 2 }];

        var merged = MasterDelta.updateResponse(held, changed, (one, other) => one.item_id == other.item_id);

        Assert.Equal([held[0], changed[2], changed[1]], merged!);
        Assert.Same(held, MasterDelta.updateResponse(held, [], (_, _) => true));
        Assert.Equal(changed[..2], MasterDelta.updateResponse(null, changed[..2], (_, _) => false)!);
    }
}
