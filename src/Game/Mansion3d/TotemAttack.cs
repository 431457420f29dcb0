using Rokkaku.Game.Characters;

namespace Rokkaku.Game.Mansion3d;

/// <summary>Lets an animal leap forward and grow while its character plays the attack animation, and then return.</summary>
public sealed class TotemAttack : EngineBehaviour
{
    private const float LeapSpeed = 4, ReturnSpeed = 6;

    public CharaController? TotemOwner;

    /// <summary>The way from the animal's place to the place of the attack.</summary>
    public Vector3 LeapVector;

    /// <summary>The factor by which the animal is larger where it attacks.</summary>
    public float AttackScale = 1.6f;

    private Vector3 startPosition, startScale;
    private float leapProgress;

    protected override void OnCreated() => (startPosition, startScale) = (Node.LocalPosition, Node.LocalScale);

    protected override void LateUpdate()
    {
        var strikes = TotemOwner is { CurrentMotion: ECharaMotion.Atk, IsMotionDone: false };
        if (!strikes && leapProgress == 0) return;
        leapProgress = Math.Clamp(leapProgress + (World.DeltaTime * (strikes ? LeapSpeed : -ReturnSpeed)), 0, 1);
        var share = strikes ? MathF.Sin(leapProgress * MathF.PI / 2) : leapProgress;
        Node.LocalPosition = startPosition + (LeapVector * share);
        Node.LocalScale = startScale * new Vector3(new Vector2(float.Lerp(1, AttackScale, share)), 1);
    }
}
