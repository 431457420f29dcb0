namespace Rokkaku.Platform.Tests.Windowing;

public class WindowTurnTests
{
    private static readonly Rect Upright = new(300, 40, 640, 1138);

    /// <summary>
    /// Checks the place of a window that is turned on its side, and its place after turning back, with and without the player moving it meanwhile.
    /// </summary>
    [Theory]
    [InlineData(1920, 1200, 51, 289, 1138, 640)]
    [InlineData(1000, 1900, 0, 327, 1000, 563)] // This screen is narrower than the window is high.
    public void ATurnedWindowStaysOnItsScreenAndFindsBack(int width, int height, int x, int y, int wide, int high)
    {
        var room = new Rect(0, 0, width, height);
        var onSide = Window.GetToggledPlace(Upright, null, room);
        Assert.Equal(new Rect(x, y, wide, high), onSide);
        Assert.Equal(Upright, Window.GetToggledPlace(onSide, (Upright, onSide), room));
        var moved = Window.GetToggledPlace(onSide with { Y = 0 }, (Upright, onSide), room);
        Assert.Equal((Upright.Size, 0f), (moved.Size, moved.Y));
    }
}
