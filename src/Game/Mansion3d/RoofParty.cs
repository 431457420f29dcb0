using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Game.Party;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// What one sees of the party on the roof from below: its decoration, and the first guests.
/// Somebody dances there without one, too.
/// </summary>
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

    private ulong[] house = [], dancers = [], animals = [];
    private bool isOn;

    /// <param name="seen">Everybody in the rooms below.</param>
    public void Refresh(ulong[] seen)
    {
        (house, isOn) = (seen, RooftopSummary.IsPartyOn);
        Piece?.Node.SetActive(isOn);
        if (isOn) Piece?.Sprite = ResourceManager.LoadAsset<Sprite>($"party_piece_{Math.Max(1, RooftopHome.SavedDecoItem):00}");
        (dancers, animals) = ([], []);
        MakeUp(seen);
    }

    /// <summary>Somebody may have gone down into the house. Others take their places, and the rest dance on.</summary>
    public void MakeUp(ulong[] seen)
    {
        house = seen;
        var characters = ResourceManager.CharacterDatabase;
        ulong[] guests = [.. (isOn ? ResourceManager.Progress.Records.PartyGuests : []).Where(unit => characters.GetUnitData(unit) is not null)];
        var free = HouseGuests.Without(characters, house, guests.Concat(HouseGuests.Without(characters, guests, Everybody)));
        dancers = Fill(Dancers, dancers, free, false);
        var busy = HouseGuests.Without(characters, Regulars, guests.Except(free).Reverse());
        animals = Fill(Animals, animals, [.. busy.Where(unit => characters.GetUnitData(unit)!.HasTotem)], true);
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

    /// <summary>Who is at each place by now. Whoever was there before and still may be stays.</summary>
    private static ulong[] Fill(FigureView[] places, ulong[] before, ulong[] wanted, bool isTotem)
    {
        var others = new Queue<ulong>(wanted.Except(before));
        ulong[] now = [.. places.Select((_, place) => before.ElementAtOrDefault(place) is var unit && wanted.Contains(unit)
            ? unit
            : others.TryDequeue(out var next) ? next : 0)];
        foreach (var (place, unit) in places.Zip(now)) place.Figure = unit == 0 ? null : CharaController.FigureOf(unit, isTotem);
        return now;
    }
}
