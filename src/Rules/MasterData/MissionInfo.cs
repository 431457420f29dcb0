namespace Rokkaku.Rules.MasterData;

/// <summary>A mission. Cards that name the same mission share it, and with it a player's <see cref="Progress"/>.</summary>
public partial class MissionInfo
{
    public int MissionId;
    public int PrevId;
    public string Description = "";
    public MissionRangeId MissionRange;
    public MissionTypeId MissionType;
    public int TalkBefore;
    public int TalkAfter;

    /// <summary>The goal.</summary>
    public long Param1;

    /// <summary>Above 0 if only victories count.</summary>
    public long Param2;

    /// <summary>Whom or what it is about.</summary>
    public long Param3;

    /// <summary>An attribute that one of the pair needs.</summary>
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

    /// <summary>The last card that uses the mission.</summary>
    public StoryCardInfo? storyCard { get; internal set; }

    public bool NeedVictory => Param2 > 0;

    public bool IsEqualChara(ulong unit_id) => (ulong)Param3 == unit_id / CharacterId.CARRY;

    public bool IsEqualChara(ulong leader_unit_id, ulong sub_unit_id) =>
        IsEqualChara(leader_unit_id) || IsEqualChara(sub_unit_id);

    public bool IsEqualUnit(ulong unit_id) => (ulong)Param3 == unit_id;

    public bool IsEqualUnit(ulong leader_unit_id, ulong sub_unit_id) =>
        IsEqualUnit(leader_unit_id) || IsEqualUnit(sub_unit_id);

    /// <summary>Whether a unit has the attribute that one of the parameters, counted from 0, names.</summary>
    public bool CheckAttr(UnitInfo? unit, int param_idx) =>
        unit is not null && unit.AttrId.Any(id => id > 0 && id == Param[param_idx]);

    /// <summary>The progress of a copy, which it doesn't share with the mission.</summary>
    internal Progress? OwnProgress { get; private set; }

    internal MissionInfo CopyWith(Progress own)
    {
        var copy = (MissionInfo)MemberwiseClone();
        copy.OwnProgress = own;
        return copy;
    }
}
