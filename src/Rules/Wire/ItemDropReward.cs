/*
 * Ties a DropLot number to a reward id, under an id of its own.
 */
namespace Rokkaku.Rules.Wire;

public class ItemDropReward
{
    public int DropReardId;
    public int DropLot;
    public int RewardId;
}
