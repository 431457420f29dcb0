/*
 * Fills one row for each cottage in the master table and lets the player enter it, open it or
 * visit one of its rooms. OnStarted creates the row list, which calls FillRow for each row, and
 * FillRow binds the presses. A press leads through HandlePress either to the cottage's page or to
 * CoUnlockCottage, which hands the unwrapping animation to HallAndCottageOpener. Whatever changes
 * a cottage ends in ShowCottages, which fills the rows again from the player's current data, so it
 * needs the list that OnStarted creates.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>Lists the cottages, each with six places. Those that need a larger house are shown as plans.</summary>
public sealed class CottageList : PageBase
{
    public Node? ListRoot;

    private const float LidTime = 0.5f, LidJump = 150, LidTurn = 24;

    private RowList<MansionExp>? list;

    private enum ButtonId { Enter, Open }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = PageId.Mansion;
        else if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(SpotTutorial.Id.ExtraMansion);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.ExtraMansion);

    protected override void OnStarted()
    {
        DiscardCache = true;
        MansionSceneBase.SetSeasonalPicture(Node, "Lawn", "cottage_lawn");
        list = new RowList<MansionExp>(ListRoot, "CottageRow", FillRow);
        ShowCottages();
        // The animation collects the active houses and packets as soon as it is called, so the
        // rows must be filled before.
        StartRoutine(CoUnfoldCottages());
        IsReady = true;
    }

    private void ShowCottages() => list!.Show(ResourceManager.MansionDatabase.GetMansionExpTableForCottage());

    private void FillRow(Node row, MansionExp level)
    {
        var owned = AppClient.AppSettings.prmRoomTable.FindData(level.PRMRoomNo);
        // A cottage that the player doesn't have gets a substitute, which supplies the number and
        // places for the row but isn't entered in the player's table.
        var cottage = owned ?? new PremiumRoomInfo { prm_room_no = level.PRMRoomNo };
        // FindCottageNode looks the row up by this name.
        row.Name = $"Cottage{cottage.Number}";
        row.SetText("Post", $"{cottage.Number:000}");
        row.SetPicture("Post", cottage.is_release ? "cottage_post_open" : "cottage_post");
        // A row is in one of three states: a plan with the required house level if owned is null,
        // a packet with its opening button if owned but not released, a house if released. A null
        // owned doesn't match the pattern for "Shut", so a plan never shows a packet too.
        row.ShowPart("Plan", owned is null);
        row.ShowPart("Locked", owned is null);
        row.SetText("Locked", AppText.Common("ExtraMansionLocked", level.MansionLevel));
        row.ShowPart("Shut", owned is { is_release: false });
        row.ShowPart("Open", owned is { is_release: false });
        row.ShowPart("House", cottage.is_release);
        row.ShowPart("Event", cottage.is_release && HomeScene.Instance!.HallAndCottageResidents.HasTalk(cottage));
        ShowCottage(row, cottage);
        BindButtons<ButtonId>(row, _ => HandlePress(cottage));
    }

    private void ShowCottage(Node row, PremiumRoomInfo cottage)
    {
        // In the first cottage, each character looks out of a window. In the others they sit in a box, whose front is drawn over them.
        var hasWindows = cottage.Number == 1;
        row.SetPicture("Shut", $"cottage_{cottage.Number}_shut");
        row.SetPicture("Cover", $"cottage_{cottage.Number}_lid");
        row.SetPicture("Back", $"apart_floor_bg_{cottage.prm_room_no}");
        row.SetPicture("Front", hasWindows ? null : $"cottage_{cottage.Number}_front");
        foreach (var (place, unit) in cottage.reserved.Index())
        {
            if (row.FindDeep($"Tenant{place}") is not { } tenant) continue;
            var known = ResourceManager.CharacterDatabase.GetUnitData(unit);
            tenant.ShowPart("Window", known is not null);
            // Bound before unknown units are skipped, so that an empty place can be tapped to
            // choose a resident. The index starts at 0 but CottageRoom counts from 1: Tenant0
            // opens room 1.
            BindButton(tenant, () => OpenCottageRoom(cottage, place + 1));
            if (known is null) continue;
            tenant.GetInChildren<CharacterTile>(true)?.Show(known, "");
            tenant.ShowPart("Ground", hasWindows);
            // Sets a fixed height instead of adding to the old one, as the same row is filled
            // repeatedly.
            tenant.LocalPosition = tenant.LocalPosition with { Y = hasWindows ? 70 : 84 };
            tenant.FindByPath("Window")?.LocalScale = Vector3.One * (hasWindows ? 0.5f : 0.8f);
        }
    }

    /// <summary>Enters an open cottage, or opens a closed one. The server checks whether the house is large enough for that.</summary>
    private void HandlePress(PremiumRoomInfo cottage)
    {
        if (cottage.is_release) SelectNextPage(PageId.PremiumRoom, cottage);
        else StartBlockingRoutine(CoUnlockCottage(cottage));
    }

    private IEnumerator<Wait?> CoUnlockCottage(PremiumRoomInfo cottage)
    {
        yield return StartRoutine(HallAndCottageOpener.CoOpenRoom(this, cottage, FindCottageNode(cottage), () => CoUnwrapCottage(cottage)));
        // CoUnwrapCottage refills the rows itself, but not if it ends early because a node is
        // missing.
        if (cottage.is_release) ShowCottages();
    }

    private Node? FindCottageNode(PremiumRoomInfo cottage) => ListRoot?.FindDeep($"Cottage{cottage.Number}");

    /// <summary>Unfolds the player's cottages, each a little later than the one before: open ones as houses, closed ones as packets.</summary>
    private IEnumerator<Wait?> CoUnfoldCottages() => StaggeredAnimation.CoPlay(
        [.. (ListRoot!.GetInChildren<ScrollView>(true)?.Content?.Children ?? [])
            .SelectMany(static row => (Node?[])[row.FindByPath("House"), row.FindByPath("Shut")]).OfType<Node>()
            .Where(static house => house.IsActiveSelf)],
        0.08f, 0.22f, static (house, share) => house.LocalScale = new Vector3(1, share, 1), () => PlaySound(SoundId.SE_0090_SlideUI));

    /// <summary>Unwraps a cottage: the lid of its packet jumps off, and the house unfolds.</summary>
    private IEnumerator<Wait?> CoUnwrapCottage(PremiumRoomInfo cottage)
    {
        if (FindCottageNode(cottage) is not { } row || row.FindByPath("Shut") is not { } box
            || box.FindByPath("Lid") is not { } lid || box.FindByPath("Sock") is not { } sock)
            yield break;
        row.ShowPart("Open", false);
        PlaySound(SoundId.SE_0080_Swap);
        // The resting place is the base for each frame's offset, and the lid is put back there
        // afterwards, because the row stays in use.
        var place = lid.LocalPosition;
        for (var share = 0f; share < 1; share += World.DeltaTime / LidTime)
        {
            // The sine peaks at share 0.625, where the lid is 150 up and 25 aside. By the end it
            // has sunk to about 88 up and 40 aside.
            lid.LocalPosition = place + new Vector3(share * 40, LidJump * MathF.Sin(share * MathF.PI * 0.8f), 0);
            lid.LocalAngles = new Vector3(0, 0, -LidTurn * share);
            // The sock is flat after a quarter of the time; the maximum keeps its scale from
            // turning negative.
            sock.LocalScale = new Vector3(1, Math.Max(0, 1 - (share * 4)), 1);
            yield return null;
        }
        (lid.LocalPosition, lid.LocalAngles, sock.LocalScale) = (place, Vector3.Zero, Vector3.One);
        ShowCottages();
        if (row.FindByPath("House") is { } house)
            yield return StartRoutine(StaggeredAnimation.CoPlay(
                [house], 0, 0.25f, static (grown, share) => grown.LocalScale = new Vector3(1, share, 1)));
        PlaySound(SoundId.SE_0170_VeryHappy);
    }

    /// <summary>
    /// Refilling the rows on closing shows a resident who was changed in the room.
    /// </summary>
    private void OpenCottageRoom(PremiumRoomInfo cottage, int place) => CottageRoom.Open(this, cottage, place, ShowCottages);
}
