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

    /// <summary>Whoever is free dances when nobody is invited, these first.</summary>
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
        ulong[] guests = isOn ? [.. ResourceManager.Progress.Records.PartyGuests] : [];
        var others = HouseGuests.Without(ResourceManager.CharacterDatabase, guests, Everybody);
        foreach (var (dancer, figure) in Dancers.Zip(FindDancers(guests).Concat(FindDancers(others)))) dancer.Figure = figure;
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

    /// <summary>Nobody is seen twice: whoever is at home sends their animal. Those of the regulars are on the roof anyway.</summary>
    private IEnumerable<Figure?> FindDancers(IEnumerable<ulong> friends)
    {
        UnitInfo[] known = [.. friends.Select(ResourceManager.CharacterDatabase.GetUnitData).OfType<UnitInfo>()];
        var free = HouseGuests.Without(ResourceManager.CharacterDatabase, house, known.Select(static unit => unit.UnitId));
        return free.Select(static unit => CharaController.FigureOf(unit))
            .Concat(known.Reverse().Where(unit => unit.HasTotem && !free.Contains(unit.UnitId)).Select(static unit => CharaController.FigureOf(unit.UnitId, true)));
    }
}
