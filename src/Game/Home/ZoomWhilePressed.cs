/*
 * Eases the node's scale in Update towards the end that the pointer handlers choose; sliding off
 * the object counts as letting go.
 */
namespace Rokkaku.Game.Home;

/// <summary>Enlarges an object for as long as a finger rests on it.</summary>
public sealed class ZoomWhilePressed : EngineBehaviour, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    /// <summary>
    /// Progress per second, so a full zoom takes a sixth of a second.
    /// </summary>
    private const float ZoomSpeed = 6;

    public float ZoomedScale = 1.5f;

    private bool isZoomed;
    private float zoomProgress;

    public void OnPointerDown(PointerEvent pointer) => isZoomed = true;

    public void OnPointerUp(PointerEvent pointer) => isZoomed = false;

    public void OnPointerExit(PointerEvent pointer) => isZoomed = false;

    protected override void Update()
    {
        // Clamp stops at exactly 0 or 1, so this comparison holds at rest and the scale is left
        // alone.
        if (zoomProgress == (isZoomed ? 1 : 0)) return;
        zoomProgress = Math.Clamp(zoomProgress + (isZoomed ? ZoomSpeed : -ZoomSpeed) * World.DeltaTime, 0, 1);
        Node.LocalScale = new Vector3(float.Lerp(1, ZoomedScale, zoomProgress * (2 - zoomProgress)));
    }
}
