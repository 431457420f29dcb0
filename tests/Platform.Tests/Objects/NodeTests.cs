/*
 * Tests the life and placement of nodes in a World. The field initialiser makes a new World and
 * sets it as World.Current before each test, and nodes created without naming a world end up in
 * it. Tests then change nodes and call Step, since starting, updating, delayed destruction and
 * scene changes happen there. Probe records the hooks it receives as a line of words, and Killer
 * destroys another node during an update.
 */
namespace Rokkaku.Platform.Tests.Objects;

public class NodeTests
{
    private readonly World world = World.Current = new World(1);

    [Fact]
    public void HooksRunInOrderOverALife()
    {
        var node = new Node("a");
        var probe = node.Add<Probe>();
        Assert.Equal("created enabled", probe.Said);
        // OnStarted waits for the first step and comes just before the first update. It isn't
        // repeated when the node is switched on again later.
        world.Step(0.1f);
        node.SetActive(false);
        world.Step(0.1f);
        node.SetActive(true);
        // Destroy takes effect in the coming step. Until then the node still exists, but Find no
        // longer returns it.
        node.Destroy();
        Assert.True(node.Exists());
        Assert.Null(world.Find("a"));
        world.Step(0.1f);
        // The second "update" comes from the step after Destroy: the component is updated once
        // more before it is disabled and destroyed.
        Assert.Equal("created enabled started update disabled enabled update disabled destroyed", probe.Said);
        Assert.False(node.Exists());
        Assert.False(probe.Exists());
    }

    [Fact]
    public void AnInactiveObjectWaitsForItsFirstActivation()
    {
        var parent = new Node("parent");
        parent.SetActive(false);
        var probe = new Node("child", parent).Add<Probe>();
        world.Step(0.1f);
        // Even OnCreated is held back while a parent is inactive. Activating the parent then runs
        // created and enabled at once, without a step.
        Assert.Equal("", probe.Said);
        parent.SetActive(true);
        Assert.Equal("created enabled", probe.Said);
    }

    [Fact]
    public void AComponentSwitchedOffIsNotUpdated()
    {
        var probe = new Node("a").Add<Probe>();
        world.Step(0.1f);
        probe.IsOn = false;
        world.Step(3, 0.1f);
        Assert.Equal("created enabled started update disabled", probe.Said);
    }

    [Fact]
    public void WhatEndsInTheMiddleOfAnUpdateStopsNobodyElse()
    {
        var first = new Node("first");
        first.Add<Probe>();
        new Node("second").Add<Killer>().Victim = first;
        var last = new Node("last").Add<Probe>();
        // In the second step Killer calls DestroyNow on a node that is already gone, so a repeated
        // call must do no harm. The two updates of "last" show that removing a node during the
        // pass skips nobody.
        world.Step(2, 0.1f);
        Assert.False(first.Exists());
        Assert.Equal("created enabled started update update", last.Said);
    }

    [Fact]
    public void ChangingTheSceneKeepsOnlyKeptRoots()
    {
        var kept = new Node("kept");
        var child = new Node("child", kept);
        var lost = new Node("lost");
        world.KeepAcrossScenes(kept);
        // The child isn't a root. Asking to keep it must leave it under its parent, as the search
        // for "kept/child" confirms.
        world.KeepAcrossScenes(child);
        world.BuildScene = name => new Node(name + "Root");
        world.LoadScene("HomeScene");
        // The results of LoadScene are checked after this step, in which the old roots go and
        // BuildScene is called with the new name.
        world.Step(0.1f);
        Assert.False(lost.Exists());
        Assert.True(child.Exists());
        Assert.Equal("HomeScene", world.SceneName);
        Assert.NotNull(world.Find("HomeSceneRoot"));
        Assert.NotNull(world.Find("kept/child"));
    }

    [Fact]
    public void PlacesFollowParentsAndSurviveAMove()
    {
        var parent = new Node("p") { LocalPosition = new Vector3(10, 0, 0), LocalAngles = new Vector3(0, 0, 90), LocalScale = new Vector3(2) };
        var child = new Node("c", parent) { LocalPosition = new Vector3(1, 0, 0) };
        // Scale comes first, then rotation, then translation: (1, 0, 0) becomes (2, 0, 0), turns
        // to (0, 2, 0) and lands at (10, 2, 0).
        AssertNear(new Vector3(10, 2, 0), child.WorldPosition);
        child.SetParent(null, keepWorldTransform: true);
        // Without a parent, local and world values are the same, so the parent's place, turn and
        // scale must have passed into the child's own.
        AssertNear(new Vector3(10, 2, 0), child.LocalPosition);
        AssertNear(new Vector3(0, 0, 90), child.LocalAngles);
        AssertNear(new Vector3(2), child.LocalScale);
    }

    [Fact]
    public void RectanglesFollowTheirAnchors()
    {
        var canvas = new Node("canvas");
        canvas.GetOrAddRect().Size = new Vector2(640, 1138);
        var footer = new Node("footer", canvas);
        var rect = footer.GetOrAddRect();
        // The anchors span the full width at the bottom edge. SizeDelta is added to that span: 640
        // - 40 = 600 wide and 0 + 100 = 100 high.
        rect.AnchorMin = new Vector2(0, 0);
        rect.AnchorMax = new Vector2(1, 0);
        rect.Pivot = new Vector2(0.5f, 0);
        rect.SizeDelta = new Vector2(-40, 100);
        rect.AnchoredPosition = new Vector2(0, 8);
        Assert.Equal(new Vector2(600, 100), rect.Size);
        // The canvas is centred on the origin, so its bottom is at -1138 / 2 = -569, and 8 above
        // that is -561. With a height of 1000 it becomes -500 + 8 = -492.
        AssertNear(new Vector3(0, -561, 0), footer.WorldPosition);
        canvas.Rect!.Size = new Vector2(640, 1000);
        AssertNear(new Vector3(0, -492, 0), footer.WorldPosition);
        // Setting the position directly works backwards to the anchor: 0 lies 500 above the bottom
        // edge at -500.
        footer.LocalPosition = Vector3.Zero;
        Assert.Equal(new Vector2(0, 500), rect.AnchoredPosition);
    }

    private static void AssertNear(Vector3 wanted, Vector3 found) =>
        Assert.True(Vector3.Distance(wanted, found) < 0.01f, $"{found} is not {wanted}");

    private sealed class Killer : Component
    {
        public Node? Victim;

        protected override void Update() => Victim?.DestroyNow();
    }

    private sealed class Probe : Component
    {
        public string Said = "";

        protected override void OnCreated() => Say("created");

        protected override void OnEnabled() => Say("enabled");

        protected override void OnStarted() => Say("started");

        protected override void Update() => Say("update");

        protected override void OnDisabled() => Say("disabled");

        protected override void OnDestroyed() => Say("destroyed");

        /// <summary>
        /// Trim removes the space that would otherwise lead the first word.
        /// </summary>
        private void Say(string word) => Said = (Said + " " + word).Trim();
    }
}
