using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>Lists the units that may be in a parcel, and how likely each one is; for a lucky bag, how many of each are left.</summary>
public sealed class GachaDetailWindow : ModalWindow
{
    private static readonly Colour SilhouetteColour = new(0.48f, 0.23f, 0.16f, 0.7f);

    /// <summary>The highest number of characters who look out of a lucky bag, and of dots that stand for the copies of one unit.</summary>
    private const int MaxPeepingCharacters = 4, MaxCopyDots = 10;

    private const float SilhouetteFadeInSeconds = 0.4f, CopyDotSize = 20, CopyDotSpacing = 15;

    private GachaInfo info = new();
    private PrizePageData[] prizePages = [];
    private RowList<PrizeInfo>? rows;
    private int shownPageIndex;
    private Tab openTab;

    private enum Tab { Usual, Sure }

    private enum Arrow { Before, After }

    private PrizePageData ShownPage => prizePages[shownPageIndex];

    private bool IsBox => info.Type == GachaType.Box;

    public void Show(GachaInfo draw, GachaListResponse reply)
    {
        info = draw;
        var prizes = GachaOddsCalculator.CalculateOdds(
            info, ResourceManager.GachaDatabase.GetPrizeAll(info.Id), reply, ResourceManager.CharacterDatabase.GetUnitData);
        prizePages = PrizePageData.MakePages(info, prizes, reply);
        shownPageIndex = info.Type == GachaType.StepUp ? Math.Clamp((info.u_gasha?.step ?? 1) - 1, 0, prizePages.Length - 1) : 0;
        rows = new RowList<PrizeInfo>(Node.FindDeep("List"), IsBox ? "GashaItemCharacterIcon" : "GashaItemNameIcon", IsBox ? FillBagCharacterRow
            : FillRow);
        BindButtons<Tab>(Node, ShowTab, isShared: true);
        BindButtons<Arrow>(Node, TurnPages, isShared: true);
        foreach (var arrow in Enum.GetNames<Arrow>()) Node.ShowPartIfPresent(arrow, prizePages.Length > 1);
        Node.SetTextIfPresent("Left", AppText.Common(
            "GashaBagLeft", prizes.Sum(static prize => Math.Max(prize.Remain, 0)), prizes.Sum(static prize => prize.Num)));
        Node.SetTextIfPresent("Words", GetExplanation(reply));
        ShowPeepingCharacters(prizes);
        ShowTab(Tab.Usual);
    }

    private void TurnPages(Arrow arrow)
    {
        shownPageIndex = (shownPageIndex + (arrow == Arrow.After ? 1 : prizePages.Length - 1)) % prizePages.Length;
        ShowTab(openTab);
        rows!.ScrollToTop();
    }

    private void ShowTab(Tab tab)
    {
        openTab = ShownPage.Guaranteed.Length > 0 ? tab : Tab.Usual;
        Node.SetText("Ribbon", ShownPage.Title);
        Node.ShowPartIfPresent(nameof(Tab.Sure), ShownPage.Guaranteed.Length > 0);
        Node.FindDeepIfPresent(openTab.ToString())?.Get<ButtonBase>()?.SetSelected(true, false, false);
        var prizes = openTab == Tab.Sure ? ShownPage.Guaranteed : ShownPage.Possible;
        rows!.Show(prizes, openTab);
        ShowPrizeSilhouettes(prizes);
    }

    /// <summary>Shows some of the characters who are left in the lucky bag, looking out over its edge.</summary>
    private void ShowPeepingCharacters(PrizeInfo[] prizes)
    {
        var left = prizes.Where(static prize => prize.Remain > 0)
            .Select(static prize => ResourceManager.CharacterDatabase.GetUnitName(prize.UnitId)).Distinct().Take(MaxPeepingCharacters);
        foreach (var (i, who) in left.Index())
        {
            Node.ShowPartIfPresent($"Who{i}");
            Node.SetPictureIfPresent($"Who{i}", "peeping_" + who);
        }
    }

    /// <summary>Shows the silhouettes of up to three characters who may be in the parcel, as if it were held against the light.</summary>
    private void ShowPrizeSilhouettes(PrizeInfo[] prizes)
    {
        foreach (var (i, person) in (Node.FindDeepIfPresent("Shadows")?.GetAllInChildren<CharaController>(includeInactive: true) ?? []).Index())
        {
            person.Node.SetActive(i < prizes.Length);
            if (i >= prizes.Length) continue;
            person.Show(prizes[i * prizes.Length / Math.Min(3, prizes.Length)].UnitId);
            person.SilhouetteColour = SilhouetteColour;
        }
        if (Node.FindDeepIfPresent("Lit")?.Get<CanvasGroup>() is { } lit) StartRoutine(CoFadeInSilhouettes(lit));
    }

    /// <summary>Fades in the parcel and the silhouettes of characters in it. Then turns the middle silhouette around.</summary>
    private IEnumerator<Wait?> CoFadeInSilhouettes(CanvasGroup lit)
    {
        for (float time = 0; time < SilhouetteFadeInSeconds; time += World.RawDeltaTime)
        {
            lit.Alpha = time / SilhouetteFadeInSeconds;
            yield return null;
        }
        lit.Alpha = 1;
        yield return Wait.Seconds(1);
        Node.FindDeepIfPresent("Shadows/B")?.Get<CharaController>()?.TurnLook();
    }

    private void FillRow(Node row, PrizeInfo prize)
    {
        if (ResourceManager.CharacterDatabase.GetUnitData(prize.UnitId) is not { } unit) return;
        row.SetPicture("Rank", $"ui_rank_{(int)unit.Rarity}");
        row.SetText("Name", unit.CharacterName);
        row.SetText("Title", unit.Name);
        row.SetText("Orbs", FormatOrbCount(unit));
        row.SetText("Rate", prize.rate.ToString("f3", CultureInfo.InvariantCulture) + "%");
    }

    private void FillBagCharacterRow(Node row, PrizeInfo prize)
    {
        if (ResourceManager.CharacterDatabase.GetUnitData(prize.UnitId) is not { } unit) return;
        row.FindDeep("CharacterTile")?.Get<CharacterTile>()?.Show(unit, unit.Name, isGlad: prize.Remain < 1);
        row.FindDeep("Window")?.Get<CanvasGroup>()?.Alpha = prize.boxget ? 0.5f : 1;
        ShowRemainingCopies(row.FindDeep("Dots"), prize);
        row.SetText("Count", Math.Max(prize.Remain, 0).ToString(CultureInfo.InvariantCulture));
        row.SetText("Orbs", FormatOrbCount(unit));
        row.ShowPart("Gone", prize.boxget);
    }

    /// <summary>
    /// Shows a dot for each copy of a unit, up to ten: bright if the copy is still in the lucky bag, pale if it has been taken out.
    /// </summary>
    private static void ShowRemainingCopies(Node? dots, PrizeInfo prize)
    {
        foreach (var old in dots?.Children.ToArray() ?? []) old.DestroyNow();
        var count = Math.Min(prize.Num, MaxCopyDots);
        dots?.GetOrAddRect().Size = new(CopyDotSpacing * count, CopyDotSize);
        for (var i = 0; i < count; i++)
        {
            var dot = new Node("Dot", dots);
            dot.GetOrAddRect().Size = new(CopyDotSize);
            dot.GetOrAdd<Image>().Sprite = ResourceManager.LoadAsset<Sprite>(i < prize.Remain ? "bag_dot" : "bag_dot_gone");
        }
    }

    private string FormatOrbCount(UnitInfo unit) =>
        info.OrbCount >= 1 && ResourceManager.CharacterDatabase.Levels.GetSecondrankOpenTable(unit.UnitId) is not null
            ? $"{AppText.Common("TimesPrefix")}{info.OrbCount}"
            : "–";

    private string GetExplanation(GachaListResponse rows) => info.Type switch
    {
        GachaType.Stamp => GetExplanation(
            "StampGasha", (rows.m_gasha_stamp ?? []).Count(row => row.gasha_id == info.Id),
            AppText.Common("StampGashaDetailTitleNormal")),
        GachaType.StepUp => GetExplanation("StepUpGasha", prizePages.Length, ""),
        _ => AppText.Common("GashaOddsNote"),
    };

    /// <summary>Returns the text that explains the parcel's steps or stamps, and which of them guarantee a character.</summary>
    private string GetExplanation(string kind, int steps, string usualPage)
    {
        var (sure, usual) = (AppText.Common(kind + "ConfirmedChara"), AppText.Common(kind + "NormalChara"));
        List<string> lines =
        [
            AppText.Common(kind + "Annotation00") + AppText.Common(kind + "Annotation01"),
            AppText.Common(kind + "Annotation02", steps),
        ];
        lines.AddRange(prizePages.Where(static leaf => leaf.Guaranteed.Length > 0)
            .Select(leaf => AppText.Common(kind + "Annotation03", leaf.Step, sure)));
        lines.Add(AppText.Common(kind + "Annotation04", sure, usual));
        if (usualPage != "") lines.Add(AppText.Common(kind + "Annotation05", sure, usualPage));
        return string.Join('\n', lines);
    }
}
