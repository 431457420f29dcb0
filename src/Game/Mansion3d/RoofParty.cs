using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Home;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Party;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Mansion3d;

/// <summary>What one sees of the party on the roof from below: its decoration, and the first guests. Somebody dances there without one, too.</summary>
public sealed class RoofParty : EngineBehaviour
{
    public SpriteView? Piece;
    public FigureView[] Dancers = [];

    private Figure?[] always = [];
    private bool isOn;

    public void Refresh()
    {
        isOn = RooftopSummary.IsPartyOn;
        Piece?.Node.SetActive(isOn);
        if (isOn) Piece?.Sprite = ResourceManager.LoadAsset<Sprite>($"party_piece_{Math.Max(1, RooftopHome.SavedDecoItem):00}");
        ulong[] guests = isOn ? [.. ResourceManager.Progress.Records.PartyGuests.Where(static unit => unit != 0)] : [];
        foreach (var (place, dancer) in Dancers.Index())
            dancer.Figure = (place < guests.Length ? CharaController.FigureOf(guests[place]) : null) ?? always[place];
    }

    /// <summary>A party that ends while one looks on takes its music along.</summary>
    protected override void Update()
    {
        if (!isOn || RooftopSummary.IsPartyOn) return;
        Refresh();
        HomeScene.Instance?.Pages.PlayCurrentBGM();
    }

    protected override void Created() => always = [.. Dancers.Select(static dancer => dancer.Figure)];
}
