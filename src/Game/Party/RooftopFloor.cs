using Rokkaku.Platform;

namespace Rokkaku.Game.Party;

/// <summary>The sky and the land that are shown around the roof while a certain party decoration stands on it.</summary>
public sealed class RooftopFloor : EngineBehaviour
{
    /// <summary>The colour of the sky where nothing is painted.</summary>
    public Colour SkyColour = new(0.49f, 0.76f, 0.95f, 0);

    /// <summary>What drifts through the air. Hidden in power-saving mode.</summary>
    public Node? DriftingParts;

    protected override void OnCreated() => DriftingParts?.SetActive(!AppClient.AppOptions.PowerSaving);
}
