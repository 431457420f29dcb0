using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>
/// A hall or the common room of a cottage, with ten pieces of furniture and six places for characters. Whatever stands lower on the screen is
/// drawn further in front: things, characters, and the sheets of cardboard scenery.
/// </summary>
public sealed class HallView : EngineBehaviour
{
    /// <summary>The parent of what stands in the hall. A child's position is the point where it stands.</summary>
    public Node? ContentRoot;

    /// <summary>A picture for each kind of furniture.</summary>
    public Image[] FurniturePictures = [];

    /// <summary>The places for characters, in the order in which they are filled.</summary>
    public HallResident[] ResidentSlots = [];

    /// <summary>Shows the furniture.</summary>
    /// <param name="items">The ids of the items, one for each kind of furniture.</param>
    public void Furnish(IReadOnlyList<int> items)
    {
        for (var place = 0; place < FurniturePictures.Length; place++) PlaceItem(place, items[place]);
    }

    /// <param name="place">The kind of furniture, from 0.</param>
    /// <param name="item">The id of the item. If it is unknown, the default item of this kind is shown.</param>
    public void PlaceItem(int place, int item)
    {
        var known = ResourceManager.ItemDatabase.GetInfo(item) ?? ResourceManager.ItemDatabase.GetInfo(PremiumRoomInfo.FirstDecorationId + place);
        FurniturePictures[place].Sprite = ResourceManager.LoadAsset<Sprite>(known?.File);
    }

    /// <param name="units">The unit at each place; null for a free place.</param>
    public void ShowResidents(IReadOnlyList<UnitInfo?> units)
    {
        for (var place = 0; place < ResidentSlots.Length; place++) ResidentSlots[place].Show(place < units.Count ? units[place] : null);
    }

    /// <summary>Lets the sheets of cardboard scenery come in, from back to front.</summary>
    public void SlideSceneryIn()
    {
        Node[] sheets = [.. Enumerable.Range(1, 3).Select(sheet => ContentRoot?.FindByPath($"Sheet{sheet}")?.FindByPath("Picture")).OfType<Node>()];
        StartRoutine(StaggeredAnimation.CoPlay(
            sheets, 0.08f, 0.3f, static (sheet, share) => sheet.LocalScale = new Vector3(new Vector2(float.Lerp(1.5f, 1, share)), 1)));
    }

    protected override void LateUpdate()
    {
        if (ContentRoot is not { Children: { } things }) return;
        for (var i = 1; i < things.Count; i++)
        {
            var (thing, place) = (things[i], i);
            while (place > 0 && things[place - 1].LocalPosition.Y < thing.LocalPosition.Y) place--;
            if (place < i) thing.SiblingIndex = place;
        }
    }
}
