
namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>The decks of tower battles.</summary>
    public class UnitSetTowerList : UnitSetList;
}
