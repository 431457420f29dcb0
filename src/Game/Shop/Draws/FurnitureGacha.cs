using Rokkaku.Game.Home;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>Furniture doesn't fit into parcels, and somebody is still trying.</summary>
public sealed class FurnitureGacha : PageBase
{
    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.CharacterGacha) Selected = PageId.CharacterGacha;
        else base.OnClicked(id);
    }
}
