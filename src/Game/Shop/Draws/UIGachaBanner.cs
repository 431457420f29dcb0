using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>A sheet in the parcel shop: one kind of parcel, what it costs and what may be inside.</summary>
public sealed class UIGachaBanner : EngineBehaviour
{
    private static readonly string[] BuyButtonNames = ["Only", "Ten", "One"];

    private CharacterGacha gachaPage = null!;
    private GachaInfo info = null!;

    private enum ButtonId { Contents, News, Movie, StampCard }

    /// <summary>Whether the parcel's picture has been loaded, or has failed to load.</summary>
    public bool IsBannerReady { get; private set; }

    protected override bool AcceptsButtons => base.AcceptsButtons && !gachaPage.IsBusy;

    public void Setup(CharacterGacha gacha, GachaInfo shown)
    {
        (gachaPage, info) = (gacha, shown);
        Node.SetText("Title", info.Name);
        Node.SetText("Note", AppText.Common($"GachaNote{info.Type}"));
        Node.ShowPartIfPresent(nameof(ButtonId.News), info.NewsUrl != "");
        Node.ShowPartIfPresent(nameof(ButtonId.Movie), WebApiManager.IsWebAddress(info.MovieURL));
        Node.ShowPartIfPresent(nameof(ButtonId.StampCard), info.Type == GachaType.Stamp);
        BindButtons<ButtonId>(Node, HandleButton, isShared: true);
        Reset();
        Node.SetPicture("Picture", (Sprite?)null);
        StartRoutine(ServerPictures.CoFetch(info.BannerFile, ShowPicture));
    }

    /// <summary>Shows the current prices, rarities and tags.</summary>
    public void Reset()
    {
        gachaPage.ApplyCurrentStep(info);
        var ways = info.IsUsedUp ? [] : GachaPaymentOptions.Of(info, GachaCurrencyInfo.TicketCount);
        SetupBuyButton(BuyButtonNames[0], ways.Count == 1 ? ways[0] : null);
        SetupBuyButton(BuyButtonNames[1], ways.Count > 1 ? ways[0] : null);
        SetupBuyButton(BuyButtonNames[2], ways.Count > 1 ? ways[1] : null);
        Node.ShowPartIfPresent("NoWay", ways.Count == 0);
        if (info.IsUsedUp) Node.SetTextIfPresent("NoWay", FormatRemainingCount());
        ShowRarities();
        ShowTags(ways.Exists(static way => way.IsGasha10));
    }

    private void HandleButton(ButtonId button)
    {
        if (button == ButtonId.Contents) gachaPage.OpenDetail(info);
        else if (button == ButtonId.StampCard) gachaPage.OpenStamp(info);
        else if (button == ButtonId.News) WebPages.OpenWebViewNews(info.NewsUrl);
        else if (info.MovieURL is { } movie) WebViewWindow.ShowInBrowser(movie);
    }

    private void ShowPicture(Sprite? picture)
    {
        Node.SetPicture("Picture", picture);
        info.BannerTexture = picture;
        IsBannerReady = true;
    }

    private void SetupBuyButton(string slot, GachaKindInfo? way)
    {
        if (Node.FindDeepIfPresent(slot) is not { } button) return;
        button.SetActive(way is not null);
        if (way is null) return;
        button.SetText("Label", AppText.Common(way.IsGasha10 ? "GashaBuy10" : "GashaBuy"));
        button.SetText("Price", way.num.ToString("N0", CultureInfo.InvariantCulture));
        button.SetPicture("Price/Icon", GachaCurrencyInfo.GetIconName(way));
        // The tutorial's parcel never says that tickets are missing: once the player's only ticket is spent, the tutorial goes on.
        var isShort = way.kind is GachaKind.Ticket or GachaKind.Ticket10 && GachaCurrencyInfo.OwnedAmount(way) < way.num
            && info.Type != GachaType.Tutorial;
        ShowTag(button, way.kind is GachaKind.PaidDia or GachaKind.PaidDia10 ? "GachaPaidTag" : isShort ? "GachaShortTag" : "");
        BindButton(button, Open);
        // The tutorial tells a new player to open the parcel, so the parcel itself works as a button, too.
        if (Node.FindDeepIfPresent("Parcel") is { } parcel) BindButton(parcel, Open);

        void Open()
        {
            // The parcel isn't sold before its picture has been loaded, or has failed to load.
            if (IsBannerReady) gachaPage.OpenConfirm(info, way, button);
            else SetCurrentPressSound(SoundId.None);
        }
    }

    private static void ShowTag(Node button, string text)
    {
        button.ShowPart("Tag", text != "");
        if (text != "") button.SetText("Tag", AppText.Common(text));
    }

    /// <summary>
    /// Shows the tags: the extra reward for opening ten parcels, the player's step in a step-up draw, how many draws or rounds are left, and when the
    /// offer ends.
    /// </summary>
    private void ShowTags(bool hasTen)
    {
        var reward = hasTen ? ResourceManager.RewardDatabase.GetManagementReward(info.RewardId10) : null;
        ShowTag("Extra", reward is null ? "" : AppText.Common("GachaExtra", reward.Name));
        // A parcel that is used up says so in place of its price, so it shows neither its step nor the number left.
        ShowTag("Step", info is { Type: GachaType.StepUp, IsUsedUp: false, u_gasha: { } at } ? AppText.Common("StepUpGashaCurrent", at.step) : "");
        ShowTag("Remain", info.IsUsedUp ? "" : FormatRemainingCount());
        var end = UnixTime.DateOf(info.EndTime);
        ShowTag("Date", info.EndTime >= UnixTime.NoEnd ? "" : end.ToString(AppText.Common("GachaDateFormat"), CultureInfo.InvariantCulture));
    }

    private void ShowTag(string tag, string words)
    {
        Node.ShowPartIfPresent(tag, words != "");
        Node.SetTextIfPresent(tag, words);
    }

    private string FormatRemainingCount()
    {
        if (info is { Type: GachaType.StepUp, LoopCount: >= 1, u_gasha: { } at })
            return at.remaining_loop_count < 1
                ? AppText.Common("StepUpGashaRemainZero")
                : AppText.Common("StepUpGashaLoopableNum", at.remaining_loop_count);
        if (info.Type == GachaType.Box)
            return AppText.Common("GashaRemainCount", gachaPage.GetPossiblePrizes(info).Sum(static prize => Math.Max(prize.Remain, 0)));
        if (info.LimitCount <= 0) return "";
        return info.RemainCount < 1 ? AppText.Common("GashaRemainZero") : AppText.Common("GashaRemainCount", info.RemainCount);
    }

    /// <summary>Shows the rarities of the units that may still be in the parcel.</summary>
    private void ShowRarities()
    {
        var ranks = gachaPage.GetPossiblePrizes(info).Where(static prize => prize.Remain > 0)
            .Select(static prize => ResourceManager.CharacterDatabase.GetUnitData(prize.UnitId)?.Rarity ?? 0).ToHashSet();
        Node.ShowPartIfPresent("Ranks", ranks.Count > 0);
        for (var rank = 1; rank <= 6; rank++) Node.ShowPartIfPresent($"Rank{rank}", ranks.Contains((UnitRarityId)rank));
    }
}
