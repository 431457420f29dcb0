using Rokkaku.Platform;
using Rokkaku.Platform.Cameras;

namespace Rokkaku.Game.Framework.Lighting;

public enum EnvMode { Default }

/// <summary>Sets the ambient light of the 3D scene. Its settings for shadow and blur have no effect: nothing draws them.</summary>
public sealed class EnvironmentController : EngineBehaviour
{
    public Colour AmbientLight = new(0.5f, 0.5f, 0.5f);
    public TiltShiftParams DefaultTiltShiftParams, TitleTiltShiftParams;

    public EnvMode EnvMode { get; private set; }

    public bool UsesShadow { get; private set; }

    public DirectionalLight? ShadowLight { get; private set; }

    /// <summary>The blur settings of the current mode.</summary>
    public TiltShiftParams CurrentTiltShiftParams { get; private set; }

    public void SetEnvMode(EnvMode mode, bool updateQuality)
    {
        EnvMode = mode;
        UsesShadow = false;
        CurrentTiltShiftParams = DefaultTiltShiftParams;
    }

    protected override void OnCreated() => SetEnvMode(EnvMode.Default, false);

    protected override void OnStarted() => StartRoutine(CoFindLight());

    protected override void Update()
    {
        if (ResourceManager.IsMasterDataReady) World.AmbientLight = AmbientLight;
    }

    private IEnumerator<Wait?> CoFindLight()
    {
        yield return Wait.Until(() => Engine.HasSetup);
        ShadowLight = Get<DirectionalLight>();
    }
}
