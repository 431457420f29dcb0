using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>One player's progress on the units, cards and missions of the master data.</summary>
public sealed class UnitAndCardProgress
{
    /// <param name="previousUnitProgress">The progress on units that is kept when the master data changes.</param>
    public UnitAndCardProgress(MasterDatabase master, IPlayerRecords records, PlayerUnitProgress? previousUnitProgress = null)
    {
        Master = master;
        Records = records;
        Units = new PlayerUnitProgress(master.CharacterDatabase, previousUnitProgress);
        Cards = new PlayerCardProgress(master, records);
    }

    public MasterDatabase Master { get; }

    public IPlayerRecords Records { get; }

    public PlayerUnitProgress Units { get; }

    public PlayerCardProgress Cards { get; }

    /// <summary>Clears all progress, before a login loads that of the player.</summary>
    public void Reset()
    {
        Units.ResetAll();
        Cards.ResetMissionProgress();
    }
}
