using Rokkaku.Game.Framework;
using Rokkaku.Game.Title;
using Rokkaku.Platform.Objects;
using Xunit;

namespace Rokkaku.Game.Tests.Title;

public class TitleWindowTests
{
    private readonly World world = Screens.Open();

    [Theory]
    [InlineData("ろくすけ", true)]
    [InlineData("一二三四五六七八", true)]
    [InlineData("一二三四五六七八九", false)]
    [InlineData("", false)]
    [InlineData(" 　", false)]
    public void ANameCanBeReadAndFits(string name, bool isTaken)
    {
        var window = Screens.Make<PlayerNameInputWindow>(world, "PlayerNameInputWindow");
        world.Step(Screens.Frame);
        Assert.False(window.IsShowing);
        window.ShowWindow(0);
        window.Name = name;
        Screens.Press(window, EButtonID.Common_Window_Ok);
        world.Step(30, Screens.Frame);
        Assert.Equal(!isTaken, window.IsShowing);
        // Shown again, after a refusal for example, it still has the name.
        window.ShowWindow(0);
        Assert.Equal((name, true, false), (window.Name, window.IsShowing, window.IsClosing));
    }

    [Fact]
    public void TermsAreAcceptedByTheirButtonAloneAndForThisShowingOnly()
    {
        var window = Screens.Make<TermsOfServiceWindow>(world, "TermsOfServiceWindow");
        window.ShowWindow();
        Screens.Press(window, EButtonID.Common_Window_Ok);
        // On its way out it doesn't hear a change of mind.
        Screens.Press(window, EButtonID.Common_Window_No);
        world.Step(30, Screens.Frame);
        Assert.Equal((true, false), (window.Accepted, window.IsShowing));
        window.ShowWindow();
        world.Step(Screens.Frame);
        Screens.PressBack(world);
        world.Step(30, Screens.Frame);
        Assert.Equal((false, false), (window.Accepted, window.IsShowing));
    }
}
