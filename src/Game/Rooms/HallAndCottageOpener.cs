using Rokkaku.Game.Home;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>Opens a hall or a cottage that the player has got with a new level of the house.</summary>
internal static class HallAndCottageOpener
{
    /// <summary>How far a row of the list must lie above the lower edge of the page, so that the notice about the new room won't hide it.</summary>
    private const float NoticeHeight = 326;
    private const float ScrollSeconds = 0.25f;

    /// <summary>Asks the server to open a hall or a cottage, shows how it opens, and offers to enter it.</summary>
    /// <param name="list">The page that lists the rooms.</param>
    /// <param name="room">The hall or cottage to open.</param>
    /// <param name="row">The row of the list that shows it.</param>
    /// <param name="coShow">The animation that opens it.</param>
    public static IEnumerator<Wait?> CoOpenRoom(PageBase list, PremiumRoomInfo room, Node? row, Func<IEnumerator<Wait?>> coShow)
    {
        var call = WebApiManager.Post(new ApiPrmRoomRelease { prm_room_no = room.prm_room_no });
        yield return Wait.Until(() => call.IsDone);
        if (call.StatusCode != WebApiStatus.OK) yield break;
        if (row is not null) yield return list.StartRoutine(CoScrollToRow(list, row));
        yield return list.StartRoutine(coShow());
        var opened = Windows.Open<RoomUnlock>(window =>
        {
            window.Text = AppText.Common(room.IsCottage ? "WindowMessageExtraMansionUnlock" : "WindowMessagePremiumUnlock", room.Number);
            (window.FollowUpQuestion, window.ConfirmButtonText) = (AppText.Common("HallOpened"), AppText.Common("HallEnter"));
        });
        yield return opened;
        if (opened.Answer == 1) list.SelectNextPage(PageId.PremiumRoom, room);
        // If the list was scrolled beyond its end, it now scrolls back by itself.
        else row?.GetInParents<ScrollView>()?.IsOn = true;
    }

    /// <summary>Scrolls the list, if necessary beyond its end, so that the notice about the new room won't cover the room's row.</summary>
    private static IEnumerator<Wait?> CoScrollToRow(PageBase list, Node row)
    {
        if (row.GetInParents<ScrollView>() is not { Content: { } content } view) yield break;
        var foot = list.Node.ToLocal(row.WorldPosition).Y + row.GetOrAddRect().LocalMin.Y - list.Node.GetOrAddRect().LocalMin.Y;
        var (start, way) = (content.GetOrAddRect().AnchoredPosition, Math.Max(0, NoticeHeight - foot));
        view.IsOn = false;
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + (list.World.DeltaTime / ScrollSeconds));
            content.GetOrAddRect().AnchoredPosition = start + new Vector2(0, way * share * (2 - share));
            yield return null;
        }
    }
}
