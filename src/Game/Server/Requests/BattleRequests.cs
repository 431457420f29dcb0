/*
 * Starts, finishes and abandons battles on the server and merges the replies into the client's
 * state. A caller takes a request from a Create method, sets its public fields and calls Post,
 * which hands the mode's own path to ApiBase. Replies then arrive in Merge: a start reply updates
 * static fields of WebApiManager, while a result or retire reply renews CurrentParty and feeds
 * AppClient. The abstract bases PuzzleStart, PuzzleResult and PuzzleRetire hold what the modes
 * share, and a mode adds its fields or overrides a hook. IsInPuzzle goes up when a start is posted
 * and comes down again if the start is refused.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.State;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>A battle begins with a start request and ends with its result or its retire; each mode has its own.</summary>
public sealed partial class WebApiManager
{
    /// <summary>
    /// The request comes back unsent, as Post is not called here. The caller has to set the fields
    /// first and then post it.
    /// </summary>
    public static ApiPuzzleStart CreateApiPuzzleStart() => Request<ApiPuzzleStart>();

    public static ApiPuzzleStartScoreAttack CreateApiPuzzleStartScoreAttack() => Request<ApiPuzzleStartScoreAttack>();

    public static ApiPuzzleStartBingo CreateApiPuzzleStartBingo() => Request<ApiPuzzleStartBingo>();

    public static ApiPuzzleStartChain CreateApiPuzzleStartChain() => Request<ApiPuzzleStartChain>();

    public static ApiPuzzleStartEventChain CreateApiPuzzleStartEventChain() => Request<ApiPuzzleStartEventChain>();

    public static ApiPuzzleStartTower CreateApiPuzzleStartTower() => Request<ApiPuzzleStartTower>();

    public static ApiPuzzleResult CreateApiPuzzleResult() => Request<ApiPuzzleResult>();

    public static ApiPuzzleResultScoreAttack CreateApiPuzzleResultScoreAttack() => Request<ApiPuzzleResultScoreAttack>();

    public static ApiPuzzleResultBingo CreateApiPuzzleResultBingo() => Request<ApiPuzzleResultBingo>();

    public static ApiPuzzleResultChain CreateApiPuzzleResultChain() => Request<ApiPuzzleResultChain>();

    public static ApiPuzzleResultTower CreateApiPuzzleResultTower() => Request<ApiPuzzleResultTower>();

    public static ApiPuzzleRetire CreateApiPuzzleRetire() => Request<ApiPuzzleRetire>();

    public static ApiPuzzleRetireScoreAttack CreateApiPuzzleRetireScoreAttack() => Request<ApiPuzzleRetireScoreAttack>();

    public static ApiPuzzleRetireBingo CreateApiPuzzleRetireBingo() => Request<ApiPuzzleRetireBingo>();

    public static ApiPuzzleRetireChain CreateApiPuzzleRetireChain() => Request<ApiPuzzleRetireChain>();

    public static ApiPuzzleRetireTower CreateApiPuzzleRetireTower() => Request<ApiPuzzleRetireTower>();

    /// <summary>The reply to the last battle of a mode, for the pages that show what it brought.</summary>
    public static StandardResult? GetPuzzleResultResponse() => Find<ApiPuzzleResult>()?.ResponseData;

    /// <summary>
    /// Gives null when Find has no such request, so a page must be ready for a missing result.
    /// </summary>
    public static ScoreAttackResult? GetPuzzleResultScoreAttackResponse() => Find<ApiPuzzleResultScoreAttack>()?.ResponseData;

    public static BingoResult? GetPuzzleResultBingoResponse() => Find<ApiPuzzleResultBingo>()?.ResponseData;

    public static ChainResult? GetPuzzleResultChainResponse() => Find<ApiPuzzleResultChain>()?.ResponseData;

    public static TowerResult? GetPuzzleResultTowerResponse() => Find<ApiPuzzleResultTower>()?.ResponseData;

    /// <summary>
    /// Body and reply handling common to the start of a battle. The url comes through the primary
    /// constructor, so a new mode needs a path and its card's id, not a Post of its own.
    /// </summary>
    public abstract class PuzzleStart(string url) : ApiBase<StartResponse>
    {
        public ulong enemy_id;
        public int boost_type_1, boost_type_2, boost_type_3, boost_type_4;
        public int team_power;

        /// <summary>Leader, sub, then the others in their order.</summary>
        public ulong[] unit_id_list = [];

        public override void Post()
        {
            // Set before sending, so the flag already holds while the request is under way. Set
            // after Post, it could overwrite the false that Refused writes.
            IsInPuzzle = true;
            Post(url);
        }

        /// <summary>
        /// Copies the reply into static state without checking what the server filled in. That
        /// works because StartResponse begins with the present values, so a count or challenge info
        /// that is left out is written back unchanged.
        /// </summary>
        protected override void Merge(StartResponse reply)
        {
            (BattlePartyFlag, ChallengeClearCount) = (reply.party_open_flag, reply.challenge_count);
            (DailyChallengeInfo, WeeklyChallengeInfo, EventChallengeInfo) = (reply.daily_challenge_info, reply.weekly_challenge_info, reply.event_challenge_info);
        }

        /// <summary>
        /// Takes back the flag that Post raised, since no battle follows a refused start.
        /// </summary>
        protected override void Refused(StartResponse reply) => IsInPuzzle = false;
    }

    /// <summary>
    /// Adds the card and mission ids that the plain and the score attack start have in common. The
    /// other modes name their card through fields of their own.
    /// </summary>
    public abstract class StoryCardStart(string url) : PuzzleStart(url)
    {
        public int story_card_id, mission_id;
    }

    public sealed class ApiPuzzleStart() : StoryCardStart("api/puzzle/start.json");

    public sealed class ApiPuzzleStartScoreAttack() : StoryCardStart("api/puzzle/scoreattackstart.json")
    {
        protected override void Merge(StartResponse reply)
        {
            // The shared state is taken over first. An override that left out this call would lose
            // the party flag, the clear count and the challenge infos.
            base.Merge(reply);
            // The check keeps the guide from being marked again on each later score attack.
            if (!AppClient.CheckBeginnersGuide(SpotTutorial.Id.BeginnersGuideScoreAttack)) AppClient.SetBeginnersGuide(SpotTutorial.Id.BeginnersGuideScoreAttack);
        }
    }

    public sealed class ApiPuzzleStartBingo() : PuzzleStart("api/puzzle/bingstart.json")
    {
        public int bingcard_id;
    }

    public sealed class ApiPuzzleStartChain() : PuzzleStart("api/puzzle/chainstart.json")
    {
        public int chain_card_id;
    }

    /// <summary>
    /// Sends the same field as the chain start but to another path, so the path alone tells the two
    /// apart.
    /// </summary>
    public sealed class ApiPuzzleStartEventChain() : PuzzleStart("api/puzzle/eventchainstart.json")
    {
        public int chain_card_id;
    }

    public sealed class ApiPuzzleStartTower() : PuzzleStart("api/puzzle/towerstart.json")
    {
        public int tower_card_id, tower_card_mission_id, loop_count;

        protected override void Merge(StartResponse reply)
        {
            base.Merge(reply);
            // Event points are merged for the tower start only; the other starts leave
            // u_event_point on the reply.
            AppClient.LoadPlayerEventPoint(reply.u_event_point, true);
        }
    }

    public sealed class StartResponse : ResponseBase
    {
        public bool party_open_flag;
        /// <summary>
        /// Starts from the present count, so a reply without this field changes nothing. With
        /// ChallengeClearCount at 3, a new reply object holds 3 and Merge writes 3 back. The value
        /// is read when the reply object is made, not when the request is posted. party_open_flag
        /// has no such default and falls to false.
        /// </summary>
        public int challenge_count = ChallengeClearCount;
        public U_Player? u_player;
        public U_StoryCardSet? u_story_card_set;
        /// <summary>
        /// The three infos follow the same rule as challenge_count: whatever the reply leaves
        /// untouched keeps its present value through Merge.
        /// </summary>
        public ChallengeCountInfo? daily_challenge_info = DailyChallengeInfo;
        public ChallengeCountInfo? weekly_challenge_info = WeeklyChallengeInfo;
        public ChallengeCountInfo? event_challenge_info = EventChallengeInfo;
        public U_EventPoint[]? u_event_point;
    }

    /// <summary>What happened in a battle.</summary>
    public abstract class PuzzleResult<T>(string url) : ApiBase<T> where T : BattleRewards, new()
    {
        public int win_flag;
        public ulong score, fever_max_damage, fever_sum_damage, normal_max_damage, normal_sum_damage;
        public int leader_skill_count, sub_skill_count, fever_mode_count, delete_block, delete_bomb, get_coin;

        /// <summary>The share of the enemy's hit points that was taken, in percent.</summary>
        public int reduce_hp;
        public int rush_time, combo, delete_count, delete_piece_leader, delete_piece_sub, delete_piece_other;
        /// <summary>
        /// The lists start empty rather than null, so a result posted without any of them still
        /// carries valid arrays.
        /// </summary>
        public ChainInfo[] chain_info = [];
        public ShapeBonusInfo[] shape_bonus_info = [];
        public CreateBlockList[] create_block_list = [];
        public FeverCreateBlockList[] fever_create_block_list = [];
        public DeletePieceTypeIdList[] delete_piece_type_id_list = [];
        public DeletePieceCategoryList[] delete_piece_category_list = [];

        public override void Post() => Post(url);

        /// <summary>
        /// Fixes the order for all modes: counters, party, common rows, the mode's own rows,
        /// decorations, and the player data at the end. Modes should add their rows through
        /// MergeMode rather than override this, so that the order holds.
        /// </summary>
        protected override void Merge(T reply)
        {
            reply.MergeCounters();
            // A reply without a party falls back on the one already held, so CurrentParty is not
            // lost.
            CurrentParty = new PartyInfo(reply.party_info ?? CurrentParty);
            reply.MergeRows();
            MergeMode(reply);
            AppClient.LoadPlayerPartyDecoItem(reply.u_party_deco_item);
            AppClient.LoadPlayerPartySticker(reply.u_party_sticker);
            // Comes last, when the counters and rows above have been merged. A new merge step
            // belongs before it.
            AppClient.LoadPlayerData(ResourceManager.PlayerData);
        }

        /// <summary>
        /// Empty for modes that bring no extra rows to load, such as the standard and bingo
        /// results.
        /// </summary>
        protected virtual void MergeMode(T reply) { }
    }

    public sealed class ApiPuzzleResult() : PuzzleResult<StandardResult>("api/puzzle/result.json")
    {
        /// <summary>
        /// The tutorial moves from 400 to 500 with the first battle. The test is for exactly 400,
        /// so a player at 500 or any other step sends no progress.
        /// </summary>
        private const int FirstBattleStep = 400, AfterFirstBattleStep = 500;

        public override void Post()
        {
            // The result goes out before the tutorial progress. The progress hangs on the posting
            // alone and does not wait for the reply.
            base.Post();
            if (AppClient.AppOptions.TutorialStep == FirstBattleStep) StartApiTutorialProgress(AfterFirstBattleStep);
        }
    }

    public sealed class ApiPuzzleResultScoreAttack() : PuzzleResult<ScoreAttackResult>("api/puzzle/scoreattackresult.json")
    {
        /// <summary>A digest of the team and these numbers, see <see cref="Sign"/>.</summary>
        public string ex_str = "";

        /// <summary>
        /// Joins the numbers in a fixed order without separators. Score 1200, counts 1, 2, 3, 40,
        /// 5, 6, 70 and pieces 8, 9, 10 give "12001234056708910". The empty string in the last
        /// argument forces text joining, so the pieces read "8910" and are not added up to 27.
        /// Changing the order or the fields changes the digest.
        /// </summary>
        public string GetDataString() => string.Concat(
            score, leader_skill_count, sub_skill_count, fever_mode_count, delete_block, delete_bomb, combo, delete_count,
            (object)delete_piece_leader + "" + delete_piece_sub + delete_piece_other);

        /// <summary>
        /// Must be called after the numbers are set and before Post, because ex_str is worked out
        /// once and does not follow later changes. The order of the units counts: 12 and 34 put
        /// "1234" in front of the numbers, 34 and 12 put "3412".
        /// </summary>
        public void Sign(IEnumerable<ulong> units)
        {
            var text = string.Concat(units) + GetDataString();
            // MD5 gives 16 bytes, so ex_str becomes 32 lower-case hex digits.
            ex_str = Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.UTF8.GetBytes(text)));
        }

        protected override void MergeMode(ScoreAttackResult reply)
        {
            // The pattern skips both null and an empty array, so a battle without a new highest
            // score leaves the stored scores alone.
            if (reply.u_story_card_highest_score is { Length: > 0 } scores) AppClient.LoadStoryCardScore(scores);
        }
    }

    public sealed class ApiPuzzleResultBingo() : PuzzleResult<BingoResult>("api/puzzle/bingresult.json");

    public sealed class ApiPuzzleResultChain() : PuzzleResult<ChainResult>("api/puzzle/chainresult.json")
    {
        protected override void MergeMode(ChainResult reply)
        {
            AppClient.LoadPlayerChainCard(reply.u_chain_card, true);
            AppClient.LoadPlayerChainCardClear(reply.u_chain_card_clear, true);
            AppClient.LoadPlayerChainUnitSet(reply.u_chain_unit_set);
        }
    }

    public sealed class ApiPuzzleResultTower() : PuzzleResult<TowerResult>("api/puzzle/towerresult.json")
    {
        protected override void MergeMode(TowerResult reply)
        {
            AppClient.LoadPlayerPartyPoint(reply.u_party_point);
            AppClient.LoadPlayerSelectDeckTower(reply.u_select_deck_tower);
            // The cards of a finished round go by what the clears say.
            AppClient.LoadPlayerTowerCardClear(reply.u_tower_card_clear, true);
            AppClient.LoadPlayerTowerCardClearUnit(reply.u_tower_card_clear_unit, true);
            // Relies on the clears loaded above. Moved ahead of them, it would work with the
            // clears from before this battle.
            AppClient.LoadPlayerTowerCard(reply.u_tower_card, true);
        }
    }

    /// <summary>
    /// PuzzleResult demands this type, so its Merge can read the party, decoration and stickers
    /// whatever the mode. Rows that only one mode has go into a subclass and are loaded by that
    /// mode's MergeMode.
    /// </summary>
    public class BattleRewards : RewardResponse
    {
        public U_StoryCardSet? u_story_card_set;
        public DropInfo[]? drop_info;
        public PartyInfo? party_info;
        public U_PartyDecoItem? u_party_deco_item;
        public U_PartySticker[]? u_party_sticker;
    }

    public sealed class StandardResult : BattleRewards
    {
        public U_StoryCard[]? u_story_card;
    }

    /// <summary>
    /// MergeMode takes only the highest scores from here. The other fields stay readable through
    /// GetPuzzleResultScoreAttackResponse.
    /// </summary>
    public sealed class ScoreAttackResult : BattleRewards
    {
        public bool is_over;
        public U_StoryCard[]? u_story_card;
        public U_StoryCardScore[]? u_story_card_highest_score;
        public EveryRewardIds[]? every_reward_ids;
    }

    public sealed class BingoResult : BattleRewards
    {
        public U_BingCardClear? u_bingcard_clear;
        public U_BingCard[]? u_bingcard;
    }

    public sealed class ChainResult : BattleRewards
    {
        public U_ChainCard[]? u_chain_card;
        public U_ChainCardClear[]? u_chain_card_clear;
        public U_ChainUnitSet[]? u_chain_unit_set;
    }

    public sealed class TowerResult : BattleRewards
    {
        public U_PartyPoint? u_party_point;
        public U_SelectDeck? u_select_deck_tower;
        public U_TowerCard[]? u_tower_card;
        public U_TowerCardClear[]? u_tower_card_clear;
        public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
    }

    /// <summary>
    /// Sends no numbers of the battle. Its Merge is the shorter form of the one for results: party,
    /// decoration and stickers, then the player data, with no counters or reward rows.
    /// </summary>
    public abstract class PuzzleRetire(string url) : ApiBase<RetireResponse>
    {
        public override void Post() => Post(url);

        protected override void Merge(RetireResponse reply)
        {
            // Without a party in the reply the present one is kept.
            CurrentParty = new PartyInfo(reply.party_info ?? CurrentParty);
            AppClient.LoadPlayerPartyDecoItem(reply.u_party_deco_item);
            AppClient.LoadPlayerPartySticker(reply.u_party_sticker);
            AppClient.LoadPlayerData(ResourceManager.PlayerData);
        }
    }

    public sealed class ApiPuzzleRetire() : PuzzleRetire("api/puzzle/retire.json");

    public sealed class ApiPuzzleRetireScoreAttack() : PuzzleRetire("api/puzzle/scoreattackretire.json");

    public sealed class ApiPuzzleRetireBingo() : PuzzleRetire("api/puzzle/bingretire.json");

    public sealed class ApiPuzzleRetireChain() : PuzzleRetire("api/puzzle/chainretire.json");

    public sealed class ApiPuzzleRetireTower() : PuzzleRetire("api/puzzle/towerretire.json");

    /// <summary>
    /// Derives from ResponseBase and not from RewardResponse, so there are no counters or rows to
    /// merge as there are after a result.
    /// </summary>
    public sealed class RetireResponse : ResponseBase
    {
        public PartyInfo? party_info;
        public U_PartyDecoItem? u_party_deco_item;
        public U_PartySticker[]? u_party_sticker;
    }
}
