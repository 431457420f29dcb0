/*
 * Covers the help windows that open once per screen: when a help counts as seen, what is reported
 * to the server, and how a link in a help text names the window it opens. The first test goes
 * through one sequence in which each step relies on the windows left open or closed by the step
 * before.
 */
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Text;
using Rokkaku.Rules.State;
using static Rokkaku.Rules.State.SpotTutorial.Id;

namespace Rokkaku.Game.Tests.Home;

public class ScreenHelpTests
{
    private readonly World world = Screens.Open();

    [Fact]
    public void AHelpIsMarkedAsSoonAsItOpensAndOnlyOneOpens()
    {
        var seen = new SpotTutorial();
        var sent = new List<ulong>();
        seen.ServerUpdateNeeded += sent.Add;

        seen.Open(SpotTutorial.Id.Shop);
        Assert.True(seen.Check(SpotTutorial.Id.Shop));
        // The shop's help is still open, so this one neither opens nor counts as seen, and can
        // still come later.
        seen.Open(Explore);
        Assert.False(seen.Check(Explore));
        world.Step(60, Screens.Frame);
        Screens.Press(Windows.Find<TutorialPopup>()!, "Ok");
        world.Step(60, Screens.Frame);
        Assert.False(Windows.IsOpen<TutorialPopup>());

        // A help window that was seen opens again, but the server isn't told twice. Some callers mark it as seen themselves.
        seen.Open(SpotTutorial.Id.Shop);
        Assert.True(Windows.IsOpen<TutorialPopup>());
        world.Step(60, Screens.Frame);
        Screens.PressBack(world);
        world.Step(60, Screens.Frame);
        seen.Open(LimitRelease, mark: false);
        Assert.True(Windows.IsOpen<TutorialPopup>());
        // Each help is one bit of the number sent. One entry proves that neither the second
        // opening of the shop's help nor the opening with mark: false was reported.
        Assert.Equal([1ul << (int)SpotTutorial.Id.Shop], sent);
    }

    /// <summary>
    /// If the link has several t values the last one counts; without any, the link's own text is
    /// the title.
    /// </summary>
    [Theory]
    [InlineData("help://7.html?t=ものがたり", "ものがたり")]
    [InlineData("help://7.html?a=1&t=一&t=二", "二")]
    [InlineData("help://7.html", "くわしく")]
    public void ALinkTitlesItsWindow(string id, string title) => Assert.Equal(title, TutorialPopup.GetLinkedPageTitle(new TextLink(0, 4, id, "くわしく")));
}
