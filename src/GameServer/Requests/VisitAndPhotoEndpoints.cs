using Rokkaku.GameServer.Friends;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the request that accepts another player's invitation, and the one that lists characters and frames for photographs.</summary>
internal static class VisitAndPhotoEndpoints
{
    [Answer]
    internal static ApiVisitEvent.Response Answer(Call call, ApiVisitEvent request) => VisitingPlayers.AcceptInvitation(call);

    [Answer(RequiredAccess.Read)]
    internal static ApiPhotoList.Response Answer(Call call, ApiPhotoList request) => new() { m_photo = [.. FindOpenPhotoCampaigns(call)] };

    internal static IEnumerable<M_Photo> FindOpenPhotoCampaigns(Call call) =>
        call.Server.Master.Files.Rows<M_Photo>("m_photo").Where(photo => DateText.IsBetween(call.JapanNow, photo.op_date, photo.ed_date));
}
