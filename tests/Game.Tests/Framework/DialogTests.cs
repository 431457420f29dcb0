/*
 * Checks how windows opened through Windows collect their answers. Each call returns a WindowWait
 * whose Answer is -1 until the player decides, then 0 for the left button or Back and 1 for the
 * right one. Tests step past the guard against early clicks before they press, and step 30 more
 * frames to let the closing animation end.
 */
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Tests.Framework;

public class DialogTests
{
    private readonly World world = Screens.Open();

    [Fact]
    public void TheFirstPressDecidesAndTheDialogGoesAfterItsAnimation()
    {
        var asked = Windows.Ask(new DialogInfo("はい？"));
        world.Step(Screens.Frame);
        // The second click of a double click must not answer the dialog that the first has opened.
        Press(asked, "Two/Right");
        Screens.PressBack(world);
        Assert.Equal(-1, asked.Answer);
        Screens.WaitForClicks(world);
        Press(asked, "Two/Right");
        world.Step(Screens.Frame);
        Press(asked, "Two/Left");
        // The left button came second and must not turn the 1 into 0, although the window is still
        // there while it closes.
        Assert.Equal((1, true, false), (asked.Answer, asked.Window!.IsClosing, asked.Window.IsGone));
        world.Step(30, Screens.Frame);
        Assert.Equal((1, true), (asked.Answer, asked.Window.IsGone));
    }

    [Fact]
    public void EachQuestionKeepsItsOwnAnswerWhenOthersComeAboveIt()
    {
        var below = Windows.Ask(new DialogInfo("はい？"));
        var above = Windows.ShowNotice("おしらせ");
        Screens.WaitForClicks(world);
        // Back goes to the topmost window only, so the question below stays open.
        Screens.PressBack(world);
        Assert.Equal((0, -1), (above.Answer, below.Answer));
        world.Step(30, Screens.Frame);
        Press(below, "Two/Right");
        Assert.Equal((0, 1), (above.Answer, below.Answer));
    }

    [Theory]
    [InlineData(2, "a Calm, b Main")]
    [InlineData(1, "わかった Main")]
    [InlineData(3, "わかった Main")]
    public void ButtonsTakeTheirWordsAndTheirWeight(int count, string shown)
    {
        var info = new DialogInfo("はい？", count);
        // Only two buttons get words of their own here, and the last argument makes "b" the Main
        // one. Counts 1 and 3 both show the single default button.
        if (count == 2)
        {
            info.SetButtonText(0, "a");
            info.SetButtonText(1, "b", true);
        }
        var dialog = Windows.Ask(info).Window!;
        Assert.Equal(shown, string.Join(", ",
            dialog.Node.GetAllInChildren<ButtonBase>().Select(b => $"{b.GetInChildren<Label>()!.Text} {b.Node.Name}")));
    }

    [Fact]
    public void AWindowWithoutATemplateAnswersAtOnce()
    {
        var asked = Windows.Open<TutorialPopup>(null, "NoSuchWindow");
        var isOver = false;
        // Any behaviour would do, since the gauge only runs the routine. Waiting must end although
        // no window exists to be closed.
        new Node("Asker").Add<CommonGauge>().StartRoutine(Ask());
        world.Step(2, Screens.Frame);
        Assert.Equal((true, -1), (isOver, asked.Answer));

        IEnumerator<Wait?> Ask()
        {
            yield return asked;
            isOver = true;
        }
    }

    /// <summary>
    /// The template names the button on the right Main and the one on the left Calm.
    /// </summary>
    private static void Press(WindowWait<CommonDialog> asked, string place) =>
        Screens.Press(asked.Window!.Node.FindDeep(place)!.GetInChildren<ButtonBase>()!, place == "Two/Right" ? "Main" : "Calm");
}
