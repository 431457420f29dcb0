/*
 * Fills a banner for each hall and plays what follows a tap on it. OnStarted builds the list and
 * starts the lights. FillRow dresses a banner and binds its buttons to EnterOrUnlockHall, which
 * either zooms in and selects the hall's page or runs the opening. Both ways find the banner again
 * by the node name that FillRow gave it, so that name and FindHallNode must change together.
 */
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>Lists the halls with the characters in them. When the player opens a closed hall, scissors cut out its front.</summary>
public sealed class PremiumRoomList : PageBase
{
    private const float ZoomInSeconds = 0.35f, NearScale = 2.1f, UnlitAlpha = 0.25f;

    private static readonly string[] FramePictureNames = ["hall_stage_teal", "hall_stage_gold", "hall_stage_tan"];

    public Node? HallsRoot;

    private RowList<PremiumRoomInfo>? list;

    private enum ButtonId { Enter, Open }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = PageId.Mansion;
        else if (id == HomeScene.ButtonId.QuestionButton) AppClient.AppSettings.SpotTutorial.Open(SpotTutorial.Id.PremiumRoom);
        else if (id is HomeScene.ButtonId.BattleOk or HomeScene.ButtonId.PremiumShop) Selected = PageId.PremiumShop;
    }

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(SpotTutorial.Id.PremiumRoom);

    protected override void OnStarted()
    {
        DiscardCache = true;
        list = new RowList<PremiumRoomInfo>(HallsRoot, "PremiumRoomListBanner", FillRow);
        // The banners are filled before the lights start, because CoLightUpHalls gathers the
        // CanvasGroups under HallsRoot just once, when it is called.
        ShowHalls();
        // With 0.1 s between two beginnings and 0.15 s for each sign, the third of five starts at
        // 0.2 s and the whole run takes about 0.65 s.
        StartRoutine(CoLightUpHalls());
        IsReady = true;
    }

    private void ShowHalls() => list!.Show(AppClient.AppSettings.prmRoomTable.GetPremiumRoomAll());

    private void FillRow(Node banner, PremiumRoomInfo hall)
    {
        banner.Name = $"Hall{hall.Number}";
        banner.SetText("Name", AppText.Common("HallName", hall.Number));
        // Rooms 1, 2 and 3 get teal, gold and tan, and room 4 gets teal again. The number must be
        // at least 1: 0 would give the index -1, which throws.
        banner.SetPicture("Frame", FramePictureNames[(hall.prm_room_no - 1) % FramePictureNames.Length]);
        banner.ShowPart("Closed", !hall.is_release);
        banner.ShowPart("Open", !hall.is_release);
        banner.ShowPart("Event", hall.is_release && HomeScene.Instance!.HallAndCottageResidents.HasTalk(hall));
        ShowInside(banner, hall);
        // The id of the tapped button is ignored; the state of the hall alone decides what
        // happens.
        BindButtons<ButtonId>(banner, _ => EnterOrUnlockHall(hall));
    }

    private static void ShowInside(Node banner, PremiumRoomInfo hall)
    {
        banner.ShowPart("Inside", hall.is_release);
        if (hall.is_release && banner.GetInChildren<HallView>(true) is { } inside)
        {
            inside.Furnish(hall.items);
            inside.ShowResidents(HomeScene.Instance!.HallAndCottageResidents.ResidentsOf(hall));
        }
    }

    /// <summary>Lights up the halls from top to bottom.</summary>
    private IEnumerator<Wait?> CoLightUpHalls() => StaggeredAnimation.CoPlay(
        [.. HallsRoot!.GetAllInChildren<CanvasGroup>().Select(static sign => sign.Node)],
        0.1f, 0.15f, static (sign, share) => sign.Get<CanvasGroup>()!.Alpha = float.Lerp(UnlitAlpha, 1, share),
        () => PlaySound(SoundId.SE_0070_Toggle));

    /// <summary>
    /// Reads is_release at the tap, not when the banner was filled, so a hall that was opened in
    /// between is entered.
    /// </summary>
    private void EnterOrUnlockHall(PremiumRoomInfo hall) => StartBlockingRoutine(hall.is_release ? CoEnterHall(hall) : CoUnlockHall(hall));

    private Node? FindHallNode(PremiumRoomInfo hall) => HallsRoot?.FindDeep($"Hall{hall.Number}");

    /// <summary>Zooms in on a hall, and then opens its page.</summary>
    private IEnumerator<Wait?> CoEnterHall(PremiumRoomInfo hall)
    {
        PlaySound(SoundId.SE_0010_OK);
        // Without a banner to zoom in on, the page is still selected, just without the animation.
        if (HallsRoot is { } halls && FindHallNode(hall) is { } banner)
        {
            var (place, way) = (halls.LocalPosition, halls.Parent!.ToLocal(banner.WorldPosition) - halls.LocalPosition);
            for (var share = 0f; share < 1; share += World.DeltaTime / ZoomInSeconds)
            {
                var eased = share * share * (3 - (2 * share));
                halls.LocalScale = new Vector3(new Vector2(float.Lerp(1, NearScale, eased)), 1);
                // A banner lies at the list's position plus way times its scale. Subtracting the
                // scaled way therefore leaves the banner at (place + way) * (1 - eased), which
                // glides from where it was to the parent's origin while the list grows. Halfway,
                // eased is 0.5 and the scale 1.55.
                halls.LocalPosition = ((place + way) * (1 - eased)) - (way * halls.LocalScale);
                yield return null;
            }
        }
        SelectNextPage(PageId.PremiumRoom, hall);
    }

    /// <summary>Lets scissors cut out a hall's front, which then falls down.</summary>
    private IEnumerator<Wait?> CoCutOpenHall(PremiumRoomInfo hall)
    {
        if (FindHallNode(hall) is not { } banner || banner.FindDeep("Closed") is not { } sheet
            || banner.GetInChildren<SheetScissors>(true) is not { } scissors)
            yield break;
        banner.ShowPart("Open", false);
        yield return StartRoutine(scissors.CoCut());
        // The inside is filled while the sheet still hangs in front, so that the falling sheet
        // uncovers a furnished hall. It stays hidden unless is_release is set by now.
        ShowInside(banner, hall);
        yield return StartRoutine(scissors.CoDropSheet(sheet));
    }

    private IEnumerator<Wait?> CoUnlockHall(PremiumRoomInfo hall)
    {
        yield return StartRoutine(HallAndCottageOpener.CoOpenRoom(this, hall, FindHallNode(hall), () => CoCutOpenHall(hall)));
        // If the opening failed, the hall is still closed and its banner stays as it is.
        if (hall.is_release) ShowHalls();
    }
}
