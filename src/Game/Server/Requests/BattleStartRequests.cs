/*
 * Announces a battle to the server before it is played. A caller creates the mode's request,
 * passes the BattlePlan to Fill and then calls Post, which raises IsInPuzzle. Each mode's Fill
 * calls the base first and then adds the ids of its card. The reply updates the static party flag,
 * clear count and challenge infos, while a refusal lowers IsInPuzzle again.
 */
using Rokkaku.Game.Battle;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>A battle begins with a start request; each mode has its own.</summary>
public sealed partial class WebApiManager
{
    public static ApiPuzzleStart CreateApiPuzzleStart() => Request<ApiPuzzleStart>();

    public static ApiPuzzleStartScoreAttack CreateApiPuzzleStartScoreAttack() => Request<ApiPuzzleStartScoreAttack>();

    public static ApiPuzzleStartBingo CreateApiPuzzleStartBingo() => Request<ApiPuzzleStartBingo>();

    public static ApiPuzzleStartChain CreateApiPuzzleStartChain() => Request<ApiPuzzleStartChain>();

    public static ApiPuzzleStartEventChain CreateApiPuzzleStartEventChain() => Request<ApiPuzzleStartEventChain>();

    public static ApiPuzzleStartTower CreateApiPuzzleStartTower() => Request<ApiPuzzleStartTower>();

    public abstract class PuzzleStart(string url) : ApiBase<StartResponse>
    {
        public ulong enemy_id;
        public int boost_type_1, boost_type_2, boost_type_3, boost_type_4;
        public int team_power;

        /// <summary>Leader, sub, then the others in their order.</summary>
        public ulong[] unit_id_list = [];

        /// <summary>
        /// Needs a plan with an enemy and at least four boosts, as the entries 0 to 3 are read
        /// without a check and a shorter list would throw.
        /// </summary>
        public virtual void Fill(BattlePlan plan)
        {
            enemy_id = plan.Enemy.EnemyId;
            (boost_type_1, boost_type_2, boost_type_3, boost_type_4) = (plan.Boosts[0], plan.Boosts[1], plan.Boosts[2], plan.Boosts[3]);
            // The unchecked cast lets an oversized power wrap instead of throwing: a whole number
            // of 2147483648 goes out as -2147483648.
            team_power = unchecked((int)plan.Power.With(0));
            unit_id_list = plan.UnitIds;
        }

        public override void Post()
        {
            // Raised ahead of the sending, so that a refusal, however early, has the last word.
            IsInPuzzle = true;
            Post(url);
        }

        protected override void Merge(StartResponse reply)
        {
            (BattlePartyFlag, ChallengeClearCount) = (reply.party_open_flag, reply.challenge_count);
            (DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo) = (reply.daily_challenge_info, reply.weekly_challenge_info, reply.event_challenge_info);
        }

        /// <summary>
        /// The counterpart of the flag set in Post.
        /// </summary>
        protected override void Refused(StartResponse reply) => IsInPuzzle = false;
    }

    public abstract class StoryCardStart(string url) : PuzzleStart(url)
    {
        public int story_card_id, mission_id;

        public override void Fill(BattlePlan plan)
        {
            // After the common fields, a plan without a card or step sends 0 for the missing id.
            // The other modes are stricter and need a card.
            base.Fill(plan);
            (story_card_id, mission_id) = (plan.Card?.Id ?? 0, plan.Step?.MissionId ?? 0);
        }
    }

    public sealed class ApiPuzzleStart() : StoryCardStart("api/puzzle/start.json");

    public sealed class ApiPuzzleStartScoreAttack() : StoryCardStart("api/puzzle/scoreattackstart.json")
    {
        protected override void Merge(StartResponse reply)
        {
            base.Merge(reply);
            if (!AppClient.CheckBeginnersGuide(SpotTutorial.Id.BeginnersGuideScoreAttack)) AppClient.SetBeginnersGuide(SpotTutorial.Id.BeginnersGuideScoreAttack);
        }
    }

    public sealed class ApiPuzzleStartBingo() : PuzzleStart("api/puzzle/bingstart.json")
    {
        public int bingcard_id;

        public override void Fill(BattlePlan plan)
        {
            base.Fill(plan);
            // A bingo battle must have a card; a plan without one throws here, before anything is
            // posted.
            bingcard_id = plan.Card!.Id;
        }
    }

    public sealed class ApiPuzzleStartChain() : PuzzleStart("api/puzzle/chainstart.json")
    {
        public int chain_card_id;

        public override void Fill(BattlePlan plan)
        {
            base.Fill(plan);
            chain_card_id = plan.Card!.Id;
        }
    }

    public sealed class ApiPuzzleStartEventChain() : PuzzleStart("api/puzzle/eventchainstart.json")
    {
        public int chain_card_id;

        public override void Fill(BattlePlan plan)
        {
            base.Fill(plan);
            // The plan's card id goes into the same field as for a plain chain, and a card is
            // required here too.
            chain_card_id = plan.Card!.Id;
        }
    }

    public sealed class ApiPuzzleStartTower() : PuzzleStart("api/puzzle/towerstart.json")
    {
        public int tower_card_id, tower_card_mission_id, loop_count;

        public override void Fill(BattlePlan plan)
        {
            // The card must be there, but the step may be missing, in which case the mission id is
            // 0. loop_count is taken from the plan's Loop.
            base.Fill(plan);
            (tower_card_id, tower_card_mission_id, loop_count) = (plan.Card!.Id, plan.Step?.MissionId ?? 0, plan.Loop);
        }

        protected override void Merge(StartResponse reply)
        {
            base.Merge(reply);
            // Follows the common merge and is done for towers only.
            AppClient.LoadPlayerEventPoint(reply.u_event_point, true);
        }
    }

    public sealed class StartResponse : ResponseBase
    {
        public bool party_open_flag;
        /// <summary>
        /// The present count serves as the default, so if it is 5 and the reply says nothing, Merge
        /// writes 5 back. The challenge infos below work the same way.
        /// </summary>
        public int challenge_count = ChallengeClearCount;
        public U_Player? u_player;
        public U_StoryCardSet? u_story_card_set;
        public ChallengeCountInfo? daily_challenge_info = DailyChallengeInfo;
        public ChallengeCountInfo? weekly_challenge_info = WeeklyChallengeInfo;
        public ChallengeCountInfo? event_challenge_info = EventChallengeInfo;
        public U_EventPoint[]? u_event_point;
    }
}
