namespace Rokkaku.Game.Party;

/// <summary>Asks whether to start a party, and shows what it costs.</summary>
public sealed class RooftopStartWindow : ModalWindow
{
    public PartyCost[] Costs { get; set; } = [];

    protected override void OnOpening()
    {
        foreach (var cost in Costs) Node.FindDeep(cost.Key)?.ShowHaveAndCost(cost.Have, cost.Price);
    }
}
