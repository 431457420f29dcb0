namespace Rokkaku.Rules.Wire.Requests;

/// <summary>The reply after a talk: the coins for the player, and the experience for the mansion.</summary>
public sealed class TalkRewardResponse : ResponseWithMansionGrowth
{
    public int coin;
}

/// <summary>Takes the reward for a talk in a room.</summary>
[ApiPath("api/bonds/event.json", HidesErrors = true)]
public sealed class ApiBondsEvent : ApiRequest<TalkRewardResponse>
{
    public int room_no;
}

/// <summary>Takes the reward for a talk in a hall or a cottage.</summary>
[ApiPath("api/prmbonds/event.json", HidesErrors = true)]
public sealed class ApiPrmBondsEvent : ApiRequest<TalkRewardResponse>
{
    public int prm_room_no;
}

/// <summary>Accepts the invitation of the other player who waits at the door. The player visits that player's room, and gets a reward.</summary>
[ApiPath("api/visit/event.json", HidesErrors = true)]
public sealed class ApiVisitEvent : ApiRequest<ApiVisitEvent.Response>
{
    public sealed class Response : ResponseWithRewards
    {
        public int reward_management_id;
        public VisitPlayer? visit_player;
        public VisitPlayerRoom? visit_player_room;

        /// <summary>An empty row, because nobody waits at the door any more.</summary>
        public U_VisitPlayer? u_visit_player;
    }
}

/// <summary>Asks for the characters and frames that are on offer for photographs now.</summary>
[ApiPath("api/photo/list.json")]
public sealed class ApiPhotoList : ApiRequest<ApiPhotoList.Response>
{
    public sealed class Response : ResponseWithChallengeCounts
    {
        public M_Photo[]? m_photo;
    }
}
