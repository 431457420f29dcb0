using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Party;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Mansion3d;

/// <summary>What one sees of the party on the roof from below: its decoration, and the first guests. Somebody dances there without one, too.</summary>
public sealed class RoofParty : EngineBehaviour
{
    public SpriteView? Piece;
    public FigureView[] Dancers = [];

    /// <summary>Nobody is seen twice: guests who are at home send their animals.</summary>
    public FigureView[] Animals = [];

    /// <summary>Whoever is free dances where no guest does, these first. Their own animals are on the roof anyway.</summary>
    public ulong[] Regulars = [];

    /// <summary>Once all friends are at home, these come in their place.</summary>
    public ulong[] Uninvited = [];

    private ulong[] house = [];
    private bool isOn;

    /// <param name="seen">Everybody in the rooms below.</param>
    public void Refresh(ulong[] seen)
    {
        (house, isOn) = (seen, RooftopSummary.IsPartyOn);
        Piece?.Node.SetActive(isOn);
        if (isOn) Piece?.Sprite = ResourceManager.LoadAsset<Sprite>($"party_piece_{Math.Max(1, RooftopHome.SavedDecoItem):00}");
        var characters = ResourceManager.CharacterDatabase;
        ulong[] guests = [.. (isOn ? ResourceManager.Progress.Records.PartyGuests : []).Where(unit => characters.GetUnitData(unit) is not null)];
        var free = HouseGuests.Without(characters, house, guests.Concat(HouseGuests.Without(characters, guests, Everybody)));
        Fill(Dancers, free.Select(static unit => CharaController.FigureOf(unit)));
        var busy = HouseGuests.Without(characters, Regulars, guests.Except(free).Reverse());
        Fill(Animals, busy.Where(unit => characters.GetUnitData(unit)!.HasTotem).Select(static unit => CharaController.FigureOf(unit, true)));
    }

    /// <summary>A party that ends while one looks on takes its music along.</summary>
    protected override void Update()
    {
        if (!isOn || RooftopSummary.IsPartyOn) return;
        Refresh(house);
        HomeScene.Instance?.Pages.PlayCurrentBGM();
    }

    private IEnumerable<ulong> Everybody => Regulars
        .Concat(ResourceManager.CharacterDatabase.GetUnitData().Where(static unit => unit.Rarity > 0).Select(static unit => unit.UnitId))
        .Concat(Uninvited).DistinctBy(CharacterId.Of);

    private static void Fill(FigureView[] places, IEnumerable<Figure?> figures)
    {
        foreach (var (place, figure) in places.Zip(figures.Concat(new Figure?[places.Length]))) place.Figure = figure;
    }
}
