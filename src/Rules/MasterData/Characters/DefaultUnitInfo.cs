namespace Rokkaku.Rules.MasterData.Characters;

/// <summary>The deck with which a new player starts.</summary>
public class DefaultUnitInfo
{
    public int Deck = 1;
    public ulong Leader = (ulong)UnitId.Name.Aldous;
    public ulong Sub = (ulong)UnitId.Name.Marlowe;
}
