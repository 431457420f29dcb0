using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Home;

/// <summary>Lets the picture of a thing fly from one place on the screen to another, such as the counter that it adds to.</summary>
/// <param name="screen">The screen over which the thing flies.</param>
internal sealed class FlyingIcon(EngineBehaviour screen)
{
    private const float FlightTime = 0.4f, Height = 110, Size = 64;

    /// <summary>Finds the header's counter for rewards of this kind, or the level of the house if there is no such counter.</summary>
    public static Node? CounterOf(RewardTypeId type) => HomeScene.Instance?.HeaderFooter?.FindCounter(type switch
    {
        RewardTypeId.Coin => "Coins",
        RewardTypeId.Dia => "Diamonds",
        RewardTypeId.Stamina => "Stamina",
        _ => "Rank",
    });

    /// <param name="from">The object that shows the thing now. Its picture flies.</param>
    /// <param name="to">Where the thing flies to.</param>
    public IEnumerator<Wait?> CoFly(Node? from, Node? to) => CoFly(from?.GetInChildren<Image>()?.Sprite, from?.WorldPosition ?? default, to);

    public IEnumerator<Wait?> CoFly(Sprite? picture, Vector3 from, Node? to)
    {
        if (picture is null || to is null) yield break;
        var thing = new Node("Flying", screen.Node);
        thing.GetOrAddRect().Size = new(Size);
        var image = thing.GetOrAdd<Image>();
        (image.Sprite, image.KeepsAspect, image.IsTouchable) = (picture, true, false);
        var end = to.WorldPosition with { Z = from.Z };
        for (float time = 0; time < FlightTime; time += screen.World.RawDeltaTime)
        {
            var share = time / FlightTime;
            thing.WorldPosition = Vector3.Lerp(from, end, share) + new Vector3(0, Height * MathF.Sin(share * MathF.PI) * to.WorldScale.Y, 0);
            thing.LocalScale = new(1.1f - 0.5f * share);
            yield return null;
        }
        thing.Destroy();
        screen.PlaySound(SoundId.SE_1270_Favorite);
    }
}
