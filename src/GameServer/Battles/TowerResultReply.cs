/*
 * Extends the common result reply with tower rows, each nullable so that it can be left unset.
 */
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

public class TowerResultReply : ResultReply
{
    public U_PartyPoint? u_party_point;
    public U_SelectDeck? u_select_deck_tower;
    public U_TowerCard[]? u_tower_card;
    public U_TowerCardClear[]? u_tower_card_clear;
    public U_TowerCardClearUnit[]? u_tower_card_clear_unit;
}
