using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Rooms;

/// <summary>
/// A hall with its ten pieces and its six places.
/// Whoever and whatever stands lower on the screen is nearer, sheets of cardboard included.
/// </summary>
public sealed class HallView : EngineBehaviour
{
    /// <summary>Its children stand in the hall, each at the height of its feet.</summary>
    public Node? Stage;

    /// <summary>One for each kind of furniture.</summary>
    public Image[] Pieces = [];

    /// <summary>Whoever comes first stands at the first place.</summary>
    public HallResident[] Residents = [];

    /// <summary>Shows what stands there.</summary>
    public void Furnish(IReadOnlyList<int> items)
    {
        for (var place = 0; place < Pieces.Length; place++) Place(place, items[place]);
    }

    /// <param name="place">The kind of furniture, from 0.</param>
    /// <param name="item">What nobody knows shows as the piece that every hall has.</param>
    public void Place(int place, int item)
    {
        var known = ResourceManager.ItemDatabase.GetInfo(item) ?? ResourceManager.ItemDatabase.GetInfo(PremiumRoomInfo.FirstDecoration + place);
        Pieces[place].Sprite = ResourceManager.LoadAsset<Sprite>(known?.File);
    }

    /// <param name="units">Whoever stands at each place; none for a free one.</param>
    public void Show(IReadOnlyList<UnitInfo?> units)
    {
        for (var place = 0; place < Residents.Length; place++) Residents[place].Show(place < units.Count ? units[place] : null);
    }

    /// <summary>The sheets of cardboard slide in from back to front.</summary>
    public void Unfold()
    {
        Node[] sheets = [.. Enumerable.Range(1, 3).Select(sheet => Stage?.Find($"Sheet{sheet}")?.Find("Picture")).OfType<Node>()];
        StartRoutine(OneByOne.CoCome(
            sheets, 0.08f, 0.3f, static (sheet, share) => sheet.LocalScale = new Vector3(new Vector2(float.Lerp(1.5f, 1, share)), 1)));
    }

    protected override void LateUpdate()
    {
        if (Stage is not { Children: { } things }) return;
        for (var i = 1; i < things.Count; i++)
        {
            var (thing, place) = (things[i], i);
            while (place > 0 && things[place - 1].LocalPosition.Y < thing.LocalPosition.Y) place--;
            if (place < i) thing.SiblingIndex = place;
        }
    }
}
