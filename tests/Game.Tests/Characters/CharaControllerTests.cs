/*
 * Tests how CharaController plays motions on a figure, by stepping the world in tenths of a second
 * and comparing with the times in a small motion book. The constructor puts the book into the
 * world's assets and builds a node with a one-joint doll and the controller under test. xUnit
 * makes a new instance for each test, so none of them inherits a world or a running motion. Tests
 * that must not fall back to the initial motion switch ReturnsToInitialMotion off first.
 */
using System.Text;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Characters;
using Rokkaku.Platform;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using SkiaSharp;

namespace Rokkaku.Game.Tests.Characters;

public class CharaControllerTests
{
    /// <summary>
    /// The tests depend on these times: attack lasts 1 s with its peak at 0.4 s, and hit lasts 0.6
    /// s. There is no entry for a sad motion, which one test uses as the motion that can't be
    /// played.
    /// </summary>
    private const string Book = """
        { "stand": {"s": 1}, "clips": {
          "wait": {"name": "", "loop": true, "peak": 0, "keys": [{"t": 0}, {"t": 2}]},
          "happy": {"name": "", "loop": true, "peak": 0, "keys": [{"t": 0, "s": 0.5}, {"t": 0.5, "y": -60}, {"t": 1, "s": 0.5}]},
          "attack": {"name": "", "loop": false, "peak": 0.4, "keys": [{"t": 0}, {"t": 1}]},
          "hit": {"name": "", "loop": false, "peak": 0.1, "keys": [{"t": 0}, {"t": 0.6}]} } }
        """;

    private readonly World world = World.Current = new World(1) { Log = static _ => { } };
    private readonly CharaController chara;

    public CharaControllerTests()
    {
        FigureFile.RegisterReaders(world.Assets);
        world.Assets.AddSource(new AssetSource("test", [new AssetFile("movements.poses", () => Encoding.UTF8.GetBytes(Book))]));
        var sheet = new FigureDescription { Name = "doll", Joints = [new FigureJoint("chest", null, 0, 0)] };
        var node = new Node("Doll");
        node.Add(new FigureView { Figure = new FigureAsset("doll", sheet, new Sprite("doll", 1, 1, () => new SKBitmap(1, 1))) });
        chara = node.Add(new CharaController { ReturnsToInitialMotion = true });
    }

    [Fact]
    public void AMotionHasItsMomentAndThenTheOtherGoesOn()
    {
        chara.PlayMotion(ECharaMotion.Atk);
        Assert.Equal((true, false, false), (chara.IsPlayingSuccessfully, chara.IsSpecialTimingDone, chara.IsMotionDone));
        // After 0.5 s the peak at 0.4 s has passed but the end at 1 s has not. The next seven
        // steps reach 1.2 s, past the end.
        world.Step(5, 0.1f);
        Assert.Equal((true, false), (chara.IsSpecialTimingDone, chara.IsMotionDone));
        world.Step(7, 0.1f);
        Assert.Equal(ECharaMotion.Wait, chara.CurrentMotion);
        // A motion that the book lacks must count as done at once, or whoever waits for its end
        // would wait forever.
        chara.PlayMotion(ECharaMotion.Sad);
        Assert.Equal((false, true), (chara.IsPlayingSuccessfully, chara.IsMotionDone));
    }

    /// <summary>
    /// The seconds are when the blow should end. Without a flinch that is the attack's own 1 s; a
    /// hit at 0.5 s lasts 0.6 s and moves the end to 1.1 s.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 1.1f)]
    public void AVillainsBlowEndsWithItsMotionOrWithAFlinch(bool flinches, float seconds)
    {
        chara.ReturnsToInitialMotion = false;
        var villain = chara.Node.Add(new ModelControl { Body = chara });
        villain.SetCurrentAction(ModelControl.EMotion.Action, ModelControl.EMotion.Base, false);
        world.Step(5, 0.1f);
        if (flinches) villain.PlayHit(default);
        // Stops one step before the expected end, five steps having been made already: 4 more
        // reach 0.9 s, or 5 more reach 1.0 s with the flinch. Rounding keeps float error from
        // costing a step.
        world.Step((int)MathF.Round(10 * seconds) - 6, 0.1f);
        Assert.Equal(ModelControl.EMotion.Action, villain.CurrentAction);
        world.Step(3, 0.1f);
        Assert.Equal((ModelControl.EMotion.Base, ECharaMotion.BattleWait), (villain.CurrentAction, chara.CurrentMotion));
    }

    [Fact]
    public void WhoWasHiddenPlaysTheSameMotionAgain()
    {
        chara.ReturnsToInitialMotion = false;
        chara.PlayMotion(ECharaMotion.Atk);
        chara.Node.SetActive(false);
        chara.Node.SetActive(true);
        // Asks for the motion that was requested before hiding. It must start again and not be
        // ignored as a repeat.
        chara.PlayMotion(ECharaMotion.Atk);
        Assert.Equal("attack", chara.Figure!.MovementName);
    }

    [Fact]
    public void WhoIsShownAgainStartsWithTheInitialMotion()
    {
        chara.InitialMotion = ECharaMotion.Happy;
        chara.Show(0);
        chara.Node.SetActive(false);
        chara.Node.SetActive(true);
        Assert.Equal("happy", chara.Figure!.MovementName);
    }

    [Fact]
    public void AFlashIsStrongestInTheMiddleAndLeavesNothing()
    {
        chara.PlayColorFlash(1, Colour.White);
        // Each element steps the world, so ToArray is needed to run the query just once; otherwise
        // Max would move time on again.
        var strengths = Enumerable.Range(0, 10).Select(_ =>
        {
            world.Step(0.1f);
            return chara.Figure!.AddedColour.A;
        }).ToArray();
        // Index 4 is the fifth step, 0.5 s into a flash of 1 s.
        Assert.Equal(4, Array.IndexOf(strengths, strengths.Max()));
        Assert.Equal(0, strengths[^1], 0.001f);
    }

    [Fact]
    public void AMissingFigureFinishesEveryMotionAtOnce()
    {
        var nobody = new Node("Nobody").Add<CharaController>();
        nobody.PlayMotion(ECharaMotion.Win);
        Assert.Equal((false, true, true), (nobody.IsPlayingSuccessfully, nobody.IsMotionDone, nobody.IsSpecialTimingDone));
    }

    /// <summary>On the page for choosing a pair, the chosen character crouches and jumps. Quick taps then show the same or another one.</summary>
    [Fact]
    public void AFigureIsMadeToFitItsCardByItsHeightWhenStanding()
    {
        const ulong Hinoko = 10010000, Don = 10020000;
        ResourceManager.SetPlayerState(GameFiles.ReadTables());
        // The reader ignores the file's bytes and builds a doll 100 high, so the empty files below
        // are enough.
        world.Assets.RegisterReader(".doll", static file => new FigureAsset(
            file.AssetName,
            new() { Name = file.AssetName, Joints = [new("chest", null, 0, 0)], Parts = [new("chest", 0, 0, 1, 100, 0, 100)] },
            new Sprite(file.AssetName, 1, 1, static () => new SKBitmap(1, 1))));
        world.Assets.AddSource(new AssetSource("cast",
            [new AssetFile("hinoko_figure.doll", static () => []), new AssetFile("don_figure.doll", static () => [])]));
        chara.MaxHeight = 50;
        // Shows a first character, the same one again and then another. The later two calls come
        // 0.5 s into the happy motion, at the top of its jump, yet the scale must still be 50 /
        // 100 = 0.5, taken from the standing height.
        foreach (var unit in (ulong[])[Hinoko, Hinoko, Don])
        {
            chara.Show(unit);
            Assert.Equal(0.5f, chara.Node.LocalScale.Y, 0.001f);
            chara.PlayMotion(ECharaMotion.Happy);
            world.Step(5, 0.1f);
        }
    }
}
