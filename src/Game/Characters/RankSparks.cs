using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Game.Characters;

/// <summary>A spark for each time that somebody's rank can be broken; those that were shine, most of all when no more can follow.</summary>
public sealed class RankSparks : EngineBehaviour
{
    public void Show(UnitInfo unit, int broken)
    {
        var all = ResourceManager.CharacterDatabase.Levels.GetSecondrankMaxParam(unit.UnitId);
        foreach (var (i, spark) in Node.GetAllInChildren<Image>(includeInactive: true).Index())
        {
            spark.Node.SetActive(i < all);
            spark.Show(i >= broken ? "rank_spark_none" : broken >= all ? "rank_spark_shining" : "rank_spark");
        }
    }
}
