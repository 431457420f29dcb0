using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>
/// The sheet on which the player chooses who lives in a room: its owner and, in the house, also a roommate. The room shows the choice at once,
/// but nobody moves before the player presses the orange button.
/// </summary>
public sealed class CharacterList : RoomEditSheet
{
    public CharacterPages? CandidatePages;

    private UnitHomes lodgings = null!;

    /// <summary>In a cottage: the place whose resident is being changed, from 1 to 6.</summary>
    public int CottagePlaceToFill { get; set; }

    private enum Tab { Owner, Mate }

    protected override HeaderFooterContent HeaderFooterWhileOpen =>
        HeaderFooterContent.CreateWithBackButton(AppText.Common(IsChoosingRoommate ? "LiveTogether" : "MoveIn"),
            new FooterButtonContent(HomeScene.ButtonId.QuestionButton, "icon_help", "ヘルプ")) with
        {
            IconOfCreamMainButton = CanConfirm ? null : "",
        };

    /// <summary>Whether the player is choosing a roommate for the owner.</summary>
    private bool IsChoosingRoommate { get; set; }

    private bool IsChanged => Room.IsOwnerChanged || (IsChoosingRoommate && Room.IsGuestChanged);

    /// <summary>Whether there is something to confirm: somebody is chosen, or whoever lived here has just been removed.</summary>
    private bool CanConfirm => IsChanged || (IsChoosingRoommate ? Room.IsFixedGuest : Room.OwnerId != 0);

    private static bool IsCottageRoom(int room) => room > PremiumRoomInfo.LastHallRoomNumber;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoSave());
        else if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(SpotTutorial.Id.RoomCharaSellect);
        else base.OnClicked(id);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.RoomCharaSellect);

    protected override void OnOpening()
    {
        IsChoosingRoommate = OpenedByButtonId == HomeScene.ButtonId.LivingTogether;
        Node.ShowPart("Tabs", !IsCottageRoom(Room.Id));
        BindButtons<Tab>(Node, tab => StartBlockingRoutine(CoSwitchTab(tab == Tab.Mate)));
        ShowCurrentTab();
    }

    protected override void RequestClose() => StartBlockingRoutine(CoConfirmDiscardAndClose());

    private void ShowCurrentTab()
    {
        Node.FindDeep((IsChoosingRoommate ? Tab.Mate : Tab.Owner).ToString())?.Get<Framework.ButtonBase>()?.SetSelected(true, false, false);
        Node.SetText("Question", AppText.Common(IsChoosingRoommate ? "WhoLivesToo" : "WhoLivesHere"));
        UpdateLodgings();
        CandidatePages?.SetCharacters(CharacterPages.OwnedUnits, IsChoosingRoommate ? Room.GuestId : Room.OwnerId, FillCard, Choose);
        ShowChoice();
    }

    private void UpdateLodgings() => lodgings = new UnitHomes(
        AppClient.AppSettings,
        new CharacterRoom(Room.Id, Room.OwnerId, Room.GuestId) { IsFixed = Room.IsFixedGuest },
        Room.OrgOwnerId, IsChoosingRoommate);

    private void FillCard(Node card, UnitInfo unit)
    {
        var home = lodgings.FindHomeStatus(unit.UnitId);
        card.Get<ResidentCandidateCard>()?.ShowHomeStatus(home, lodgings.IsBarred(unit.UnitId));
    }

    private void Choose(UnitInfo unit)
    {
        if (lodgings.IsBarred(unit.UnitId) || (IsChoosingRoommate && unit.UnitId == Room.OwnerId))
        {
            SetCurrentPressSound(SoundId.SE_0040_Buzzer);
            return;
        }
        if (IsChoosingRoommate) Room.ChangeGuest(unit.UnitId, true, false);
        else ToggleOwner(unit.UnitId);
        SetCurrentPressSound(SoundId.SE_0080_Swap);
        UpdateLodgings();
        CandidatePages?.Refresh();
        ShowChoice();
    }

    /// <summary>
    /// Makes a unit the owner of the room, or removes it if it is the owner already. In the house, a new owner brings along the roommate from their
    /// old room.
    /// </summary>
    private void ToggleOwner(ulong owner)
    {
        var isBack = owner == Room.OrgOwnerId && owner != Room.OwnerId;
        var mate = isBack || owner == Room.OwnerId || IsCottageRoom(Room.Id)
            ? null
            : Array.Find(AppClient.AppSettings.charaRoomTable.GetAll(), room => room.Id == owner && room.IsFixed);
        Room.ChangeOwner(owner, isBack ? Room.OrgGuestId : 0, false);
        if (mate is not null) Room.ChangeGuest(mate.Guest, true, false);
    }

    private void ShowChoice()
    {
        HomeScene.Instance?.HeaderFooter?.Show(HeaderFooterWhileOpen);
        Node.FindDeep("OwnerPlate")?.Get<CharacterPlate>()?.Show(Room.OwnerId);
        Node.FindDeep("MatePlate")?.Get<CharacterPlate>()?.Show(Room.IsFixedGuest ? Room.GuestId : 0);
    }

    private IEnumerator<Wait?> CoSwitchTab(bool toMate)
    {
        if (toMate == IsChoosingRoommate) yield break;
        // Unsaved changes are given up first, if the player agrees.
        yield return StartRoutine(CoConfirmDiscard());
        var isTooEarly = toMate && !IsChanged && !RoomFooterButtons.CanHaveRoommate(Room);
        if (!IsChanged && !isTooEarly) IsChoosingRoommate = toMate;
        ShowCurrentTab();
        if (isTooEarly) yield return Windows.ShowNotice(AppText.Common(Room.OwnerId == 0 ? "EnterReservationInfo" : "LivingTogetherGrayButton"));
    }

    private IEnumerator<Wait?> CoConfirmDiscardAndClose()
    {
        yield return StartRoutine(CoConfirmDiscard());
        if (!IsChanged) Close();
    }

    /// <summary>Asks the player whether to give up unsaved changes, and if so, undoes them.</summary>
    private IEnumerator<Wait?> CoConfirmDiscard()
    {
        if (!IsChanged) yield break;
        var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseCharacterList")));
        yield return sure;
        if (sure.Answer == 1) UndoChanges();
    }

    private void UndoChanges()
    {
        if (Room.IsOwnerChanged) Room.RestoreOwner(false);
        else Room.RestoreGuest(false);
    }

    /// <summary>
    /// Undoes the preview after the player or the server has refused a move. If the server has already carried out a part of the move, that part
    /// stays.
    /// </summary>
    /// <param name="isRefused">True if the server has refused, false if the player has.</param>
    private void UndoRefusedMove(bool isRefused)
    {
        UndoChanges();
        if (isRefused)
        {
            if (IsCottageRoom(Room.Id)) Room.ChangeCharacter(AppClient.AppSettings.prmRoomTable.FindData(Room.Id)!.reserved[CottagePlaceToFill - 1]);
            MansionScene.Instance?.RefreshResidents();
        }
        if (IsChoosingRoommate && !isRefused) Close();
        else ShowCurrentTab();
    }

    private IEnumerator<Wait?> CoSave()
    {
        if (!IsChanged)
        {
            if (CanConfirm) Close();
            else yield return Windows.ShowNotice(AppText.Common("EnterReservationInfo"));
            yield break;
        }
        var mover = new MoveConfirmation(CreateResidentMovePlan());
        yield return StartRoutine(mover.CoConfirmAndMove());
        if (!mover.HasMoved)
        {
            UndoRefusedMove(mover.IsConfirmed);
            yield break;
        }
        PlaySound(SoundId.SE_0170_VeryHappy);
        if (IsCottageRoom(Room.Id)) Room.ChangeCharacter(Room.OwnerId);
        MansionScene.Instance?.RefreshResidents();
        Close();
    }

    private ResidentMovePlan CreateResidentMovePlan()
    {
        if (IsCottageRoom(Room.Id)) return ResidentMovePlan.ForCottage(AppClient.AppSettings, Room.Id, CottagePlaceToFill, Room.OwnerId);
        var (state, mate) = (AppClient.AppSettings, Room.IsFixedGuest ? Room.GuestId : 0);
        return IsChoosingRoommate ? ResidentMovePlan.ForNewRoommate(state, new CharacterRoom(Room.Id, Room.OwnerId), mate)
            : ResidentMovePlan.ForNewOwner(state, Room.Id, Room.OwnerId, mate);
    }
}
