namespace Rokkaku.Rules.MasterData;

/// <summary>A unit that a draw features.</summary>
public class PickupInfo : GachaId
{
    public ulong UnitId;
}
