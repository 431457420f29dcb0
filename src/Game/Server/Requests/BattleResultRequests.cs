/*
 * Reports a finished battle to the server and merges what it brought. A caller creates the mode's
 * request, lets Fill copy the BattleResultData into the body and then calls Post, in that order.
 * The reply runs through the Merge of PuzzleResult, which handles what all modes share and calls
 * MergeMode for the mode's own rows. It ends up in CurrentParty and AppClient, and the Get methods
 * let pages read it afterwards from the request that Find returns. Score attack also adds a digest
 * of its numbers during Fill.
 */
using System.Security.Cryptography;
using System.Text;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>A battle that was won or lost ends with its result; each mode has its own.</summary>
public sealed partial class WebApiManager
{
    /// <summary>
    /// Only hands out the request. Fill and then Post are left to the caller.
    /// </summary>
    public static ApiPuzzleResult CreateApiPuzzleResult() => Request<ApiPuzzleResult>();

    public static ApiPuzzleResultScoreAttack CreateApiPuzzleResultScoreAttack() => Request<ApiPuzzleResultScoreAttack>();

    public static ApiPuzzleResultBingo CreateApiPuzzleResultBingo() => Request<ApiPuzzleResultBingo>();

    public static ApiPuzzleResultChain CreateApiPuzzleResultChain() => Request<ApiPuzzleResultChain>();

    public static ApiPuzzleResultTower CreateApiPuzzleResultTower() => Request<ApiPuzzleResultTower>();

    /// <summary>The reply to the last battle of a mode, for the pages that show what it brought.</summary>
    public static StandardResult? GetPuzzleResultResponse() => Find<ApiPuzzleResult>()?.ResponseData;

    /// <summary>
    /// Null as long as Find knows no score attack result, so the caller has to check.
    /// </summary>
    public static ScoreAttackResult? GetPuzzleResultScoreAttackResponse() => Find<ApiPuzzleResultScoreAttack>()?.ResponseData;

    public static BingoResult? GetPuzzleResultBingoResponse() => Find<ApiPuzzleResultBingo>()?.ResponseData;

    public static ChainResult? GetPuzzleResultChainResponse() => Find<ApiPuzzleResultChain>()?.ResponseData;

    public static TowerResult? GetPuzzleResultTowerResponse() => Find<ApiPuzzleResultTower>()?.ResponseData;

    /// <summary>What happened in a battle.</summary>
    public abstract class PuzzleResult<T>(string url) : ApiBase<T> where T : BattleRewards, new()
    {
        /// <summary>
        /// Carries 1 for a victory and 0 for anything else.
        /// </summary>
        public int win_flag;
        public ulong score, fever_max_damage, fever_sum_damage, normal_max_damage, normal_sum_damage;
        /// <summary>
        /// delete_block is filled from TotalPopCount and delete_bomb from BombPopCount; the three
        /// skill and fever counts come straight from the record.
        /// </summary>
        public int leader_skill_count, sub_skill_count, fever_mode_count, delete_block, delete_bomb, get_coin;

        /// <summary>The share of the enemy's hit points that was taken, in percent.</summary>
        public int reduce_hp;
        /// <summary>
        /// rush_time is a flag despite its name: Fill writes 1 if the rush was entered and 0 if
        /// not. combo takes the record's MaxCombo, while delete_count takes its TotalCobmo, so the
        /// two must not be swapped.
        /// </summary>
        public int rush_time, combo, delete_count, delete_piece_leader, delete_piece_sub, delete_piece_other;
        /// <summary>
        /// Empty until Fill, which replaces each list with a new array. Entries added to the
        /// record's lists after that do not reach the body.
        /// </summary>
        public ChainInfo[] chain_info = [];
        public ShapeBonusInfo[] shape_bonus_info = [];
        public CreateBlockList[] create_block_list = [];
        public FeverCreateBlockList[] fever_create_block_list = [];
        public DeletePieceTypeIdList[] delete_piece_type_id_list = [];
        public DeletePieceCategoryList[] delete_piece_category_list = [];

        /// <summary>Takes the body from the record of the battle.</summary>
        public virtual void Fill(BattleResultData record)
        {
            (win_flag, rush_time, reduce_hp) = (record.IsVictory ? 1 : 0, record.EnteredRush ? 1 : 0, (int)(record.RemainingEnemyHPRate * 100));
            (score, get_coin) = (record.Score, record.CoinGain);
            (fever_max_damage, fever_sum_damage) = (record.FeverMaxDamage, record.FeverSumDamage);
            (normal_max_damage, normal_sum_damage) = (record.NormalMaxDamage, record.NormalSumDamage);
            (leader_skill_count, sub_skill_count, fever_mode_count) = (record.MainSkillCount, record.SubSkillCount, record.FeverCount);
            (delete_block, delete_bomb, combo, delete_count) = (record.TotalPopCount, record.BombPopCount, record.MaxCombo, record.TotalCobmo);
            (delete_piece_leader, delete_piece_sub) = (record.MainPopCount, record.SubPopCount);
            // What is left once leader and sub are taken out: 50 character pieces with 20 of the
            // leader and 12 of the sub give 18. This needs both to be counted within
            // CharaPopCount, or the rest would come out too low or negative.
            delete_piece_other = record.CharaPopCount - record.MainPopCount - record.SubPopCount;
            (chain_info, shape_bonus_info) = ([.. record.ChainInfo], [.. record.ShapeInfo]);
            (create_block_list, fever_create_block_list) = ([.. record.SizePopCount], [.. record.SizePopPerFeverCount]);
            // Turns each pair into a row, so key 3 with value 7 becomes piece_type_id 3 and count
            // 7. Nothing popped gives an empty array.
            delete_piece_type_id_list = [.. record.PiecePopList.Select(p => new DeletePieceTypeIdList { piece_type_id = p.Key, count = p.Value })];
            delete_piece_category_list = [.. record.PieceCategoryPopList.Select(p => new DeletePieceCategoryList { piece_category = p.Key, count = p.Value })];
        }

        public override void Post() => Post(url);

        /// <summary>
        /// The order is the same for all modes, and a mode steps in only at MergeMode, between the
        /// common rows and the decorations.
        /// </summary>
        protected override void Merge(T reply)
        {
            reply.MergeCounters();
            // Keeps the held party when the reply has none.
            CurrentParty = new PartyInfo(reply.party_info ?? CurrentParty);
            reply.MergeRows();
            MergeMode(reply);
            AppClient.LoadPlayerPartyDecoItem(reply.u_party_deco_item);
            AppClient.LoadPlayerPartySticker(reply.u_party_sticker);
            // Stays at the end so that it follows all the merging above.
            AppClient.LoadPlayerData(ResourceManager.PlayerData);
        }

        /// <summary>
        /// A hook with nothing to do by default; the score attack, chain and tower results override
        /// it.
        /// </summary>
        protected virtual void MergeMode(T reply) { }
    }

    public sealed class ApiPuzzleResult() : PuzzleResult<StandardResult>("api/puzzle/result.json")
    {
        private const int FirstBattleStep = 400, AfterFirstBattleStep = 500;

        public override void Post()
        {
            base.Post();
            // Moves the tutorial on from step 400 only, right after the result is posted and
            // without waiting for its reply. At any other step nothing more is sent.
            if (AppClient.AppOptions.TutorialStep == FirstBattleStep) StartApiTutorialProgress(AfterFirstBattleStep);
        }
    }

    public sealed class ApiPuzzleResultScoreAttack() : PuzzleResult<ScoreAttackResult>("api/puzzle/scoreattackresult.json")
    {
        /// <summary>A digest of the team and the main numbers.</summary>
        public string ex_str = "";

        /// <summary>
        /// Writes the numbers one after another with nothing between them, so score 500 followed by
        /// counts 1 and 2 begins "50012". Order and choice of fields are part of the digest and
        /// must not change on this side alone.
        /// </summary>
        public string GetDataString() =>
            $"{score}{leader_skill_count}{sub_skill_count}{fever_mode_count}{delete_block}{delete_bomb}{combo}{delete_count}"
            + $"{delete_piece_leader}{delete_piece_sub}{delete_piece_other}";

        public override void Fill(BattleResultData record)
        {
            // Has to run first, because GetDataString reads the fields it fills. The other way
            // round, a fresh request would be digested with zeros.
            base.Fill(record);
            // The record's own text comes first, then the text of this request, and the MD5 of
            // both is kept as 32 lower-case hex digits. A field changed after Fill would no longer
            // match ex_str.
            ex_str = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(record.GetDataString() + GetDataString())));
        }

        protected override void MergeMode(ScoreAttackResult reply)
        {
            // Null and an empty array are both passed over, so scores are loaded only when the
            // reply has some.
            if (reply.u_story_card_highest_score is { Length: > 0 } scores) AppClient.LoadStoryCardScore(scores);
        }
    }

    public sealed class ApiPuzzleResultBingo() : PuzzleResult<BingoResult>("api/puzzle/bingresult.json");

    public sealed class ApiPuzzleResultChain() : PuzzleResult<ChainResult>("api/puzzle/chainresult.json")
    {
        protected override void MergeMode(ChainResult reply)
        {
            // All three sets of rows are loaded within MergeMode, so they are in place before the
            // player data is loaded at the end of Merge.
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
            // Last of the three tower loads, since the cards depend on the clears having been
            // brought up to date.
            AppClient.LoadPlayerTowerCard(reply.u_tower_card, true);
        }
    }

    /// <summary>
    /// The least a result reply must offer for PuzzleResult to merge it. Its fields may be null,
    /// and of these Merge guards only the party itself; the others are passed on as they come.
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

    public sealed class ScoreAttackResult : BattleRewards
    {
        public bool is_over;
        public U_StoryCard[]? u_story_card;
        public U_StoryCardScore[]? u_story_card_highest_score;
        public EveryRewardIds[]? every_reward_ids;
    }

    /// <summary>
    /// Has no MergeMode behind it, so the bingo rows are not loaded by the request class itself and
    /// stay readable on the reply.
    /// </summary>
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
}
