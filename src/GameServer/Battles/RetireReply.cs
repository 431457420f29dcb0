/*
 * Adds three nullable party fields directly to ApiResponse, without those of RewardReply.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

public class RetireReply : ApiResponse
{
    public PartyInfo? party_info;
    public U_PartyDecoItem? u_party_deco_item;
    public U_PartySticker[]? u_party_sticker;
}
