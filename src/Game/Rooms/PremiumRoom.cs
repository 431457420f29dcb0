using Rokkaku.Game.Home;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>A hall, or the common room of a cottage, with up to six characters, who talk and walk about.</summary>
public sealed class PremiumRoom : PageBase
{
    /// <summary>Seconds by which each character speaks later than the first.</summary>
    private static readonly float[] SpeechTimes = [0, 1, 2, 3, 3.3f, 3.6f];

    /// <summary>The skill level that at least one character needs before the player can choose who lives in a hall.</summary>
    private const int ReservationUnlockSkillLevel = 4;

    public HallView? HallView;
    public Label? Sign;

    private static readonly FooterButtonContent DecorateButton = new(HomeScene.ButtonId.Makeover, "icon_furniture", "もようがえ");

    private UnitInfo[] residents = [];
    private Routine? talkRoutine;

    /// <summary>Whether the characters are having a talk that earns a reward. The player can't leave before it is over.</summary>
    private bool isTellingEvent;

    public PremiumRoomInfo Room => (PremiumRoomInfo)Argument!;

    public override HeaderFooterContent? OwnHeaderFooter =>
        isTellingEvent ? HeaderFooterContent.HeaderOnly : Room.IsCottage ? HeaderFooterContent.CreateWithBackButton("", DecorateButton)
        : HeaderFooterContent.CreateWithBackButton(AppText.Common("HallResidents"), DecorateButton) with
        {
            MainButtonTag = new("icon_friends", $"{Room.reserved.Count(static unit => unit != 0)}/{Room.reserved.Length}", OwnsReservableUnit),
        };

    private static HallAndCottageResidents ResidentsByRoom => HomeScene.Instance!.HallAndCottageResidents;

    private static bool OwnsReservableUnit => CharacterPages.OwnedUnits.Any(static unit => unit.CurrentSkillLevel >= ReservationUnlockSkillLevel);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (isTellingEvent) return;
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
        else if (id == HomeScene.ButtonId.Makeover && !HallEditSheet.Open(this, "PremiumRoomFurnitureList"))
            HomeScene.ShowNotAvailable("FurnitureList");
        else if (id == HomeScene.ButtonId.BattleOk)
        {
            if (OwnsReservableUnit) HallEditSheet.Open(this, nameof(EnterReservation));
            else Windows.ShowNotice(AppText.Common("EnterReservationGrayButton"));
        }
    }

    /// <summary>Shows the characters that the player has just chosen to live here. They stand still and say nothing yet.</summary>
    public void ShowNewResidents()
    {
        ResidentsByRoom.NoteNewResidents(Room.prm_room_no);
        StopRoutine(talkRoutine);
        ShowResidents();
        foreach (var resident in HallView!.ResidentSlots) resident.StandStill();
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
    }

    /// <summary>
    /// Lets all characters walk about and talk when the sheet over the room is gone. If the player has newly chosen who lives here, they stand still.
    /// </summary>
    public void ResumeAfterSheet()
    {
        StopRoutine(talkRoutine);
        if (!ResidentsByRoom.HasNewResidents(Room.prm_room_no)) LetResidentsActFreely();
    }

    /// <summary>Shows the characters who are really here, also after a preview of others.</summary>
    public void ShowResidents()
    {
        residents = ResidentsByRoom.ResidentsOf(Room);
        HallView?.ShowResidents(residents);
    }

    protected override void OnStarted()
    {
        (DiscardCache, isTellingEvent) = (true, ResidentsByRoom.HasTalk(Room));
        if (isTellingEvent) ResidentsByRoom.LetTalkAgain(Room.prm_room_no);
        Sign?.Text = AppText.Common(Room.IsCottage ? "CottageName" : "HallName", Room.Number);
        HallView?.Furnish(Room.items);
        HallView?.SlideSceneryIn();
        ShowResidents();
        IsReady = true;
        if (!ResidentsByRoom.HasNewResidents(Room.prm_room_no)) talkRoutine = StartRoutine(isTellingEvent ? CoPlayEventTalk() : CoTalk());
    }

    private IEnumerator<Wait?> CoPlayEventTalk()
    {
        yield return StartRoutine(CoTalk());
        isTellingEvent = false;
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
        PlaySound(SoundId.SE_0090_SlideUI);
    }

    private IEnumerator<Wait?> CoTalk()
    {
        foreach (var (place, line) in ResidentsByRoom.GetLinePerSpeaker(Room.prm_room_no, residents).Index())
            HallView!.ResidentSlots[place].SpeakAfter(line, SpeechTimes[place]);
        yield return Wait.Until(() => HallView!.ResidentSlots.All(static resident => resident.HasSpoken));
        Node.ShowPart("Hint", isTellingEvent);
        // A sheet that rises over the room ends the talk, too.
        while (!InputManager.IsTappedToContinue && CoveringPage is null) yield return null;
        Node.ShowPart("Hint", false);
        foreach (var resident in HallView!.ResidentSlots) resident.CloseBalloon();
        yield return Wait.Until(() => !HallView.ResidentSlots.Any(static resident => resident.IsTalking));
        if (isTellingEvent) yield return StartRoutine(CoReportTalk());
        if (CoveringPage is null) LetResidentsActFreely();
    }

    private void LetResidentsActFreely()
    {
        foreach (var resident in HallView!.ResidentSlots) resident.ActFreely();
    }

    /// <summary>Reports to the server that the player has heard the talk, and shows the experience and coins for it.</summary>
    private IEnumerator<Wait?> CoReportTalk()
    {
        var told = WebApiManager.Post(new ApiPrmBondsEvent { prm_room_no = Room.prm_room_no });
        yield return told.SendRoutine;
        if (told.StatusCode == WebApiStatus.OK)
        {
            yield return StartRoutine(MansionGrowthView.CoShowExpAndCoins(told.Response.mansion_exp, told.Response.coin));
        }
    }
}
