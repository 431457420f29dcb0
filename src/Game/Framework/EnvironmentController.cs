/*
 * Copies AmbientLight into the world in every frame once the master data is ready, so later
 * changes show.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Platform;

namespace Rokkaku.Game.Framework;

/// <summary>The light of the 3D picture.</summary>
public sealed class EnvironmentController : EngineBehaviour
{
    public Colour AmbientLight = new(0.5f, 0.5f, 0.5f);

    protected override void Update()
    {
        if (ResourceManager.IsMasterDataReady) World.AmbientLight = AmbientLight;
    }
}
