using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>What one player has made of the units, cards and missions of the master data.</summary>
public sealed class PlayerProgress
{
    public PlayerProgress(MasterDatabase master, IPlayerRecords records)
    {
        Master = master;
        Records = records;
        Units = new PlayerUnits(master.CharacterDatabase);
        Cards = new PlayerCards(master, records);
    }

    public MasterDatabase Master { get; }

    public IPlayerRecords Records { get; }

    public PlayerUnits Units { get; }

    public PlayerCards Cards { get; }

    /// <summary>Forgets everything, as for another player.</summary>
    public void Reset()
    {
        Units.Reset();
        Cards.ResetMissionProgress();
    }
}
