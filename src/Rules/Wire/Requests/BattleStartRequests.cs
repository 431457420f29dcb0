/*
 * Starts a battle with a request class for each mode, all answered by one Response. ForCard picks
 * the class from the card's mode and sets the ids, and the caller adds the enemy, team and boosts
 * before sending. The classes store their ids under different field names, so CardId, MissionId
 * and LoopCount offer them under common ones, and the receiver can treat all requests alike. Event
 * chains have a request of their own here, while their result and retirement go through those of
 * chains.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Starts a battle. Each battle mode has its own request.</summary>
public abstract class BattleStartRequest : ApiRequest<BattleStartRequest.Response>
{
    public ulong enemy_id;
    /// <summary>
    /// The position matters: boost_type_1 becomes entry 0 of BoostPaymentMethods and boost_type_4
    /// entry 3.
    /// </summary>
    public int boost_type_1, boost_type_2, boost_type_3, boost_type_4;
    public int team_power;

    /// <summary>The ids of the team: leader, partner, then the other four.</summary>
    public ulong[] unit_id_list = [];

    public abstract BattleMode Mode { get; }

    /// <summary>
    /// Says which card is played, but not of which kind: it can be a story, bingo, chain or tower
    /// card, so it must be read together with Mode.
    /// </summary>
    public abstract int CardId { get; }

    /// <summary>The mission of the battle; 0 for cards where the request doesn't name it.</summary>
    public virtual int MissionId => 0;

    /// <summary>
    /// Stays 0 except for the tower. ForCard drops the loop it is given for other modes, and the
    /// mission too for bingo and chains.
    /// </summary>
    public virtual int LoopCount => 0;

    /// <summary>
    /// Builds a new array of four on each read; to change a boost, set its field, not an entry of
    /// the array.
    /// </summary>
    public int[] BoostPaymentMethods => [boost_type_1, boost_type_2, boost_type_3, boost_type_4];

    /// <summary>Creates the request for a story card. The caller fills in enemy, team and boosts.</summary>
    public static BattleStartRequest ForCard(StoryCardInfo card, int mission, int loop) => card.BattleMode switch
    {
        BattleMode.ScoreAttack => new ApiPuzzleStartScoreAttack { story_card_id = card.Id, mission_id = mission },
        BattleMode.Bingo => new ApiPuzzleStartBingo { bingcard_id = card.Id },
        BattleMode.Chain => new ApiPuzzleStartChain { chain_card_id = card.Id },
        BattleMode.EventChain => new ApiPuzzleStartEventChain { chain_card_id = card.Id },
        BattleMode.Tower => new ApiPuzzleStartTower { tower_card_id = card.Id, tower_card_mission_id = mission, loop_count = loop },
        _ => new ApiPuzzleStart { story_card_id = card.Id, mission_id = mission },
    };

    public sealed class Response : ResponseWithChallengeCounts
    {
        public bool party_open_flag;
        public U_Player? u_player;
        public U_StoryCardSet? u_story_card_set;
        public U_EventPoint[]? u_event_point;
    }
}

/// <summary>
/// Shares the card and mission fields between ordinary battles and score attacks, which differ in
/// path and Mode.
/// </summary>
public abstract class StoryCardBattleStartRequest : BattleStartRequest
{
    public int story_card_id, mission_id;

    public override int CardId => story_card_id;

    public override int MissionId => mission_id;
}

/// <summary>
/// Also the request for a card whose mode has no entry in ForCard; Mode then says Standard.
/// </summary>
[ApiPath("api/puzzle/start.json")]
public sealed class ApiPuzzleStart : StoryCardBattleStartRequest
{
    public override BattleMode Mode => BattleMode.Standard;
}

[ApiPath("api/puzzle/scoreattackstart.json")]
public sealed class ApiPuzzleStartScoreAttack : StoryCardBattleStartRequest
{
    public override BattleMode Mode => BattleMode.ScoreAttack;
}

/// <summary>
/// Has no field for a mission, so MissionId stays 0 whatever mission ForCard was given.
/// </summary>
[ApiPath("api/puzzle/bingstart.json")]
public sealed class ApiPuzzleStartBingo : BattleStartRequest
{
    public int bingcard_id;

    public override BattleMode Mode => BattleMode.Bingo;

    public override int CardId => bingcard_id;
}

[ApiPath("api/puzzle/chainstart.json")]
public sealed class ApiPuzzleStartChain : BattleStartRequest
{
    public int chain_card_id;

    public override BattleMode Mode => BattleMode.Chain;

    public override int CardId => chain_card_id;
}

/// <summary>
/// Has the same fields as ApiPuzzleStartChain. The path and Mode mark the battle as an event chain,
/// which the later result request no longer does.
/// </summary>
[ApiPath("api/puzzle/eventchainstart.json")]
public sealed class ApiPuzzleStartEventChain : BattleStartRequest
{
    public int chain_card_id;

    public override BattleMode Mode => BattleMode.EventChain;

    public override int CardId => chain_card_id;
}

/// <summary>
/// The one request that overrides CardId, MissionId and LoopCount. Its own field names carry the
/// prefix tower_card, so a receiver that reads the common properties doesn't need to know them.
/// </summary>
[ApiPath("api/puzzle/towerstart.json")]
public sealed class ApiPuzzleStartTower : BattleStartRequest
{
    public int tower_card_id, tower_card_mission_id, loop_count;

    public override BattleMode Mode => BattleMode.Tower;

    public override int CardId => tower_card_id;

    public override int MissionId => tower_card_mission_id;

    public override int LoopCount => loop_count;
}
