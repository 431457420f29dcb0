using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

internal static class RoomOpening
{
    /// <summary>Opens a hall or a cottage, if the house is large enough for it, and leads on into it.</summary>
    /// <param name="list">The page.</param>
    /// <param name="room">What is opened.</param>
    /// <param name="coShow">How it opens.</param>
    public static IEnumerator<Wait?> CoOpen(PageBase list, PremiumRoomInfo room, Func<IEnumerator<Wait?>> coShow)
    {
        var call = WebApiManager.Post(new ApiPrmRoomRelease { prm_room_no = room.prm_room_no });
        yield return Wait.Until(() => call.IsDone);
        if (call.StatusCode != WebApiStatus.OK) yield break;
        yield return list.StartRoutine(coShow());
        var opened = Windows.Ask<RoomUnlock>(window =>
        {
            window.Text = AppText.Common(room.IsCottage ? "WindowMessageExtraMansionUnlock" : "WindowMessagePremiumUnlock", room.Number);
            (window.Question, window.Choice) = (AppText.Common("HallOpened"), AppText.Common("HallEnter"));
        });
        yield return opened;
        if (opened.Answer == 1) list.Select(PageId.PremiumRoom, room);
    }
}
