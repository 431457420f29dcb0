using System.Globalization;
using Rokkaku.Platform;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The sign of a room: a number, the owner, and the owner's affection for the player.</summary>
public sealed class RoomSign : EngineBehaviour
{
    private static readonly Colour ReachedHeartColour = new(0.88f, 0.48f, 0.59f), MissingHeartColour = new(0.89f, 0.8f, 0.64f);

    /// <param name="number">The number of the room, or of the cottage that it belongs to.</param>
    public void Show(string number, ulong owner)
    {
        var unit = ResourceManager.CharacterDatabase.GetUnitData(owner);
        Node.SetActive(unit is not null);
        if (unit is null) return;
        Node.SetText("Number", number);
        Node.SetText("Name", AppText.Common("WhoseRoom", unit.CharacterName));
        Node.SetText("Affection", unit.CurrentApproachExp.ToString("N0", CultureInfo.InvariantCulture));
        foreach (var (place, heart) in (Node.FindDeep("Hearts")?.Children ?? []).Index())
            heart.Get<Image>()?.Tint = place < unit.CurrentApproachLevel ? ReachedHeartColour : MissingHeartColour;
    }
}
