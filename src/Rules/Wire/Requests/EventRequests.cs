namespace Rokkaku.Rules.Wire.Requests;

/// <summary>What an event of affection brings.</summary>
public sealed class BondsResponse : MansionResponse
{
    public int coin;
}

/// <summary>Plays the event that waits in a room.</summary>
[ApiPath("api/bonds/event.json", IsQuiet = true)]
public sealed class ApiBondsEvent : ApiRequest<BondsResponse>
{
    public int room_no;
}

/// <summary>Plays the event that waits in a premium room or cottage.</summary>
[ApiPath("api/prmbonds/event.json", IsQuiet = true)]
public sealed class ApiPrmBondsEvent : ApiRequest<BondsResponse>
{
    public int prm_room_no;
}

/// <summary>Receives the visitor who was announced.</summary>
[ApiPath("api/visit/event.json", IsQuiet = true)]
public sealed class ApiVisitEvent : ApiRequest<ApiVisitEvent.Response>
{
    public sealed class Response : RewardResponse
    {
        public int reward_management_id;
        public VisitPlayer? visit_player;
        public VisitPlayerRoom? visit_player_room;

        /// <summary>Who comes next.</summary>
        public U_VisitPlayer? u_visit_player;
    }
}

/// <summary>Asks who and which frames can be photographed with.</summary>
[ApiPath("api/photo/list.json")]
public sealed class ApiPhotoList : ApiRequest<ApiPhotoList.Response>
{
    public sealed class Response : ChallengeResponse
    {
        public M_Photo[]? m_photo;
    }
}
