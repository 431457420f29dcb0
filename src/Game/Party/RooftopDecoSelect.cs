/*
 * Lets the player try out decorations by swapping the one on the roof at each tap, so the choice
 * lives in RooftopHome.ShownDecoItemInfo and not here. OnOpening builds the grid once and opens
 * the tab of the shown decoration. ShowTab fills the grid through FillSample, which binds each
 * sample to Choose. CoSave sends the shown id, while OnClosing puts the saved decoration back if
 * the two still differ.
 */
using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Party;

/// <summary>Chooses the decoration of the roof. A tap on a decoration shows it there, with its sky, before the choice is saved.</summary>
public sealed class RooftopDecoSelect : RooftopSelectBase
{
    private const int PerPage = 5;
    private const float SampleSpacing = 161;

    /// <summary>The tabs, one for each group of decorations.</summary>
    public List<Node> Tabs = [];

    /// <summary>The part that shows the pages of the current tab.</summary>
    public Node? PageArea;
    public ButtonEx? PreviousButton, NextPageButton;

    private PagedGrid<PartyDecoItemInfo>? pages;

    /// <summary>
    /// SavedDecoItemId is 0 while nothing is saved, so even the default decoration, id 1, then
    /// counts as a change.
    /// </summary>
    public override bool IsChanged => RooftopPage.ShownDecoItemInfo.PartyDecoItemId != RooftopHome.SavedDecoItemId;

    public override IEnumerator<Wait?> CoSave()
    {
        var save = WebApiManager.Post(new ApiPartyDecoItem { party_deco_item_id = RooftopPage.ShownDecoItemInfo.PartyDecoItemId });
        yield return Wait.Until(() => save.IsDone);
    }

    public override void OnClosing()
    {
        // The bull goes first: RooftopScene.Load plays the pulling-in clip only while the bull is
        // active, so the saved decoration returns without it.
        RooftopPage.Scene.ShowBull(false);
        if (IsChanged) RooftopPage.SetDecoItem(RooftopHome.SavedDecoItemId);
    }

    protected override void OnOpening()
    {
        RooftopPage.Scene.ShowBull(true);
        pages ??= new(PageArea!, "PartySample", PerPage, 1, new(SampleSpacing, 0), FillSample) { Arrows = (PreviousButton, NextPageButton) };
        foreach (var (i, node) in Tabs.Index()) BindButton(node, () => ShowTab(i));
        ShowTab(RooftopPage.ShownDecoItemInfo.GroupId);
    }

    protected override void Update() => pages?.Update();

    /// <summary>
    /// The number is both an index into Tabs and the GroupId to filter by, so the order of Tabs
    /// must match the group ids, counted from 0.
    /// </summary>
    private void ShowTab(int tab)
    {
        Tabs[tab].Get<ButtonBase>()?.SetSelected(true, false, false);
        pages!.Show(Array.FindAll(ResourceManager.ItemDatabase.GetPartyDecoItemAll(), item => item.GroupId == tab));
        ShowPrice();
    }

    private void ShowPrice() => Node.ShowHaveAndCost(ResourceManager.PlayerData.ShoppingPoint, RooftopPage.ShownDecoItemInfo.UseDecoPoint);

    private void FillSample(Node sample, PartyDecoItemInfo item)
    {
        var isChosen = item.PartyDecoItemId == RooftopPage.ShownDecoItemInfo.PartyDecoItemId;
        sample.SetPicture("Picture", $"ui_icon_partydeco_{item.PartyDecoItemId:0000}");
        sample.SetText("Name", item.Name);
        sample.SetText("Points", AppText.Common("PointItemNum", item.UseDecoPoint));
        sample.SetText("Experience", "+" + item.MansionExp.ToString("N0", CultureInfo.InvariantCulture));
        sample.ShowPart("Chosen", isChosen);
        sample.ShowPart("Check", isChosen);
        BindButton(sample, () => Choose(item));
    }

    private void Choose(PartyDecoItemInfo item)
    {
        SetCurrentPressSound(SoundId.SE_0080_Swap);
        // SetDecoItem rebuilds the frame even for the same id, so another tap on the chosen
        // decoration skips it.
        if (item.PartyDecoItemId != RooftopPage.ShownDecoItemInfo.PartyDecoItemId) RooftopPage.SetDecoItem(item.PartyDecoItemId);
        pages!.Refresh();
        ShowPrice();
    }
}
