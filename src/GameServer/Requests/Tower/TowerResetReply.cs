/*
 * Carries the tower rows that remain after TowerResetRequest.Answer has reset a loop.
 */
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Tower;

public class TowerResetReply : Envelope
{
    public U_StoryCardSet? u_story_card_set;
    public U_TowerCard[]? u_tower_card;
    public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
}
