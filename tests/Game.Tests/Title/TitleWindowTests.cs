/*
 * Checks the window in which the player enters a name, by opening it in a test world and pressing
 * its button. An acceptable name leads to a CommonDialog that asks for confirmation, and only its
 * answer closes the matter.
 */
using Rokkaku.Game.Framework.Ui;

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
        var window = Windows.Open<PlayerNameInputWindow>(asked => asked.Name = name).Window!;
        Screens.WaitForClicks(world);
        Screens.Press(window, "Ok");
        // Eight characters fit and nine don't. A name of spaces alone, wide ones included, counts
        // as empty.
        Assert.Equal(isTaken, Windows.IsOpen<CommonDialog>());
    }

    [Fact]
    public void ANameIsTakenOnlyOnceThePlayerIsSure()
    {
        var asked = Windows.Open<PlayerNameInputWindow>(window => window.Name = "ろく");
        // The first round declines with 0, and the same window must still wait, its answer at -1,
        // so that the second round can accept with 1.
        for (var answer = 0; answer <= 1; answer++)
        {
            Screens.WaitForClicks(world);
            Screens.Press(asked.Window!, "Ok");
            Windows.Find<CommonDialog>()!.Close(answer);
            world.Step(2, Screens.Frame);
            Assert.Equal(answer == 1 ? 1 : -1, asked.Answer);
        }
        Assert.Equal("ろく", asked.Window!.Name);
    }
}
