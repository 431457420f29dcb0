/*
 * Checks how furniture in a room replaces, removes and restores other furniture. The field holds
 * one small catalogue, and xUnit builds a new instance for each case, so no case sees the
 * furniture of another. Each test sets the saved items first, because changes are measured against
 * them.
 */
using static Rokkaku.Rules.MasterData.Items.ItemCategory;

namespace Rokkaku.Rules.Tests.Collection;

public class RoomFurnitureTests
{
    private readonly RoomFurniture room = new(MasterData.Masters.Of(new MasterReply
    {
        m_item =
        [
            Item(100000, Wallpaper), Item(1, Wallpaper), Item(2, Wallpaper),
            Item(10, Ceiling, "100000"), Item(11, Ceiling, "001000"), Item(12, Ceiling, "111000"),
            Item(20, Wall), Item(21, Wall), Item(30, FloorL, "000010"), Item(31, FloorL, "000001"),
            Item(40, FloorS), Item(41, FloorS), Item(50, Special), Item(51, Special),
        ],
    }).ItemDatabase);

    /// <summary>
    /// Bits tell which parts of a category an item fills. 100000 and 001000 don't meet, so 10 and
    /// 11 stay together, but 111000 meets both and 12 replaces them. Wallpaper 100000 returns once
    /// no other is chosen, and unknown ids do nothing.
    /// </summary>
    [Theory]
    [InlineData("1 2", "2")]
    [InlineData("1 1", "100000")]
    [InlineData("100000", "100000")]
    [InlineData("10 11 30 31", "100000 10 11 30 31")]
    [InlineData("10 11 12", "100000 12")]
    [InlineData("20 21 40 41 50 51", "100000 21 41 51")]
    [InlineData("20 40 20", "100000 40")]
    [InlineData("99 6", "100000")]
    public void NewThingsSendOldOnesHomeAndASecondTapTakesThemOut(string chosen, string placed)
    {
        room.SetSavedItems([]);
        foreach (var id in chosen.Split(' ')) room.Toggle(int.Parse(id));
        Assert.Equal(placed, string.Join(' ', room.Placed));
    }

    [Fact]
    public void OnlyARoomThatLooksOtherwiseHasChanged()
    {
        room.SetSavedItems([10, 40]);
        room.Toggle(10);
        Assert.True(room.IsChanged);
        room.Toggle(10);
        Assert.False(room.IsChanged);
        room.Toggle(41);
        room.Restore();
        Assert.Equal([100000, 40, 10], room.Placed.OrderByDescending(id => id));
        // Unlike Toggle, Add leaves an item in place that is already there.
        room.Add(40);
        room.Toggle(1);
        Assert.Equal([10, 40, 1], room.MarkAsSaved());
        Assert.False(room.IsChanged);
    }

    private static ItemInfo Item(int id, ItemCategory category, string bits = "") => new() { ItemId = id, CategoryType = category, Bits = bits };
}
