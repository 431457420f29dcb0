using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Game.Shop;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Gifts;

/// <summary>Gives the chosen gifts to a character, who reacts to each of them, and speaks if very happy.</summary>
public sealed class GiftHandover : EngineBehaviour
{
    /// <summary>The affection level at which the player is told that the character can answer gifts with a special voice.</summary>
    private const int VoiceUnlockNoticeLevel = 3;
    private const float StepPause = 0.5f, RoomRiseSpeed = 8;

    private static readonly string[] ReactionPictureNames = ["gift_hated", "gift_liked", "gift_loved", "gift_meant"];

    public HeartGauge? Gauge;
    public GiftHookRail? HookRail;
    public GiftCatchAnimation? CatchAnimation;

    /// <summary>The animations that move the gift list and the rail away while the character gets the gifts, and back afterwards.</summary>
    public ClipPlayer? ListAnimation, RailAnimation;

    public SpeechBalloon? Balloon;

    /// <summary>The sign that is shown while the character's speech balloon waits for a tap.</summary>
    public Node? TapHint;

    /// <summary>The template of a reaction that appears on a gift, such as a heart or a rain cloud.</summary>
    public Template? ReactionTemplate;

    private RoomEditSheet? roomEditSheet;
    private float targetRoomRiseHeight;

    /// <summary>Whether the server has accepted the last gifts.</summary>
    public bool HasGiven { get; private set; }

    private static GlobalSettings MasterSettings => ResourceManager.GlobalDatabase.GetGlobalSettings();

    public IEnumerator<Wait?> CoGive(GiftChoice choice, RoomEditSheet sheet)
    {
        var (friend, exp, level) = (choice.Unit, choice.Unit.CurrentApproachExp, choice.Unit.CurrentApproachLevel);
        AudioManager.Instance.LoadCharaAudio(friend.UnitId, false);
        var rise = sheet.RoomRiseHeight;
        (roomEditSheet, targetRoomRiseHeight) = (sheet, 0);
        ListAnimation?.Play("GiftListGoes");
        var note = new SentToPresentBoxNote();
        var call = WebApiManager.Post(
            new ApiRoomApproachItem { unit_id = friend.UnitId, approach_item_ids = [.. choice.Picked.Select(static gift => gift.Id)] });
        yield return Wait.Until(() => call.IsDone);
        HasGiven = call.StatusCode == WebApiStatus.OK;
        if (HasGiven)
        {
            PlaySound(SoundId.SE_1300_GiftChara);
            CatchAnimation?.Catch(sheet.ShownRoomView.Residents?.Owner?.Body?.Figure, HookRail!.UnhookGiftPictures(choice.Picked.Count));
            RailAnimation?.Play("RailGoes");
            yield return Wait.While(() => CatchAnimation is { HasCaught: false });
            yield return StartRoutine(CoRaiseAffection(friend, exp));
            yield return StartRoutine(CoReact(choice, sheet));
            for (var reached = level + 1; reached <= friend.CurrentApproachLevel; reached++)
                yield return StartRoutine(CoShowLevelReward(friend, reached, note));
            RailAnimation?.Play("RailDrops");
        }
        AudioManager.Instance.UnloadCharaAudio(friend.UnitId);
        ListAnimation?.Play("GiftListComes");
        targetRoomRiseHeight = rise;
    }

    /// <summary>Moves the room down to its usual place when the gift list leaves, and up again when the list comes back.</summary>
    protected override void Update() =>
        roomEditSheet?.RoomRiseHeight = float.Lerp(
            roomEditSheet.RoomRiseHeight, targetRoomRiseHeight, 1 - MathF.Exp(-RoomRiseSpeed * World.DeltaTime));

    private IEnumerator<Wait?> CoRaiseAffection(UnitInfo friend, int before)
    {
        var climb = new ExpBarAnimation(
            LevelCurve.OfAffection(ResourceManager.CharacterDatabase, friend),
            before, friend.CurrentApproachExp, friend.MaxApproachLevel);
        while (!climb.IsDone)
        {
            var rises = false;
            using (PlayLoopingSound(SoundId.SE_0130_GainExp))
                while (!rises && !climb.IsDone)
                {
                    rises = climb.Advance(World.DeltaTime);
                    Gauge?.Show(friend, climb);
                    yield return null;
                }
            if (!rises) yield break;
            PlaySound(SoundId.SE_0140_LvUp);
            yield return Wait.Seconds(StepPause);
        }
    }

    private IEnumerator<Wait?> CoReact(GiftChoice choice, RoomEditSheet sheet)
    {
        foreach (var (place, gift) in choice.Picked.Index())
        {
            var reaction = GiftEffect.Of(gift, choice.Unit).GetReaction(MasterSettings.ApproachReactionParam);
            InstantiateTemplate(ReactionTemplate, CatchAnimation!.GetGiftNode(place))?.SetPicture("Picture", ReactionPictureNames[(int)reaction]);
            PlaySound(reaction == GiftReaction.Disappointed ? SoundId.SE_1320_GiftCharaBad : SoundId.SE_1310_GiftCharaHappy);
            yield return Wait.Seconds(StepPause);
        }
        yield return StartRoutine(CoShowOverallReaction(choice.Unit, choice.GetReaction(MasterSettings.ApproachMotionParam), sheet));
        CatchAnimation!.ShrinkGifts();
        yield return Wait.Until(() => CatchAnimation.IsEmpty);
    }

    /// <summary>Shows how the character likes the gifts as a whole. A very happy character answers in a balloon, sometimes also aloud.</summary>
    private IEnumerator<Wait?> CoShowOverallReaction(UnitInfo friend, GiftReaction joy, RoomEditSheet sheet)
    {
        var people = sheet.ShownRoomView.Residents;
        ApproachTalk[] talks = joy < GiftReaction.Large ? [] : ResourceManager.CharacterDatabase.Talks.GetApproachTalk(friend.UnitId, (int)joy + 1);
        var talk = talks.Length == 0 ? null : talks[World.Random.Next(talks.Length)];
        var line = talk is null ? null : ResourceManager.CharacterDatabase.Talks.GetCharacterBondsTalk(friend.UnitId, talk.TalkId);
        people?.Owner?.SetAction(line?.Anim ?? (joy == GiftReaction.Disappointed ? ECharaMotion.Sad : ECharaMotion.Wait));
        if (line is null)
        {
            yield return Wait.Seconds(StepPause);
            yield break;
        }
        PlaySound(SoundId.SE_1220_TalkCutIn2);
        Balloon?.Speaker = people?.Owner?.Body?.Node;
        Balloon?.Open(line.Text);
        var hasVoice = talk!.VoiceId > 0 && friend.CurrentApproachLevel >= talk.ApproachExpForVoice;
        var voice = hasVoice ? AudioManager.Instance.PlayVoice($"Chara{friend.UnitId}", (SoundId)talk.VoiceId, false, false) : -1;
        yield return Wait.Seconds(StepPause);
        TapHint?.SetActive(true);
        yield return Wait.PatientlyUntil(static () =>
            (InputManager.IsInputEnded(0, true) || InputManager.GetKeyUp(Key.Escape)) && !InputManager.IsWindowOpen);
        TapHint?.SetActive(false);
        if (voice >= 0) AudioManager.Instance.StopVoice(voice, (SoundId)talk.VoiceId);
        Balloon?.Close();
    }

    /// <summary>
    /// Shows what an affection level brings: its reward, already given by the server, and at <see cref="VoiceUnlockNoticeLevel"/> the
    /// character's special voice.
    /// </summary>
    private static IEnumerator<Wait?> CoShowLevelReward(UnitInfo friend, int level, SentToPresentBoxNote note)
    {
        var reward = ResourceManager.RewardDatabase.GetReward((int)(friend.ApproachExpData?.GetRewardId(friend.UnitId, level) ?? 0));
        if (reward is not null) yield return Windows.ShowNotice(AppText.Common("ApproachRewardGet", reward.Name) + note);
        if (level == VoiceUnlockNoticeLevel) yield return Windows.Open<VoiceGetWindow>(window => window.Unit = friend);
    }
}
