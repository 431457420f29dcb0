using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Home;

/// <summary>
/// The notes that the server hangs up, one after the other: some at home, some in the market.
/// A tap opens the page that tells more.
/// </summary>
public sealed class UIBanner : EngineBehaviour
{
    private const float INTERVAL_TIME = 10;

    public Image? Picture;

    /// <summary>In the market, where one can also turn them.</summary>
    public bool IsShop;

    private float interval;
    private int shown;

    private enum Way { Before, After }

    private M_Banner[] Banners => IsShop ? WebApiManager.Session.ShopBanners : WebApiManager.Session.HomeBanners;

    /// <summary>Who comes back finds the note that was there.</summary>
    private int Place
    {
        get => WebApiManager.Session.BannerPlaces[IsShop ? 1 : 0];
        set => WebApiManager.Session.BannerPlaces[IsShop ? 1 : 0] = value;
    }

    internal static int Turned(int place, int step, int count) => count < 1 ? 0 : (((place + step) % count) + count) % count;

    protected override void Created()
    {
        Picture?.IsOn = false;
        Bind(Node, Open);
        Bind<Way>(Node, way =>
        {
            AnswerWith(SoundId.SE_0090_SlideUI);
            Turn(way == Way.After ? 1 : -1);
        }, isShared: true);
    }

    protected override void Enabled() => shown = 0;

    protected override void Update()
    {
        foreach (var way in Enum.GetNames<Way>()) Node.TryFindDeep(way)?.SetActive(Banners.Length > 1);
        interval += World.DeltaTime;
        if (interval >= INTERVAL_TIME) Turn(1);
        var banner = Banners.ElementAtOrDefault(Turned(Place, 0, Banners.Length));
        if (banner is null) Picture?.IsOn = false;
        if (shown == (banner?.banner_id ?? 0)) return;
        shown = banner?.banner_id ?? 0;
        // The old one stays until the new one has come.
        if (banner is not null) StartRoutine(ServerPictures.CoFetch(banner.banner_url, sprite =>
        {
            if (sprite is not null && shown == banner.banner_id) (Picture!.Sprite, Picture.IsOn) = (sprite, true);
        }));
    }

    private void Turn(int step) => (Place, interval) = (Turned(Place, step, Banners.Length), 0);

    private void Open()
    {
        if (HomeScene.Instance is { Buttons.HearsAnything: true }
            && Banners.ElementAtOrDefault(Turned(Place, 0, Banners.Length))?.url_scheme is { Length: > 0 } page)
            WebPages.OpenWebViewNews(page);
    }
}
