/*
 * Runs the photo page from the server's list to the saved print. CoOpen loads the campaigns,
 * collects their units and frames, opens the camera and picks a first frame and character. From
 * then on the choice windows and pose buttons call SetFrame, SetCharacter and SetMotion, which
 * pass the choice on to PhotoRenderer and Model. CoShoot renders, saves and shows the print, while
 * Update leaves the page once the campaign has ended.
 */
using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Wire.Requests;
using SkiaSharp;

namespace Rokkaku.Game.Photo;

/// <summary>
/// Lets the player photograph a character in front of the webcam's picture or a painted table. The server's campaigns say which characters and
/// frames there are.
/// </summary>
public sealed class PhotoMenu : PageBase
{
    /// <summary>
    /// The index ties each motion to the button at the same place in PoseButtons, so both must keep
    /// the same order, and there can't be more buttons than motions.
    /// </summary>
    private static readonly ECharaMotion[] Motions =
        [ECharaMotion.Wait, ECharaMotion.Happy, ECharaMotion.Sad, ECharaMotion.Unique, ECharaMotion.Charge, ECharaMotion.Atk, ECharaMotion.Win];

    /// <summary>The unit that was shown last. The next visit begins with it, if it is still offered.</summary>
    private static ulong lastUnitId;

    public PhotoRender? PhotoRenderer;
    public PhotoCharacter? Model;

    /// <summary>The buttons for the poses, one for each motion.</summary>
    public Node[] PoseButtons = [];

    private UnitInfo[] offeredUnits = [];
    private int[] frames = [];
    private int frame;
    /// <summary>
    /// Zero while nobody is shown.
    /// </summary>
    private ulong unitId;

    private enum ButtonId { CameraChange, Help }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        switch (id)
        {
            case HomeScene.ButtonId.Back: Leave(); break;
            case HomeScene.ButtonId.BattleOk: StartBlockingRoutine(CoShoot()); break;
            case HomeScene.ButtonId.CharaChange:
                // The window gets SetCharacter itself as its callback, so a tap there changes this
                // page directly.
                Windows.Open<PhotoCharacterWindow>(
                    window => (window.Units, window.ChosenUnitId, window.CharacterPicked) = (offeredUnits, unitId, SetCharacter));
                break;
            case HomeScene.ButtonId.SwitchItem:
                Windows.Open<PhotoFrameWindow>(window => (window.FrameIds, window.ChosenFrameId, window.FramePicked) = (frames, frame, SetFrame));
                break;
        }
    }

    protected override void OnCreated()
    {
        DiscardCache = true;
        // Without a camera there is nothing to switch to.
        Node.ShowPart(nameof(ButtonId.CameraChange), WebcamFeed.CountCameras(World) > 0);
        BindButtons<ButtonId>(Node, button =>
        {
            if (button == ButtonId.Help) Windows.ShowNotice(AppText.Common("PhotoHelp"));
            else
            {
                SetCurrentPressSound(SoundId.SE_0080_Swap);
                PhotoRenderer?.ChangeCameraFeed();
            }
        });
        foreach (var (i, pose) in PoseButtons.Index()) BindButton(pose, () =>
        {
            SetCurrentPressSound(SoundId.SE_0070_Toggle);
            SetMotion(i);
        });
    }

    protected override void OnEnabled() => StartBlockingRoutine(CoOpen());

    protected override void Update()
    {
        // Renewed in each frame, so the character can't be dragged or resized behind a window.
        Model?.CanBeMoved = AcceptsButtons && !Windows.IsOpen<ModalWindow>();
        // Open choice windows don't count here, because the routine closes them itself. A
        // CommonDialog does, which also keeps the notice about the end from being opened twice.
        if (AcceptsButtons && !WebApiManager.Session.IsPhotoOpen && !Windows.IsOpen<CommonDialog>()) StartBlockingRoutine(CoLeaveEndedCampaign());
    }

    private IEnumerator<Wait?> CoOpen()
    {
        // Nobody and no poses are shown until the list has arrived.
        Model?.Show(null, null);
        foreach (var pose in PoseButtons) pose.SetActive(false);
        var list = WebApiManager.Post(new ApiPhotoList());
        yield return Wait.Until(() => list.IsDone);
        if (list.StatusCode != WebApiStatus.OK)
        {
            // This page can only be left once it is ready.
            IsReady = true;
            Leave();
            yield break;
        }
        var campaigns = list.Response.m_photo ?? [];
        // Units that the character database doesn't know come back as null, and OfType drops them.
        // The order of the campaigns is kept.
        offeredUnits = [.. campaigns.SelectMany(static photo => photo.unit ?? [])
            .Select(static unit => ResourceManager.CharacterDatabase.GetUnitData(unit.unit_id)).OfType<UnitInfo>()];
        frames = [.. campaigns.SelectMany(static photo => photo.frame ?? []).Select(static frame => frame.frame_id)];
        PhotoRenderer?.OpenCamera();
        if (frames.Length > 0) SetFrame(frames[0]);
        // If the last unit is no longer offered, the first one is taken; with no units at all, the
        // page stays without a character.
        if ((Array.Find(offeredUnits, static unit => unit.UnitId == lastUnitId) ?? offeredUnits.FirstOrDefault()) is { } first) SetCharacter(first);
        IsReady = true;
    }

    private IEnumerator<Wait?> CoLeaveEndedCampaign()
    {
        // Closed without calling their callbacks, so the choice doesn't change.
        foreach (var open in (ModalWindow?[])[Windows.Find<PhotoCharacterWindow>(), Windows.Find<PhotoFrameWindow>()]) open?.Close();
        yield return Windows.ShowNotice(AppText.Common("CameraTimeover"));
        Leave();
    }

    private new void Leave()
    {
        PlaySound(SoundId.SE_0030_Cancel);
        Selected = PageId.Mansion;
    }

    private void SetFrame(int id)
    {
        frame = id;
        // Padded to three digits like the icons: frame 12 shows ui_camera_frame_image012.
        PhotoRenderer?.Frame?.Node.Parent?.SetPicture("Frame", $"ui_camera_frame_image{id:000}");
    }

    /// <summary>Shows a character. Choosing the same character again removes them.</summary>
    private void SetCharacter(UnitInfo unit)
    {
        // With unit 5 shown, choosing 5 again gives null and unitId becomes 0, but lastUnitId
        // stays 5 for the next visit.
        var shown = unit.UnitId == unitId ? null : unit;
        unitId = shown?.UnitId ?? 0;
        if (shown is not null) lastUnitId = unitId;
        var motions = ResourceManager.CharacterDatabase.GetCharaAnimationData(unitId);
        Model?.Show(shown, motions);
        foreach (var (i, pose) in PoseButtons.Index())
        {
            // Pose 0 is Wait, which is offered for each character, even if no motions are known.
            pose.SetActive(shown is not null && (i == 0 || motions?.ValidMotions.Contains(Motions[i]) == true));
            // Must come after Model.Show, which sets the animal and the motions that
            // TotemHasMotion looks at.
            pose.ShowPart("Paw", Model?.TotemHasMotion(Motions[i]) == true);
            if (shown is not null) pose.GetInChildren<PosedFigure>(true)?.Show(unitId, Motions[i]);
        }
        // A new character may lack the pose chosen before, so it starts again with Wait.
        SetMotion(0);
    }

    private void SetMotion(int chosen)
    {
        foreach (var (i, pose) in PoseButtons.Index())
            foreach (var mark in (string[])["Glow", "Chosen"]) pose.ShowPart(mark, i == chosen);
        Model?.SetMotion(Motions[chosen]);
    }

    private IEnumerator<Wait?> CoShoot()
    {
        PlaySound(SoundId.SE_1240_PhotoButton);
        SKBitmap? print = null;
        // The callback fills print before this routine ends, so it is set in the lines below. The
        // flash starts afterwards and can't get into the print.
        yield return StartRoutine(PhotoRenderer!.CoRenderPhoto(taken => print = taken));
        Node.FindDeep("Flash")?.Get<ClipPlayer>()?.Play("PhotoFlash");
        // The time goes down to the second, and the invariant culture keeps the player's own
        // calendar out of the name.
        var name = "Photoshot" + DateTime.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture) + ".png";
        var isSaved = PictureFolder.Instance.Save(name, print!.ToPng());
        // The print is shown even if saving failed. The notice about the failure follows once this
        // window is done.
        yield return Windows.Open<PhotoResultWindow>(window => (window.PrintBitmap, window.IsSaved) = (print, isSaved));
        if (!isSaved) yield return Windows.ShowNotice(AppText.Common("PhotoSaveFailure"));
    }
}
