using Rokkaku.Game.Home;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

internal static class RoomOpening
{
    /// <summary>So much of the page lies below the notice.</summary>
    private const float Covered = 326;
    private const float RiseTime = 0.25f;

    /// <summary>Opens a hall or a cottage, if the house is large enough for it, and leads on into it.</summary>
    /// <param name="list">The page.</param>
    /// <param name="room">What is opened.</param>
    /// <param name="row">Where it is seen.</param>
    /// <param name="coShow">How it opens.</param>
    public static IEnumerator<Wait?> CoOpen(PageBase list, PremiumRoomInfo room, Node? row, Func<IEnumerator<Wait?>> coShow)
    {
        var call = WebApiManager.Post(new ApiPrmRoomRelease { prm_room_no = room.prm_room_no });
        yield return Wait.Until(() => call.IsDone);
        if (call.StatusCode != WebApiStatus.OK) yield break;
        if (row is not null) yield return list.StartRoutine(CoRise(list, row));
        yield return list.StartRoutine(coShow());
        var opened = Windows.Ask<RoomUnlock>(window =>
        {
            window.Text = AppText.Common(room.IsCottage ? "WindowMessageExtraMansionUnlock" : "WindowMessagePremiumUnlock", room.Number);
            (window.Question, window.Choice) = (AppText.Common("HallOpened"), AppText.Common("HallEnter"));
        });
        yield return opened;
        if (opened.Answer == 1) list.Select(PageId.PremiumRoom, room);
        // From where nothing is left to be seen it rolls back by itself.
        else row?.GetInParents<ScrollView>()?.IsOn = true;
    }

    /// <summary>The list rises until what is opened will lie above the notice. It stays there, also beyond its end.</summary>
    private static IEnumerator<Wait?> CoRise(PageBase list, Node row)
    {
        if (row.GetInParents<ScrollView>() is not { Content: { } content } view) yield break;
        var foot = list.Node.ToLocal(row.Position).Y + row.UseRect().Min.Y - list.Node.UseRect().Min.Y;
        var (start, way) = (content.UseRect().AnchoredPosition, Math.Max(0, Covered - foot));
        view.IsOn = false;
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + (list.World.DeltaTime / RiseTime));
            content.UseRect().AnchoredPosition = start + new Vector2(0, way * share * (2 - share));
            yield return null;
        }
    }
}
