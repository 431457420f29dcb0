/*
 * Lets the player choose a party for Spot in a window and sends it off. Spot, Place and Away must
 * be set before Enter, which builds the party from them. Choose and the automatic choice change
 * the party, and ShowAll then redraws the count and the list from it. CoStart asks for
 * confirmation, posts the party and closes the window with 1 on success.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards;

/// <summary>Who goes along. It closes with 1 when they have left.</summary>
public sealed class ExplorePrepare : ModalWindow
{
    private readonly FriendOrder order = new(2);
    private ExpeditionParty party = null!;
    private RowList<UnitInfo>? friends;
    /// <summary>
    /// True from the confirmation until the request has ended. Press ignores its buttons meanwhile,
    /// so a second tap on Start can't post twice.
    /// </summary>
    private bool isBusy;

    private enum Button { Auto, Start, Sort }

    public ExploreData Spot { get; set; } = new();

    /// <summary>The card that they leave from, counted from 1.</summary>
    public int Place { get; set; }

    public ulong[] Away { get; set; } = [];

    protected override void Enter()
    {
        // Must come before ShowAll, whose count and rows read the party.
        party = new ExpeditionParty(ResourceManager.CharacterDatabase, Spot.StartNum, Away);
        friends = new RowList<UnitInfo>(Node.FindDeep("List"), "CharaWindow", Fill);
        Node.SetText("Spot", Spot.Text);
        Bind<Button>(Node, Press);
        ShowAll();
        AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.ExploreReady);
    }

    private void Press(Button button)
    {
        if (isBusy) return;
        if (button == Button.Sort) StartRoutine(order.CoAsk(ShowAll));
        else if (button == Button.Start) StartRoutine(CoStart());
        else
        {
            party.Choose(AppClient.Player.Units.GetAll().Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>(), Spot.AttrId, ResourceManager.Random);
            ShowAll();
        }
    }

    private void ShowAll()
    {
        Node.SetText("Members", AppText.Common("ExploreParty", party.Members.Count(static unit => unit != 0), party.Members.Length));
        friends!.Show(order.Sort.Sort(AppClient.Player.Units.GetAll(), order.Key));
    }

    private void Fill(Node row, UnitInfo unit)
    {
        // The word for being away replaces the one from the sort order. Membership shows in the
        // marks and the mood instead.
        var (isMember, isAway) = (party.Members.Contains(unit.UnitId), party.IsAway(unit.UnitId));
        row.Get<CharaWindow>()!.Show(unit, isAway ? AppText.Common("ExploreExploredUnit") : order.WordsFor(unit), isHere: !isAway, isGlad: isMember);
        row.Show("Chosen", isMember);
        row.Show("Check", isMember);
        Bind(row, () => Choose(unit));
    }

    private void Choose(UnitInfo unit)
    {
        // A member is removed, and Add is tried only if there was nothing to remove. If neither
        // works, the buzzer answers.
        AnswerWith(party.Remove(unit.UnitId) || party.Add(unit.UnitId) ? SoundId.SE_0080_Swap : SoundId.SE_0040_Buzzer);
        ShowAll();
    }

    private IEnumerator<Wait?> CoStart()
    {
        // Leaves before isBusy is set, so the buttons keep working for a party that is still
        // incomplete.
        if (!party.IsComplete)
        {
            AnswerWith(SoundId.SE_0040_Buzzer);
            yield break;
        }
        isBusy = true;
        var sure = Windows.Ask(new DialogInfo(AppText.Common("ExploreStartConfirm")));
        yield return sure;
        if (sure.Answer == 1)
        {
            // Places beyond the end of Members are sent as 0.
            ulong UnitAt(int place) => party.Members.ElementAtOrDefault(place);
            var start = WebApiManager.Post(new ApiExploreStart
            {
                explore_id = Spot.ExploreId,
                explore_num = Place,
                unit_id1 = UnitAt(0),
                unit_id2 = UnitAt(1),
                unit_id3 = UnitAt(2),
                unit_id4 = UnitAt(3),
                unit_id5 = UnitAt(4),
            });
            yield return Wait.Until(() => start.IsDone);
            // After any other status the window stays open with the party intact, and the player
            // can press Start again.
            if (start.StatusCode == WebApiStatus.OK) Close(1);
        }
        // Also reached when the player declines, which would otherwise leave the buttons dead.
        isBusy = false;
    }
}
