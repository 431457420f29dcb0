/*
 * Reports a battle with one shared set of fields, but with a request class, path and reply for
 * each kind of battle. ForMode picks the class, Fill copies the record into it, and NewResponse
 * creates the reply object with the extra rows of that mode. Callers can work with
 * BattleResultRequest and BattleResultResponse throughout and look at the derived types just for
 * those rows. The score attack also hashes its numbers, which has to happen after the shared
 * fields are filled.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Reports the result of a battle that was won or lost. Each battle mode has its own request, but event chains use that of chains.</summary>
public abstract partial class BattleResultRequest : ApiRequest<BattleResultResponse>
{
    /// <summary>
    /// Counts as a victory when it is exactly 1; IsVictory takes any other number for a defeat.
    /// </summary>
    public int win_flag;
    public ulong score, fever_max_damage, fever_sum_damage, normal_max_damage, normal_sum_damage;
    /// <summary>
    /// In what Fill writes, delete_block is the total of popped blocks and delete_bomb the number
    /// of bombs.
    /// </summary>
    public int leader_skill_count, sub_skill_count, fever_mode_count, delete_block, delete_bomb, get_coin;

    /// <summary>The percentage of the enemy's hit points that was taken.</summary>
    public int reduce_hp;
    /// <summary>
    /// Despite its name, rush_time is 1 or 0 for whether the rush was entered, not a duration. Fill
    /// takes delete_count from TotalCobmo and combo from MaxCombo, so neither is a number of
    /// pieces.
    /// </summary>
    public int rush_time, combo, delete_count, delete_piece_leader, delete_piece_sub, delete_piece_other;
    /// <summary>
    /// This list and those below start empty rather than null, so ToResultData also works on a
    /// request that was never filled.
    /// </summary>
    public ChainInfo[] chain_info = [];
    public ShapeBonusInfo[] shape_bonus_info = [];
    public CreateBlockList[] create_block_list = [];
    public FeverCreateBlockList[] fever_create_block_list = [];
    public DeletePieceTypeIdList[] delete_piece_type_id_list = [];
    public DeletePieceCategoryList[] delete_piece_category_list = [];

    public bool IsVictory => win_flag == 1;

    /// <summary>
    /// Returns a new, unfilled request. Standard has no entry and gets ApiPuzzleResult through the
    /// default, and so would a mode added later: it wouldn't throw, but report to the path of
    /// ordinary battles. EventChain shares the result of Chain although it is started with a
    /// request of its own.
    /// </summary>
    public static BattleResultRequest ForMode(BattleMode mode) => mode switch
    {
        BattleMode.ScoreAttack => new ApiPuzzleResultScoreAttack(),
        BattleMode.Bingo => new ApiPuzzleResultBingo(),
        BattleMode.Chain or BattleMode.EventChain => new ApiPuzzleResultChain(),
        BattleMode.Tower => new ApiPuzzleResultTower(),
        _ => new ApiPuzzleResult(),
    };
}

/// <summary>The reply to the result of a battle, with what all modes have in common.</summary>
public class BattleResultResponse : ResponseWithRewards
{
    public U_StoryCardSet? u_story_card_set;
    public DropInfo[]? drop_info;
    /// <summary>
    /// The party state, the decoration and the stickers also come with
    /// BattleRetireRequest.Response, so a client can update the party in the same way after either
    /// ending.
    /// </summary>
    public PartyInfo? party_info;
    public U_PartyDecoItem? u_party_deco_item;
    public U_PartySticker[]? u_party_sticker;
}

/// <summary>
/// Serves each mode that ForMode doesn't name.
/// </summary>
[ApiPath("api/puzzle/result.json")]
public sealed class ApiPuzzleResult : BattleResultRequest
{
    /// <summary>
    /// The type argument of ApiRequest is the common reply, so this override supplies the class
    /// that has room for u_story_card. The other modes do the same with their own classes.
    /// </summary>
    public override BattleResultResponse NewResponse() => new Response();

    public sealed class Response : BattleResultResponse
    {
        public U_StoryCard[]? u_story_card;
    }
}

/// <summary>
/// Adds a hash to the shared fields, which the receiver can compare with its own result of
/// DigestOf.
/// </summary>
[ApiPath("api/puzzle/scoreattackresult.json")]
public sealed class ApiPuzzleResultScoreAttack : BattleResultRequest
{
    /// <summary>A hash of the team and the main numbers. Anyone can calculate it, so it detects damaged data, but no cheating.</summary>
    public string ex_str = "";

    public override BattleResultResponse NewResponse() => new Response();

    /// <summary>
    /// The base call must come first, because DigestOf reads the fields that it sets. A record
    /// without a team is hashed like one with an empty team.
    /// </summary>
    public override void Fill(BattleResultData record)
    {
        base.Fill(record);
        ex_str = DigestOf(record.CharaIds ?? []);
    }

    /// <summary>
    /// Calculates from the current fields, so changing one of them after Fill leaves ex_str out of
    /// date. To get the same hash, the receiver must pass the same ids in the same order.
    /// </summary>
    public string DigestOf(ulong[] units)
    {
        // The order is part of the format, and both sides must keep it. Coins, damage and the
        // lists aren't covered. The array is of objects because score is a ulong and the other
        // numbers are int.
        object[] numbers =
        [
            score, leader_skill_count, sub_skill_count, fever_mode_count, delete_block, delete_bomb, combo, delete_count,
            delete_piece_leader, delete_piece_sub, delete_piece_other,
        ];
        // Joins everything without separators: units 11 and 12, score 500 and skill counts 1 and 2
        // give a text that starts with 111250012. The invariant culture keeps the text independent
        // of the machine's language settings.
        var text = string.Concat(units) + string.Concat(numbers.Select(number => Convert.ToString(number, CultureInfo.InvariantCulture)));
        // Gives 32 hexadecimal digits in lower case; a comparison that heeds case needs the other
        // side in lower case too.
        return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
    }

    public sealed class Response : BattleResultResponse
    {
        /// <summary>Whether the result has come too late for the ranking of the score attack.</summary>
        public bool is_over;
        public U_StoryCard[]? u_story_card;
        public U_StoryCardScore[]? u_story_card_highest_score;
        public EveryRewardIds[]? every_reward_ids;
    }
}

/// <summary>
/// Returns the bingo card's rows in place of story cards.
/// </summary>
[ApiPath("api/puzzle/bingresult.json")]
public sealed class ApiPuzzleResultBingo : BattleResultRequest
{
    public override BattleResultResponse NewResponse() => new Response();

    public sealed class Response : BattleResultResponse
    {
        public U_BingCardClear? u_bingcard_clear;
        public U_BingCard[]? u_bingcard;
    }
}

/// <summary>
/// Reports both ordinary and event chains, so the class alone doesn't tell which of them was
/// played.
/// </summary>
[ApiPath("api/puzzle/chainresult.json")]
public sealed class ApiPuzzleResultChain : BattleResultRequest
{
    public override BattleResultResponse NewResponse() => new Response();

    public sealed class Response : BattleResultResponse
    {
        public U_ChainCard[]? u_chain_card;
        public U_ChainCardClear[]? u_chain_card_clear;
        public U_ChainUnitSet[]? u_chain_unit_set;
    }
}

[ApiPath("api/puzzle/towerresult.json")]
public sealed class ApiPuzzleResultTower : BattleResultRequest
{
    public override BattleResultResponse NewResponse() => new Response();

    public sealed class Response : BattleResultResponse
    {
        /// <summary>
        /// Has the name and type of the field in PlayerSnapshot, where the tower's selection is
        /// separate from the ordinary one.
        /// </summary>
        public U_SelectDeck? u_select_deck_tower;
        public U_TowerCard[]? u_tower_card;
        public U_TowerCardClear[]? u_tower_card_clear;
        public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
    }
}
