namespace Rokkaku.Game.Rooms;

/// <summary>Shows the owner or the roommate of a room, with hearts for their affection.</summary>
public sealed class CharacterPlate : EngineBehaviour
{
    private const int MaxHeartCount = 5;

    /// <param name="unit_id">The unit; 0 hides the plate.</param>
    public void Show(ulong unit_id)
    {
        var unit = ResourceManager.CharacterDatabase.GetUnitData(unit_id);
        Node.SetActive(unit is not null);
        if (unit is null) return;
        Node.SetPicture("Face", unit.IconName);
        Node.SetText("Name", unit.CharacterName);
        for (var heart = 0; heart < MaxHeartCount; heart++) Node.FindDeep($"Heart{heart}")?.ShowPart("Full", heart < unit.CurrentApproachLevel);
    }
}
