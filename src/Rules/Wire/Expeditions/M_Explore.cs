/*
 * Describes one exploration, with its period as unsigned numbers and its lots in an array that may
 * be null. Inside this namespace ExploreLot means the type declared here, not the one in
 * Rokkaku.Rules.Wire.
 */
namespace Rokkaku.Rules.Wire.Expeditions;

public class M_Explore
{
    public int ExploreId;
    public int ExploreType;
    public string? Text;
    public int BackgroundNameId;
    public int EffectParam;
    public ulong StartTime;
    public ulong EndTime;
    public int StartNum;
    public int GroupId;
    public int GoalHour;
    public int AttrId;
    public int LotBonus;
    public ExploreLot[]? lot;
}
