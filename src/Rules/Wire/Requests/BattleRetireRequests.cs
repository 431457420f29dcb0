/*
 * Ends a battle with a request that declares no fields: its class, and with it the path, says
 * which kind of battle is left. ForMode creates the request for a mode, and Mode tells the
 * receiver which mode a request stands for. The replies share one class, with the state of the
 * party.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Ends a battle without a result, as when the player leaves it. Event chains use the request of chains, other modes their own.</summary>
public abstract class BattleRetireRequest : ApiRequest<BattleRetireRequest.Response>
{
    public abstract BattleMode Mode { get; }

    /// <summary>
    /// Not the exact reverse of Mode: EventChain gives ApiPuzzleRetireChain, whose Mode is Chain. A
    /// mode without an entry gets ApiPuzzleRetire, whose Mode is Standard.
    /// </summary>
    public static BattleRetireRequest ForMode(BattleMode mode) => mode switch
    {
        BattleMode.ScoreAttack => new ApiPuzzleRetireScoreAttack(),
        BattleMode.Bingo => new ApiPuzzleRetireBingo(),
        BattleMode.Chain or BattleMode.EventChain => new ApiPuzzleRetireChain(),
        BattleMode.Tower => new ApiPuzzleRetireTower(),
        _ => new ApiPuzzleRetire(),
    };

    public sealed class Response : ApiResponse
    {
        public PartyInfo? party_info;
        public U_PartyDecoItem? u_party_deco_item;
        public U_PartySticker[]? u_party_sticker;
    }
}

[ApiPath("api/puzzle/retire.json")]
public sealed class ApiPuzzleRetire : BattleRetireRequest
{
    public override BattleMode Mode => BattleMode.Standard;
}

[ApiPath("api/puzzle/scoreattackretire.json")]
public sealed class ApiPuzzleRetireScoreAttack : BattleRetireRequest
{
    public override BattleMode Mode => BattleMode.ScoreAttack;
}

[ApiPath("api/puzzle/bingretire.json")]
public sealed class ApiPuzzleRetireBingo : BattleRetireRequest
{
    public override BattleMode Mode => BattleMode.Bingo;
}

[ApiPath("api/puzzle/chainretire.json")]
public sealed class ApiPuzzleRetireChain : BattleRetireRequest
{
    /// <summary>
    /// Also the answer for an event chain, so code that must tell the two apart needs another
    /// source, such as the battle that was started.
    /// </summary>
    public override BattleMode Mode => BattleMode.Chain;
}

[ApiPath("api/puzzle/towerretire.json")]
public sealed class ApiPuzzleRetireTower : BattleRetireRequest
{
    public override BattleMode Mode => BattleMode.Tower;
}
