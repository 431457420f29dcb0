using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>A button in a room that makes its owner the player's favourite, whose face represents the player everywhere.</summary>
public sealed class FavoriteHeart : EngineBehaviour
{
    /// <summary>The heart on the button. It is pale unless the owner is the favourite.</summary>
    public Image? Heart;

    private Node? face, ready;

    private static ulong Owner => HomeScene.Instance?.Pages.Current switch
    {
        { PageAbove: CottageRoom cottage } => cottage.Tenant,
        Mansion { Current: { } room } => room.OwnerId,
        _ => 0,
    };

    protected override void Created()
    {
        (face, ready) = (Node.Find("Face"), Node.Find("Ready"));
        Bind(Node, () =>
        {
            if (Owner == 0) return;
            SetPressSound(SoundId.SE_1270_Favorite);
            if (Owner != ResourceManager.PlayerData.FavoriteCharaID) StartWork(CoChoose(Owner));
        });
    }

    protected override void Update()
    {
        var owner = Owner;
        face?.SetActive(owner != 0);
        ready?.SetActive(owner != 0);
        Heart?.Tint = new Colour(1, 1, 1, owner == ResourceManager.PlayerData.FavoriteCharaID ? 1 : 0.3f);
    }

    private static IEnumerator<Wait?> CoChoose(ulong unit)
    {
        var call = WebApiManager.Post(new ApiUnitFavorite { unit_id = unit });
        yield return Wait.Until(() => call.IsDone);
    }
}
