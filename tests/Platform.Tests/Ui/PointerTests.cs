/*
 * Checks that touches reach the right buttons, lists, bars and triggers through PointerSystem. The
 * screen is 320 by 569 pixels and the canvas is scaled to a width of 640, so one pixel is two
 * canvas units and the middle lies at (160, 284.5). Tests place nodes in canvas units but touch in
 * pixels. Touch plays one phase in a frame of its own, and Tap is a beginning and an end at the
 * same place.
 */
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Platform.Tests.Ui;

public class PointerTests
{
    private const float Frame = 1 / 60f;
    private readonly World world = World.Current = new World(1);
    private readonly PointerSystem pointers;
    private readonly Node canvas;

    public PointerTests()
    {
        // The canvas takes its scale from the screen, so the size is set before the canvas is
        // made.
        world.Screen.Width = 320;
        world.Screen.Height = 569;
        pointers = new PointerSystem(world);
        canvas = new Node("Canvas");
        canvas.Add<CanvasScaler>();
        canvas.Add<Canvas>();
    }

    [Fact]
    public void ACanvasKeepsItsWidthAndClicksArriveWhereTheyLook()
    {
        Assert.Equal(640, canvas.Rect!.Size.X, 0.01f);
        var clicks = 0;
        var button = MakeButton(canvas, 100, 200, 80, 60);
        button.Clicked += () => clicks++;
        // The button's place of (100, 200) units is 50 and 100 pixels from the middle.
        Tap(160 + 50, 284.5f + 100);
        Assert.Equal(1, clicks);
        // The button is 40 pixels wide and reaches 20 to each side, so 25 is beside it.
        Tap(160 + 50 + 25, 284.5f + 100);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void LeavingCancelsAClick()
    {
        var clicks = 0;
        var button = MakeButton(canvas, 0, 0, 100, 100);
        button.Clicked += () => clicks++;
        Touch(TouchPhase.Began, 160, 284);
        Assert.Equal(SelectableState.Pressed, button.State);
        // The button reaches only 25 pixels from the middle, so the finger has left it. It must
        // look released at once, not only when the finger goes up.
        Touch(TouchPhase.Moved, 300, 284);
        Assert.Equal(SelectableState.Normal, button.State);
        Touch(TouchPhase.Ended, 300, 284);
        Assert.Equal(0, clicks);
    }

    /// <summary>The arrow that turns the pages disappears under the finger when it has led to the last page.</summary>
    [Fact]
    public void AButtonThatGoesUnderTheFingerLeavesItsClickToNobody()
    {
        var clicks = 0;
        // The canvas itself can be clicked here and lies behind the button, so it would be next in
        // line for the release.
        canvas.Add<TouchArea>();
        canvas.Add<EventTrigger>().Clicked += _ => clicks++;
        var button = MakeButton(canvas, 0, 0, 100, 100);
        Touch(TouchPhase.Began, 160, 284);
        button.Node.SetActive(false);
        Touch(TouchPhase.Ended, 160, 284);
        Assert.Equal(0, clicks);
        // A whole tap does click the canvas, which shows that the count of 0 came from the lost
        // press and not from a deaf trigger.
        Tap(160, 284);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AClickThatFailsIsToldAndTheGameGoesOn()
    {
        var told = new List<string>();
        world.FailureHandler = (failure, _) => told.Add(failure.Message);
        MakeButton(canvas, 0, 0, 100, 100).Clicked += () => throw new InvalidOperationException("no");
        Tap(160, 284);
        // The second tap shows that the first failure has stopped neither the pointer system nor
        // the button.
        Tap(160, 284);
        Assert.Equal(["no", "no"], told);
    }

    [Fact]
    public void TheFrontmostCanvasTakesTheTouchWhicheverCameFirst()
    {
        var hits = "";
        MakeButton(canvas, 0, 0, 100, 100).Clicked += () => hits += "back";
        var front = new Node("Front");
        front.Add<CanvasScaler>();
        front.Add<Canvas>().SortingOrder = 5;
        MakeButton(front, 0, 0, 100, 100).Clicked += () => hits += "front";
        // The order is changed after both canvases are in use, and 5 must still win over 3. When
        // the front one is inactive, the touch goes to the one behind.
        canvas.Get<Canvas>()!.SortingOrder = 3;
        Tap(160, 284);
        front.SetActive(false);
        Tap(160, 284);
        Assert.Equal("frontback", hits);
    }

    [Fact]
    public void ACanvasBeforeACameraFollowsItsViewport()
    {
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 0, -2000) }.Add<Camera>();
        eye.IsOrthographic = true;
        eye.OrthographicSize = 427;
        // The view covers the middle half of the screen, from pixel 80 to 240. The canvas puts its
        // 640 units into these 160 pixels, so here one pixel is four units.
        eye.Viewport = new Vector4(0.25f, 0, 0.5f, 1);
        canvas.Get<Canvas>()!.Camera = eye;
        canvas.Get<Canvas>()!.PlaneDistance = 1900;
        world.Step(Frame);
        // The camera stands at -2000 and the plane is 1900 before it.
        Assert.Equal(-100, canvas.WorldPosition.Z, 0.01f);
        Button left = MakeButton(canvas, -300, 0, 60, 60), top = MakeButton(canvas, 0, canvas.Rect!.Size.Y / 2, 60, 60);
        MakeButton(canvas, -600, 0, 60, 60);
        // The button at -300 is 20 units from the canvas's left edge at -320, so its middle is 5
        // pixels inside the view.
        Assert.Same(left.Node, pointers.FindTouchableAt(new Vector2(80 + 5, 284.5f)));
        // The button beside the camera's view is invisible, so it can't be hit. A mouse at the upper edge has the height of the screen.
        Assert.Null(pointers.FindTouchableAt(new Vector2(5, 284.5f)));
        Assert.Same(top.Node, pointers.FindTouchableAt(new Vector2(160, 569)));
        left.Node.Get<TouchArea>()!.CoversWindow = true;
        Assert.Same(left.Node, pointers.FindTouchableAt(new Vector2(5, 284.5f)));
        // The canvas follows changes of its camera and its scaler.
        eye.OrthographicSize = 854;
        canvas.Get<CanvasScaler>()!.Reference = new Vector2(320, 569);
        world.Step(Frame);
        // The orthographic size is half the height that the camera sees: 2 * 854 = 1708.
        Assert.Equal(1708, canvas.Rect!.Size.Y * canvas.LocalScale.Y, 0.1f);
        Assert.Equal(320, canvas.Rect.Size.X, 0.1f);
    }

    [Fact]
    public void DraggingAListMovesItAndDoesNotPressItsButtons()
    {
        var view = new Node("List", canvas);
        view.GetOrAddRect().Size = new Vector2(400, 300);
        view.Add<TouchArea>();
        var scroll = view.Add<ScrollView>();
        var content = new Node("Content", view);
        content.GetOrAddRect().Size = new Vector2(400, 900);
        // With pivot and anchor at the top, the content's position is 0 when the list shows its
        // beginning and grows as it scrolls down, up to 900 - 300 = 600.
        content.Rect!.Pivot = new Vector2(0.5f, 1);
        content.Rect.AnchorMin = content.Rect.AnchorMax = new Vector2(0.5f, 1);
        scroll.Content = content;
        var clicks = 0;
        MakeButton(content, 0, 350, 300, 80).Clicked += () => clicks++;
        world.Step(Frame);
        Assert.Equal(1, scroll.NormalizedPosition.Y, 0.01f);
        Touch(TouchPhase.Began, 160, 284 + 50);
        // The finger goes up by 100 pixels in ten frames, which is 200 units.
        for (var y = 10; y <= 100; y += 10) Touch(TouchPhase.Moved, 160, 334 + y);
        // The content has moved with the finger.
        Assert.Equal(200, content.Rect.AnchoredPosition.Y, 0.01f);
        Touch(TouchPhase.Ended, 160, 434);
        var place = content.Rect.AnchoredPosition.Y;
        world.Step(3, Frame);
        // After the release the list glides on by its own speed.
        Assert.True(content.Rect.AnchoredPosition.Y > place + 10);
        // A tap on the moving list stops it, and presses no button.
        Tap(160, 434);
        place = content.Rect.AnchoredPosition.Y;
        world.Step(60, Frame);
        // In 60 frames after the tap, nothing has moved and nothing was clicked.
        Assert.Equal((0, place), (clicks, content.Rect.AnchoredPosition.Y));
        Assert.InRange(content.Rect.AnchoredPosition.Y, 160, 600);
        scroll.NormalizedPosition = new Vector2(0, 0);
        world.Step(Frame);
        Assert.Equal(600, content.Rect.AnchoredPosition.Y, 0.5f);
        // A flick may last only two frames.
        Touch(TouchPhase.Began, 160, 334);
        Touch(TouchPhase.Ended, 160, 314);
        world.Step(3, Frame);
        // The drag alone covers 20 pixels, or 40 units, and would leave the list at 560. Only the
        // speed of the flick brings it to 540 or less.
        Assert.InRange(content.Rect.AnchoredPosition.Y, 0, 540);
        // Arrows must scroll the whole way, even on a slow computer.
        scroll.NormalizedPosition = Vector2.One;
        // The second call comes before the first has moved anything, so the two must add up: two
        // views of 300 are the whole way of 600.
        foreach (var views in (int[])[1, 1]) scroll.ScrollByViews(new Vector2(0, views));
        world.Step(80, 0.1f);
        Assert.Equal(600, content.Rect.AnchoredPosition.Y, 1f);
    }

    /// <summary>The handle moves as far as the finger, wherever on the handle the finger came down.</summary>
    [Theory]
    [InlineData(-90, 0)]
    [InlineData(-10, 0)]
    // If the finger comes down beside the handle, the handle moves to it.
    [InlineData(25, 0.75f)]
    public void ABarFollowsTheFingerFromWhereThatHoldsIt(float place, float share)
    {
        var line = new Node("Bar", canvas);
        line.GetOrAddRect().Size = new Vector2(200, 40);
        line.Add<TouchArea>();
        // The handle is 100 of 200 units long, so its middle can travel 100 units, from -50 to 50.
        // At value 0 it covers -100 to 0, which holds the first two places. A touch at 25 lies
        // beside it and brings its middle there: (25 + 50) / 100 = 0.75.
        var bar = line.Add(new Slider { HandleLengthFraction = 0.5f });
        Touch(TouchPhase.Began, 160 + (place / 2), 284);
        Assert.Equal(share, bar.NormalizedValue, 0.01f);
        bar.NormalizedValue = 0.2f;
        Touch(TouchPhase.Ended, 160 + (place / 2), 284);
        Touch(TouchPhase.Began, 160 - 20, 284);
        // At 0.2 the handle covers -80 to 20, so the touch at -40 holds it without moving it. Then
        // 15 pixels are 30 units, or 0.3 of the way, which gives 0.5.
        Touch(TouchPhase.Moved, 160 - 20 + 15, 284);
        Assert.Equal(0.5f, bar.NormalizedValue, 0.01f);
    }

    [Fact]
    public void APageOfNoSizeIsNotHit()
    {
        var page = new Node("Page", canvas);
        page.GetOrAddRect().Size = new Vector2(600, 600);
        Button below = MakeButton(canvas, 0, 0, 100, 100), above = MakeButton(page, 0, 0, 100, 100);
        page.SetAsLastSibling();
        Assert.Same(above.Node, pointers.FindTouchableAt(new Vector2(160, 284)));
        // A scale of zero can't be turned back into a place on the page, so the page and its
        // button must drop out of the search.
        page.LocalScale = Vector3.Zero;
        Assert.Same(below.Node, pointers.FindTouchableAt(new Vector2(160, 284)));
    }

    [Fact]
    public void ATriggerHearsTheTouchAndLetsTheListBeDragged()
    {
        var heard = "";
        var list = new Node("List", canvas).Add<DragTrigger>();
        list.Dragged += _ => heard += "drag ";
        var trigger = MakeButton(list.Node, 0, 0, 100, 100).Node.Add<EventTrigger>();
        // Only the trigger shall answer for this node, so the button that MakeButton has added
        // goes away before the touches.
        trigger.Node.Get<Button>()!.Destroy();
        world.Step(Frame);
        trigger.Pressed += _ => heard += "down ";
        trigger.Clicked += _ => heard += "click ";
        Tap(160, 284);
        Touch(TouchPhase.Began, 160, 284);
        Touch(TouchPhase.Moved, 160, 300);
        Touch(TouchPhase.Moved, 160, 310);
        Touch(TouchPhase.Ended, 160, 310);
        // The tap gives a click, but the touch that becomes a drag gives none: the list above the
        // trigger gets both moves instead.
        Assert.Equal("down click down drag drag ", heard);
    }

    /// <summary>A window may close while the player drags its list.</summary>
    [Fact]
    public void WhatGoesWhileItIsDraggedHearsNoMore()
    {
        var heard = 0;
        var list = new Node("List", canvas).Add<DragTrigger>();
        list.Node.GetOrAddRect().Size = new Vector2(100, 100);
        list.Node.Add<TouchArea>();
        list.Dragged += _ => heard++;
        world.Step(Frame);
        Touch(TouchPhase.Began, 160, 284);
        Touch(TouchPhase.Moved, 160, 300);
        Touch(TouchPhase.Moved, 160, 310);
        // The drag is still going on when the list becomes inactive and is then destroyed, so
        // neither the next move nor the end may reach it. Only the two earlier moves count.
        list.Node.SetActive(false);
        Touch(TouchPhase.Moved, 160, 320);
        list.Node.DestroyNow();
        Touch(TouchPhase.Ended, 160, 330);
        Assert.Equal(2, heard);
    }

    /// <summary>
    /// Places the button by its middle, in units from the middle of the parent.
    /// </summary>
    private static Button MakeButton(Node parent, float x, float y, float width, float height)
    {
        var node = new Node("Button", parent);
        node.GetOrAddRect().Size = new Vector2(width, height);
        node.Rect!.AnchoredPosition = new Vector2(x, y);
        node.Add<TouchArea>();
        return node.Add<Button>();
    }

    private void Tap(float x, float y)
    {
        Touch(TouchPhase.Began, x, y);
        Touch(TouchPhase.Ended, x, y);
    }

    /// <summary>
    /// A touch gets its own frame for each phase, since the world must step for the phase to take
    /// effect.
    /// </summary>
    private void Touch(TouchPhase phase, float x, float y)
    {
        world.Input.NextFrame(world.RealTime);
        world.Input.ReportTouch(0, phase, new Vector2(x, y));
        world.Step(Frame);
    }
}
