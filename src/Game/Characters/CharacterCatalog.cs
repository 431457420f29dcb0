/*
 * Lists the characters in sorted groups, and opens the details of an owned one when its window is
 * pressed. OnCreated makes the list and ties it to scrolling, which must happen before OnEnabled
 * builds it. The list calls SetupTile as floors come near the view. When the detail page closes,
 * it reports what was raised, and the list is refilled or rebuilt accordingly.
 */
using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>The page with the game's characters, at the windows of a house. The headings depend on the sort order.</summary>
public sealed class CharacterCatalog : PageBase
{
    public ScrollView? ScrollView;

    private readonly CharacterListOrder order = new(1);
    private CharacterCatalogList characterList = null!;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
        else if (id == HomeScene.ButtonId.SortButton) StartRoutine(order.CoChooseOrder(Build));
    }

    protected override void OnCreated()
    {
        DiscardCache = true;
        characterList = new CharacterCatalogList(ScrollView!, SetupTile);
        ScrollView!.Scrolled += characterList.UpdateVisibleRows;
    }

    protected override void OnEnabled()
    {
        Build();
        IsReady = true;
    }

    private void Build()
    {
        var all = ResourceManager.CharacterDatabase.GetUnitData();
        // A group is drawn as at night if it has characters but the player owns none of them; an
        // empty group stays in daylight.
        characterList.Build(
            UnitGrouping.MakeSections(order.Sorter, all, order.SortId).Select(static group => (AppText.Common(group.TextKey), group.Units)),
            units => units.Length > 0 && !Array.Exists(units, order.Sorter.IsOwned));
        var footer = HomeScene.Instance?.HeaderFooter?.Footer;
        footer?.SetText("SortCard/SortButton/Face/Label", order.DisplayName);
        footer?.SetText("CastCount/Number", string.Create(CultureInfo.InvariantCulture,
            $"{AppClient.Player.Units.GetAll().Length}"
            + $"<size=65%><color=#80604F> / {all.Count(static unit => unit.Rarity != UnitRarityId.Enemy)}</color></size>"));
    }

    /// <summary>
    /// Floors are reused while scrolling, so whatever differs between characters must be set on
    /// each call, or a window would keep traces of its last one.
    /// </summary>
    private void SetupTile(Node window, UnitInfo unit)
    {
        window.Get<CharacterTile>()!.Show(unit, order.SortId == UnitSortId.Number
            ? unit.CharacterName : order.PlateTextFor(unit), order.Sorter.IsOwned(unit));
        window.ShowPart("Bonus", order.Sorter.HasBonus(unit));
        BindButton(window, () => OpenDetail(unit));
        PreloadPictures(window);
    }

    private void OpenDetail(UnitInfo unit)
    {
        if (order.Sorter.IsOwned(unit)) CharacterDetail.Open(this, unit, RefreshOnDetailClosed);
        else SetCurrentPressSound(SoundId.SE_0040_Buzzer);
    }

    private void RefreshOnDetailClosed(UnitSortId raised)
    {
        // A value that doesn't affect the order leaves the rows as they are, so refilling the
        // shown ones is enough and keeps the scroll position.
        if (!order.IsAffectedBy(raised))
        {
            characterList.Refresh();
            return;
        }
        Build();
        ScrollView!.NormalizedPosition = Vector2.One;
    }
}
