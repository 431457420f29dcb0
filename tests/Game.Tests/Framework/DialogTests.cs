using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;
using Xunit;

namespace Rokkaku.Game.Tests.Framework;

/// <summary>The dialog as players get it, from its own template.</summary>
public class DialogTests
{
    private const float Frame = 1 / 60f;
    private readonly World world = World.Current = new World(1) { Log = _ => { } };
    private readonly CommonDialog dialog;

    public DialogTests()
    {
        GameSetup.Prepare(world);
        world.Assets.Log = _ => { };
        foreach (var folder in (string[])["framework", "widgets"]) world.Assets.Add(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "builtin", folder)));
        // No server, no cameras: only the dialog.
        AppClient.Instance.Node.SetActive(false);
        InputManager.IsEnabled = true;
        dialog = world.Assets.Load<Template>("CommonDialog")!.Instantiate().Get<CommonDialog>()!;
        dialog.Get<CanvasResizer>()!.IsOn = false;
    }

    [Fact]
    public void TheFirstPressDecidesAndTheDialogClosesAfterItsAnimation()
    {
        Show(new DialogInfo("はい？"));
        Assert.Equal(-1, dialog.result);
        Click("Right");
        world.Step(Frame);
        Assert.True(dialog.IsActive);
        Click("Left");
        world.Step(30, Frame);
        Assert.Equal((1, false), (dialog.result, dialog.IsActive));
        dialog.Close(0);
        Assert.Equal(1, dialog.result);
    }

    [Fact]
    public void OwnLabelsTakeTheirColoursAndKeepThemWhileHidden()
    {
        var info = new DialogInfo("だいめい", "はい？");
        info.SetButtonText(0, "a");
        info.SetButtonText(1, "b", true);
        Show(info);
        Assert.Equal(["LeftOwn a yellow", "RightOwn b orange"], ShownButtons());
        dialog.SetActive(false);
        dialog.SetActive(true);
        Assert.Equal(["LeftOwn a yellow", "RightOwn b orange"], ShownButtons());
    }

    [Fact]
    public void AnyOtherNumberOfButtonsShowsTheFirstAloneAndTheBackKeyPressesIt()
    {
        var info = new DialogInfo("はい？", 3);
        info.SetButtonText(2, "never");
        Show(info);
        Assert.Equal(["Alone わかった "], ShownButtons());
        // Filled anew, a button answers for the new question only.
        Show(new DialogInfo("はい？"));
        world.Input.NextFrame(world.RealTime);
        world.Input.Press(Key.Escape);
        world.Input.Release(Key.Escape);
        world.Step(Frame);
        Assert.Equal(0, dialog.result);
    }

    [Fact]
    public void ADialogThatLayOnItsSideStandsUprightAgain()
    {
        var scaler = dialog.Get<CanvasScaler>()!;
        var upright = scaler.Reference;
        dialog.SetLandScape();
        Show(new DialogInfo("はい？"));
        Assert.Equal((1138, 640, true), (scaler.Reference.X, scaler.Reference.Y, scaler.Expands));
        Click("Right");
        world.Step(30, Frame);
        Assert.Equal((upright, false), (scaler.Reference, scaler.Expands));
    }

    private void Show(DialogInfo info)
    {
        dialog.SetActive(true);
        dialog.StartRoutine(dialog.SetInfo(info));
        world.Step(Frame);
    }

    private void Click(string name) => dialog.Node.FindDeep(name)!.Get<Button>()!.OnPointerClick(new PointerEvent());

    /// <summary>Place, label and colour of each.</summary>
    private string[] ShownButtons() =>
    [
        .. dialog.button.Where(b => b.Node.IsActive).Select(b =>
        {
            var place = b.Node.Name == "Button" ? b.Node.Parent! : b.Node;
            return $"{place.Name} {b.Node.Find("Face/Label")!.Get<Label>()!.Text} {(place == b.Node ? "" : place.Get<Animator>()!.StateName())}";
        }),
    ];
}
