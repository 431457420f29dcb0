/*
 * Adds to RewardReply the nullable fields that replies to a battle's result share;
 * StandardResultReply derives from it.
 */
using Rokkaku.GameServer.Economy;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

/// <summary>What every battle changes.</summary>
public class ResultReply : RewardReply
{
    public U_StoryCardSet? u_story_card_set;
    public DropInfo[]? drop_info;
    public PartyInfo? party_info;
    public U_PartyDecoItem? u_party_deco_item;
    public U_PartySticker[]? u_party_sticker;
}
