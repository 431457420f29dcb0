using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Photo;
using Rokkaku.Platform.Ui;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Tests.Photo;

public class PhotoTests
{
    /// <summary>After a pinch beyond the limit, moving the fingers back must change the size at once.</summary>
    [Fact]
    public void APinchBeginsAnewAtItsLimit()
    {
        var pinch = new PinchZoom();
        float scale = 1;
        foreach (var (distance, expected) in ((float?, float)[])
        [
            (100, 1), (120, 1.2f), (300, 1.5f), (300, 1.5f), (270, 1.35f), (null, 1.35f), (50, 1.35f), (10, 0.8f),
        ])
        {
            scale = pinch.ScaleFor(distance, scale, 0.8f, 1.5f);
            Assert.Equal(expected, scale, 0.001f);
        }
    }

    /// <summary>When a tap turns the character, the animal changes sides, unless it has too little space on the other side.</summary>
    [Theory]
    [InlineData(0, 200)]
    [InlineData(250, -200)]
    public void ATotemComesAlongWhereThereIsRoom(float place, float expected)
    {
        var world = Screens.Open();
        var area = new Node("Area");
        area.GetOrAddRect().Size = new Vector2(640, 640);
        var pair = new Node("Pair") { LocalPosition = new(place, 0, 0) };
        pair.SetActive(false);
        var (person, totem) = (
            new Node("Person", pair).Add(new CharaController()),
            new Node("Totem", pair) { LocalPosition = new(-200, 0, 0) }.Add(new CharaController()));
        new Node("Touch", person.Node);
        var model = pair.Add(new PhotoCharacter { AllowedArea = area, Person = person, Totem = totem });
        pair.SetActive(true);
        world.Step(1);
        Screens.Press(model, "Touch");
        Assert.Equal(expected, totem.Node.LocalPosition.X);
        Screens.Press(model, "Touch");
        Assert.Equal((-200, 0), (totem.Node.LocalPosition.X, totem.Node.LocalRotation.Y));
    }

    /// <summary>A finger that stays on the character during a pinch must not turn them when it is lifted.</summary>
    [Fact]
    public void OnlyATapWithASingleFingerTurnsTheCharacter()
    {
        var world = Screens.Open();
        var pair = new Node("Pair");
        pair.SetActive(false);
        var person = new Node("Person", pair).Add(new CharaController());
        new Node("Touch", person.Node);
        var model = pair.Add(new PhotoCharacter { Person = person });
        pair.SetActive(true);
        world.Step(1);
        // The engine starts with the first frame, and turns this off.
        world.Input.IsMultiTouchEnabled = true;
        Touch((1, TouchPhase.Began), (2, TouchPhase.Began));
        Touch((2, TouchPhase.Ended));
        Touch();
        Screens.Press(model, "Touch");
        Assert.Equal(0, person.Node.LocalRotation.Y);
        Touch((1, TouchPhase.Ended));
        Touch();
        Screens.Press(model, "Touch");
        Assert.Equal(1, person.Node.LocalRotation.Y);

        void Touch(params (long Finger, TouchPhase Phase)[] changes)
        {
            world.Input.NextFrame(world.RealTime);
            foreach (var (finger, phase) in changes) world.Input.ReportTouch(finger, phase, new Vector2(100 * finger, 300));
            world.Step(Screens.Frame);
        }
    }

    /// <summary>Photos that players take with the game's camera must never be deleted.</summary>
    [Fact]
    public void OnlyOldScreenshotsGiveWay()
    {
        var world = Screens.Open();
        Directory.CreateDirectory(world.DataFolder);
        foreach (var name in (string[])["Screenshot1.png", "Photoshot1.png", "Photoshot2.png"])
            File.WriteAllText(Path.Combine(world.DataFolder, name), "");
        PictureFolder.DeleteFromGameData("Screenshot");
        Assert.Equal(["Photoshot1.png", "Photoshot2.png"], Directory.GetFiles(world.DataFolder, "*.png").Select(Path.GetFileName).Order());
    }

    /// <summary>The folder may be on a disk that isn't there now. The player must be told that the photo isn't saved.</summary>
    [Fact]
    public void PhotosWithoutAFolderAreReportedAsNotSaved()
    {
        // Only Linux reads the place of the folder from this variable.
        if (!OperatingSystem.IsLinux()) return;
        var world = Screens.Open();
        Directory.CreateDirectory(world.DataFolder);
        var file = Path.Combine(world.DataFolder, "file");
        File.WriteAllText(file, "");
        Environment.SetEnvironmentVariable("XDG_PICTURES_DIR", Path.Combine(file, "Pictures"));
        try
        {
            Assert.False(PictureFolder.Instance.Save("Photoshot1.png", []));
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_PICTURES_DIR", null);
        }
    }

    /// <summary>The watermark fades from the screen, but must be fully visible in the photo, however long the frame takes.</summary>
    [Fact]
    public void TheWatermarkFadesOnlyOnceThePhotoIsTaken()
    {
        var world = Screens.Open();
        var watermark = new Node("Watermark").Add(new CanvasGroup { Alpha = 0 });
        var renderer = new Node("Photo").Add(new PhotoRender { Watermark = watermark });
        world.Step(Screens.Frame);
        float? printedAlpha = null;
        renderer.StartRoutine(renderer.CoRenderPhoto(_ => printedAlpha = watermark.Alpha));
        world.Step(0.1f);
        Assert.Equal(1f, printedAlpha);
        world.Step(0.15f);
        Assert.Equal(0.5f, watermark.Alpha, 0.001f);
    }

    /// <summary>If the picture has to be turned clockwise by 90°, the player's head is at its left edge. It must be shown at the top.</summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(90, -1, 0)]
    [InlineData(180, 0, -1)]
    [InlineData(270, 1, 0)]
    public void ThePictureOfATurnedCameraStandsUpright(float turn, float headX, float headY)
    {
        var picture = new Node("Picture");
        foreach (var isMirrored in (bool[])[false, true])
        {
            PhotoRender.PlacePicture(picture, new Vector2(480, 480), turn, isMirrored);
            var (head, rightOfHead) = (picture.ToWorld(new(headX, headY, 0)), picture.ToWorld(new(headY, -headX, 0)));
            Assert.Equal((0, 1, isMirrored ? -1 : 1), (MathF.Round(head.X), MathF.Round(head.Y), MathF.Round(rightOfHead.X)));
        }
    }

    [Theory]
    [InlineData(1280, 720, 1.7777778f, 1)]
    [InlineData(720, 1280, 1, 1.7777778f)]
    [InlineData(480, 480, 1, 1)]
    public void TheMiddleOfWhatACameraSeesFillsTheSquare(float width, float height, float x, float y) =>
        Assert.Equal(new Vector2(x, y), PhotoRender.GetFillScale(new Vector2(width, height)));
}
