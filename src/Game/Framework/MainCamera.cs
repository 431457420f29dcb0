using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Cameras;

namespace Rokkaku.Game.Framework;

/// <summary>
/// A camera that eases towards the wanted pose or follows a clip. Screens of any height show the same width. It draws nothing in this game: its
/// culling mask is empty, as scenes have cameras of their own.
/// </summary>
public sealed class MainCamera : EngineBehaviour
{
    public Mode CameraMode;
    public Vector3 DefaultPosition = new(0, 20, -47.5f);
    public Quaternion DefaultRotation = Quaternion.Identity;
    public Vector3 DefaultLookAt = new(0, 20, 0);
    public float DefaultDistance = 47.5f;
    public float DefaultFOV = 60;
    public float DefaultNearClipPlane = 0.3f;
    public float DefaultFarClipPlane = 1000;

    /// <summary>
    /// When the camera's picture is scaled to fit the screen, this height of the picture stays in place: 0 for the lower edge, 1 for the upper one.
    /// </summary>
    public float CameraPivotY;

    /// <summary>The share of the remaining way that the camera covers in a 60th of a second.</summary>
    public float InterpRate = 0.025f;

    public float NearClipPlane, FarClipPlane;

    private CameraPose desiredPose, currentPose;
    private string animClipName = "";

    public enum Mode { Target, TargetMove, Rotation, Animation }

    public Camera? Camera { get; private set; }

    /// <summary>The clip player that last provided a clip for the camera.</summary>
    public ClipPlayer? Animation { get; private set; }

    public CameraPose CurrentPose => currentPose;

    public void SetToDefault()
    {
        desiredPose = currentPose = new CameraPose(DefaultPosition, DefaultRotation, DefaultLookAt, DefaultDistance, DefaultFOV);
        (NearClipPlane, FarClipPlane) = (DefaultNearClipPlane, DefaultFarClipPlane);
    }

    /// <summary>Jumps to the wanted pose, without easing.</summary>
    public void Reset() => currentPose = desiredPose;

    public void SetFieldOfView(float view) => desiredPose.Fov = view;

    public void SetTargetCamera(Vector3 lookAt, Quaternion rotation, float distance)
    {
        CameraMode = Mode.Target;
        desiredPose = desiredPose with { Rotation = rotation, LookAt = lookAt, Distance = distance };
    }

    public void SetTargetMoveCamera(Vector3 position, Vector3 lookAt, Quaternion rotation, float distance)
    {
        CameraMode = Mode.TargetMove;
        desiredPose = desiredPose with { Position = position, Rotation = rotation, LookAt = lookAt, Distance = distance };
    }

    public void SetRotationCamera(Vector3 position, Quaternion rotation)
    {
        CameraMode = Mode.Rotation;
        desiredPose = desiredPose with { Position = position, Rotation = rotation, Distance = 100 };
    }

    public void SetCameraAnimation(ClipPlayer? source, string animName)
    {
        if (source?.Clips.FirstOrDefault(c => c?.Name == animName) is not { } clip) return;
        Animation = source;
        SetCameraAnimation(clip, animName);
    }

    public void SetCameraAnimation(Clip? clip, string animName)
    {
        if (clip is null) return;
        CameraMode = Mode.Animation;
        var player = Node.GetOrAdd<ClipPlayer>();
        player.RemoveClip(animClipName);
        animClipName = animName;
        player.AddClip(clip, animName);
        player.Play(animName);
    }

    public void SetActiveCamera(bool enable)
    {
        Engine.DisableMainCamera = !enable;
        Camera?.IsOn = enable;
        IsOn = enable;
    }

    public void UpdateMatrix()
    {
        if (CameraMode == Mode.Animation) (currentPose.Position, currentPose.Rotation) = (Node.LocalPosition, Node.LocalRotation);
        else if (CameraMode == Mode.Target)
            currentPose.Position = currentPose.LookAt - Vector3.Transform(Vector3.UnitZ, currentPose.Rotation) * currentPose.Distance;
        (Node.LocalPosition, Node.LocalRotation) = (currentPose.Position, currentPose.Rotation);
        if (Camera is not null) UpdateProjection(Camera);
    }

    protected override void OnCreated() => Camera = Get<Camera>();

    protected override void OnStarted() => SetToDefault();

    protected override void LateUpdate()
    {
        var rate = 1 - MathF.Pow(1 - InterpRate, Engine.GameDeltaTime * 60);
        if (CameraMode != Mode.Animation)
        {
            currentPose.Position = Vector3.Lerp(currentPose.Position, desiredPose.Position, rate);
            currentPose.LookAt = Vector3.Lerp(currentPose.LookAt, desiredPose.LookAt, rate);
            currentPose.Rotation = Quaternion.Slerp(currentPose.Rotation, desiredPose.Rotation, rate);
            currentPose.Distance = float.Lerp(currentPose.Distance, desiredPose.Distance, rate);
        }
        currentPose.Fov = float.Lerp(currentPose.Fov, desiredPose.Fov, rate);
        UpdateMatrix();
    }

    /// <summary>Sets the projection. On a taller screen, objects keep their size relative to its width, instead of growing with its height.</summary>
    private void UpdateProjection(Camera camera)
    {
        var screen = Engine.ScreenManager;
        var viewport = screen.ViewportRect;
        camera.Viewport = new Vector4(viewport.X, viewport.Y, viewport.Width, viewport.Height);
        (camera.Near, camera.Far, camera.FieldOfView) = (NearClipPlane, FarClipPlane, currentPose.Fov);
        camera.ProjectionOverride = null;
        var taller = screen.VirtualGameHeight / EngineConfig.ScreenInfo.VirtualGameHeight;
        var scale = 1 / taller;
        var shift = scale * (1 - taller) * (1 - 2 * CameraPivotY);
        camera.ProjectionOverride = camera.Projection * Matrix4x4.CreateScale(scale, scale, 1) * Matrix4x4.CreateTranslation(0, shift, 0);
    }

    public record struct CameraPose(Vector3 Position, Quaternion Rotation, Vector3 LookAt, float Distance, float Fov);
}
