using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>What one player has made of the units, cards and missions of the master data.</summary>
public sealed class PlayerProgress
{
    /// <param name="units">What has been made of the units so far.</param>
    public PlayerProgress(MasterDatabase master, IPlayerRecords records, PlayerUnits? units = null)
    {
        Master = master;
        Records = records;
        Units = new PlayerUnits(master.CharacterDatabase, units);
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
