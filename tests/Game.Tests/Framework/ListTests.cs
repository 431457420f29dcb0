/*
 * Checks three helpers that fill a screen with entries: RowList, PagedGrid and UIDigits. The list
 * tests scroll or resize a list of 500 numbers and look at which rows exist. The paging test works
 * through the arrow's callback and has to call Update after each step, as the counting test does
 * for its digits.
 */
using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Framework.Ui.PictureDigits;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Tests.Framework;

public class ListTests
{
    private readonly World world = Screens.Open();

    [Fact]
    public void ALongListKeepsToAFewRowsThatFollowTheScrolling()
    {
        var list = world.Assets.Load<Template>("List")!.Instantiate();
        var rows = new RowList<int>(list, "ListRow", (row, number) => row.SetText("Title", $"{number}"));
        var view = list.GetInChildren<ScrollView>()!;
        // Rows are used again for other entries, so their order among the children says nothing;
        // the numbers are sorted before they are compared. Inactive rows are spare ones and do not
        // count.
        string Shown() => string.Join(' ', view.Content!.Children.Where(r => r.IsActive)
            .Select(r => int.Parse(r.FindByPath("Title")!.Get<Label>()!.Text)).Order());

        rows.Show([.. Enumerable.Range(0, 500)]);
        world.Step(Screens.Frame);
        Assert.StartsWith("0 1 2 3 4 5 6", Shown());
        // This counts spare rows too: 500 entries must not create more than 9 nodes.
        Assert.InRange(view.Content!.Children.Count, 7, 9);
        // Zero is the lower end of the scroll range, so this jumps to the last entries.
        view.NormalizedPosition = default;
        world.Step(2, Screens.Frame);
        Assert.EndsWith("496 497 498 499", Shown());
        rows.Show([7, 8]);
        world.Step(60, Screens.Frame);
        Assert.Equal("7 8", Shown());
    }

    /// <summary>The player can make the window taller while a page with a list is open.</summary>
    [Fact]
    public void AListThatGrowsIsFilledToItsNewEnd()
    {
        var list = world.Assets.Load<Template>("List")!.Instantiate();
        var shown = new SortedSet<int>();
        new RowList<int>(list, "ListRow", (_, number) => shown.Add(number)).Show([.. Enumerable.Range(0, 500)]);
        world.Step(2, Screens.Frame);
        list.GetOrAddRect().Size *= new Vector2(1, 2);
        world.Step(2, Screens.Frame);

        var view = list.GetInChildren<ScrollView>()!;
        // Y grows upwards, so the smallest lower edge belongs to the last row. Moved by the
        // content's position, it must reach the lower edge of the view, or the added height would
        // show a gap.
        var lowest = view.Content!.Children.Where(static row => row.IsActive).Min(static row => row.LocalPosition.Y + row.Rect!.LocalMin.Y);
        Assert.True(view.Content.LocalPosition.Y + lowest <= view.Node.Rect!.LocalMin.Y);
        Assert.Equal(Enumerable.Range(0, shown.Count), shown);
    }

    [Fact]
    public void EverythingLiesOnOneOfThePages()
    {
        // The view of 300 by 200 holds 3 * 2 cells of 100, so 13 entries make pages of 6, 6 and 1.
        // The arrow is hidden on the last page, which ends the loop below; the count of 5 only
        // stops a grid that never hides it.
        var (view, on, seen) = (new Node("View"), new Node("On").Add<ButtonEx>(), new List<string>());
        view.GetOrAddRect().Size = new Vector2(300, 200);
        var pages = new PagedGrid<int>(view, "ListRow", 3, 2, new Vector2(100), (row, number) => row.SetText("Title", $"{number}")) { Arrows = (null, on) };
        pages.Show([.. Enumerable.Range(0, 13)]);
        Read();
        while (on.Node.IsActive && seen.Count < 5)
        {
            on.onLongPress!();
            // Thirty frames let the page finish sliding; until then the labels of the page being
            // left would be read as well.
            for (var frame = 0; frame < 30; frame++)
            {
                world.Step(Screens.Frame);
                pages.Update();
            }
            // Refresh as after a change of an entry: the same page must stay.
            pages.Refresh();
            Read();
        }
        Assert.Equal(["0 1 2 3 4 5", "6 7 8 9 10 11", "12"], seen);

        // With two quick presses, the first page stays until it is out of view.
        pages.Show([.. Enumerable.Range(0, 13)]);
        // One frame per press is too short for the slide. Pages one and two are both still there,
        // and the third has not been filled yet.
        for (var press = 0; press < 2; press++)
        {
            on.onLongPress!();
            world.Step(Screens.Frame);
            pages.Update();
        }
        Read();
        Assert.Equal("0 1 2 3 4 5 6 7 8 9 10 11", seen[^1]);

        void Read() => seen.Add(string.Join(' ', view.GetAllInChildren<Label>()
            .FindAll(static label => label.Node.Name == "Title").Select(static label => label.Text)));
    }

    /// <summary>
    /// A frame adds its share of the way, but at least 1. For 600 in 0.05 s that is 200 a frame;
    /// for 3 in 1 s it would be 0.05 and becomes 1. Counting down works alike, and a reached value
    /// stays.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 1, "1 2 3 3")]
    [InlineData(0, 600, 0.05f, "200 400 600 600")]
    [InlineData(10, 4, 1, "9 8 7 6")]
    public void ANumberCountsByOneAFrameAtLeastAndStopsAtItsValue(int from, int to, float seconds, string shown)
    {
        var label = new Node("Number").Add<Label>();
        var digits = new UIDigits(label, from, "0");
        var seen = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            world.Step(Screens.Frame);
            digits.Update(to, seconds);
            seen.Add(label.Text);
        }
        Assert.Equal(shown, string.Join(' ', seen));
    }
}
