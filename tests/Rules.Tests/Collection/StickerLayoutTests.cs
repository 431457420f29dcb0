/*
 * Checks the stickers on a player's card and on a party board, and the filter that finds fitting
 * stickers for two characters. A layout starts from saved rows, and AddOrMove, Remove and Restore
 * change it; HasChanged compares it with those rows. Cards have limits by category, while a party
 * has a single limit for the whole board. The tests share a catalogue of five categories with 25
 * stickers each.
 */
using static Rokkaku.Rules.Collection.StickerCategory;
using static Rokkaku.Rules.Collection.StickerFilter;

namespace Rokkaku.Rules.Tests.Collection;

public class StickerLayoutTests
{
    /// <summary>
    /// Each category's ids start at its own hundred, so sticker_id / 100 tells the category in the
    /// checks below.
    /// </summary>
    private const int Plain = 100, Shining = 200, Treasure = 300, Nice = 400, Sheet = 500;

    private readonly ItemDatabase items = MasterData.Masters.Of(new MasterReply
    {
        m_sticker = [.. new[] { (Plain, Normal), (Shining, Shiny), (Treasure, Ex), (Nice, Deco), (Sheet, Board) }
            .SelectMany(kind => Enumerable.Range(0, 25)
                .Select(i => new StickerInfo { StickerId = kind.Item1 + i, Category = (int)kind.Item2, StickerCost = 2 }))],
    }).ItemDatabase;

    private readonly GlobalSettings settings = new() { DekoMaxParam = 30, PartyStickerLimit = 12 };

    /// <summary>
    /// Nine stickers of each of the five kinds are offered. The card keeps 1 sheet, 9 plain, 1
    /// shining, 1 treasure and 8 deco stickers, which are 20 stickers at a cost of 2 each, hence
    /// 40.
    /// </summary>
    [Fact]
    public void ACardTakesNoMoreThanOneRequestCanSend()
    {
        var card = StickerLayout.OfCard(items, settings, []);
        foreach (var kind in (int[])[Plain, Shining, Treasure, Nice, Sheet])
            for (var i = 0; i < 9; i++) card.AddOrMove(new U_StickerSet(1, kind + i));

        // The sheet comes first. Plain and shining stickers share a limit of ten. A new treasure or sheet replaces the one before.
        Assert.Equal("1 9 1 1 8",
            string.Join(' ', card.StickersBackToFront.GroupBy(static row => row.sticker_id / 100).Select(static kind => kind.Count())));
        Assert.Equal([true, true, false, true, false], Enum.GetValues<StickerCategory>().Select(card.IsFull));
        Assert.Equal(
            (Treasure + 8, Sheet + 8, 40),
            (card.StickersBackToFront.Single(static row => row.sticker_id / 100 == 3).sticker_id, card.BackgroundSticker!.StickerId, card.Cost));
        // The plain stickers are full, but this one is already on the card, so it is moved and
        // needs no free place. Removing it then frees a place for a shining one, because both
        // kinds share their limit.
        Assert.True(card.AddOrMove(new U_StickerSet(1, Plain, 0, 5, 5, 150, 0)));
        card.Remove(Plain);
        Assert.False(card.IsFull(Shiny));
    }

    [Fact]
    public void APartyTakesAnythingUpToItsLimit()
    {
        // Treasures don't replace each other here: 12 of the 25 stay, as PartyStickerLimit says.
        // The board is then full for plain stickers too, though it holds none.
        var board = StickerLayout.OfParty(items, settings, []);
        for (var i = 0; i < 25; i++) board.AddOrMove(new U_StickerSet(0, Treasure + i));
        Assert.Equal(12, board.StickersBackToFront.Count);
        Assert.True(board.IsFull(Normal));
    }

    [Fact]
    public void WhoeverIsTouchedLiesInFrontAndCanBePutBack()
    {
        // The rows come in another order than their priorities (2, 0, 1), so the layout has to
        // sort them. The first one in StickersBackToFront is then 200, the one furthest back.
        var card = StickerLayout.OfCard(items, settings,
            [new(1, Plain, 2, 0, 0, 150, 0), new(1, Shining, 0, 0, 0, 150, 0), new(1, Nice, 1, 0, 0, 150, 0)]);
        Assert.Equal("200 400 100", Order());
        Assert.False(card.HasChanged);

        card.AddOrMove(card.StickersBackToFront[0]);
        Assert.Equal("400 100 200", Order());
        Assert.True(card.HasChanged);
        // Restore has to bring back the removed sticker as well as the old order.
        card.Remove(Nice);
        card.Restore();
        Assert.Equal("200 400 100", Order());
        Assert.False(card.HasChanged);

        string Order() => string.Join(' ', card.StickersBackToFront.OrderBy(static row => row.priority).Select(static row => row.sticker_id));
    }

    /// <summary>The player looks at the front sticker and at the sheet, and then leaves without a question about changes.</summary>
    [Fact]
    public void TouchingTheFrontStickerOrTheSheetChangesNothing()
    {
        // The sheet is saved with the higher priority, 1, but it lies behind the others anyway.
        // Neither this nor the touches may count as a change.
        var card = StickerLayout.OfCard(items, settings, [new(1, Plain, 0, 0, 0, 150, 0), new(1, Sheet, 1, 0, 0, 150, 0)]);
        card.AddOrMove(card.FindById(Plain)!);
        card.AddOrMove(card.FindById(Sheet)!);
        Assert.False(card.HasChanged);
    }

    /// <summary>
    /// Xor takes a flag out only as long as Default contains it. With Effective, one character must
    /// have the first two attributes and the other the third, in either order of the two, and 0
    /// asks for nothing. So 1, 2, 3 fits, but 1, 3 fails because nobody has both, and 4, 0, 2 fits
    /// with the roles exchanged.
    /// </summary>
    [Theory]
    [InlineData(Default, 10001, 0, 0, 0, true)]
    [InlineData(Default ^ Match, 10001, 0, 0, 0, false)]
    [InlineData(Default | Effective, 10001, 1, 0, 0, true)]
    [InlineData(Default | Effective, 10001, 1, 3, 0, false)]
    [InlineData(Default | Effective, 10001, 1, 2, 3, true)]
    [InlineData(Default | Effective, 10001, 1, 2, 1, false)]
    [InlineData(Default | Effective, 10001, 4, 0, 2, true)]
    public void AFilterKnowsWhomAStickerSuits(StickerFilter filter, int skill, int first, int second, int third, bool fits) => Assert.Equal(
        fits,
        filter.Fits(items, new StickerInfo { PassiveSkillSetId = skill, TargetId1 = first, TargetId2 = second, TargetId3 = third },
            new UnitInfo { AttrId = [1, 2] }, new UnitInfo { AttrId = [3, 4] }));

    /// <summary>
    /// A treasure with unit 0 is for everybody and falls under ExAny; one with a unit falls under
    /// ExUnit. Effective asks whether that unit is one of the two characters, here 1 and 2, so 9
    /// fails and 0 passes.
    /// </summary>
    [Theory]
    [InlineData(Default, 9, true)]
    [InlineData(Default ^ ExUnit, 9, false)]
    [InlineData(Default ^ ExAny, 9, true)]
    [InlineData(Default | Effective, 9, false)]
    [InlineData(Default | Effective, 2, true)]
    [InlineData(Default | Effective, 0, true)]
    [InlineData(Default ^ ExAny, 0, false)]
    public void ATreasureIsForOneOrForAll(StickerFilter filter, ulong unit, bool fits) => Assert.Equal(
        fits,
        filter.Fits(items, new StickerInfo { Category = (int)Ex, TargetUnitId = unit }, new UnitInfo { UnitId = 1 }, new UnitInfo { UnitId = 2 }));
}
