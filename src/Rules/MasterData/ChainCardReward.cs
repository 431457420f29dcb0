/*
 * Plain data; RecordSerializer uses the field names as keys, so renaming one changes the JSON.
 */
namespace Rokkaku.Rules.MasterData;

public class ChainCardReward
{
    public int ChainRewaredId;
    public int WinCount;
    public int RewardId;
}
