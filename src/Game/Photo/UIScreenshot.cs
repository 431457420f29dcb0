using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using SkiaSharp;

namespace Rokkaku.Game.Photo;

/// <summary>A button that photographs the page behind it: all of it, without header, footer and what else is in the way, or one part.</summary>
public sealed class UIScreenshot : EngineBehaviour
{
    private const string Files = "Screenshot";

    /// <summary>All of the game without one. A part keeps header and footer where they are.</summary>
    public Node? Area;

    /// <summary>They must not be in the picture; the button itself never is.</summary>
    public Node[] Hidden = [];

    /// <summary>It goes on when the page goes.</summary>
    private Routine? photo;

    /// <summary>Also for whoever has a button somewhere else.</summary>
    public void Take()
    {
        AnswerWith(SoundId.None);
        // Her tour goes on meanwhile.
        if (photo is { IsUnderWay: true } || HomeScene.Instance?.Lessons.Teacher is not null) return;
        AnswerWith(SoundId.SE_1240_PhotoButton);
        photo = HomeScene.Instance?.StartRoutine(CoTake());
    }

    protected override void Created()
    {
        if (GetInChildren<Graphic>(includeInactive: true) is not null) Bind(Node, Take);
    }

    private IEnumerator<Wait?> CoTake()
    {
        SKBitmap? picture = null;
        yield return HomeScene.Instance!.StartRoutine(CoCapture(taken => picture = taken));
        var isSaved = picture is not null && Save(picture);
        picture?.Dispose();
        if (!isSaved) yield return Windows.ShowNotice(AppText.Common("MansionScreenshotFailure"));
        else
        {
            var share = Windows.Ask(new DialogInfo(AppText.Common("MansionScreenshotSaved", Gallery.Current.Place)));
            yield return share;
            if (share.Answer == 1)
                yield return Gallery.Share(AppText.Common("MansionScreenshotShareText"), AppText.Common("MansionScreenshotShareUrl"));
        }
    }

    /// <summary>Everything comes back, also when the page goes meanwhile.</summary>
    private IEnumerator<Wait?> CoCapture(Action<SKBitmap> done)
    {
        var headerFooter = Area is null ? HomeScene.Instance?.HeaderFooter : null;
        // In this frame the finger still counts as lying on the button; without it the tap would be the page's, and end what it is about.
        yield return null;
        UIManager.Instance.StopAllTapParticles(true);
        // What a talk has brought may still fly by.
        var gains = World.FindAll<MansionGain>().SelectMany(static gain => gain.Node.Children);
        (Node Node, Vector3 Scale)[] away = [.. Hidden.Append(Node).Concat(gains).Select(static node => (node, node.LocalScale))];
        try
        {
            // Switched off, it would end here.
            foreach (var (node, _) in away) node.LocalScale = Vector3.Zero;
            headerFooter?.Cover(HomeView.None);
            while (headerFooter is { IsIdle: false }) yield return null;
            yield return Wait.EndOfFrame;
            done(ScreenCopy.Read(World, Area is null ? Engine.ScreenManager.GameArea : PixelsOf(Area)));
        }
        finally
        {
            headerFooter.OrNull()?.Uncover(HomeView.None);
            foreach (var (node, scale) in away)
                if (!node.IsGone) node.LocalScale = scale;
        }
    }

    private static Rect PixelsOf(Node area)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        area.UseRect().GetWorldCorners(corners);
        var canvas = area.GetInParents<Canvas>()!;
        Vector2 low = canvas.WorldToScreen(corners[0]), high = canvas.WorldToScreen(corners[2]);
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Only the last one stays in the game's data; players keep theirs among their own pictures.</summary>
    private bool Save(SKBitmap picture)
    {
        using var opaque = picture.Copy(SKColorType.Rgb888x);
        Gallery.Forget(Files);
        return Gallery.Current.Save(Files + DateTime.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture) + ".png", opaque.ToPng());
    }
}
