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

    private readonly Stack<Node> fireflies = [];
    private int shownMinutes = -1;

    private static int MostMinutes => ResourceManager.GlobalDatabase.GetGlobalSettings().PartyStockTime * 60;

    protected override void OnOpening()
    {
        Node.SetText("Most", AppText.Common("PartyStockMaxTime", MostMinutes));
        ShowTimeLeft();
    }

    /// <summary>Keeps the shown time up to date: the next party gets only what is left when the player answers.</summary>
    protected override void Update()
    {
        base.Update();
        ShowTimeLeft();
    }

    private void ShowTimeLeft()
    {
        var minutes = Math.Min((int)PartyInfoPanel.RemainingPartyTime.TotalMinutes, MostMinutes);
        if (minutes == shownMinutes) return;
        shownMinutes = minutes;
        Node.SetText("Left", AppText.Common("PartyStockTime", minutes));
        var count = Math.Min(minutes / MinutesPerFirefly, MaxFireflies);
        while (fireflies.Count > count) fireflies.Pop().Destroy();
        while (fireflies.Count < count)
        {
            var firefly = FireflyTemplate!.Instantiate(Jar);
            firefly.GetOrAddRect().AnchoredPosition = new Vector2(World.Random.Next(-38, 39), World.Random.Next(-48, 36));
            fireflies.Push(firefly);
        }
    }
}
