namespace Rokkaku.Game.Rooms;

/// <summary>Somebody of a room, and how well we know each other.</summary>
public sealed class FriendPlate : EngineBehaviour
{
    private const int Hearts = 5;

    /// <param name="unit_id">0 hides it.</param>
    public void Show(ulong unit_id)
    {
        var unit = ResourceManager.CharacterDatabase.GetUnitData(unit_id);
        Node.SetActive(unit is not null);
        if (unit is null) return;
        Node.SetPicture("Face", unit.IconName);
        Node.SetText("Name", unit.CharacterName);
        for (var heart = 0; heart < Hearts; heart++) Node.FindDeep($"Heart{heart}")?.Show("Full", heart < unit.CurrentApproachLevel);
    }
}
