/*
 * Pointer events only set a flag; Update moves a progress value towards 1 or 0 and scales the node
 * from it, so a release midway shrinks from the current size.
 */
namespace Rokkaku.Game.Home;

/// <summary>Enlarges an object while it is pressed.</summary>
public sealed class UIRank : EngineBehaviour, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    private const float EnlargeSpeed = 6;

    public float EnlargedScale = 1.5f;

    private bool isPressed;
    private float enlargeProgress;

    public void OnPointerDown(PointerEvent pointer) => isPressed = true;

    public void OnPointerUp(PointerEvent pointer) => isPressed = false;

    public void OnPointerExit(PointerEvent pointer) => isPressed = false;

    protected override void Update()
    {
        if (enlargeProgress == (isPressed ? 1 : 0)) return;
        enlargeProgress = Math.Clamp(enlargeProgress + (isPressed ? EnlargeSpeed : -EnlargeSpeed) * World.DeltaTime, 0, 1);
        // Growth is fast at first, then levels off: progress 0.5 gives 0.75, a scale of 1.375 if
        // EnlargedScale is 1.5.
        Node.LocalScale = new Vector3(float.Lerp(1, EnlargedScale, enlargeProgress * (2 - enlargeProgress)));
    }
}
