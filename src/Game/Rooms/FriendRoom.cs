/*
 * Shows another player's room, entered by one of two ways. Open only fills in the player and the
 * room, while CoAcceptInvitation first posts the visit and then also sets the invitation, talk and
 * reward fields. OnOpening builds the room from these fields, so they must be set before it runs.
 * After an invitation it starts a welcome, in which the roof comes down, the guest walks in, both
 * speak and the reward is announced. Until that ends, isTalking blocks the buttons and hides the
 * footer.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Friends;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Game.Photo;
using Rokkaku.Game.Shop;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>
/// The room of another player. If the player was invited there, one of the player's own characters comes along, and there is a present.
/// The room appears over the page that the player comes from:
/// <code>FriendRoom.Open(page, player, room)</code>
/// </summary>
public sealed class FriendRoom : RoomCloseUpPage
{
    private const float RoofSinkDistance = 300, GuestWalkDistance = 360;

    private static readonly FooterButtonContent ProfileButton = new(HomeScene.ButtonId.ProfileButton, "icon_badge", "プロフィール"),
        PhotographButton = new(HomeScene.ButtonId.SaveImageButton, "icon_camera", "写真");

    public SpeechBalloon? HostBalloon, GuestBalloon;

    private VisitPlayer player = new();
    private VisitPlayerRoom room = new();
    private RewardInfo? reward;
    private SentToPresentBoxNote? presentBoxRewardNote;

    /// <summary>Keeps the present out of the header's counters until it is handed over.</summary>
    private UnshownAmounts? heldBackPresent;
    /// <summary>
    /// Only an accepted invitation sets the first two. isTalking goes back to false after the
    /// welcome, while hasLiked stays true once set, which limits this page to one like.
    /// </summary>
    private bool isInvited, isTalking, hasLiked;

    /// <summary>
    /// Computed from the flags on each read, so a change of isTalking or hasLiked reaches the
    /// screen only when the result is passed to Show again.
    /// </summary>
    public override HeaderFooterContent? OwnHeaderFooter => isTalking
        ? HeaderFooterContent.HeaderOnly
        : HeaderFooterContent.CreateWithBackButton(isInvited ? AppText.Common("Like") : "", ProfileButton, PhotographButton) with
        {
            IsMainButtonDisabled = hasLiked,
        };

    public static void Open(PageBase host, VisitPlayer player, VisitPlayerRoom room) =>
        Open<FriendRoom>(host, nameof(FriendRoom), visit => (visit.player, visit.room) = (player, room));

    /// <summary>Accepts another player's invitation, and shows their room.</summary>
    public static IEnumerator<Wait?> CoAcceptInvitation(PageBase host)
    {
        var note = new SentToPresentBoxNote();
        var call = WebApiManager.Post(new ApiVisitEvent());
        yield return call.SendRoutine;
        // Without an OK status and both the player and the room in the response, no page opens.
        if (call.StatusCode != WebApiStatus.OK || call.Response is not { visit_player: { } player, visit_player_room: { } room } reply) yield break;
        Open<FriendRoom>(host, nameof(FriendRoom), visit =>
        {
            (visit.player, visit.room, visit.isInvited, visit.isTalking, visit.presentBoxRewardNote) = (player, room, true, true, note);
            visit.reward = ResourceManager.RewardDatabase.GetManagementReward((ulong)reply.reward_management_id);
            visit.heldBackPresent = ResourceManager.PlayerData.SubtractFromShown(visit.reward);
        });
    }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        // Also keeps presses from reaching the base class during the welcome.
        if (isTalking) return;
        if (id == HomeScene.ButtonId.ProfileButton) StartBlockingRoutine(FriendProfileWindow.CoShowPlayer(player.public_id, canVisit: false));
        else if (id == HomeScene.ButtonId.SaveImageButton) Node.GetInChildren<UIScreenshot>()?.Take();
        else if (id == HomeScene.ButtonId.BattleOk && isInvited && !hasLiked) Like();
        else base.OnClicked(id);
    }

    protected override void OnOpening()
    {
        var inside = new MansionRoom(0, AppClient.AppSettings);
        // A plain visit passes 0 as the second unit, so nobody comes along.
        inside.ChangeCharacter(room.unit_id, isInvited ? PickUnitToBring() : 0, room.item_id_list ?? []);
        ShownRoomView?.Show(inside);
        Node.SetText("Player", player.player_name);
        HostBalloon?.Node.SetText("Speaker", player.player_name);
        // The colour's lower-case name completes the picture's name; a unit that isn't found gives
        // "friend_roof_red".
        var panel = ResourceManager.CharacterDatabase.GetUnitData(room.unit_id)?.UnitPanelColorType.ToString().ToLowerInvariant() ?? "red";
        Node.SetPicture("Roof", "friend_roof_" + panel);
        foreach (var part in (string[])["Sky", "Ground"]) MansionSceneBase.SetSeasonalPicture(Node, part, "friend_ground");
        if (isTalking) StartRoutine(CoBeWelcomed());
    }

    /// <summary>
    /// Covers a page that is destroyed before the talk gets as far as releasing the present.
    /// </summary>
    protected override void OnDestroyed() => heldBackPresent?.Dispose();

    /// <summary>Chooses the unit that comes along: one of the player's, but not the character who lives here. Returns 0 if there is none.</summary>
    private ulong PickUnitToBring()
    {
        // Compares characters, not units, so the host's character in other clothes is left out
        // too.
        var others = Array.FindAll(
            CharacterPages.OwnedUnits, unit => !ResourceManager.CharacterDatabase.IsSameChara(room.unit_id, CharacterId.Of(unit.UnitId)));
        return others.Length == 0 ? 0 : others[World.Random.Next(others.Length)].UnitId;
    }

    /// <summary>Plays the welcome. The footer appears after it.</summary>
    private IEnumerator<Wait?> CoBeWelcomed()
    {
        yield return StartRoutine(CoTalkAndShowReward());
        ShownRoomView!.Residents?.IsCutIn = false;
        // Must precede Show, because OwnHeaderFooter would otherwise still return the header
        // alone.
        isTalking = false;
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
    }

    private IEnumerator<Wait?> CoTalkAndShowReward()
    {
        ShownRoomView!.Residents?.IsCutIn = true;
        yield return StartRoutine(CoWalkInAsGuest());
        // An empty greeting opens no balloon, but the sound and the pause follow all the same.
        if (player.greetings is { Length: > 0 } greeting) HostBalloon?.Open(greeting);
        PlaySound(SoundId.SE_1210_TalkCutIn1);
        yield return Wait.Seconds(0.6f);
        var guest = ShownRoomView.Room!.GuestId;
        // If no line is found, as may happen without a guest, the guest's part is skipped and the
        // page still waits for the tap.
        if (ResourceManager.CharacterDatabase.Talks.PickFirstTalkLine(guest, World.Random) is { } line)
        {
            GuestBalloon?.Open(line.Text);
            ShownRoomView.Residents?.Guest?.PlayAnim(line.Anim);
            PlaySound(DialogueBalloon.GetOpeningSound(line.Window));
            DialogueBalloon.PlayVoiceFor(guest, line.Text);
        }
        Node.ShowPart("Hint");
        while (!Framework.InputManager.IsTappedToContinue) yield return null;
        Node.ShowPart("Hint", false);
        HostBalloon?.Close();
        GuestBalloon?.Close();
        // Released before the notice, so the header's counters no longer leave the present out
        // when the notice names it.
        heldBackPresent?.Dispose();
        if (reward is not null)
            yield return Windows.ShowNotice(AppText.Common("FriendEvent")
                + AppText.Common("RewardGet", reward.Num, ResourceManager.RewardDatabase.GetRewardName(reward)) + presentBoxRewardNote);
    }

    /// <summary>Lowers the roof onto the house, and lets the player's character walk in.</summary>
    private IEnumerator<Wait?> CoWalkInAsGuest()
    {
        // A guest with id 0 counts as none; the roof and the pauses still play.
        var guest = ShownRoomView!.Residents?.Guest is { Id: not 0 } known ? known : null;
        // Hidden until the roof is down, so that the guest is first seen walking in.
        guest?.Node.SetActive(false);
        if (Node.FindDeep("Roof") is { } roof)
        {
            // Read once before the animation, since each step sets the position from this resting
            // place. At share 0 the roof is 300 above it, at 0.5 it is 150 above, and at 1 it is
            // exactly there.
            var place = roof.LocalPosition;
            yield return StartRoutine(StaggeredAnimation.CoPlay(
                [roof], 0, 0.3f, (sinking, share) => sinking.LocalPosition = place + new Vector3(0, RoofSinkDistance * (1 - share), 0)));
            PlaySound(SoundId.SE_0060_Close);
        }
        guest?.Node.SetActive(true);
        guest?.WalkInFrom(new Vector3(GuestWalkDistance, 0, 0), 0.5f);
        // As long as the walk's 0.5 seconds, so the host's greeting comes after it.
        yield return Wait.Seconds(0.5f);
    }

    private void Like()
    {
        // Set before the footer is shown again below, which disables the main button. The request
        // isn't waited for, so the heart appears at once.
        hasLiked = true;
        WebApiManager.Post(new ApiFriendLike { public_id = player.public_id });
        PlaySound(SoundId.SE_1270_Favorite);
        Node.ShowPart("Heart");
        HomeScene.Instance?.HeaderFooter?.Show(OwnHeaderFooter!);
    }
}
