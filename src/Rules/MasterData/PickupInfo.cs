namespace Rokkaku.Rules.MasterData;

/// <summary>A unit that a draw advertises.</summary>
public class PickupInfo : GachaId
{
    public ulong UnitId;
}
