using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Party;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Mansion3d;

/// <summary>What one sees of the party on the roof from below: its decoration, and the first guests. Somebody dances there without one, too.</summary>
public sealed class RoofParty : EngineBehaviour
{
    public SpriteView? Piece;
    public FigureView[] Dancers = [];

    private Figure?[] always = [];

    public void Refresh()
    {
        var isOpen = AppClient.AppSettings.CurrentParty.IsOpen;
        Piece?.Node.SetActive(isOpen);
        if (isOpen) Piece?.Sprite = ResourceManager.LoadAsset<Sprite>($"party_piece_{Math.Max(1, RooftopHome.SavedDecoItem):00}");
        ulong[] guests = [.. ResourceManager.Progress.Records.PartyGuests.Where(static unit => unit != 0)];
        foreach (var (place, dancer) in Dancers.Index())
            dancer.Figure = (place < guests.Length ? CharaController.FigureOf(guests[place]) : null) ?? always[place];
    }

    protected override void Created() => always = [.. Dancers.Select(static dancer => dancer.Figure)];
}
