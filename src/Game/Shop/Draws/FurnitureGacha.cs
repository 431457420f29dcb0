using Rokkaku.Game.Home;

namespace Rokkaku.Game.Shop.Draws;

/// <summary>The page for parcels with furniture. There are no such parcels, so the page shows a chair that is too large to wrap.</summary>
public sealed class FurnitureGacha : PageBase
{
    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.CharacterGacha) Selected = PageId.CharacterGacha;
        else base.OnClicked(id);
    }

    protected override void OnCreated() => IsReady = true;
}
