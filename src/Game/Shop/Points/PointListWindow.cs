/*
 * Loads the list of point shops from the server and shows a banner for each, which opens a
 * PointWindow when pressed. CoLoad runs when the window opens: it sorts the shops, then adds the
 * banners from first to last, with a line between event shops and the others. CoOpenShop is a way
 * around this window: it requests the list anew and goes straight to a single shop.
 */
using System.Globalization;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop.Points;

/// <summary>Lists the shops that take points or skill tickets: first those of events, then the permanent ones.</summary>
public sealed class PointListWindow : ModalWindow
{
    public Node? RowParent;

    /// <summary>
    /// The values are compared with event_shop_category_id from the server, so they must not be
    /// renumbered. The order on screen is set in SortShops instead.
    /// </summary>
    private enum Category { Permanent = 0, Event = 1, FractionalOrb = 2 }

    private enum RowButtonId { Open }

    protected override void OnOpening() => StartRoutine(CoLoad());

    /// <summary>
    /// Shops of any other category are left out, and null gives an empty array. The category has to
    /// be the first sort key, since sorting by id alone would mix the groups; CoLoad relies on the
    /// event shops coming first.
    /// </summary>
    internal static M_EventShop[] SortShops(M_EventShop[]? shops) =>
    [
        .. from category in new[] { Category.Event, Category.Permanent, Category.FractionalOrb }
           from shop in shops ?? []
           where shop.event_shop_category_id == (int)category
           orderby Array.IndexOf([Category.Event, Category.Permanent, Category.FractionalOrb], category), shop.event_shop_id
           select shop,
    ];

    /// <summary>Opens the shop of an event. If the server no longer lists this shop, a notice says that it has closed.</summary>
    public static IEnumerator<Wait?> CoOpenShop(int shop)
    {
        var list = WebApiManager.Post(new ApiEventShopList());
        yield return Wait.Until(() => list.IsDone);
        // Ends without a notice here, so that a failed request isn't mistaken for a closed shop.
        if (list.StatusCode != WebApiStatus.OK) yield break;
        if (Array.Find(list.Response.m_event_shop ?? [], other => other.event_shop_id == shop) is { } open)
            yield return Windows.Open<PointWindow>(window => window.Show(open));
        else yield return Windows.ShowNotice(AppText.Common("PointShopLimitOut"));
    }

    private IEnumerator<Wait?> CoLoad()
    {
        var list = WebApiManager.Post(new ApiEventShopList());
        yield return Wait.Until(() => list.IsDone);
        // Without a response the list is empty, and the player sees the same "Empty" part as when
        // there are no shops.
        var shops = SortShops(list.Response?.m_event_shop);
        Node.ShowPart("Empty", shops.Length == 0);
        // As event shops come first, their count is also the index of the first other shop.
        var events = shops.Count(static shop => IsEventShop(shop));
        foreach (var (i, shop) in shops.Index())
        {
            // With 2 event shops and 3 others, the line goes in before index 2. If either group is
            // missing, no line is drawn.
            if (i == events && i > 0) InstantiateTemplate(MasterData.ResourceManager.LoadAsset<Template>("PointLine"), RowParent);
            AddShop(shop);
        }
    }

    internal static bool IsEventShop(M_EventShop shop) => shop.event_shop_category_id == (int)Category.Event;

    private void AddShop(M_EventShop shop)
    {
        if (InstantiateTemplate(MasterData.ResourceManager.LoadAsset<Template>("PointTitle"), RowParent) is not { } title) return;
        title.SetPicture("Banner", $"ui_story_card_banner_event_{shop.banner_name_id:000}");
        title.ShowPart("Time", IsEventShop(shop) && Period(shop) != "");
        title.SetText("Time", Period(shop));
        BindButtons<RowButtonId>(title, _ => Windows.Open<PointWindow>(window => window.Show(shop)));
    }

    /// <summary>Returns the dates between which a shop is open; empty for a shop that never closes.</summary>
    internal static string Period(M_EventShop shop) => UnixTime.IsEndless(shop.ed_date) ? ""
        : AppText.Common("PointDateRange", FormatDate(shop.op_date, "PointDateFormat1"), FormatDate(shop.ed_date, "PointDateFormat2"));

    /// <summary>
    /// The format parameter is the key of a text that holds the date pattern. The invariant culture
    /// keeps the device's language from changing separators or month names.
    /// </summary>
    private static string FormatDate(string? date, string format) =>
        DateText.ParseOrDefault(date).ToString(AppText.Common(format), CultureInfo.InvariantCulture);
}
