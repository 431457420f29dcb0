using Rokkaku.Platform.Cameras;

namespace Rokkaku.Game.Party;

/// <summary>Looks at the roof from the front, and can sway. Narrow windows show more of the height, not less of the width.</summary>
public sealed class RooftopCamera : EngineBehaviour
{
    /// <summary>
    /// The camera's distance from the scene's origin. It makes things at the origin look as large as things of the same size in the UI, if the window
    /// is 16 : 9 or wider.
    /// </summary>
    public const float Distance = 879.2f;

    private const float ViewAngle = 40, PaintedAspectRatio = 1.778125f, SwayWidth = 22, SwayTime = 9;

    private float swayPhase, swayStrength;

    public Camera? Camera { get; private set; }

    public bool IsSwaying { get; set; }

    public static float FieldOfView(float aspect) => ViewAngle * Math.Max(1, PaintedAspectRatio / aspect);

    protected override void OnCreated()
    {
        Camera = Get<Camera>();
        LateUpdate();
    }

    protected override void LateUpdate()
    {
        if (Camera is null) return;
        var viewport = Engine.ScreenManager.ViewportRect;
        Camera.Viewport = new Vector4(viewport.X, viewport.Y, viewport.Width, viewport.Height);
        Camera.FieldOfView = FieldOfView(Camera.Aspect);
        swayStrength = Math.Clamp(swayStrength + (World.DeltaTime * (IsSwaying ? 0.3f : -1)), 0, 1);
        swayPhase += World.DeltaTime / SwayTime * 2 * MathF.PI;
        var angle = MathF.Sin(swayPhase) * swayStrength * SwayWidth / Distance;
        var (sin, cos) = MathF.SinCos(angle);
        Node.LocalPosition = new Vector3(-sin * Distance, 0, -cos * Distance);
        Node.LocalAngles = new Vector3(0, angle * 180 / MathF.PI, 0);
    }
}
