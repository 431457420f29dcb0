using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>Who is in a parcel, and how likely each is to come; of a lucky bag, who is left in it.</summary>
public sealed class GachaDetailWindow : ModalWindow
{
    private static readonly Colour Shadow = new(0.6f, 0.4f, 0.2f, 1);

    private GachaInfo info = new();
    private DrawLeaf[] leaves = [];
    private RowList<PrizeInfo>? rows;
    private int shown;
    private bool showsSure;

    private enum Tab { Usual, Sure }

    private enum Arrow { Before, After }

    private DrawLeaf Leaf => leaves[shown];

    private bool IsBox => info.Type == GachaType.Box;

    public void Show(GachaInfo draw, GashaRows reply)
    {
        info = draw;
        var prizes = PrizeOdds.Of(info, ResourceManager.GachaDatabase.GetPrizeAll(info.Id), reply, ResourceManager.CharacterDatabase.GetUnitData);
        leaves = DrawLeaf.Of(info, prizes, reply);
        shown = info.Type == GachaType.StepUp ? Math.Clamp((info.u_gasha?.step ?? 1) - 1, 0, leaves.Length - 1) : 0;
        rows = new RowList<PrizeInfo>(Node.FindDeep("List"), IsBox ? "GashaItemCharacterIcon" : "GashaItemNameIcon", IsBox ? FillBag : Fill);
        Bind<Tab>(Node, tab => Show(shown, tab == Tab.Sure));
        Bind<Arrow>(Node, arrow => Show((shown + (arrow == Arrow.After ? 1 : leaves.Length - 1)) % leaves.Length, showsSure));
        foreach (var arrow in Enum.GetNames<Arrow>()) Node.Show(arrow, leaves.Length > 1);
        Node.SetText("Left", AppText.Common("GashaBagLeft", prizes.Sum(static prize => Math.Max(prize.Remain, 0)), prizes.Sum(static prize => prize.Num)));
        Node.SetText("Words", Explain(reply));
        Show(shown, false);
    }

    private void Show(int leaf, bool sure)
    {
        (shown, showsSure) = (leaf, sure && leaves[leaf].Sure.Length > 0);
        Node.SetText("Ribbon", Leaf.Title);
        Node.Show(nameof(Tab.Sure), Leaf.Sure.Length > 0);
        Node.FindDeep(showsSure ? nameof(Tab.Sure) : nameof(Tab.Usual))?.Get<ButtonBase>()?.SetSelected(true, false, false);
        var prizes = showsSure ? Leaf.Sure : Leaf.Usual;
        rows!.Show(prizes);
        rows.ScrollToTop();
        ShowShadows(prizes);
    }

    /// <summary>Held against the light, the paper shows three who really are inside.</summary>
    private void ShowShadows(PrizeInfo[] prizes)
    {
        foreach (var (i, person) in (Node.FindDeep("Shadows")?.GetAllInChildren<CharaController>(includeInactive: true) ?? []).Index())
        {
            person.Node.SetActive(i < prizes.Length);
            if (i >= prizes.Length) continue;
            person.Show(prizes[i * prizes.Length / 3].UnitId);
            person.Silhouette = Shadow;
        }
    }

    private void Fill(Node row, PrizeInfo prize)
    {
        if (ResourceManager.CharacterDatabase.GetUnitData(prize.UnitId) is not { } unit) return;
        row.SetPicture("Rank", $"ui_rank_{(int)unit.Rarity}");
        row.SetText("Name", unit.CharacterName);
        row.SetText("Title", unit.Name);
        row.SetText("Orbs", Orbs(unit));
        row.SetText("Rate", prize.rate.ToString("f3", CultureInfo.InvariantCulture) + "%");
    }

    private void FillBag(Node row, PrizeInfo prize)
    {
        if (ResourceManager.CharacterDatabase.GetUnitData(prize.UnitId) is not { } unit) return;
        row.FindDeep("CharaWindow")?.Get<CharaWindow>()?.Show(unit, unit.Name, isGlad: prize.Remain > 0);
        row.SetText("Count", Math.Max(prize.Remain, 0).ToString(CultureInfo.InvariantCulture));
        row.SetText("Orbs", Orbs(unit));
        row.Show("Gone", prize.boxget);
    }

    private string Orbs(UnitInfo unit) =>
        info.OrbCount >= 1 && ResourceManager.CharacterDatabase.GetSecondrankOpenTable(unit.UnitId) is not null ? $"{AppText.Common("TimesPrefix")}{info.OrbCount}" : "–";

    private string Explain(GashaRows rows) => info.Type switch
    {
        GachaType.Stamp => Explain("StampGasha", (rows.m_gasha_stamp ?? []).Count(row => row.gasha_id == info.Id), AppText.Common("StampGashaDetailTitleNormal")),
        GachaType.StepUp => Explain("StepUpGasha", leaves.Length, ""),
        _ => AppText.Common("GashaOddsNote"),
    };

    /// <summary>How the steps go on, and on which of them somebody is sure to come.</summary>
    private string Explain(string kind, int steps, string usualPage)
    {
        var (sure, usual) = (AppText.Common(kind + "ConfirmedChara"), AppText.Common(kind + "NormalChara"));
        List<string> lines = [AppText.Common(kind + "Annotation00") + AppText.Common(kind + "Annotation01"), AppText.Common(kind + "Annotation02", steps)];
        lines.AddRange(leaves.Where(static leaf => leaf.Sure.Length > 0).Select(leaf => AppText.Common(kind + "Annotation03", leaf.Step, sure)));
        lines.Add(AppText.Common(kind + "Annotation04", sure, usual));
        if (usualPage != "") lines.Add(AppText.Common(kind + "Annotation05", sure, usualPage));
        return string.Join('\n', lines);
    }
}
