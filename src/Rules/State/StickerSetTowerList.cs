
namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>The stickers on the decks of tower battles.</summary>
    public class StickerSetTowerList : StickerSetList;
}
