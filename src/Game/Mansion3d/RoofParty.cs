using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Game.Party;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Mansion3d;

/// <summary>
/// The party on the roof, as it appears on top of the house: its decoration and some of the guests.
/// Characters dance there also without a party.
/// </summary>
public sealed class RoofParty : EngineBehaviour
{
    public SpriteView? Decoration;
    public FigureView[] Dancers = [];

    /// <summary>Places for the animals of party guests who are in one of the rooms. These guests don't dance here, so nobody is seen twice.</summary>
    public FigureView[] Animals = [];

    /// <summary>Units whose animals always stand on the roof, as part of its scenery.</summary>
    public ulong[] OwnersOfFixedAnimals = [];

    /// <summary>Units that are chosen first as dancers if too few guests can dance.</summary>
    public ulong[] DefaultDancers = [];

    /// <summary>Units that dance if too few others are outside the rooms.</summary>
    public ulong[] Substitutes = [];

    private ulong[] unitIdsInRooms = [], dancers = [], animals = [];
    private bool isPartyOn;

    /// <param name="seen">The units in the rooms of the house. They don't dance on the roof as well.</param>
    public void Refresh(ulong[] seen)
    {
        (unitIdsInRooms, isPartyOn) = (seen, PartyInfoPanel.IsPartyOn);
        Decoration?.Node.SetActive(isPartyOn);
        if (isPartyOn) Decoration?.Sprite = ResourceManager.LoadAsset<Sprite>($"party_piece_{Math.Max(1, RooftopHome.SavedDecoItemId):00}");
        (dancers, animals) = ([], []);
        UpdateDancersAndAnimals(seen);
    }

    /// <summary>Updates dancers and animals after characters have entered or left rooms. Those that can stay keep their places.</summary>
    public void UpdateDancersAndAnimals(ulong[] seen)
    {
        unitIdsInRooms = seen;
        var characters = ResourceManager.CharacterDatabase;
        ulong[] guests = [.. (isPartyOn ? ResourceManager.UnitAndStoryProgress.StateAccess.PartyGuestIds : [])
            .Where(unit => characters.GetUnitData(unit) is not null)];
        var free = VisitorFinder.ExcludeCharactersOf(characters, unitIdsInRooms,
            guests.Concat(VisitorFinder.ExcludeCharactersOf(characters, guests, DancerCandidateIds)));
        dancers = AssignPlaces(Dancers, dancers, free, false);
        var busy = VisitorFinder.ExcludeCharactersOf(characters, OwnersOfFixedAnimals, guests.Except(free).Reverse());
        animals = AssignPlaces(Animals, animals, [.. busy.Where(unit => characters.GetUnitData(unit)!.HasTotem)], true);
    }

    /// <summary>Removes the party and its music if its time ends while the page with the house is open.</summary>
    protected override void Update()
    {
        if (!isPartyOn || PartyInfoPanel.IsPartyOn) return;
        Refresh(unitIdsInRooms);
        HomeScene.Instance?.Pages.PlayCurrentBGM();
    }

    private IEnumerable<ulong> DancerCandidateIds => DefaultDancers
        .Concat(ResourceManager.CharacterDatabase.GetUnitData().Where(static unit => unit.Rarity > 0).Select(static unit => unit.UnitId))
        .Concat(Substitutes).DistinctBy(CharacterId.Of);

    /// <summary>Assigns the wanted units to the places, and shows them or their animals there. Those that had a place already keep it.</summary>
    private static ulong[] AssignPlaces(FigureView[] places, ulong[] before, ulong[] wanted, bool isTotem)
    {
        var others = new Queue<ulong>(wanted.Except(before));
        ulong[] now = [.. places.Select((_, place) => before.ElementAtOrDefault(place) is var unit && wanted.Contains(unit)
            ? unit
            : others.TryDequeue(out var next) ? next : 0)];
        foreach (var (place, unit) in places.Zip(now)) place.Figure = unit == 0 ? null : CharaController.LoadFigureAsset(unit, isTotem);
        return now;
    }
}
