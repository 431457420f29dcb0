/*
 * Checks how an Animator moves through its states, poses nodes and component fields, and makes the
 * calls in its clips. The constructor writes two clips, a set of motions and a window as XML into
 * the asset store and then creates the window from them. The tests change state with Play, SetBool
 * or SetLayerWeight and move time with world.Step. They compare the results with the rest values,
 * which are 5, 7 for Root and 7 for Light.Power.
 */
using System.Text;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Platform.Tests.Animation;

public class AnimatorTests
{
    private readonly World world = World.Current = new World(1) { Log = _ => { } };
    private readonly Node window;
    private readonly Animator animator;

    public AnimatorTests()
    {
        // The reader is created for its effect on the store, so the object itself is not kept. It
        // gets this assembly's types so that the name Light in the XML can be found.
        _ = new XmlAssetReader(world.Assets, new ComponentTypes(typeof(Light).Assembly));
        Add("Open",
            """
            <Clip length="1"><Track target="Root" value="At" keys="0: 0 -40; 1: 0 0" relative="true" />
            <Call at="0.5" method="Ring" arg="3" /></Clip>
            """);
        Add("Glow",
            """<Clip length="0.5" loop="true"><Track value="Light.Power" keys="0: 0; 0.5: 1" /><Call at="0.25" method="Ring" arg="1" /></Clip>""");
        Add("Moves", """
            <Motions>
              <Layer default="IN">
                <State name="IN" clip="Open" exit="Idle" /><State name="Idle" /><State name="OUT" clip="Open" speed="2" />
              </Layer>
              <Layer name="light" weight="0"><State name="Off" /><State name="On" clip="Glow" /><Go from="Off" to="On" when="Selected" /></Layer>
            </Motions>
            """);
        Add("Window", """<Object size="9 9"><Animator Motions="Moves" /><Light /><Object name="Root" at="5 7" /></Object>""");
        window = world.Assets.Load<Template>("Window")!.Instantiate();
        animator = window.Get<Animator>()!;
    }

    [Fact]
    public void APoseIsRelativeToRestAndTheExitLeads()
    {
        // The track is relative, so its first key is added to the rest position: 7 - 40 = -33.
        // After half a second it is 7 - 20 = -13, and after the whole second Root is back at 7 and
        // the exit leads to Idle.
        Assert.Equal(new Vector3(5, -33, 0), window.FindByPath("Root")!.LocalPosition);
        world.Step(2, 0.25f);
        Assert.True(animator.IsInState("IN"));
        Assert.Equal(0.5f, animator.GetNormalizedTime());
        Assert.Equal(new Vector3(5, -13, 0), window.FindByPath("Root")!.LocalPosition);
        world.Step(2, 0.25f);
        Assert.True(animator.IsInState("Idle"));
        Assert.Equal(new Vector3(5, 7, 0), window.FindByPath("Root")!.LocalPosition);
    }

    [Fact]
    public void PlayReadsBackAtOnceAndTimeCountsOnPastOne()
    {
        animator.Play("OUT", 0, 0.5f);
        Assert.Equal(("OUT", 0.5f), (animator.GetCurrentStateName(), animator.GetNormalizedTime()));
        world.Step(4, 0.25f);
        // Four steps of 0.25 s at speed 2 are two passes of the one-second clip, added to the
        // start at 0.5.
        Assert.Equal(2.5f, animator.GetNormalizedTime());
        animator.Play("Nowhere");
        // An unknown state is still reported as the current one, and as finished, so code that
        // waits for its end gets past it.
        Assert.True(animator.IsInState("Nowhere") && animator.GetNormalizedTime() >= 1);
    }

    [Fact]
    public void ADisabledAnimatorStartsAgainFromItsEntry()
    {
        animator.Play("OUT");
        window.SetActive(false);
        Assert.Equal("", animator.GetCurrentStateName());
        window.SetActive(true);
        Assert.Equal(("IN", 0f), (animator.GetCurrentStateName(), animator.GetNormalizedTime()));
    }

    [Fact]
    public void WhatIsShownAgainTakesThePoseBackInWhichItWasHidden()
    {
        animator.SetLayerWeight(1, 1);
        animator.Play("On");
        world.Step(0.25f);
        window.SetActive(false);
        window.SetActive(true);
        // Power was 0.5 when the window was hidden. Had that been taken as the new rest value, it
        // would not be 7 again here.
        Assert.Equal(("Off", 7f), (animator.GetCurrentStateName(1), window.Get<Light>()!.Power));
    }

    /// <summary>A player may leave the game open for a week.</summary>
    [Fact]
    public void ALoopRunsAsFastAfterAWeekAsOnItsFirstDay()
    {
        const int week = 7 * 24 * 3600;
        var player = window.Add<ClipPlayer>();
        player.Play(world.Assets.Load<Clip>("Glow")!);
        // At 604800 s neighbouring float values are 1/16 s apart, so adding 1/60 s to such a time
        // would change nothing. The week is a whole number of passes, and 15 frames more are 0.25
        // s, half of the clip.
        world.Step(week);
        for (var i = 0; i < 15; i++) world.Step(1 / 60f);
        Assert.Equal(0.5f, window.Get<Light>()!.Power, 0.02f);
    }

    [Fact]
    public void CallsComeOncePerPassEvenWhenAFrameJumpsOverThem()
    {
        var light = window.Get<Light>()!;
        world.Step(0.9f);
        Assert.Equal(3, light.Rung);
        animator.SetBool("Selected", true);
        animator.SetLayerWeight(1, 1);
        world.Step(0.01f);
        // 1.5 s cover three passes of Glow in one frame, each with one call of 1. Open has already
        // made its call of 3 and does not repeat it.
        world.Step(1.5f);
        Assert.Equal(3 + 3, light.Rung);
    }

    [Fact]
    public void ALayerWithoutWeightGivesItsValuesBack()
    {
        var light = window.Get<Light>()!;
        animator.Play("On");
        // On runs in a layer of weight 0, so it does not touch the value yet.
        Assert.Equal(7, light.Power);
        animator.SetLayerWeight(1, 1);
        world.Step(0.25f);
        Assert.Equal(0.5f, light.Power);
        animator.SetLayerWeight(1, 0);
        world.Step(0.25f);
        Assert.Equal(7, light.Power);
    }

    private void Add(string name, string xml) =>
        world.Assets.AddSource(new AssetSource(name, [new AssetFile(name + ".xml", () => Encoding.UTF8.GetBytes(xml))]));

    public sealed class Light : Component
    {
        /// <summary>
        /// The 7 lies outside the 0 to 1 of the Glow track, so a value given back cannot be
        /// mistaken for an animated one.
        /// </summary>
        public float Power = 7;

        public int Rung { get; private set; }

        public void Ring(int times) => Rung += times;
    }
}
