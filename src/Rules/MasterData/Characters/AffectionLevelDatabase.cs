namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>The levels of affection, and the totals of affection at which they are reached.</summary>
public sealed class AffectionLevelDatabase
{
    private readonly MasterTable<int, ApproachExpData> approachExpTable = new(curve => curve.ApproachId);

    public void SetupApproachExp(string json) => approachExpTable.Read(json);

    public bool SetupApproachExp(MasterReply reply) =>
        approachExpTable.SetRowsIfAny(reply.m_approach_type?.Select(row => new ApproachExpData(row)).ToArray());

    public ApproachExpData? GetApproachExpData(int approach_id) => approachExpTable.Find(approach_id);

    /// <summary>Returns the level for a total of affection. The last level needs a 0 after it in the table, or it can't be reached.</summary>
    public int GetApproachLevel(int approach_id, int exp)
    {
        var steps = GetExpThresholds(approach_id);
        var level = 0;
        while (level < steps.Length - 1 && steps[level] != 0 && exp >= steps[level]) level++;

        return level;
    }

    public int GetApproachMaxLevel(int approach_id)
    {
        var steps = GetExpThresholds(approach_id);
        var end = Array.IndexOf(steps, 0);
        return end < 0 ? steps.Length : end;
    }

    /// <summary>
    /// Returns the progress to the next level, from 0 to 1. At the highest level it is 1, provided that a 0 follows this level in the table.
    /// </summary>
    public float GetApproachExpRate(int approach_id, int exp, out int level)
    {
        var steps = GetExpThresholds(approach_id);
        for (level = 0; level < steps.Length; level++)
        {
            if (steps[level] == 0) return 1;

            if (exp < steps[level])
            {
                var start = level > 0 ? steps[level - 1] : 0;
                return (float)(exp - start) / (steps[level] - start);
            }
        }

        level = Math.Max(steps.Length - 1, 0);
        return 0;
    }

    public int GetApproachExpByLevel(int approach_id, int level) => GetExpThresholds(approach_id).ElementAtOrDefault(level);

    public int GetApproachExpRange(int approach_id, int level) =>
        level >= GetExpThresholds(approach_id).Length
            ? 0
            : GetApproachExpByLevel(approach_id, level) - GetApproachExpByLevel(approach_id, level - 1);

    private int[] GetExpThresholds(int approachId) => approachExpTable.Find(approachId)?.ApproachExp ?? [];
}
