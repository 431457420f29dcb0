using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Lets an animal leap forward and grow while its character attacks, and then return.</summary>
public sealed class TotemAttack : EngineBehaviour
{
    private const float LeapSpeed = 4, ReturnSpeed = 6;

    public CharaController? Friend;

    /// <summary>The way from the animal's place to the place of the attack.</summary>
    public Vector3 AttackOffset;

    /// <summary>How much larger the animal is where it attacks.</summary>
    public float AttackScale = 1.6f;

    private Vector3 place, scale;
    private float leapt;

    protected override void Created() => (place, scale) = (Node.LocalPosition, Node.LocalScale);

    protected override void LateUpdate()
    {
        var strikes = Friend is { CurrentMotion: ECharaMotion.Atk, IsMotionDone: false };
        if (!strikes && leapt == 0) return;
        leapt = Math.Clamp(leapt + (World.DeltaTime * (strikes ? LeapSpeed : -ReturnSpeed)), 0, 1);
        var share = strikes ? MathF.Sin(leapt * MathF.PI / 2) : leapt;
        Node.LocalPosition = place + (AttackOffset * share);
        Node.LocalScale = scale * new Vector3(new Vector2(float.Lerp(1, AttackScale, share)), 1);
    }
}
