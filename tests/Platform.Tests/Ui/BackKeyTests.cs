/*
 * Checks who gets the release of Escape when several screens ask for it in the same frame. Screens
 * register with the world's BackKey and ask in their Update, and Taker plays one press and release
 * and tells which of them got it.
 */
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Tests.Ui;

public class BackKeyTests
{
    private readonly World world = World.Current = new World(1);

    [Fact]
    public void TheFrontmostOpenScreenGetsEachReleaseAloneAndTheSceneComesLast()
    {
        var scene = new Node("Scene").Add<Screen>();
        var window = Open("Window", 5);
        var page = Open("Page", 3);
        var popUp = window.Node.Add<Screen>();
        // The pop-up shares the window's canvas, so only its later registration puts it in front.
        BackKey.ForWorld(world).Register(popUp);
        Screen[] all = [scene, page, window, popUp];

        Assert.Same(popUp, Taker(all));
        popUp.IsOn = false;
        Assert.Same(window, Taker(all));
        window.Node.Destroy();
        world.Step(0.1f);
        Assert.Same(page, Taker(all));
        page.Node.SetActive(false);
        Assert.Same(scene, Taker(all));
    }

    private Screen Open(string name, int order)
    {
        var node = new Node(name);
        node.Add<Canvas>().SortingOrder = order;
        var screen = node.Add<Screen>();
        BackKey.ForWorld(world).Register(screen);
        return screen;
    }

    private Screen? Taker(Screen[] all)
    {
        foreach (var screen in all) screen.HasTaken = false;
        world.Input.NextFrame(world.RealTime);
        world.Input.PressKey(Key.Escape);
        world.Input.ReleaseKey(Key.Escape);
        world.Step(0.1f);
        // SingleOrDefault throws if two screens have taken the same release, which proves that one
        // gets it alone.
        return all.SingleOrDefault(s => s.HasTaken);
    }

    private sealed class Screen : Component
    {
        public bool HasTaken { get; set; }

        protected override void Update() => HasTaken |= BackKey.ForWorld(World).TryTakeReleaseFor(this);
    }
}
