using System.Numerics;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Characters;

/// <summary>Everybody there is, at the windows of the house, below headings that follow from the order.</summary>
public sealed class CharacterCatalog : PageBase
{
    private const int WindowsAFloor = 4;
    private const float FloorHeight = 170, HeadingHeight = 84, Pitch = 152;

    public ScrollView? View;

    private readonly FriendOrder order = new(1);
    private readonly Dictionary<ulong, Node> windows = [];
    private readonly List<Node> front = [];
    private float height;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
        else if (id == HomeScene.ButtonId.SortButton) StartRoutine(order.CoAsk(Build));
    }

    protected override void Enabled()
    {
        Build();
        IsReady = true;
    }

    private void Build()
    {
        foreach (var window in windows.Values) window.SetParent(Node);
        front.ForEach(static part => part.Destroy());
        front.Clear();
        height = 0;
        var all = ResourceManager.CharacterDatabase.GetUnitData();
        foreach (var group in Catalog.Group(order.Sort, all, order.Key)) Build(group);
        var rect = View!.Content!.UseRect();
        // The last ones can be scrolled out from under the count.
        rect.Size = rect.Size with { Y = height + HeadingHeight };
        View.NormalizedPosition = Vector2.One;
        Node.SetText("Number", $"{AppClient.Player.Units.GetAll().Length} / {all.Count(static unit => unit.Rarity != UnitRarityId.Enemy)}");
    }

    private void Build(UnitGroup group)
    {
        var isNight = group.Units.Length > 0 && !Array.Exists(group.Units, order.Sort.IsOwned);
        Place("CatalogFloor", HeadingHeight, isNight);
        var sign = Place("Tag", 0, false);
        sign.SetText("Label", AppText.Common(group.TextKey));
        sign.UseRect().AnchoredPosition += new Vector2(0, HeadingHeight / 2);
        foreach (var floor in group.Units.Chunk(WindowsAFloor))
        {
            Place("CatalogFloor", FloorHeight, isNight);
            foreach (var (place, unit) in floor.Index()) Place(unit, (place - (WindowsAFloor - 1) / 2f) * Pitch);
        }
    }

    /// <summary>Puts a part of the house below all others.</summary>
    private Node Place(string template, float itsHeight, bool isNight)
    {
        var part = ResourceManager.LoadAsset<Template>(template)!.Instantiate(View!.Content);
        var rect = part.UseRect();
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 1);
        if (itsHeight > 0) rect.Size = rect.Size with { Y = itsHeight };
        rect.AnchoredPosition = new Vector2(0, -height - itsHeight / 2);
        part.Show("Night", isNight);
        height += itsHeight;
        front.Add(part);
        return part;
    }

    private void Place(UnitInfo unit, float x)
    {
        if (!windows.TryGetValue(unit.UnitId, out var window)) windows[unit.UnitId] = window = ResourceManager.LoadAsset<Template>("CharaWindow")!.Instantiate(View!.Content);
        window.SetParent(View!.Content);
        var rect = window.UseRect();
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 1);
        rect.AnchoredPosition = new Vector2(x, -height + FloorHeight / 2);
        Write(window, unit);
        window.Show("Bonus", order.Sort.HasBonus(unit));
        Bind(window, () => Open(unit));
    }

    private void Write(Node window, UnitInfo unit) => window.Get<CharaWindow>()!.Show(unit, order.WordsFor(unit), order.Sort.IsOwned(unit));

    private void Open(UnitInfo unit)
    {
        if (order.Sort.IsOwned(unit)) CharacterDetail.Open(this, unit, Follow);
        else AnswerWith(SoundId.SE_0040_Buzzer);
    }

    private void Follow(UnitSortId raised)
    {
        if (order.FollowsFrom(raised)) Build();
        else if (raised != UnitSortId.MaxNum) foreach (var (id, window) in windows) Write(window, ResourceManager.CharacterDatabase.GetUnitData(id)!);
    }
}
