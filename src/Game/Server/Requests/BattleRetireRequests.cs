/*
 * Tells the server that the player gave up a battle and takes over the party state it sends back.
 * A caller creates the mode's request and posts it with nothing to fill in, as the path alone
 * names the mode. PuzzleRetire does all the work, and the classes below it differ only in that
 * path.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>A battle that the player has left ends with its retire; each mode has its own.</summary>
public sealed partial class WebApiManager
{
    public static ApiPuzzleRetire CreateApiPuzzleRetire() => Request<ApiPuzzleRetire>();

    public static ApiPuzzleRetireScoreAttack CreateApiPuzzleRetireScoreAttack() => Request<ApiPuzzleRetireScoreAttack>();

    public static ApiPuzzleRetireBingo CreateApiPuzzleRetireBingo() => Request<ApiPuzzleRetireBingo>();

    public static ApiPuzzleRetireChain CreateApiPuzzleRetireChain() => Request<ApiPuzzleRetireChain>();

    public static ApiPuzzleRetireTower CreateApiPuzzleRetireTower() => Request<ApiPuzzleRetireTower>();

    public abstract class PuzzleRetire(string url) : ApiBase<RetireResponse>
    {
        public override void Post() => Post(url);

        protected override void Merge(RetireResponse reply)
        {
            // If the reply has no party, the one already held is carried on.
            CurrentParty = new PartyInfo(reply.party_info ?? CurrentParty);
            AppClient.LoadPlayerPartyDecoItem(reply.u_party_deco_item);
            AppClient.LoadPlayerPartySticker(reply.u_party_sticker);
            // Runs after party, decoration and stickers are in place.
            AppClient.LoadPlayerData(ResourceManager.PlayerData);
        }
    }

    public sealed class ApiPuzzleRetire() : PuzzleRetire("api/puzzle/retire.json");

    public sealed class ApiPuzzleRetireScoreAttack() : PuzzleRetire("api/puzzle/scoreattackretire.json");

    public sealed class ApiPuzzleRetireBingo() : PuzzleRetire("api/puzzle/bingretire.json");

    public sealed class ApiPuzzleRetireChain() : PuzzleRetire("api/puzzle/chainretire.json");

    public sealed class ApiPuzzleRetireTower() : PuzzleRetire("api/puzzle/towerretire.json");

    /// <summary>
    /// Holds no rewards, so Merge has no counters or reward rows to handle.
    /// </summary>
    public sealed class RetireResponse : ResponseBase
    {
        public PartyInfo? party_info;
        public U_PartyDecoItem? u_party_deco_item;
        public U_PartySticker[]? u_party_sticker;
    }
}
