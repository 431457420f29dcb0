/*
 * Fetches rankings and challenge lists, sets and resets chain teams and collects challenge
 * rewards. Unlike the battle requests, the Start methods here set the fields, post at once and
 * return the request, from which the caller can read the reply. Requests that change the player's
 * state override Merge to load it into AppClient or the ChallengeDatabase; rankings and the tower
 * list merge nothing. Collecting a reward is the most involved case, as the challenge's category
 * picks both the path and the table to renew.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>Rankings, chains, towers and challenges: what stands around the battles.</summary>
public sealed partial class WebApiManager
{
    /// <summary>
    /// Has no fields to set, so Send is enough. The methods with parameters use Request instead, to
    /// fill the body before they post.
    /// </summary>
    public static ApiScoreAttackRanking StartApiScoreAttackRanking() => Send<ApiScoreAttackRanking>();

    public static ApiChallengeList StartApiChallengeList() => Send<ApiChallengeList>();

    public static ApiPuzzleUnitRanking StartApiPuzzleUnitRanking(int story_card_id, int mission_id)
    {
        var request = Request<ApiPuzzleUnitRanking>();
        (request.story_card_id, request.mission_id) = (story_card_id, mission_id);
        // Comes after the fields are set, since they are what the server is asked about.
        request.Post();
        return request;
    }

    public static ApiChainSet StartApiChainSet(int chain_card_id, ulong leader_unit_id, ulong sub_unit_id)
    {
        var request = Request<ApiChainSet>();
        (request.chain_card_id, request.leader_unit_id, request.sub_unit_id) = (chain_card_id, leader_unit_id, sub_unit_id);
        request.Post();
        return request;
    }

    public static ApiChainReset StartApiChainReset(int chain_card_id)
    {
        var request = Request<ApiChainReset>();
        request.chain_card_id = chain_card_id;
        request.Post();
        return request;
    }

    public static ApiChallengeTowerList StartApiChallengeTowerList(int tower_card_id)
    {
        var request = Request<ApiChallengeTowerList>();
        request.tower_card_id = tower_card_id;
        request.Post();
        return request;
    }

    public static ApiChallengeGet StartApiChallengeGet(ChallengeInfo challenge)
    {
        var request = Request<ApiChallengeGet>();
        // Must be set before Post, which takes the ids and the path from it and sends nothing
        // without it.
        request.Challenge = challenge;
        request.Post();
        return request;
    }

    /// <summary>Marks a step of the beginner's guide, once.</summary>
    private static void Guide(SpotTutorial.Id step)
    {
        // The check makes repeated calls harmless, so a Merge may call this on each reply.
        if (!AppClient.CheckBeginnersGuide(step)) AppClient.SetBeginnersGuide(step);
    }

    public sealed class ApiScoreAttackRanking : ApiBase<ApiScoreAttackRanking.RankingResponse>
    {
        public override void Post() => Post("api/scoreattack/ranking.json");

        public sealed class RankingResponse : ResponseBase
        {
            /// <summary>
            /// Two rankings come in one reply, and as there is no Merge here, the caller has to
            /// read them from the response.
            /// </summary>
            public RankingInfo? ranking_info, prev_ranking_info;
        }
    }

    public sealed class ApiPuzzleUnitRanking : ApiBase<ApiPuzzleUnitRanking.UnitRankingResponse>
    {
        public int story_card_id, mission_id;

        public override void Post() => Post("api/puzzle/unitranking.json");

        public sealed class UnitRankingResponse : ResponseBase
        {
            public UnitRankingList[]? unit_ranking_list;
        }
    }

    public sealed class ApiChainSet : ApiBase<ApiChainSet.ChainSetResponse>
    {
        public int chain_card_id;
        public ulong leader_unit_id, sub_unit_id;

        public override void Post() => Post("api/chain/set.json");

        /// <summary>
        /// The unit sets in the reply, not the ids that were sent, are what the client stores.
        /// </summary>
        protected override void Merge(ChainSetResponse reply) => AppClient.LoadPlayerChainUnitSet(reply.u_chain_unit_set);

        public sealed class ChainSetResponse : ResponseBase
        {
            public U_ChainUnitSet[]? u_chain_unit_set;
        }
    }

    public sealed class ApiChainReset : ApiBase<ApiChainReset.ChainResetResponse>
    {
        public int chain_card_id;

        public override void Post() => Post("api/chain/reset.json");

        protected override void Merge(ChainResetResponse reply)
        {
            // Passes false where the chain battle result passes true for the same load, so the two
            // calls are not interchangeable.
            AppClient.LoadPlayerChainCardClear(reply.u_chain_card_clear, false);
            AppClient.LoadPlayerChainUnitSet(reply.u_chain_unit_set);
            // Done once the clears and unit sets of the reset chain have been loaded.
            AppClient.LoadPlayerData(ResourceManager.PlayerData);
        }

        public sealed class ChainResetResponse : ResponseBase
        {
            public U_ChainCardClear[]? u_chain_card_clear;
            public U_ChainUnitSet[]? u_chain_unit_set;
        }
    }

    /// <summary>
    /// Shared by the full list, which stores both tables, and the tower list, which leaves them on
    /// the reply.
    /// </summary>
    public sealed class ChallengeResponse : ResponseBase
    {
        public M_Challenge[]? m_challenge;
        public M_ChallengeEvent[]? m_challenge_event;
    }

    public sealed class ApiChallengeList : ApiBase<ChallengeResponse>
    {
        public override void Post() => Post("api/challenge/list.json");

        /// <summary>
        /// Stores challenges and events in the database, then marks the challenge guide, so the
        /// guide step depends on a list having arrived.
        /// </summary>
        protected override void Merge(ChallengeResponse reply)
        {
            ResourceManager.ChallengeDatabase.SetupChallenge(reply.m_challenge);
            ResourceManager.ChallengeDatabase.SetupEvent(reply.m_challenge_event);
            Guide(SpotTutorial.Id.BeginnersGuideChallenge);
        }
    }

    /// <summary>Its caller reads the rows from the reply.</summary>
    public sealed class ApiChallengeTowerList : ApiBase<ChallengeResponse>
    {
        public int tower_card_id;

        public override void Post() => Post("api/challenge/towerlist.json");
    }

    public sealed class ApiChallengeGet : ApiBase<ApiChallengeGet.ChallengeRewards>
    {
        /// <summary>
        /// Indexed by the number of the ChallengeCategory, so the order must match the enum: 0 is
        /// the event path, 1 daily, 2 weekly and 3 the general one. A new category needs its path
        /// at the same position.
        /// </summary>
        private static readonly string[] urls = ["api/challenge/eventget.json", "api/challenge/dailyget.json", "api/challenge/weeklyget.json", "api/challenge/get.json"];

        public int challenge_id, challenge_event_type_id;

        /// <summary>
        /// Kept on the request after posting, because Merge needs the category again to sort the
        /// reply.
        /// </summary>
        internal ChallengeInfo? Challenge { get; set; }

        public override void Post()
        {
            // Returns without sending when no challenge is set or its category has no path, such
            // as 4 with four paths. The caller still gets the request back, but no reply will
            // follow from it.
            if (Challenge is not { } challenge || (int)challenge.Category >= urls.Length) return;
            (challenge_id, challenge_event_type_id) = (challenge.challenge_id, challenge.challenge_event_type_id);
            Post(urls[(int)challenge.Category]);
        }

        protected override void Merge(ChallengeRewards reply)
        {
            // Counters come first, then the challenge tables, the reward rows and finally the
            // player data, in line with the merging of battle results.
            reply.MergeCounters();
            // The null-forgiving mark rests on Post, which sends only when a challenge is set.
            var isEvent = Challenge!.Category == ChallengeCategory.Event;
            // Only the table that fits the category is renewed, and only if the reply has it. A
            // daily challenge renews the daily challenges and ignores event rows; an event
            // challenge does the reverse. A missing table leaves the stored one as it is.
            if (reply.m_challenge is not null && !isEvent) ResourceManager.ChallengeDatabase.SetupChallenge(reply.m_challenge, Challenge.Category);
            if (reply.m_challenge_event is not null && isEvent) ResourceManager.ChallengeDatabase.SetupEvent(reply.m_challenge_event);
            reply.MergeRows();
            AppClient.LoadPlayerData(ResourceManager.PlayerData);
            // A separate step from the one that the challenge list marks, reached only by
            // collecting a reward.
            Guide(SpotTutorial.Id.BeginnersGuideChallengeReward);
        }

        public sealed class ChallengeRewards : RewardResponse
        {
            public M_Challenge[]? m_challenge;
            public M_ChallengeEvent[]? m_challenge_event;
        }
    }
}
