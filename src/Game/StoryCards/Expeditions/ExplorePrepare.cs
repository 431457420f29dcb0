/*
 * Lets the player put together a team for one expedition spot and sends the start request to the
 * server. OnStarted takes the plan from the page's argument, builds the team, the list and the
 * icons, and draws them through Refresh. Taps on rows or icons and the automatic choice change the
 * shared team and then call Refresh, which redraws the page from it, so the icons and rows keep no
 * selection of their own. CoStart checks that the team is full, asks for confirmation, posts the
 * members and returns to the Explore page.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards.Expeditions;

/// <summary>
/// The page for choosing the characters for an expedition and sending them off. A tap in the list adds or removes a character. A tap on an icon
/// above the list removes that character.
/// </summary>
public sealed class ExplorePrepare : PageBase
{
    /// <summary>
    /// Equals the number of unit_id fields that CoStart fills, so the two must change together.
    /// </summary>
    private const int MemberSlotCount = 5;

    private readonly CharacterListOrder order = new(2);
    private readonly Node[] icons = new Node[MemberSlotCount];
    private ExpeditionPlan plan = new(new ExploreData(), 0, []);
    /// <summary>
    /// Set in OnStarted. Refresh, FillRow and OwnHeaderFooter dereference it and would throw before
    /// that.
    /// </summary>
    private ExpeditionTeam team = null!;
    private RowList<UnitInfo>? characterList;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        switch (id)
        {
            case HomeScene.ButtonId.Back: Selected = PageId.Explore; break;
            case HomeScene.ButtonId.BattleOk: StartBlockingRoutine(CoStart()); break;
            case HomeScene.ButtonId.SortButton: StartRoutine(order.CoChooseOrder(ShowInNewOrder)); break;
            case HomeScene.ButtonId.QuestionButton: AppClient.AppSettings.SpotTutorial.Open(Rules.State.SpotTutorial.Id.ExploreReady); break;
            case HomeScene.ButtonId.AutoSetButton:
                // GetUnitData can return null for a unit, and OfType drops those entries before
                // the team sees them.
                team.FillAutomatically(
                    AppClient.Player.Units.GetAll().Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>(),
                    plan.Spot.AttrId, ResourceManager.Random);
                Refresh();
                break;
        }
    }

    /// <summary>
    /// Built anew on each read, because the sort label follows the chosen order and the tag on the
    /// main button follows team.IsFull.
    /// </summary>
    public override HeaderFooterContent? OwnHeaderFooter =>
        PageSetup.Of(PageId.ExplorePrepare).HeaderFooter!.WithSmallButtonLabel(HomeScene.ButtonId.SortButton, order.DisplayName) with
        {
            MainButtonTag = new MainButtonTagContent("icon_clock", AppText.Common("ExploreHours", plan.Spot.GoalHour), team.IsFull),
        };

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.ExploreReady);

    protected override void OnStarted()
    {
        DiscardCache = true;
        plan = (ExpeditionPlan)Argument!;
        // The team has to exist before the slots and rows are drawn, as both read its members.
        team = new ExpeditionTeam(ResourceManager.CharacterDatabase, plan.Spot.StartNum, plan.BusyUnits);
        characterList = new RowList<UnitInfo>(Node.FindDeep("List"), "CharacterTile", FillRow);
        Node.SetPicture("Card/View", plan.Spot.BannerName);
        Node.SetText("Card/Name", plan.Spot.Text);
        Node.SetText("Card/Time", AppText.Common("ExploreHours", plan.Spot.GoalHour));
        // Passing the place as an argument gives the click handler of each slot its own copy. A
        // lambda written in this loop would share one variable, which ends at 5. The array must be
        // full before Refresh walks through it.
        for (var place = 0; place < MemberSlotCount; place++) icons[place] = AddMemberSlot(place);
        Refresh();
        IsReady = true;
    }

    private Node AddMemberSlot(int place)
    {
        var icon = ResourceManager.LoadAsset<Template>("ExploreCharaIcon")!.Instantiate(Node.FindDeep("Icons"));
        // With a StartNum of 3, places 0 to 2 show as free, and 3 and 4 as closed.
        icon.ShowPart("Free", place < plan.Spot.StartNum);
        icon.ShowPart("Closed", place >= plan.Spot.StartNum);
        // The member is looked up at the time of the tap, as the team changes after the binding. A
        // place beyond the end of Members gives 0.
        BindButton(icon, () => RemoveMember(team.Members.ElementAtOrDefault(place)));
        return icon;
    }

    private void ShowInNewOrder()
    {
        Refresh();
        characterList!.ScrollToTop();
    }

    private void Refresh()
    {
        foreach (var (place, icon) in icons.Index())
            icon.SetPicture("Icon", ResourceManager.CharacterDatabase.GetUnitData(team.Members.ElementAtOrDefault(place))?.IconName);
        var people = Node.FindDeep("People");
        // Loops over a copy, since destroying a node may change the child list. The old figures
        // must go before the new ones are lined up in the same node.
        foreach (var old in people?.Children.ToArray() ?? []) old.DestroyNow();
        Explore.LineUpCharacters(people, team.Members, ECharaMotion.Wait);
        // An empty place holds 0, so two chosen characters in a team of three give 2 and 3.
        Node.SetText("Members", AppText.Common("ExploreParty", team.Members.Count(static unit => unit != 0), team.Members.Length));
        characterList!.Show(order.Sorter.Sort(AppClient.Player.Units.GetAll(), order.SortId));
        // The header doesn't follow the team by itself, so it is shown again with the new tag and
        // sort label.
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
    }

    private void FillRow(Node row, UnitInfo unit)
    {
        // Being away comes before being a member in the choice of the text, and the order's own
        // text is used if neither holds.
        var (isMember, isAway) = (team.Members.Contains(unit.UnitId), team.IsUnitAway(unit.UnitId));
        row.Get<CharacterTile>()!.Show(
            unit,
            isAway ? AppText.Common("ExploreExploredUnit") : isMember ? AppText.Common("ExploreSelectedUnit") : order.PlateTextFor(unit),
            isHere: !isAway, isGlad: isMember);
        row.ShowPart("Chosen", isMember);
        row.ShowPart("Check", isMember);
        row.ShowPart("Bonus", order.Sorter.HasBonus(unit));
        // A character can't come twice, not even in different clothes.
        row.ShowPart("Away", !isMember && team.HasCharacterOf(unit.UnitId));
        BindButton(row, () => ToggleMember(unit));
    }

    private void ToggleMember(UnitInfo unit)
    {
        // Remove comes first, and Add runs only if Remove returned false, so one tap toggles the
        // unit. The buzzer sounds when both return false.
        SetCurrentPressSound(team.Remove(unit.UnitId) || team.Add(unit.UnitId) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        Refresh();
    }

    private void RemoveMember(ulong unit)
    {
        SetCurrentPressSound(team.Remove(unit) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        Refresh();
    }

    private IEnumerator<Wait?> CoStart()
    {
        if (!team.IsFull)
        {
            yield return Windows.ShowNotice(AppText.Common("ExploreTeamError", team.Members.Length));
            yield break;
        }
        var sure = Windows.Ask(new DialogInfo(AppText.Common("ExploreStartConfirm")));
        yield return sure;
        if (sure.Answer == 1)
        {
            // The request has five fields whatever the team size. With three members, unit_id4 and
            // unit_id5 are sent as 0.
            ulong UnitAt(int place) => team.Members.ElementAtOrDefault(place);
            var start = WebApiManager.Post(new ApiExploreStart
            {
                explore_id = plan.Spot.ExploreId,
                explore_num = plan.Number,
                unit_id1 = UnitAt(0),
                unit_id2 = UnitAt(1),
                unit_id3 = UnitAt(2),
                unit_id4 = UnitAt(3),
                unit_id5 = UnitAt(4),
            });
            yield return Wait.Until(() => start.IsDone);
            Selected = PageId.Explore;
        }
    }
}
