using Rokkaku.Game.Framework;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The banner of the special sticker.</summary>
public sealed class StickerBuff : EngineBehaviour
{
    public StickerInfo? Sticker { get; private set; }

    public bool IsHiding { get; private set; }

    public void Setup(StickerInfo sticker) => Sticker = sticker;

    public void HideAfterLoad() => Hide();

    public void Activate(bool withTimer)
    {
        IsHiding = false;
        Node.SetActive(true);
    }

    public void Hide()
    {
        IsHiding = true;
        Node.SetActive(false);
    }
}
