using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Home;

/// <summary>Shows for a while how many new likes the player has got.</summary>
public sealed class LikeCountTicker : EngineBehaviour
{
    private const float LIKE_DISPLAY_TIME = 5;

    public Node? Strip;

    private float likeRemainTime;

    protected override void OnCreated() => Strip?.SetActive(false);

    protected override void Update()
    {
        // Waits while a window is open, such as a new day's login bonus, as it would cover the text.
        if ((likeRemainTime <= 0 && WebApiManager.Session.LikeCount == 0) || Windows.IsOpen<ModalWindow>()) return;
        if (likeRemainTime > 0)
        {
            likeRemainTime -= World.DeltaTime;
            if (likeRemainTime <= 0) Strip?.SetActive(false);
        }
        else if (ResourceManager.CharacterDatabase.GetCharacterName(ResourceManager.PlayerData.FavoriteCharaID) is { Length: > 0 } favourite)
        {
            Strip?.SetText("Label", AppText.Common("LikeCountTicker", favourite, WebApiManager.Session.LikeCount));
            Strip?.SetActive(true);
            Strip?.Get<ClipPlayer>()?.Play("BalloonPop");
            (likeRemainTime, WebApiManager.Session.LikeCount) = (LIKE_DISPLAY_TIME, 0);
        }
    }
}
