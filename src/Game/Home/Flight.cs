using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Home;

/// <summary>A thing that leaps to where it belongs: out of a row into its purse, or out of a purse to what it pays for.</summary>
/// <param name="screen">Whatever it flies over.</param>
internal sealed class Flight(EngineBehaviour screen)
{
    private const float Length = 0.4f, Height = 110, Size = 64;

    /// <summary>Where the header shows how many the player has; things without a purse go to the house.</summary>
    public static Node? PurseOf(RewardTypeId type) => HomeScene.Instance?.HeaderFooter?.FindPurse(type switch
    {
        RewardTypeId.Coin => "Coins",
        RewardTypeId.Dia => "Diamonds",
        RewardTypeId.Stamina => "Stamina",
        _ => "Rank",
    });

    /// <param name="from">It lies there now, with this picture.</param>
    public IEnumerator<Wait?> CoFly(Node? from, Node? to) => CoFly(from?.GetInChildren<Image>()?.Sprite, from?.Position ?? default, to);

    public IEnumerator<Wait?> CoFly(Sprite? picture, Vector3 from, Node? to)
    {
        if (picture is null || to is null) yield break;
        var thing = new Node("Flying", screen.Node);
        thing.UseRect().Size = new(Size);
        var image = thing.GetOrAdd<Image>();
        (image.Sprite, image.KeepsAspect, image.IsTouchable) = (picture, true, false);
        var end = to.Position with { Z = from.Z };
        for (float time = 0; time < Length; time += screen.World.RawDeltaTime)
        {
            var share = time / Length;
            thing.Position = Vector3.Lerp(from, end, share) + new Vector3(0, Height * MathF.Sin(share * MathF.PI) * to.WorldScale.Y, 0);
            thing.LocalScale = new(1.1f - 0.5f * share);
            yield return null;
        }
        thing.Destroy();
        screen.PlaySound(SoundId.SE_1270_Favorite);
    }
}
