namespace Rokkaku.Rules.MasterData.Expeditions;

/// <summary>A destination of expeditions.</summary>
public class ExploreData : M_Explore
{
    public ExploreData()
    {
    }

    public ExploreData(M_Explore row) => Set(row);

    /// <summary>What units can find at the destination; empty if the row doesn't say.</summary>
    public ExploreLot[] LotData => lot ?? [];

    public string BannerName => $"enemy_bg_{BackgroundNameId:000}";

    public void Set(M_Explore row)
    {
        ExploreId = row.ExploreId;
        ExploreType = row.ExploreType;
        Text = row.Text;
        BackgroundNameId = row.BackgroundNameId;
        EffectParam = row.EffectParam;
        StartTime = row.StartTime;
        EndTime = row.EndTime;
        StartNum = row.StartNum;
        GroupId = row.GroupId;
        GoalHour = row.GoalHour;
        AttrId = row.AttrId;
        LotBonus = row.LotBonus;
        lot = row.lot;
    }
}
