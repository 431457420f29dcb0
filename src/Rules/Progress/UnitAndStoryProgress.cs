namespace Rokkaku.Rules.Progress;

/// <summary>How far one player has raised the units, and how far the player has come with story cards and missions.</summary>
public sealed class UnitAndStoryProgress
{
    /// <param name="unitProgressToCopy">The progress on units that is kept when the master data changes.</param>
    public UnitAndStoryProgress(MasterDatabase master, IPlayerStateAccess stateAccess, PlayerUnitsProgress? unitProgressToCopy = null)
    {
        Master = master;
        StateAccess = stateAccess;
        Units = new PlayerUnitsProgress(master.CharacterDatabase, unitProgressToCopy);
        Cards = new PlayerStoryProgress(master, stateAccess);
    }

    public MasterDatabase Master { get; }

    public IPlayerStateAccess StateAccess { get; }

    public PlayerUnitsProgress Units { get; }

    public PlayerStoryProgress Cards { get; }

    /// <summary>Clears all progress and the player's table of missions, before a login fills them again.</summary>
    public void Clear()
    {
        Units.ResetAll();
        Cards.ResetMissionProgress();
    }
}
