using Rokkaku.Platform;

namespace Rokkaku.Game.Party;

/// <summary>The sky and the land around the roof, as one decoration wants them.</summary>
public sealed class RooftopFloor : EngineBehaviour
{
    /// <summary>Where nothing is painted.</summary>
    public Colour SkyColour = new(0.49f, 0.76f, 0.95f, 0);

    /// <summary>What drifts through the air; left out to save power.</summary>
    public Node? Air;

    protected override void Created() => Air?.SetActive(!AppClient.AppOptions.PowerSaving);
}
