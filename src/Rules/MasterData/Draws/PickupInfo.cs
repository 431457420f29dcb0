namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>A unit that a draw advertises.</summary>
public class PickupInfo : GachaId
{
    public ulong UnitId;
}
