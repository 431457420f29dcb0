namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Asks for the rankings of the latest score attack and of the one before it.</summary>
[ApiPath("api/scoreattack/ranking.json")]
public sealed class ApiScoreAttackRanking : ApiRequest<ApiScoreAttackRanking.Response>
{
    public sealed class Response : ApiResponse
    {
        public RankingInfo? ranking_info, prev_ranking_info;
    }
}

/// <summary>Asks which pairs of units have won the battle of a mission most often.</summary>
[ApiPath("api/puzzle/unitranking.json")]
public sealed class ApiPuzzleUnitRanking : ApiRequest<ApiPuzzleUnitRanking.Response>
{
    public int story_card_id, mission_id;

    public sealed class Response : ApiResponse
    {
        public UnitRankingList[]? unit_ranking_list;
    }
}

/// <summary>Chooses the pair for the next battle of a chain.</summary>
[ApiPath("api/chain/set.json")]
public sealed class ApiChainSet : ApiRequest<ApiChainSet.Response>
{
    public int chain_card_id;
    public ulong leader_unit_id, sub_unit_id;

    public sealed class Response : ApiResponse
    {
        public U_ChainUnitSet[]? u_chain_unit_set;
    }
}

/// <summary>Starts a chain again from its first battle. The player's longest chain stays on record.</summary>
[ApiPath("api/chain/reset.json")]
public sealed class ApiChainReset : ApiRequest<ApiChainReset.Response>
{
    public int chain_card_id;

    public sealed class Response : ApiResponse
    {
        [ApplyAs(ApplyMode.Replace)]
        public U_ChainCardClear[]? u_chain_card_clear;
        public U_ChainUnitSet[]? u_chain_unit_set;
    }
}

/// <summary>Starts the player's present climb of a tower again from the first floor.</summary>
[ApiPath("api/tower/reset.json")]
public sealed class ApiTowerReset : ApiRequest<ApiTowerReset.Response>
{
    public int tower_card_id, loop_count;

    public sealed class Response : ApiResponse
    {
        public U_StoryCardSet? u_story_card_set;
        [ApplyAs(ApplyMode.Replace)]
        public U_TowerCard[]? u_tower_card;
        [ApplyAs(ApplyMode.Replace)]
        public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
    }
}

/// <summary>Asks for the player's challenges.</summary>
[ApiPath("api/challenge/list.json")]
public sealed class ApiChallengeList : ApiRequest<ApiChallengeList.Response>
{
    public sealed class Response : ApiResponse
    {
        public M_Challenge[]? m_challenge;
        public M_ChallengeEvent[]? m_challenge_event;
    }
}

/// <summary>Asks for the player's challenges that are about a tower.</summary>
[ApiPath("api/challenge/towerlist.json")]
public sealed class ApiChallengeTowerList : ApiRequest<ApiChallengeList.Response>
{
    public int tower_card_id;
}

/// <summary>Takes the reward of a completed challenge. The paths are in the order of <see cref="ChallengeCategory"/>.</summary>
[ApiPath("api/challenge/eventget.json", "api/challenge/dailyget.json", "api/challenge/weeklyget.json", "api/challenge/get.json")]
public sealed class ApiChallengeGet : ApiRequest<ApiChallengeGet.Response>
{
    public int challenge_id, challenge_event_type_id;

    public ChallengeCategory Category => (ChallengeCategory)ChosenPathIndex;

    public static ApiChallengeGet CreateRewardRequest(ChallengeInfo challenge) => new()
    {
        ChosenPathIndex = (int)challenge.Category,
        challenge_id = challenge.challenge_id,
        challenge_event_type_id = challenge.challenge_event_type_id,
    };

    public sealed class Response : ResponseWithRewards
    {
        public M_Challenge[]? m_challenge;
        public M_ChallengeEvent[]? m_challenge_event;
    }
}
