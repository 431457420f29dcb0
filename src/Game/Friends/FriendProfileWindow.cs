using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Game.Rooms;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Friends;

/// <summary>Shows the profile of another player, whom the player can follow, unfollow, remove from the followers, or visit.</summary>
public sealed class FriendProfileWindow : ModalWindow
{
    private VisitPlayer friend = new();

    private enum ButtonId { Visit, Follow, Unfollow, Unfollower }

    /// <param name="friend">The other player. Following and unfollowing here also changes this record.</param>
    /// <param name="canVisit">Whether to offer a visit. False if the player is in the other's room already.</param>
    public static WindowWait<FriendProfileWindow> Show(VisitPlayer friend, bool canVisit = true) => Windows.Open<FriendProfileWindow>(window =>
    {
        window.friend = friend;
        window.Node.FindDeep(nameof(ButtonId.Visit))?.SetActive(canVisit);
    }, "ProfileWindow");

    /// <summary>Asks the server for the player with the given number, and shows their profile.</summary>
    /// <param name="number">The other player's public number.</param>
    /// <param name="leaves">Called when the player goes to the other's room, so that the window that opened the profile can close, too.</param>
    /// <param name="canVisit">Whether to offer a visit. False if the player is in the other's room already.</param>
    public static IEnumerator<Wait?> CoShowPlayer(long number, Action? leaves = null, bool canVisit = true)
    {
        var search = WebApiManager.Post(new ApiFriendSearch { public_id = number });
        yield return Wait.Until(() => search.IsDone);
        if (search is not { StatusCode: WebApiStatus.OK, Response.search_player: { } found }) yield break;
        var profile = Show(found, canVisit);
        yield return profile;
        if (profile.Answer == 1) leaves?.Invoke();
    }

    protected override void OnOpening()
    {
        BindButtons<ButtonId>(Node, button => StartBlockingRoutine(CoHandleButton(button)));
        Node.SetText("Name", friend.player_name);
        Node.SetText("Level", AppText.Common("StoryCardLevel", friend.mansion_level));
        Node.SetText("Likes", friend.like.ToString("N0", CultureInfo.InvariantCulture));
        Node.SetText("Score", friend.highest_score.ToString("N0", CultureInfo.InvariantCulture));
        Node.SetProfileFace("Badge", friend.unit_id, friend.equip_badge_id);
        Node.SetPicture("Favourite", ResourceManager.CharacterDatabase.GetUnitName(ResourceManager.PlayerData.FavoriteCharaID) + "_portrait_joy");
        ShowRelation();
    }

    private void ShowRelation()
    {
        Node.ShowPart("Mutual", friend.is_follow && friend.is_follower);
        Node.ShowPart("IsFollower", friend.is_follower);
        Node.ShowPart(nameof(ButtonId.Follow), !friend.is_follow);
        Node.ShowPart(nameof(ButtonId.Unfollow), friend.is_follow);
        Node.ShowPart(nameof(ButtonId.Unfollower), friend.is_follower);
    }

    private IEnumerator<Wait?> CoHandleButton(ButtonId button) => button switch
    {
        ButtonId.Visit => CoVisit(),
        ButtonId.Follow => CoPost(new ApiFriendFollow { public_id = friend.public_id }, () => friend.is_follow = true),
        ButtonId.Unfollow =>
            CoPost(new ApiFriendUnfollow { public_id = friend.public_id }, () => friend.is_follow = false, "FriendFollowClearConfirm"),
        _ => CoPost(new ApiFriendUnfollower { public_id = friend.public_id }, () => friend.is_follower = false, "FriendFollowerClearConfirm"),
    };

    private IEnumerator<Wait?> CoPost(ApiRequest<ApiResponse> request, Action done, string question = "")
    {
        if (question != "")
        {
            var sure = Windows.Ask(new DialogInfo(AppText.Common(question, friend.player_name ?? "")) { Mood = "plead" });
            yield return sure;
            if (sure.Answer != 1) yield break;
        }
        var call = WebApiManager.Post(request);
        yield return Wait.Until(() => call.IsDone);
        if (call.StatusCode != WebApiStatus.OK) yield break;
        done();
        ShowRelation();
    }

    private IEnumerator<Wait?> CoVisit()
    {
        var call = WebApiManager.Post(new ApiFriendRoom { public_id = friend.public_id });
        yield return Wait.Until(() => call.IsDone);
        if (call.StatusCode != WebApiStatus.OK || HomeScene.Instance is not { } home) yield break;
        FriendRoom.Open(home.Pages.Current!, friend, call.Response.player_room ?? new());
        Close(1);
    }
}
