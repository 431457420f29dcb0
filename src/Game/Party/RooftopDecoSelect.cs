using System.Globalization;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>What shall stand on the roof. Whatever is tapped stands there at once, and brings its sky.</summary>
public sealed class RooftopDecoSelect : RooftopSelect
{
    /// <summary>One for each group of decorations.</summary>
    public List<Node> Tabs = [];

    /// <summary>As many as fit on a page.</summary>
    public List<Node> Samples = [];

    private PartyDecoItemInfo[] items = [];
    private int tab, page;

    private enum Way { Before, After }

    public override bool IsChanged => Home.DecoItem.PartyDecoItemId != RooftopHome.SavedDecoItem;

    private int Pages => (items.Length + Samples.Count - 1) / Samples.Count;

    public override IEnumerator<Wait?> CoSave()
    {
        var save = WebApiManager.Post(new ApiPartyDecoItem { party_deco_item_id = Home.DecoItem.PartyDecoItemId });
        yield return Wait.Until(() => save.IsDone);
    }

    public override void Leave()
    {
        Home.Scene.ShowHelper(false);
        if (IsChanged) Home.SetDecoItem(RooftopHome.SavedDecoItem);
    }

    protected override void Enter()
    {
        Home.Scene.ShowHelper(true);
        Bind<Way>(Node, way => Turn(page + (way == Way.Before ? -1 : 1)));
        foreach (var (i, node) in Tabs.Index()) Bind(node, () => ShowTab(i));
        ShowTab(Home.DecoItem.GroupId);
    }

    private void ShowTab(int shown)
    {
        tab = shown;
        foreach (var (i, node) in Tabs.Index())
        {
            node.Show("Open", i == tab);
            node.Show("Closed", i != tab);
        }
        items = Array.FindAll(ResourceManager.ItemDatabase.GetPartyDecoItemAll(), item => item.GroupId == tab);
        Turn(Math.Max(0, Array.FindIndex(items, item => item.PartyDecoItemId == Home.DecoItem.PartyDecoItemId)) / Samples.Count);
    }

    private void Turn(int to)
    {
        page = to;
        Node.Show(nameof(Way.Before), page > 0);
        Node.Show(nameof(Way.After), page < Pages - 1);
        foreach (var (i, sample) in Samples.Index())
        {
            var item = items.ElementAtOrDefault((page * Samples.Count) + i);
            sample.SetActive(item is not null);
            if (item is not null) Fill(sample, item);
        }
        var chosen = Home.DecoItem;
        Node.SetText("Have", ResourceManager.PlayerData.ShoppingPoint.ToString("N0", CultureInfo.InvariantCulture));
        Node.SetText("Cost", (-chosen.UseDecoPoint).ToString("N0", CultureInfo.InvariantCulture));
    }

    private void Fill(Node sample, PartyDecoItemInfo item)
    {
        var isChosen = item.PartyDecoItemId == Home.DecoItem.PartyDecoItemId;
        sample.SetPicture("Picture", $"ui_icon_partydeco_{item.PartyDecoItemId:0000}");
        sample.SetText("Name", item.Name);
        sample.SetText("Points", AppText.Common("PointItemNum", item.UseDecoPoint));
        sample.SetText("Experience", "+" + item.MansionExp.ToString("N0", CultureInfo.InvariantCulture));
        sample.Show("Chosen", isChosen);
        sample.Show("Check", isChosen);
        Bind(sample, () => Choose(item));
    }

    private void Choose(PartyDecoItemInfo item)
    {
        AnswerWith(SoundId.SE_0080_Swap);
        if (item.PartyDecoItemId != Home.DecoItem.PartyDecoItemId) Home.SetDecoItem(item.PartyDecoItemId);
        Turn(page);
    }
}
