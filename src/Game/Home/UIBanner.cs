using Rokkaku.Game.Framework;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Home;

/// <summary>The notes that the server hangs up, one after the other. A tap opens the page that tells more.</summary>
public sealed class UIBanner : EngineBehaviour
{
    private const float Seconds = 5;

    public Image? Picture;

    private readonly List<(Sprite Sprite, M_Banner Banner)> notes = [];
    private int shown;

    protected override void Started()
    {
        Picture?.IsOn = false;
        Bind(Node, Open);
        StartRoutine(CoShow());
    }

    private IEnumerator<Wait?> CoShow()
    {
        // They come with the day's news.
        while (WebApiManager.Session.HomeBanners.Length == 0) yield return null;
        foreach (var banner in WebApiManager.Session.HomeBanners)
        {
            yield return StartRoutine(ServerPictures.CoFetch(banner.banner_url, sprite =>
            {
                if (sprite is not null) notes.Add((sprite, banner));
            }));
        }
        for (; notes.Count > 0; shown = (shown + 1) % notes.Count)
        {
            (Picture!.Sprite, Picture.IsOn) = (notes[shown].Sprite, true);
            yield return Wait.Seconds(Seconds);
        }
    }

    private void Open()
    {
        if (notes.Count > 0 && notes[shown].Banner.url_scheme is { Length: > 0 } page) HomeScene.OpenWebViewNews(page);
    }
}
