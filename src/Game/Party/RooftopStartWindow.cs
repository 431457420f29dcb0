namespace Rokkaku.Game.Party;

/// <summary>Asks whether to start a party, and shows what it costs.</summary>
public sealed class RooftopStartWindow : ModalWindow
{
    public PartyCost[] Costs { get; set; } = [];

    protected override void Enter()
    {
        foreach (var cost in Costs) Node.FindDeep(cost.Key)?.ShowBill(cost.Have, cost.Price);
    }
}
