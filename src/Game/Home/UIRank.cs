namespace Rokkaku.Game.Home;

/// <summary>Enlarges an object for as long as a finger rests on it.</summary>
public sealed class UIRank : EngineBehaviour, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    private const float Quickness = 6;

    public float ZoomedScale = 1.5f;

    private bool isZoomed;
    private float share;

    public void OnPointerDown(PointerEvent pointer) => isZoomed = true;

    public void OnPointerUp(PointerEvent pointer) => isZoomed = false;

    public void OnPointerExit(PointerEvent pointer) => isZoomed = false;

    protected override void Update()
    {
        if (share == (isZoomed ? 1 : 0)) return;
        share = Math.Clamp(share + (isZoomed ? Quickness : -Quickness) * World.DeltaTime, 0, 1);
        Node.LocalScale = new Vector3(float.Lerp(1, ZoomedScale, share * (2 - share)));
    }
}
