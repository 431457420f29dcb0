/*
 * Tests the drawing layer by painting into a hidden-state-free 200 by 200 scene and comparing the
 * pixels read back with expected colours. The constructor opens the window, starts a frame, clears
 * it to black and sets a projection in which one unit is one pixel and y points up. A test then
 * draws through the Batcher and ends in See, Column or a comparison of whole pixel arrays. Mask
 * opens a mask that the caller has to lift with PopMask. Batcher state such as ViewProjection and
 * DepthBufferUse stays set until it is changed, so the order of statements matters.
 */
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Tests.Windowing;
using Rokkaku.Platform.Text;
using SkiaSharp;

namespace Rokkaku.Platform.Tests.Graphics;

/// <summary>Draws in a real window, and checks the colours that a player would see.</summary>
[Collection(VirtualScreen.OneByOne)]
public sealed class DrawingTests : IDisposable
{
    private static readonly Colour Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    /// <summary>
    /// Window and device stay null when the constructor finds a VirtualScreen.Problem, which is why
    /// Dispose uses null checks.
    /// </summary>
    private readonly Window? window;
    private readonly Device? device;

    public DrawingTests()
    {
        // Leaving early keeps the constructor from opening a window where there is a problem with
        // the screen. The members below that use device! rely on this line not having been taken.
        if (VirtualScreen.Problem is not null) return;
        window = new Window(new WindowOptions { Width = 200, Height = 200, IsSynchronised = false });
        device = new Device(window.Gl);
        device.BeginFrame(window.Width, window.Height);
        device.Clear(Colour.Black);
        // Depth runs from 0 at the viewer to 100, so a smaller z is nearer. Anything beyond that
        // range would be clipped.
        Batcher.ViewProjection = Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, 200, 0, 200, 0, 100);
    }

    private Batcher Batcher => device!.Batcher;

    [WindowFact]
    public void PicturesStandUprightWhereTheyArePut()
    {
        // The bitmap's row 0 is its top row: red and lime above, blue and a fully transparent
        // white below. Four different corners reveal a flip or a mirror along either axis.
        using var bitmap = new SKBitmap(2, 2);
        bitmap.SetPixel(0, 0, SKColors.Red);
        bitmap.SetPixel(1, 0, SKColors.Lime);
        bitmap.SetPixel(0, 1, SKColors.Blue);
        bitmap.SetPixel(1, 1, new SKColor(255, 255, 255, 0));
        var picture = device!.UploadPicture(bitmap);
        Batcher.DrawPicture(picture, Matrix4x4.CreateTranslation(20, 40, 50), new Rect(0, 0, 100, 100), Colour.White);

        // The picture covers x 20 to 120 and y 40 to 140. Red must therefore be seen at the upper
        // left, (30, 130), while the transparent corner at (110, 50) leaves the black background.
        // (10, 130) lies just outside the left edge.
        See((30, 130, Red), (110, 130, Green), (30, 50, Blue), (110, 50, Colour.Black), (10, 130, Colour.Black));
    }

    [WindowFact]
    public void MasksNestAndLift()
    {
        // The two areas of one mask add up, while a second mask inside the first cuts it down
        // further. Red can therefore appear where x and y of a point lie in the inner square and
        // in at least one of the outer ones.
        Mask(new Rect(20, 20, 100, 100), new Rect(40, 40, 100, 100));
        Mask(new Rect(100, 100, 80, 80));
        Fill(new Rect(0, 0, 200, 200), Red);
        Batcher.PopMask();
        // The inner mask has been lifted but the outer one still holds, so green shows at (30, 30)
        // and is cut off at (10, 10).
        Fill(new Rect(0, 0, 50, 50), Green);
        Batcher.PopMask();
        Fill(new Rect(180, 0, 20, 20), Blue);

        // (130, 130) is covered by the second outer area and the inner mask, so it is red. (150,
        // 150) is in the inner mask alone and stays black. (80, 80) is in the outer mask, but red
        // was cut off there and green doesn't reach it. Blue at (190, 10) is outside both masks
        // and proves that they are gone.
        See((110, 110, Red), (150, 150, Colour.Black), (130, 130, Red), (30, 30, Green),
            (10, 10, Colour.Black), (80, 80, Colour.Black), (190, 10, Blue));
    }

    [WindowFact]
    public void MasksLetThroughWhatTheirAreaCovers()
    {
        // The same cases run in the window and in a target, because both have to round edges to
        // pixels alike.
        using var target = device!.CreateTarget(200, 200);
        var differences = new List<string>();
        foreach (var drawn in (RenderTarget?[])[null, target])
            foreach (var turn in (float[])[0, 90, 180, -90, 3])
                foreach (var shift in (float[])[0, 0.25f, 0.49f, 0.5f, 0.51f, 0.998f, 1.5f])
                {
                    device.Target = drawn;
                    var place = Matrix4x4.CreateRotationZ(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(100 + shift, 100 + shift, 50);
                    var area = new Rect(-60, -40, 90, 70.5f);
                    // This is the reference: the rectangle painted directly. Below, the same
                    // rectangle serves as a mask for a fill of the whole area, and the pixels have
                    // to be identical.
                    var painted = Frame(() => Batcher.FillRectangle(place, area, Red));
                    // Frame doesn't begin a new device frame, so the count goes on rising and the
                    // masked drawing is measured as a difference.
                    var before = Batcher.FrameDrawCallCount;
                    var masked = Frame(() =>
                    {
                        Batcher.BeginMaskShape();
                        Batcher.FillRectangle(place, area, Colour.White);
                        Batcher.EndMaskShape();
                        Fill(new Rect(0, 0, 200, 200), Red);
                        Batcher.PopMask();
                    });
                    // Only a slanted mask needs draw calls of its own: one to paint it, one to remove it.
                    Assert.Equal(turn == 3 ? 3 : 1, Batcher.FrameDrawCallCount - before);
                    // Differences are collected instead of asserted at once, so that a failure
                    // lists the turn, shift and surface of the 70 cases that went wrong.
                    if (!painted.SequenceEqual(masked))
                        differences.Add($"turned by {turn}, moved by {shift}, {(drawn is null ? "window" : "target")}");
                }

        Assert.Empty(differences);
    }

    [WindowFact]
    public void PicturesRespectTheDepthOfWhatWasDrawn()
    {
        // Green at depth 20 writes its depth. Blue at depth 30 is drawn later and would cover
        // green between x 50 and 100 if it were not tested against it.
        Batcher.DepthBufferUse = DepthUse.TestAndWrite;
        Fill(new Rect(0, 150, 100, 50), Green, 20);
        Batcher.DepthBufferUse = DepthUse.Test;
        Fill(new Rect(50, 150, 100, 50), Blue, 30);
        Batcher.DepthBufferUse = DepthUse.None;

        // (75, 175) lies in the overlap, where the nearer green wins. (125, 175) is covered by
        // blue alone, which shows that blue was drawn at all.
        See((75, 175, Green), (125, 175, Blue));
    }

    [WindowFact]
    public void MaterialsChangeColours()
    {
        var flash = new Material { OverlayColour = Colour.White };
        var added = new Material();
        added.SetColour("_AddColor", new Colour(0, 0, 1));
        var faded = new Material();
        faded.SetColour("_ColorWhite", new Colour(1, 1, 1, 0.5f));
        Material[] materials = [flash, added, faded, new() { AdditiveFraction = 1 }, new() { Blend = Blend.Multiply }, new() { AlphaCutoff = 1 }];
        // The green ground makes blending visible: half red over it gives (0.5, 0.5, 0), added red
        // gives yellow, and red multiplied by green gives black.
        Fill(new Rect(0, 0, 200, 40), Green);
        for (var i = 0; i < materials.Length; i++) Batcher.FillRectangle(Matrix4x4.Identity, new Rect(i * 20, 0, 20, 20), Red, materials[i]);
        // Large areas are drawn in a different way.
        for (var i = 0; i < materials.Length; i++)
            Batcher.FillRectangle(Matrix4x4.CreateScale(0.02f), new Rect(i * 1000, 1000, 1000, 1000), Red, materials[i]);

        // Row 10 holds the small rectangles and row 30 the large ones. The scale of 0.02 shrinks
        // 1000 units to 20 pixels, so both rows have the same layout and must show the same
        // colours.
        foreach (var y in (int[])[10, 30])
            See((10, y, Colour.White), (30, y, new Colour(1, 0, 1)), (50, y, new Colour(0.5f, 0.5f, 0)),
                (70, y, new Colour(1, 1, 0)), (90, y, Colour.Black), (110, y, Red));
        // Thirteen fills were made, the ground and twice six materials, so some of them must share
        // a draw call.
        Assert.Equal(6, Batcher.FrameDrawCallCount);
    }

    [WindowFact]
    public void TargetsAndLivePicturesAreDrawnLikeOthers()
    {
        using var target = device!.CreateTarget(50, 50);
        device.Target = target;
        device.Clear(Blue);
        // The projection still spans 200 units although the target has 50 pixels a side, so this
        // fills the upper half of the target. A target drawn upside down would swap red and blue
        // below.
        Batcher.FillRectangle(Matrix4x4.Identity, new Rect(0, 100, 200, 100), Red);
        device.Target = null;
        Batcher.DrawPicture(target.Picture, Matrix4x4.Identity, new Rect(0, 0, 100, 100), Colour.White);
        using var live = device.CreateDynamicPicture(1, 2);
        // Four bytes make a pixel, and the first pixel is the upper one: green at the top, blue at
        // the bottom.
        live.Write([0, 255, 0, 255, 0, 0, 255, 255]);
        Batcher.DrawPicture(live.Picture, Matrix4x4.Identity, new Rect(100, 0, 100, 100), Colour.White);

        // (150, 150) is still black, which shows that clearing the target to blue left the window
        // alone.
        See((50, 25, Blue), (50, 75, Red), (150, 90, Green), (150, 10, Blue), (150, 150, Colour.Black));
    }

    [WindowFact]
    public void MeshesStandInALeftHandedWorldAndTakeLight()
    {
        // A square that faces the viewer. It is drawn twice, and the nearer one covers the left part of the other.
        ReadOnlySpan<MeshVertex> corners =
        [
            new(new Vector3(-1, -1, 0), -Vector3.UnitZ, new Vector2(0, 0)), new(new Vector3(-1, 1, 0), -Vector3.UnitZ, new Vector2(0, 1)),
            new(new Vector3(1, 1, 0), -Vector3.UnitZ, new Vector2(1, 1)), new(new Vector3(1, -1, 0), -Vector3.UnitZ, new Vector2(1, 0)),
        ];
        using var mesh = device!.CreateMesh(corners, [0, 1, 2, 2, 3, 0]);
        // The viewer stands at z = -5 and looks along +z, with x to the right. At distance 5 half
        // the view is 5 * tan(22.5°), about 2.07 units, so the first square, x from -2 to 0,
        // covers about pixels 3 to 100.
        Batcher.ViewProjection = Matrix4x4.CreateLookToLeftHanded(new Vector3(0, 0, -5), Vector3.UnitZ, Vector3.UnitY)
            * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(MathF.PI / 4, 1, 1, 20);
        Batcher.DepthBufferUse = DepthUse.TestAndWrite;
        // The light's direction is +z and the corners' normals point to -z, so the squares face it
        // squarely. The half grey then turns Red into (0.5, 0, 0).
        Batcher.Light = new SceneLighting(Vector3.UnitZ, new Colour(0.5f, 0.5f, 0.5f), Colour.Black);
        Batcher.DrawMesh(mesh, device.White, Matrix4x4.CreateTranslation(-1, 0, 0), Red);
        // This square is 8 units away and covers about pixels 70 to 130. It is drawn last, so
        // without the depth test it would hide the red one at (70, 100).
        Batcher.DrawMesh(mesh, device.White, Matrix4x4.CreateTranslation(0, 0, 3), Green);
        Batcher.DepthBufferUse = DepthUse.None;

        See((70, 100, new Colour(0.5f, 0, 0)), (120, 100, new Colour(0, 0.5f, 0)), (100, 190, Colour.Black));
    }

    [WindowFact]
    public void TextShowsItsRimItsShadowAndItsMovedLetters()
    {
        // This character is a single bar, so its place is easy to find.
        var text = new TextBlock
        {
            Text = "ーー",
            FontSize = 80,
            Colour = Red,
            LayoutArea = new Rect(20, 100, 160, 80),
            VerticalAlign = TextVerticalAlign.Bottom,
        };
        text.Outline = new TextOutline(Green, 6);
        text.Shadow = new TextShadow(Blue, new Vector2(0, -20));
        // The corners from index 6 on belong to the second letter. The ref variable changes them
        // in place, and as y points up, subtracting 60 moves that letter down.
        foreach (ref var corner in text.GetMovableCorners()[6..]) corner.Y -= 60;
        new TextPainter(device!).Draw(text, Matrix4x4.Identity, Colour.White);

        using var seen = device!.ReadPixels();
        // Two letters of 80 units fill the area from 20 to 180, so their middles are at x = 60 and
        // x = 140.
        var (left, right) = (Column(seen, 60), Column(seen, 140));
        // From top to bottom: upper rim, bar, lower rim, and the shadow that sticks out because it
        // lies 20 units lower.
        Assert.Equal("GRGB", left.Order);
        Assert.Equal("GRGB", right.Order);
        Assert.Equal(60, right.Top - left.Top);
    }

    [WindowFact]
    public void TextsStayAsTheyAreWhenTheLettersOfOthersGo()
    {
        var painter = new TextPainter(device!);
        var text = new TextBlock { Text = "ーー", FontSize = 80, Colour = Red, LayoutArea = new Rect(20, 100, 160, 80) };
        // Eighty large letters with a wide rim crowd the texture that the painter shares between
        // texts, so that room has to be found or freed while the red text is in use.
        var others = new TextBlock
        {
            Text = string.Concat(Enumerable.Range('ぁ', 80).Select(letter => (char)letter)),
            FontSize = 290,
            Outline = new TextOutline(Blue, 20),
        };
        // Begins a real device frame, unlike the method of the same name. The painter outlives
        // these frames, so its stored letters carry over from one to the next.
        SKColor[] Frame(params TextBlock[] texts)
        {
            device!.BeginFrame(200, 200);
            device.Clear(Colour.Black);
            foreach (var shown in texts) painter.Draw(shown, Matrix4x4.Identity, Colour.White);
            using var seen = device.ReadPixels();
            return seen.Pixels;
        }

        var before = Frame(text);
        Frame(others, text);
        for (var i = 0; i < 3; i++)
        {
            painter.ReleaseUnused();
            // Another text takes the places in the texture that have become free.
            Frame(new TextBlock { Text = "■▲●"[i].ToString(), FontSize = 80 }, text);
        }

        // Without this check, two frames in which no text appeared would count as equal.
        Assert.Contains(before, pixel => pixel.Red == 255);
        Assert.Equal(before, Frame(text));
    }

    [WindowFact]
    public void AFrameThatOnlyMovesThingsMakesNoGarbage()
    {
        var painter = new TextPainter(device!);
        // The texts are made once, outside the measured frames, so that their own memory isn't
        // counted.
        var texts = Enumerable.Range(0, 20).Select(i => new TextBlock { Text = "もじ " + i, Outline = new TextOutline(Blue, 2) }).ToArray();
        void Frame(int time)
        {
            device!.BeginFrame(200, 200);
            device.Clear(Colour.Black);
            Mask(new Rect(0, 0, 100, 100));
            for (var i = 0; i < 500; i++) Batcher.FillRectangle(Matrix4x4.CreateTranslation(i, time, 0), new Rect(0, 0, 9, 9), Red);
            foreach (var text in texts) painter.Draw(text, Matrix4x4.CreateTranslation(time, 50, 0), Colour.White.WithAlpha(0.5f));
            Batcher.PopMask();
            Batcher.Flush();
        }

        // Ten frames run first, so that memory needed once, such as for letters and growing
        // buffers, is taken before measuring starts.
        for (var i = 0; i < 10; i++) Frame(i);
        Assert.Equal(0, Allocations.Measure(() =>
        {
            for (var i = 0; i < 50; i++) Frame(i);
        }));
    }

    public void Dispose()
    {
        // The device was made from the window's Gl, so it has to go before the window does.
        device?.Dispose();
        window?.Dispose();
    }

    /// <summary>
    /// Paints on a black ground and returns the pixels as an array, which remains usable after the
    /// bitmap is disposed. The current device.Target is left as it is.
    /// </summary>
    private SKColor[] Frame(Action draw)
    {
        device!.Clear(Colour.Black);
        draw();
        using var seen = device.ReadPixels();
        return seen.Pixels;
    }

    /// <summary>
    /// Makes one mask from the areas together and leaves it in force. The caller must balance it
    /// with PopMask.
    /// </summary>
    private void Mask(params ReadOnlySpan<Rect> areas)
    {
        Batcher.BeginMaskShape();
        foreach (var area in areas) Fill(area, Colour.White);
        Batcher.EndMaskShape();
    }

    private void Fill(Rect area, Colour colour, float depth = 0) => Batcher.FillRectangle(Matrix4x4.CreateTranslation(0, 0, depth), area, colour);

    // Returns the colours in a column from top to bottom, and the row in which the first one begins.
    private static (string Order, int Top) Column(SKBitmap seen, int x)
    {
        // Neighbouring pixels of one colour give one letter, and dark or blended pixels below the
        // threshold are skipped, so soft edges don't disturb the order. Top stays -1 if no colour
        // is found.
        var order = "";
        var top = -1;
        for (var y = 0; y < seen.Height; y++)
        {
            var pixel = seen.GetPixel(x, y);
            var name = pixel.Red > 200 ? 'R' : pixel.Green > 200 ? 'G' : pixel.Blue > 200 ? 'B' : ' ';
            if (name == ' ') continue;
            if (top < 0) top = y;
            if (order.Length == 0 || order[^1] != name) order += name;
        }
        return (order, top);
    }

    private void See(params ReadOnlySpan<(int X, int Y, Colour Colour)> points)
    {
        using var seen = device!.ReadPixels();
        foreach (var (x, y, colour) in points)
        {
            // Bitmap rows count from the top while the tests count y from the bottom: y = 0 is row
            // 199 of 200.
            var pixel = seen.GetPixel(x, seen.Height - 1 - y);
            var difference = new Vector3(pixel.Red, pixel.Green, pixel.Blue) - new Vector3(colour.R, colour.G, colour.B) * 255;
            // The distance of 4, on a scale of 255, forgives rounding, as when 0.5 becomes 127 or
            // 128. Alpha isn't compared.
            Assert.True(difference.Length() < 4, $"At {x}, {y} is {pixel} instead of {colour}.");
        }
    }
}
