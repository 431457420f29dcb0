namespace Rokkaku.Rules.MasterData.Draws;

/// <summary>A unit that a draw advertises. The game doesn't use this type.</summary>
public class PickupInfo : GachaId
{
    public ulong UnitId;
}
