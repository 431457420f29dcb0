using Rokkaku.Game.Home;
using Rokkaku.Platform;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Rooms;

/// <summary>A button that makes the owner of the room on the screen the player's favourite character.</summary>
public sealed class FavoriteCharacterButton : EngineBehaviour
{
    /// <summary>The heart on the button. It is pale unless the room's owner, in these clothes, is the player's favourite character.</summary>
    public Image? Heart;

    private Node? faceNode, backgroundNode;

    /// <summary>
    /// The owner of the room on the screen; 0 hides the button. It is also 0 during the tutorial, so that the character whom the player has just
    /// drawn from the parcel stays the favourite.
    /// </summary>
    private static ulong RoomOwnerUnitId => HomeScene.Instance is not { Tutorial.Teacher: null } home ? 0 : home.Pages.Current switch
    {
        { CoveringPage: CottageRoom cottage } => cottage.TenantId,
        Mansion { Current: { } room } => room.OwnerId,
        _ => 0,
    };

    protected override void OnCreated()
    {
        (faceNode, backgroundNode) = (Node.FindByPath("Face"), Node.FindByPath("Ready"));
        BindButton(Node, () =>
        {
            SetCurrentPressSound(RoomOwnerUnitId == 0 ? SoundId.None : SoundId.SE_1270_Favorite);
            if (RoomOwnerUnitId != 0 && RoomOwnerUnitId != ResourceManager.PlayerData.FavoriteCharaID) StartBlockingRoutine(CoSetFavorite(RoomOwnerUnitId));
        });
    }

    protected override void Update()
    {
        var owner = RoomOwnerUnitId;
        faceNode?.SetActive(owner != 0);
        backgroundNode?.SetActive(owner != 0);
        Heart?.Tint = new Colour(1, 1, 1, owner == ResourceManager.PlayerData.FavoriteCharaID ? 1 : 0.3f);
    }

    private static IEnumerator<Wait?> CoSetFavorite(ulong unit)
    {
        var call = WebApiManager.Post(new ApiUnitFavorite { unit_id = unit });
        yield return Wait.Until(() => call.IsDone);
    }
}
