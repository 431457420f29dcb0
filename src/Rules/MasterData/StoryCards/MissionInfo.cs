namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>A mission. Several story cards can have the same one. The player's progress on it is stored for each card.</summary>
public partial class MissionInfo
{
    public int MissionId;
    public int PrevId;
    public string Description = "";
    public MissionRangeId MissionRange;
    public MissionTypeId MissionType;
    public int TalkBefore;
    public int TalkAfter;

    /// <summary>The goal: the value that the counter has to reach.</summary>
    public long Param1;

    /// <summary>Above 0 if only victories count.</summary>
    public long Param2;

    /// <summary>
    /// What the counter is about, depending on <see cref="MissionType"/>: the id of a character, unit, attribute, piece type or piece category, the
    /// smallest side length of a piece that counts, or whose pieces count.
    /// </summary>
    public long Param3;

    /// <summary>For some types, the id of an attribute that the leader or the partner must have.</summary>
    public long Param4;
    public long Param5;
    public int RewardId1;
    public int RewardId2;
    public int RewardId3;
    private long[]? param;

    public int Id => MissionId;

    public string Desc => Description;

    public MissionRangeId Range => MissionRange;

    public MissionTypeId Type => MissionType;

    public long[] Param => param ??= [Param1, Param2, Param3, Param4, Param5];

    public int[] RewardId => [RewardId1, RewardId2, RewardId3];

    /// <summary>The story card that has this mission. If there are several, the last one in <see cref="StoryCardDatabase"/>.</summary>
    public StoryCardInfo? storyCard { get; internal set; }

    public bool NeedVictory => Param2 > 0;

    public bool IsEqualChara(ulong unit_id) => (ulong)Param3 == unit_id / CharacterId.CARRY;

    public bool IsEqualChara(ulong leader_unit_id, ulong sub_unit_id) =>
        IsEqualChara(leader_unit_id) || IsEqualChara(sub_unit_id);

    public bool IsEqualUnit(ulong unit_id) => (ulong)Param3 == unit_id;

    public bool IsEqualUnit(ulong leader_unit_id, ulong sub_unit_id) =>
        IsEqualUnit(leader_unit_id) || IsEqualUnit(sub_unit_id);

    /// <summary>Whether a unit has the attribute that a parameter names. The index of the parameter is counted from 0.</summary>
    public bool CheckAttr(UnitInfo? unit, int param_idx) =>
        unit is not null && unit.AttrId.Any(id => id > 0 && id == Param[param_idx]);

    /// <summary>The progress of a copy made by <see cref="CopyWithProgress"/>, separate from that of the mission itself.</summary>
    internal Progress? ProgressOfCopy { get; private set; }

    internal MissionInfo CopyWithProgress(Progress own)
    {
        var copy = (MissionInfo)MemberwiseClone();
        copy.ProgressOfCopy = own;
        return copy;
    }
}
