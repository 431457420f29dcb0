using Rokkaku.Game.Home;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>
/// A hall, or the common room of a cottage, with up to six characters. Each of them says something, and after a tap they go on with their day.
/// </summary>
public sealed class PremiumRoom : PageBase
{
    /// <summary>Seconds until each character speaks.</summary>
    private static readonly float[] SpeechTimes = [0, 1, 2, 3, 3.3f, 3.6f];

    /// <summary>The skill level that at least one character needs before the player can choose who lives in a hall.</summary>
    private const int SkillToReserve = 4;

    public HallView? Hall;
    public Label? Sign;

    private static readonly FooterButton Decorate = new(HomeScene.ButtonId.Makeover, "icon_furniture", "もようがえ");

    private UnitInfo[] residents = [];
    private Routine? talk;

    /// <summary>Whether the characters are telling what has happened. The player can't leave before they have finished.</summary>
    private bool isEventTalk;

    public PremiumRoomInfo Room => (PremiumRoomInfo)Argument!;

    public override HeaderFooterView? OwnHeaderFooter =>
        isEventTalk ? HeaderFooterView.HeaderOnly : Room.IsCottage ? HeaderFooterView.ForPage("", Decorate)
        : HeaderFooterView.ForPage(AppText.Common("HallResidents"), Decorate) with
        {
            Price = new("icon_friends", $"{Room.reserved.Count(static unit => unit != 0)}/{Room.reserved.Length}", CanReserve),
        };

    private static HallMemory Memory => HomeScene.Instance!.RememberedHalls;

    private static bool CanReserve => CharacterPages.OwnedUnits.Any(static unit => unit.CurrentSkillLevel >= SkillToReserve);

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (isEventTalk) return;
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
        else if (id == HomeScene.ButtonId.Makeover && !HallSheet.Open(this, "PremiumRoomFurnitureList")) HomeScene.ShowNotAvailable("FurnitureList");
        else if (id == HomeScene.ButtonId.BattleOk)
        {
            if (CanReserve) HallSheet.Open(this, nameof(EnterReservation));
            else Windows.ShowNotice(AppText.Common("EnterReservationGrayButton"));
        }
    }

    /// <summary>Shows the characters that the player has just chosen to live here. They stand still and say nothing yet.</summary>
    public void ShowNewResidents()
    {
        Memory.NoteNewResidents(Room.prm_room_no);
        StopRoutine(talk);
        ShowResidents();
        foreach (var resident in Hall!.Residents) resident.StandStill();
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
    }

    /// <summary>
    /// Lets the characters go on with their day when the sheet over the hall is gone. Those who were just chosen stand still.
    /// </summary>
    public void ResumeAfterSheet()
    {
        StopRoutine(talk);
        if (!Memory.HasNewResidents(Room.prm_room_no)) EndTalk();
    }

    /// <summary>Shows the characters who are really here, after a preview of others.</summary>
    public void ShowResidents()
    {
        residents = Memory.ResidentsOf(Room);
        Hall?.Show(residents);
    }

    protected override void Started()
    {
        (DiscardCache, isEventTalk) = (true, Room.prm_bonds_event_id > 0);
        if (isEventTalk) Memory.LetTalkAgain(Room.prm_room_no);
        Sign?.Text = AppText.Common(Room.IsCottage ? "CottageName" : "HallName", Room.Number);
        Hall?.Furnish(Room.items);
        Hall?.SlideSceneryIn();
        ShowResidents();
        IsReady = true;
        if (!Memory.HasNewResidents(Room.prm_room_no)) talk = StartRoutine(isEventTalk ? CoTellEvent() : CoTalk());
    }

    private IEnumerator<Wait?> CoTellEvent()
    {
        yield return StartRoutine(CoTalk());
        isEventTalk = false;
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
        PlaySound(SoundId.SE_0090_SlideUI);
    }

    private IEnumerator<Wait?> CoTalk()
    {
        foreach (var (place, line) in Memory.LinesOf(Room.prm_room_no, residents).Index())
            Hall!.Residents[place].SpeakAfter(line, SpeechTimes[place]);
        yield return Wait.Until(() => Hall!.Residents.All(static resident => resident.HasSpoken));
        Node.Show("Hint", isEventTalk);
        // A sheet that rises over the hall ends the talk, too.
        while (!InputManager.IsTappedToContinue && PageAbove is null) yield return null;
        Node.Show("Hint", false);
        foreach (var resident in Hall!.Residents) resident.CloseBalloon();
        yield return Wait.Until(() => !Hall.Residents.Any(static resident => resident.IsTalking));
        if (isEventTalk) yield return StartRoutine(CoReportTalk());
        if (PageAbove is null) EndTalk();
    }

    private void EndTalk()
    {
        foreach (var resident in Hall!.Residents) resident.ActFreely();
    }

    /// <summary>Reports to the server that the player has heard the talk, and shows what the house gains by it.</summary>
    private IEnumerator<Wait?> CoReportTalk()
    {
        var told = WebApiManager.Post(new ApiPrmBondsEvent { prm_room_no = Room.prm_room_no });
        yield return told.SendRoutine;
        if (told.StatusCode == WebApiStatus.OK) yield return StartRoutine(MansionGain.CoShow(told.Response.mansion_exp, told.Response.coin));
    }
}
