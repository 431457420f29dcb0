using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Game.Characters;

/// <summary>Shows a spark for each rank that a unit can reach. The sparks of reached ranks shine, brightest once all ranks are reached.</summary>
public sealed class RankBreakMarks : EngineBehaviour
{
    public void Show(UnitInfo unit, int broken)
    {
        var all = ResourceManager.CharacterDatabase.Levels.GetSecondrankMaxParam(unit.UnitId);
        foreach (var (i, spark) in Node.GetAllInChildren<Image>(includeInactive: true).Index())
        {
            spark.Node.SetActive(i < all);
            spark.ShowPictureIfFound(i >= broken ? "rank_spark_none" : broken >= all ? "rank_spark_shining" : "rank_spark");
        }
    }
}
