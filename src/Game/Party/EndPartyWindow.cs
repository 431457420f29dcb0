using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Party;

/// <summary>
/// Asks whether to end a party early. The next party gets the time that is left, up to a limit. A jar shows this time: a firefly for every ten
/// minutes, up to 40 fireflies.
/// </summary>
public sealed class EndPartyWindow : ModalWindow
{
    private const int MinutesPerFirefly = 10, MaxFireflies = 40;

    public Node? Jar;
    public Template? FireflyTemplate;

    protected override void OnOpening()
    {
        var most = ResourceManager.GlobalDatabase.GetGlobalSettings().PartyStockTime * 60;
        var minutes = Math.Min((int)PartyInfoPanel.RemainingPartyTime.TotalMinutes, most);
        Node.SetText("Left", AppText.Common("PartyStockTime", minutes));
        Node.SetText("Most", AppText.Common("PartyStockMaxTime", most));
        for (var i = 0; i < Math.Min(minutes / MinutesPerFirefly, MaxFireflies); i++)
            InstantiateTemplate(FireflyTemplate, Jar)?.GetOrAddRect().AnchoredPosition =
                new Vector2(World.Random.Next(-38, 39), World.Random.Next(-48, 36));
    }
}
