using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Characters;

/// <summary>The page with all characters of the game, at the windows of a house. The headings depend on the order.</summary>
public sealed class CharacterCatalog : PageBase
{
    public ScrollView? View;

    private readonly CharacterListOrder order = new(1);
    private CharacterHouseList house = null!;

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
        else if (id == HomeScene.ButtonId.SortButton) StartRoutine(order.CoChooseOrder(Build));
    }

    protected override void Created()
    {
        DiscardCache = true;
        house = new CharacterHouseList(View!, ShowFriend);
        View!.Scrolled += house.ShowNearby;
    }

    protected override void Enabled()
    {
        Build();
        IsReady = true;
    }

    private void Build()
    {
        var all = ResourceManager.CharacterDatabase.GetUnitData();
        house.Build(
            UnitCatalog.Group(order.Sort, all, order.SortId).Select(static group => (AppText.Common(group.TextKey), group.Units)),
            units => units.Length > 0 && !Array.Exists(units, order.Sort.IsOwned));
        var footer = HomeScene.Instance?.HeaderFooter?.Footer;
        footer?.SetText("SortCard/SortButton/Face/Label", order.Name);
        footer?.SetText("CastCount/Number", string.Create(CultureInfo.InvariantCulture,
            $"{AppClient.Player.Units.GetAll().Length}"
            + $"<size=65%><color=#80604F> / {all.Count(static unit => unit.Rarity != UnitRarityId.Enemy)}</color></size>"));
    }

    private void ShowFriend(Node window, UnitInfo unit)
    {
        window.Get<CharaWindow>()!.Show(unit, order.SortId == UnitSortId.Number
            ? unit.CharacterName : order.PlateTextFor(unit), order.Sort.IsOwned(unit));
        window.Show("Bonus", order.Sort.HasBonus(unit));
        Bind(window, () => OpenDetail(unit));
        PreparePictures(window);
    }

    private void OpenDetail(UnitInfo unit)
    {
        if (order.Sort.IsOwned(unit)) CharacterDetail.Open(this, unit, RefreshAfterRaise);
        else SetPressSound(SoundId.SE_0040_Buzzer);
    }

    private void RefreshAfterRaise(UnitSortId raised)
    {
        if (!order.IsAffectedBy(raised))
        {
            house.Refresh();
            return;
        }
        Build();
        View!.NormalizedPosition = Vector2.One;
    }
}
