namespace Rokkaku.Game.Home;

/// <summary>
/// Shows the notices of the server, one after the other, at home or in the shop.
/// A tap opens the page that tells more.
/// </summary>
public sealed class UIBanner : EngineBehaviour
{
    private const float INTERVAL_TIME = 10;

    public Image? Picture;

    /// <summary>Whether this is the banner in the shop, where the player can also go through the notices with arrows.</summary>
    public bool IsInShop;

    private readonly EarlyClickGuard earlyClickGuard = new();
    private float secondsSinceChange;
    private int requestedBannerId;

    /// <summary>The notice whose picture is visible. A tap opens this one, even while the picture of the next is being loaded.</summary>
    private M_Banner? visibleBanner;

    private enum ButtonId { Before, After }

    private M_Banner[] Banners => IsInShop ? WebApiManager.Session.ShopBanners : WebApiManager.Session.HomeBanners;

    /// <summary>The index of the current notice. The session keeps it while the player is elsewhere.</summary>
    private int BannerIndex
    {
        get => WebApiManager.Session.CurrentBannerIndexes[IsInShop ? 1 : 0];
        set => WebApiManager.Session.CurrentBannerIndexes[IsInShop ? 1 : 0] = value;
    }

    internal static int WrapIndex(int bannerIndex, int step, int count) => count < 1 ? 0 : (((bannerIndex + step) % count) + count) % count;

    protected override void OnCreated()
    {
        Picture?.IsOn = false;
        BindButton(Node, Open);
        BindButtons<ButtonId>(Node, way =>
        {
            SetCurrentPressSound(SoundId.SE_0090_SlideUI);
            ChangeBanner(way == ButtonId.After ? 1 : -1);
        }, isShared: true);
    }

    protected override void OnEnabled() => requestedBannerId = 0;

    protected override void Update()
    {
        foreach (var way in Enum.GetNames<ButtonId>()) Node.FindDeepIfPresent(way)?.SetActive(Banners.Length > 1);
        secondsSinceChange += World.DeltaTime;
        // The banner doesn't go on to the next notice while a finger is on the screen.
        if (secondsSinceChange >= INTERVAL_TIME && InputManager.InputCount == 0) ChangeBanner(1);
        var banner = Banners.ElementAtOrDefault(WrapIndex(BannerIndex, 0, Banners.Length));
        if (banner is null)
        {
            Picture?.IsOn = false;
            visibleBanner = null;
        }
        if (requestedBannerId == (banner?.banner_id ?? 0)) return;
        requestedBannerId = banner?.banner_id ?? 0;
        // The old picture stays until the new one is loaded.
        if (banner is not null) StartRoutine(ServerPictures.CoFetch(banner.banner_url, sprite =>
        {
            if (sprite is null || requestedBannerId != banner.banner_id) return;
            (Picture!.Sprite, Picture.IsOn, visibleBanner) = (sprite, true, banner);
            earlyClickGuard.Restart();
        }));
    }

    private void ChangeBanner(int step) => (BannerIndex, secondsSinceChange) = (WrapIndex(BannerIndex, step, Banners.Length), 0);

    private void Open()
    {
        if (HomeScene.Instance is { Buttons.AcceptsPresses: true } && earlyClickGuard.AcceptsPress
            && visibleBanner?.url_scheme is { Length: > 0 } page)
            WebPages.OpenWebViewNews(page);
    }
}
