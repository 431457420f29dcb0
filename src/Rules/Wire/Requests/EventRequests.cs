namespace Rokkaku.Rules.Wire.Requests;

/// <summary>The reply after a talk in a room: the coins and experience that it has earned.</summary>
public sealed class TalkRewardResponse : ResponseWithMansionGrowth
{
    public int coin;
}

/// <summary>Takes the reward for the talk that waits in a room.</summary>
[ApiPath("api/bonds/event.json", HidesErrors = true)]
public sealed class ApiBondsEvent : ApiRequest<TalkRewardResponse>
{
    public int room_no;
}

/// <summary>Takes the reward for the talk that waits in a hall or a cottage.</summary>
[ApiPath("api/prmbonds/event.json", HidesErrors = true)]
public sealed class ApiPrmBondsEvent : ApiRequest<TalkRewardResponse>
{
    public int prm_room_no;
}

/// <summary>Lets in the visitor from another player's house, who leaves a reward.</summary>
[ApiPath("api/visit/event.json", HidesErrors = true)]
public sealed class ApiVisitEvent : ApiRequest<ApiVisitEvent.Response>
{
    public sealed class Response : ResponseWithRewards
    {
        public int reward_management_id;
        public VisitPlayer? visit_player;
        public VisitPlayerRoom? visit_player_room;

        /// <summary>An empty row: no other visitor waits yet.</summary>
        public U_VisitPlayer? u_visit_player;
    }
}

/// <summary>Asks for the characters and frames that can be used for photographs now.</summary>
[ApiPath("api/photo/list.json")]
public sealed class ApiPhotoList : ApiRequest<ApiPhotoList.Response>
{
    public sealed class Response : ResponseWithChallengeCounts
    {
        public M_Photo[]? m_photo;
    }
}
