using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Game.Photo;
using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Friends;

/// <summary>Lists whom the player follows and who follows the player, and helps to find others. A list is loaded when its tab is opened.</summary>
public sealed class FriendList : PageBase
{
    private const string InvitationPictureName = "welcome_title";

    private static readonly HeaderFooterContent SearchHeaderFooter =
        HeaderFooterContent.CreateWithBackButton().WithHelp(Rules.State.SpotTutorial.Id.FollowList);

    private RowList<VisitPlayer>? rows;
    private VisitPlayer[] friends = [];
    private Tab tab;

    private enum Tab { FollowTab, FollowersTab, SearchTab }

    private enum ButtonId { Find, Invite }

    private bool IsFollowedTab => tab == Tab.FollowTab;

    public override void OpenSpotTutorial() => AppClient.AppSettings.SpotTutorial.OpenOnce(Rules.State.SpotTutorial.Id.FollowList);

    protected override void OnCreated()
    {
        DiscardCache = true;
        rows = new RowList<VisitPlayer>(Node.FindDeep("List"), "FriendBanner", FillRow);
        BindButtons<Tab>(Node, OpenTab);
        BindButtons<ButtonId>(Node, way =>
        {
            if (way == ButtonId.Find) Windows.Open<FriendSearch>();
            else ShareInvitation();
        });
        Node.FindDeep(nameof(Tab.FollowTab))?.Get<ButtonBase>()?.SetSelected(true, false, false);
    }

    protected override void OnEnabled()
    {
        IsReady = true;
        StartRoutine(CoShowTab(Tab.FollowTab));
    }

    /// <summary>Opens a tab. The search tab has no list, and so no number of players in the footer.</summary>
    private void OpenTab(Tab wanted)
    {
        if (wanted == tab) return;
        HomeScene.Instance?.HeaderFooter?.Show(wanted == Tab.SearchTab ? SearchHeaderFooter : PageSetup.Of(PageId.FriendList).HeaderFooter!);
        StartRoutine(CoShowTab(wanted));
    }

    private static void ShareInvitation()
    {
        var picture = ResourceManager.LoadAsset<Sprite>(InvitationPictureName)?.ReadPixels();
        if (picture is not null && PictureFolder.Instance.Save(InvitationPictureName + ".png", picture.ToPng()))
            PictureFolder.CopyShareText(AppText.Common("FriendInvitationShareText"), AppText.Common("FriendInvitationShareUrl"));
        else Windows.ShowNotice(AppText.Common("PhotoSaveFailure"));
    }

    private IEnumerator<Wait?> CoShowTab(Tab wanted)
    {
        tab = wanted;
        friends = [];
        Node.ShowPart("List", false);
        Node.ShowPart("Ways", wanted == Tab.SearchTab);
        Node.ShowPart("Empty", false);
        if (wanted == Tab.SearchTab) yield break;
        ShowFriendCount();
        yield return StartRoutine(CoLoadOpenTab());
    }

    /// <summary>Loads the list of the open tab. If its rows are visible, they stay until the server has answered.</summary>
    private IEnumerator<Wait?> CoLoadOpenTab()
    {
        var wanted = tab;
        VisitPlayer[]? known = null;
        yield return StartRoutine(wanted == Tab.FollowTab ? CoFetchFollowed(found => known = found) : CoFetchFollowers(found => known = found));
        if (tab != wanted) yield break;
        friends = known ?? friends;
        ShowPlayers();
        // If the request has failed, the list on the server may have players, so the note that it is empty is hidden.
        if (known is null) Node.ShowPart("Empty", false);
    }

    private static IEnumerator<Wait?> CoFetchFollowed(Action<VisitPlayer[]> answer) => CoFetchPlayers(
        WebApiManager.Post(new ApiFriendFollowIds()), static response => response.follow_ids,
        static ids => WebApiManager.Post(new ApiFriendFollowList { follow_ids = ids }), static response => response.u_follow, answer);

    private static IEnumerator<Wait?> CoFetchFollowers(Action<VisitPlayer[]> answer)
    {
        // Followers come and go at any time, so the list is fetched again even on the same day.
        WebApiManager.Session.EnableUpdateFriendFollowerIds = true;
        return CoFetchPlayers(
            WebApiManager.Session.RequestFollowers(), static response => response.follower_ids,
            static ids => WebApiManager.Post(new ApiFriendFollowerList { follower_ids = ids }), static response => response.u_follower, answer);
    }

    /// <summary>Waits for the ids of players, then asks the server for these players. If a request fails, the callback isn't called.</summary>
    private static IEnumerator<Wait?> CoFetchPlayers<TIds, TPlayers>(
        ApiCall<TIds> ids, Func<TIds, long[]?> idsOf, Func<long[], ApiCall<TPlayers>> ask, Func<TPlayers, VisitPlayer[]?> playersOf,
        Action<VisitPlayer[]> answer)
        where TIds : ApiResponse, new()
        where TPlayers : ApiResponse, new()
    {
        yield return Wait.Until(() => ids.IsDone);
        if (ids.StatusCode != WebApiStatus.OK) yield break;
        if (idsOf(ids.Response) is not { Length: > 0 } known)
        {
            answer([]);
            yield break;
        }
        var players = ask(known);
        yield return Wait.Until(() => players.IsDone);
        if (players.StatusCode == WebApiStatus.OK) answer(playersOf(players.Response) ?? []);
    }

    /// <summary>Shows the loaded players, without those who have been removed from the list since.</summary>
    private void ShowPlayers()
    {
        friends = [.. friends.Where(friend => IsFollowedTab ? friend.is_follow : friend.is_follower)];
        rows?.Show(friends, tab);
        Node.ShowPart("List", friends.Length > 0);
        Node.ShowPart("Empty", friends.Length == 0 && tab != Tab.SearchTab);
        Node.SetText("Empty", AppText.Common(IsFollowedTab ? "FriendNoFollow" : "FriendNoFollowers"));
        ShowFriendCount();
    }

    private void ShowFriendCount()
    {
        var settings = ResourceManager.Master.GlobalSettings;
        HomeScene.Instance?.HeaderFooter?.Node.SetText("FriendCount",
            AppText.Common("FriendNum", friends.Length, IsFollowedTab ? settings.FollowCountMax : settings.FollowerCountMax));
    }

    private void FillRow(Node row, VisitPlayer friend)
    {
        var panel = ResourceManager.CharacterDatabase.GetUnitData(friend.unit_id)?.UnitPanelColorType ?? default;
        row.SetPicture("Paper", "friend_row_" + panel.ToString().ToLowerInvariant());
        row.SetFace("Face", friend.unit_id, friend.equip_badge_id);
        row.SetText("Name", friend.player_name);
        row.SetText("Level", friend.mansion_level.ToString(CultureInfo.InvariantCulture));
        row.SetText("Likes", friend.like.ToString("N0", CultureInfo.InvariantCulture));
        row.SetText("Score", friend.highest_score.ToString("N0", CultureInfo.InvariantCulture));
        row.ShowPart("Mutual", friend is { is_follow: true, is_follower: true });
        BindButton(row, () => StartRoutine(CoShowProfile(friend)));
    }

    private IEnumerator<Wait?> CoShowProfile(VisitPlayer friend)
    {
        var profile = FriendProfileWindow.Show(friend);
        yield return profile;
        ShowPlayers();
        if (profile.Answer != 1) yield break;
        // After a visit to the friend's room, loads the list again: the player can also follow or unfollow the friend there.
        yield return Wait.While(() => CoveringPage is not null);
        yield return StartRoutine(CoLoadOpenTab());
    }
}
