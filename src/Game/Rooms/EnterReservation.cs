using Rokkaku.Game.Home;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>The sheet on which the player chooses up to six characters to live in a hall. Saving leaves no free places between them.</summary>
public sealed class EnterReservation : HallEditSheet
{
    /// <summary>The skill level that a character needs to live in a hall.</summary>
    private const int MinSkillLevelToReside = 4;

    public CharacterPages? CandidatePages;

    private ulong[] reserved = [];

    protected override HeaderFooterContent HeaderFooterWhileOpen =>
        HeaderFooterContent.CreateWithBackButton(AppText.Common("MoveIn")) with
        {
            MainButtonTag = new(
                "icon_friends", AppText.Common("EnterReservationNum", reserved.Count(static unit => unit != 0), reserved.Length),
                CanConfirm),
        };

    /// <summary>Whether the chosen characters differ from those who live in the hall. Their order doesn't matter.</summary>
    private bool IsReservationChanged => !reserved.Order().SequenceEqual(Room.reserved.Order());

    /// <summary>Whether somebody is chosen, or all have just been removed.</summary>
    private bool CanConfirm => IsReservationChanged || reserved.Any(static unit => unit != 0);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.BattleOk) StartBlockingRoutine(CoSaveResidents());
        else base.OnClicked(id);
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.RoomCharaSellect);

    protected override void OnOpening()
    {
        reserved = [.. Room.reserved];
        Node.SetText("Question", AppText.Common("EnterReservationInfo"));
        CandidatePages?.SetCharacters(CharacterPages.OwnedUnits, reserved[0], FillCard, ToggleResident);
        PreviewResidents();
    }

    protected override void RequestClose() => StartBlockingRoutine(CoConfirmDiscardAndClose());

    private void FillCard(Node card, UnitInfo unit)
    {
        var isHere = reserved.Contains(unit.UnitId);
        card.Get<ResidentCandidateCard>()?.ShowHomeStatus(GetHomeStatusSign(unit, isHere), !isHere && IsBarred(unit), isHere);
    }

    private (string Text, string Paper) GetHomeStatusSign(UnitInfo unit, bool isHere) =>
        isHere ? ("ReservedHere", "ui_chip_gold")
        : AppClient.AppSettings.prmRoomTable.GetPremiumRoomAll().Any(hall => hall != Room && hall.reserved.Contains(unit.UnitId))
            ? ("ReservedElsewhere", "ui_chip")
        : unit.CurrentSkillLevel < MinSkillLevelToReside ? ("ReservedTooEarly", "ui_chip")
        : ("", "");

    /// <summary>Whether a unit can't be chosen: its skill level is too low, or the same character in other clothes is chosen already.</summary>
    private bool IsBarred(UnitInfo unit) => unit.CurrentSkillLevel < MinSkillLevelToReside
        || reserved.Any(other => other != 0 && other != unit.UnitId
            && ResourceManager.CharacterDatabase.IsSameChara(other, unit.UnitId / CharacterId.CARRY));

    private void ToggleResident(UnitInfo unit)
    {
        var place = Array.IndexOf(reserved, unit.UnitId);
        if (place < 0 && IsBarred(unit))
        {
            SetCurrentPressSound(SoundId.SE_0040_Buzzer);
            return;
        }
        if (place >= 0) reserved[place] = 0;
        else if (Array.IndexOf(reserved, 0ul) is >= 0 and var free) reserved[free] = unit.UnitId;
        else
        {
            Windows.ShowNotice(AppText.Common("EnterReservationMax"));
            return;
        }
        CandidatePages?.Refresh();
        PreviewResidents();
    }

    /// <summary>Shows the chosen characters in the hall. Those who stay aren't interrupted.</summary>
    private void PreviewResidents()
    {
        HallView.ShowResidents([.. reserved.Select(ResourceManager.CharacterDatabase.GetUnitData)]);
        HomeScene.Instance?.HeaderFooter?.Show(HeaderFooterWhileOpen);
    }

    private IEnumerator<Wait?> CoConfirmDiscardAndClose()
    {
        if (IsReservationChanged)
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common("CloseEnterReservation")));
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        HallPage.ShowResidents();
        Close();
    }

    private IEnumerator<Wait?> CoSaveResidents()
    {
        if (!IsReservationChanged)
        {
            yield return CanConfirm ? StartRoutine(CoConfirmDiscardAndClose()) : Windows.ShowNotice(AppText.Common("EnterReservationInfo"));
            yield break;
        }
        ulong[] closedUp = [.. reserved.Where(static unit => unit != 0), .. reserved.Where(static unit => unit == 0)];
        var call = WebApiManager.Post(ApiPrmRoomUnitReserve.CreateRequest(Room.prm_room_no, closedUp));
        yield return Wait.Until(() => call.IsDone);
        if (call.StatusCode != WebApiStatus.OK) yield break;
        PlaySound(SoundId.SE_0170_VeryHappy);
        Close();
        HallPage.ShowNewResidents();
    }
}
