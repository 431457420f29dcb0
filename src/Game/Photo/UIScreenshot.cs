using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;
using SkiaSharp;

namespace Rokkaku.Game.Photo;

/// <summary>Photographs the page without header and footer, or only a part of it. Usually sits on the button that takes the picture.</summary>
public sealed class UIScreenshot : EngineBehaviour
{
    private const string FilePrefix = "Screenshot";

    /// <summary>The part to photograph. If null, it is the whole game without header and footer.</summary>
    public Node? AreaNode;

    /// <summary>What must not be in the picture. The button itself never is.</summary>
    public Node[] HiddenNodes = [];

    /// <summary>The routine that takes and saves a photograph. It goes on even if the player leaves the page.</summary>
    private Routine? captureRoutine;

    /// <summary>Takes a picture. A page whose photo button is in the footer calls this itself.</summary>
    public void Take()
    {
        SetCurrentPressSound(SoundId.None);
        // No pictures during the tutorial, which would go on meanwhile.
        if (captureRoutine is { IsRunning: true } || HomeScene.Instance?.Tutorial.Teacher is not null) return;
        SetCurrentPressSound(SoundId.SE_1240_PhotoButton);
        captureRoutine = HomeScene.Instance?.StartRoutine(CoTake());
    }

    protected override void OnCreated()
    {
        if (GetInChildren<Graphic>(includeInactive: true) is not null) BindButton(Node, Take);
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
            var share = Windows.Ask(new DialogInfo(AppText.Common("MansionScreenshotSaved", PictureFolder.Instance.FolderNameToShow)));
            yield return share;
            if (share.Answer == 1)
                yield return PictureFolder.CopyShareText(AppText.Common("MansionScreenshotShareText"), AppText.Common("MansionScreenshotShareUrl"));
        }
    }

    /// <summary>Takes the picture. What is hidden for it is shown again afterwards, even if the player leaves the page meanwhile.</summary>
    private IEnumerator<Wait?> CoCapture(Action<SKBitmap> done)
    {
        var headerFooter = AreaNode is null ? HomeScene.Instance?.HeaderFooter : null;
        // The tap on the button ends in this frame. If the button vanished now, the page would get the tap, which can end a talk.
        yield return null;
        UIManager.Instance.StopAllTapParticles(true);
        // Experience and coins gained by a talk may still be shown, but must not be in the picture.
        var gains = World.FindAll<MansionGrowthView>().SelectMany(static gain => gain.Node.Children);
        (Node Node, Vector3 Scale)[] away = [.. HiddenNodes.Append(Node).Concat(gains).Select(static node => (node, node.LocalScale))];
        try
        {
            // Scaled to nothing instead of switched off, as that would interrupt what these nodes are doing.
            foreach (var (node, _) in away) node.LocalScale = Vector3.Zero;
            headerFooter?.AddTemporaryContent(HeaderFooterContent.None);
            while (headerFooter is { IsIdle: false }) yield return null;
            yield return Wait.EndOfFrame;
            done(WindowCapture.Read(World, AreaNode is null ? Engine.ScreenManager.GameArea : GetScreenRect(AreaNode)));
        }
        finally
        {
            headerFooter.OrNull()?.RemoveTemporaryContent(HeaderFooterContent.None);
            foreach (var (node, scale) in away)
                if (!node.IsGone) node.LocalScale = scale;
        }
    }

    private static Rect GetScreenRect(Node area)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        area.GetOrAddRect().GetWorldCorners(corners);
        var canvas = area.GetInParents<Canvas>()!;
        Vector2 low = canvas.WorldToScreen(corners[0]), high = canvas.WorldToScreen(corners[2]);
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Saves a picture. The game's data keeps only the last one, the player's own folder keeps all.</summary>
    private bool Save(SKBitmap picture)
    {
        using var opaque = picture.Copy(SKColorType.Rgb888x);
        PictureFolder.DeleteFromGameData(FilePrefix);
        return PictureFolder.Instance.Save(FilePrefix + DateTime.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture) + ".png",
            opaque.ToPng());
    }
}
