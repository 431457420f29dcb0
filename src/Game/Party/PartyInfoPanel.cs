using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Party;

/// <summary>Shows what is planned for a party and what it costs, and during the party how long it still lasts.</summary>
public sealed class PartyInfoPanel : EngineBehaviour
{
    private RooftopHome? rooftopPage;
    private int shownMinutes = -1;

    /// <summary>Returns the time from now until the end, or zero if the end has passed.</summary>
    public static TimeSpan GetTimeLeft(DateTime end, DateTime now) => end > now ? end - now : TimeSpan.Zero;

    public void Show(RooftopHome page)
    {
        rooftopPage = page;
        shownMinutes = -1;
        var (settings, guests) = (ResourceManager.GlobalDatabase.GetGlobalSettings(), RooftopHome.GuestIdsBySeat.Count(static unit => unit != 0));
        foreach (var cost in GetPartyCosts(page)) Node.FindDeepIfPresent(cost.Key)?.ShowHaveAndCost(cost.Have, cost.Price);
        Node.SetTextIfPresent("Guests", AppText.Common("PartyGuests", guests, PartyGuests.SeatCount));
        Node.SetTextIfPresent("Decoration", page.ShownDecoItemInfo.Name);
        Node.SetTextIfPresent("Stickers",
            AppText.Common("PartyStickers", AppClient.Player.PartySticker.FindAll().Length, settings.PartyStickerLimit));
        Node.SetTextIfPresent("Length", AppText.Common("PartyLength",
            (settings.PartyAddTime + AppClient.AppSettings.CurrentParty.invite_stock) / 60,
            (settings.PartyAddTime + AppClient.AppSettings.CurrentParty.invite_stock) % 60));
        Node.SetTextIfPresent("Caption", AppText.Common(guests > 0 ? "PartyInvitedCaharacters" : "PartyRandomCharacters"));
        Node.SetTextIfPresent("Dancing", AppText.Common("PartyDancing", page.Scene.Guests.Count));
        Node.SetTextIfPresent("Bonus", AppText.Common("PartyBonus", settings.PartyAddExp / 100f, settings.PartyAddCoin / 100f));
    }

    public static PartyCost[] GetPartyCosts(RooftopHome page) => PartyCost.GetPartyCosts(ResourceManager.GlobalDatabase.GetGlobalSettings(),
        AppClient.Player.PartyPoint,
        ResourceManager.PlayerData.ShoppingPoint, Array.Exists(RooftopHome.GuestIdsBySeat, static unit => unit != 0), page.ShownDecoItemInfo);

    /// <summary>How long the party still lasts.</summary>
    public static TimeSpan RemainingPartyTime => GetTimeLeft(AppClient.AppSettings.CurrentParty.EndTime, AppClient.CurrentDateTime);

    /// <summary>Whether the party ended more than two seconds ago. The margin allows for a small difference from the server's clock.</summary>
    public static bool IsPartyOver => AppClient.CurrentDateTime > AppClient.AppSettings.CurrentParty.EndTime.AddSeconds(2);

    /// <summary>Whether there is a party now. CurrentParty stays open after its end until the next reply that reports on the party.</summary>
    public static bool IsPartyOn => AppClient.AppSettings.CurrentParty.IsOpen && !IsPartyOver;

    protected override void Update()
    {
        if (rooftopPage is null || !AppClient.AppSettings.CurrentParty.IsOpen || (int)RemainingPartyTime.TotalMinutes == shownMinutes) return;
        shownMinutes = (int)RemainingPartyTime.TotalMinutes;
        Node.SetTextIfPresent("Remaining", AppText.Common("PartyRemainTime", shownMinutes / 60, shownMinutes % 60));
    }
}
